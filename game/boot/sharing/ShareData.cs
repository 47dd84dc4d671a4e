namespace Tarnesk.Sdk;

/// <summary>What the player wants to share.</summary>
public class ShareData
{
    /// <summary>1 the friends' timeline, 2 and others the public one.</summary>
    public int Type { get; set; }
    public string Title { get; set; }
    public string Content { get; set; }
    public string ImgUrl { get; set; }
    public string Url { get; set; }
    public string ImgPath { get; set; }
}

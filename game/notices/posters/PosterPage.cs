using System.Text;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Notices that bring their text along are kept as pages on the disk, one file for each version.</summary>
public static class PosterPage
{
    static readonly string folder = Path.Combine(UserFolder.Path, "webview");

    /// <summary>The address of the page. Where nothing can be written there is none, and the window closes by itself.</summary>
    public static string Create(GamePosterModel poster)
    {
        string FileOf(int version) => Path.Combine(folder, $"poster_{poster.ContentId}_{version}.html");
        var file = FileOf(poster.ContentVersion);
        if (File.Exists(file)) return new Uri(file).AbsoluteUri;
        try
        {
            SafeFile.Write(file, Encoding.UTF8.GetBytes($"<html><head><meta charset=\"utf-8\" /></head><body>{poster.Content}</body></html>"));
            File.Delete(FileOf(poster.ContentVersion - 1));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"a notice cannot be kept: {error.Message}"); }
        return new Uri(file).AbsoluteUri;
    }
}

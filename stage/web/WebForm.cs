using System.Net.Http.Headers;

namespace Stage;

// The fields of a form, as a browser would send them.
public sealed class WebForm
{
    readonly List<(string Name, string Value)> texts = [];
    readonly List<(string Name, byte[] Data, string FileName, string Type)> files = [];
    HttpContent? content;

    public void Add(string name, string value)
    {
        texts.Add((name, value));
        content = null;
    }

    public void Add(string name, byte[] data, string? fileName = null, string type = "application/octet-stream")
    {
        files.Add((name, data, fileName ?? name + ".dat", type));
        content = null;
    }

    // To be sent along as header "Content-Type".
    public string ContentType => Content.Headers.ContentType!.ToString();
    public byte[] Bytes => Content.ReadAsByteArrayAsync().GetAwaiter().GetResult();

    HttpContent Content => content ??= files.Count == 0
        ? new FormUrlEncodedContent(texts.Select(text => KeyValuePair.Create(text.Name, text.Value)))
        : Parts();

    MultipartFormDataContent Parts()
    {
        var parts = new MultipartFormDataContent();
        foreach (var (name, value) in texts) parts.Add(new StringContent(value), name);
        foreach (var (name, data, fileName, type) in files)
            parts.Add(new ByteArrayContent(data) { Headers = { ContentType = new MediaTypeHeaderValue(type) } }, name, fileName);
        return parts;
    }
}

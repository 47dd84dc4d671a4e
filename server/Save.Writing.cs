using System.Buffers;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>Tells to which whole save changes belong.</summary>
sealed class Edition
{
    public int Id { get; set; }
}

/// <summary>How the state gets onto the disk. Whenever that ends halfway, the files still tell what was true before.</summary>
sealed partial class Save
{
    /// <summary>One object of the state: as the game uses it, and as it was last written.</summary>
    sealed class Part
    {
        static readonly JsonWriterOptions Plain = new() { Encoder = Wire.Json.Encoder, SkipValidation = true };

        // Heroes can take megabytes, so the room of the text before last serves for the next one.
        ArrayBufferWriter<byte> written = new(), next = new();
        bool hasChanged;

        public Part(JsonNode? text = null)
        {
            using var writer = new Utf8JsonWriter(written, Plain);
            text?.WriteTo(writer, Wire.Json);
        }

        public object? Value { get; set; }
        public bool IsNew => written.WrittenCount == 0;
        public ReadOnlySpan<byte> Text => (hasChanged ? next : written).WrittenSpan;

        public bool HasChanged()
        {
            if (Value is null) return false;
            next.ResetWrittenCount();
            using (var writer = new Utf8JsonWriter(next, Plain)) JsonSerializer.Serialize(writer, Value, Value.GetType(), Wire.Json);
            return hasChanged = !next.WrittenSpan.SequenceEqual(written.WrittenSpan);
        }

        /// <summary>The text is safely on the disk.</summary>
        public void Keep()
        {
            if (hasChanged) (written, next) = (next, written);
            hasChanged = false;
        }

        public void Undo() => (Value, hasChanged) = (null, false);
    }

    /// <summary>Both files hold the same, and one of them is whole at any time.</summary>
    void WriteAll()
    {
        var edition = PartOf(typeof(Edition));
        edition.Value = new Edition { Id = Random.Shared.Next() };
        edition.HasChanged();
        foreach (var place in new[] { Before, file })
            Try(() =>
            {
                using (var stream = new FileStream(New, FileMode.Create, FileAccess.Write)) length = Write(stream, ",\n", parts);
                File.Move(New, place, overwrite: true);
            }, () => File.Delete(New));
        edition.Keep();
        (isFollowed, changesLength) = (true, 0);
        Quietly(() => File.Delete(Changes));
    }

    void Append(List<KeyValuePair<string, Part>> changed) => Try(() =>
    {
        using var stream = new FileStream(Changes, changesLength == 0 ? FileMode.Create : FileMode.Append, FileAccess.Write);
        if (changesLength == 0) Write(stream, ",", parts.Where(part => part.Key == nameof(Edition)));
        changesLength = Write(stream, ",", changed);
    }, () =>
    {
        // Nothing may go on behind half a line.
        isFollowed = false;
        using var stream = new FileStream(Changes, FileMode.Open, FileAccess.Write);
        stream.SetLength(changesLength);
    });

    /// <summary>One record. Returns how long the file is now.</summary>
    static long Write(FileStream stream, string between, IEnumerable<KeyValuePair<string, Part>> parts)
    {
        foreach (var (i, (name, part)) in parts.Where(part => part.Value.Text.Length > 0).Index())
        {
            stream.Write(Encoding.UTF8.GetBytes($"{(i == 0 ? "{" : between)}{JsonSerializer.Serialize(name)}:"));
            stream.Write(part.Text);
        }
        stream.Write("}\n"u8);
        stream.Flush(flushToDisk: true);
        return stream.Length;
    }

    void Try(Action write, Action clear)
    {
        try
        {
            write();
        }
        catch (Exception e) when (IsOfDisk(e))
        {
            Quietly(clear);
            throw new SaveFault(IsFull(e) ? SaveTrouble.DiskFull : SaveTrouble.ReadOnly, file, $"{file} cannot be written: {e.Message}", e);
        }
    }

    static void Quietly(Action action)
    {
        try { action(); } catch (Exception e) when (IsOfDisk(e)) { }
    }

    static bool IsOfDisk(Exception e) => e is IOException or UnauthorizedAccessException;
    static bool IsFull(Exception e) => (e.HResult & 0xffff) is 28 or 0x70 or 0x27;
}

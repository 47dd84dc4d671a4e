using System.Buffers;
using System.IO.Hashing;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>Tells to which whole save changes belong.</summary>
sealed class Edition
{
    public int Id { get; set; }
    /// <summary>A game goes on with it, so a list of changes lies beside it.</summary>
    public bool Open { get; set; }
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

    /// <summary>What ends each record: a number that changes with any letter before it.</summary>
    const string Sum = "Sum";

    /// <summary>Both files hold the same, and one of them is whole at any time. After that a new list of changes begins, if the game goes on.</summary>
    void WriteAll(bool goesOn = true)
    {
        var edition = PartOf(typeof(Edition));
        edition.Value = new Edition { Id = Random.Shared.Next(), Open = goesOn };
        edition.HasChanged();
        foreach (var place in new[] { Before, file }) length = Put(place, ",\n", parts);
        edition.Keep();
        (isFollowed, changesLength) = (false, 0);
        Quietly(() =>
        {
            if (goesOn) changesLength = Put(Changes, ",", Named);
            else File.Delete(Changes);
            isFollowed = goesOn;
        });
    }

    /// <summary>The edition alone.</summary>
    IEnumerable<KeyValuePair<string, Part>> Named => parts.Where(part => part.Key == nameof(Edition));

    /// <summary>A file takes its place only when it is whole. Returns how long it is.</summary>
    long Put(string place, string between, IEnumerable<KeyValuePair<string, Part>> parts)
    {
        long length = 0;
        Try(() =>
        {
            using (var stream = new FileStream(New, FileMode.Create, FileAccess.Write)) length = Write(stream, between, parts);
            File.Move(New, place, overwrite: true);
        }, () => File.Delete(New));
        return length;
    }

    void Append(List<KeyValuePair<string, Part>> changed) => Try(() =>
    {
        using var stream = new FileStream(Changes, FileMode.Append, FileAccess.Write);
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
        var sum = new Crc32();
        void Add(ReadOnlySpan<byte> text)
        {
            sum.Append(text);
            stream.Write(text);
        }
        var before = "{";
        foreach (var (name, part) in parts.Where(part => part.Value.Text.Length > 0))
        {
            Add(Encoding.UTF8.GetBytes($"{before}{JsonSerializer.Serialize(name)}:"));
            Add(part.Text);
            before = between;
        }
        Add(Encoding.UTF8.GetBytes(before));
        stream.Write(Encoding.UTF8.GetBytes($"\"{Sum}\":{sum.GetCurrentHashAsUInt32()}}}\n"));
        stream.Flush(flushToDisk: true);
        return stream.Length;
    }

    void Try(Action write, Action clear)
    {
        for (var tries = 1; ; tries++)
            try
            {
                write();
                return;
            }
            catch (Exception e) when (IsHeld(e) && tries < MostTries)
            {
                Thread.Sleep(25);
            }
            catch (Exception e) when (IsOfDisk(e))
            {
                Quietly(clear);
                throw new SaveFault(IsFull(e) ? SaveTrouble.DiskFull : SaveTrouble.ReadOnly, file, $"{file} cannot be written: {e.Message}", e);
            }
    }

    const int MostTries = 20;

    /// <summary>Under Windows a virus scanner or a backup may hold a file for a moment. Nothing was written then.</summary>
    static bool IsHeld(Exception e) => OperatingSystem.IsWindows() && IsOfDisk(e) && (e.HResult & 0xffff) is 5 or 32;

    static void Quietly(Action action)
    {
        try { action(); } catch (Exception e) when (IsOfDisk(e)) { }
    }

    static bool IsOfDisk(Exception e) => e is IOException or UnauthorizedAccessException;
    static bool IsFull(Exception e) => (e.HResult & 0xffff) is 28 or 0x70 or 0x27;
}

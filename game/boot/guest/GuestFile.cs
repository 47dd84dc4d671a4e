using System.Text;

namespace Tarnesk;

/// <summary>Writes an account in the binary form in which older versions of the game keep it: one record with three texts.</summary>
static class GuestFile
{
    enum Record : byte { Header = 0, Class = 5, Text = 6, Null = 10, End = 11, Library = 12 }

    const int Root = 1, Library = 2, FirstText = 3;
    const byte IsText = 1;

    public static byte[] Write(GuestService.AuthenticationData data)
    {
        (string Name, string Value)[] members = [("GuestId", data.GuestId), ("LoginToken", data.LoginToken), ("RestoreCode", data.RestoreCode)];
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file, Encoding.UTF8);
        void Begin(Record record, params int[] numbers)
        {
            writer.Write((byte)record);
            foreach (var number in numbers) writer.Write(number);
        }

        Begin(Record.Header, Root, -1, 1, 0);
        Begin(Record.Library, Library);
        writer.Write("Tarnesk");
        Begin(Record.Class, Root);
        writer.Write("Tarnesk.GuestService+AuthenticationData");
        writer.Write(members.Length);
        foreach (var (name, _) in members) writer.Write(name);
        foreach (var _ in members) writer.Write(IsText);
        writer.Write(Library);
        foreach (var (i, (_, value)) in members.Index())
        {
            if (value == null) Begin(Record.Null);
            else
            {
                Begin(Record.Text, FirstText + i);
                writer.Write(value);
            }
        }
        Begin(Record.End);
        return file.ToArray();
    }
}

using System.Diagnostics;
using SkiaSharp;
using Tarnesk;

namespace Desktop;

/// <summary>Takes pictures of screens without a window.</summary>
static class Pictures
{
    const int Columns = 4, Thumb = 480, Narrowest = 160, Widest = 8192;

    static void Check(int width)
    {
        if (width is < Narrowest or > Widest) throw new InvalidOperationException($"a picture is {Narrowest} to {Widest} wide, not {width}");
    }

    public static int One(string screen, string file, int width)
    {
        Check(width);
        using var game = Start(width);
        game.Open(screen);
        game.Host.SavePicture(file);
        return 0;
    }

    /// <summary>What a process is called with that takes a share of them; folder, width and screens follow.</summary>
    public const string Share = "share";

    // Each holds a game of its own. To start one takes as long as some ten pictures.
    static int Processes(int screens) => Math.Clamp(Math.Min(Environment.ProcessorCount / 2, screens / 10), 1, 6);

    public static int All(string folder, string[] screens, int width)
    {
        Check(width);
        if (screens.Length == 0) screens = Samples.Screens();
        Directory.CreateDirectory(folder);
        string PictureOf(string screen) => Path.Combine(folder, screen + ".png");
        foreach (var screen in screens) File.Delete(PictureOf(screen));
        int count = Processes(screens.Length);
        if (count == 1) Take(folder, screens, width);
        else Parallel.For(0, count, new() { MaxDegreeOfParallelism = count }, i =>
        {
            var start = Artist.Helper.Again([Share, folder, $"{width}", .. screens.Where((_, at) => at % count == i)]);
            (start.RedirectStandardInput, start.RedirectStandardOutput) = (false, false);
            using var process = Process.Start(start)!;
            process.WaitForExit();
        });
        var taken = screens.Select(PictureOf).Where(File.Exists).ToList();
        foreach (var (page, files) in taken.Chunk(Columns * 5).Index()) Sheet(Path.Combine(folder, $"sheet{page + 1}.png"), files);
        Console.WriteLine($"{taken.Count} of {screens.Length} screens are in {folder}");
        return taken.Count == screens.Length ? 0 : 1;
    }

    public static int Take(string folder, string[] screens, int width)
    {
        QuickStart? game = null;
        foreach (var screen in screens)
        {
            var file = Path.Combine(folder, screen + ".png");
            try
            {
                game ??= Start(width);
                if (Samples.IsPopup(screen)) game.CloseOthers();
                game.Open(screen);
                game.Host.SavePicture(file);
                // It belongs to no screen.
                ModalService.Instance.ClosePrologueWindow();
                // Some screens log the player out, and nothing goes on behind that of an error.
                if (UserService.Instance.isLoggedin && game.Top is not ErrorPopupView) continue;
                game.Dispose();
                game = null;
            }
            // One screen in trouble must not cost the pictures of all others.
            catch (Exception error)
            {
                Console.Error.WriteLine($"{screen}: {error.GetBaseException().Message}");
                game?.Dispose();
                game = null;
            }
        }
        game?.Dispose();
        return 0;
    }

    static QuickStart Start(int width)
    {
        var game = new QuickStart(new() { DataFolder = FreshFolder.Make() }, width);
        game.Enter();
        return game;
    }

    static void Sheet(string path, string[] files)
    {
        const int Height = Thumb * 9 / 16, Line = 22;
        int rows = (files.Length + Columns - 1) / Columns;
        using var surface = SKSurface.Create(new SKImageInfo(Columns * Thumb, rows * (Height + Line)));
        using var font = new SKFont(SKTypeface.Default, 15);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        surface.Canvas.Clear(new SKColor(20, 22, 34));
        foreach (var (i, file) in files.Index())
        {
            float x = i % Columns * Thumb, y = i / Columns * (Height + Line);
            using var picture = SKImage.FromEncodedData(file);
            surface.Canvas.DrawImage(picture, new SKRect(x + 2, y + Line, x + Thumb - 2, y + Line + Height - 2), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            surface.Canvas.DrawText(Path.GetFileNameWithoutExtension(file), x + 6, y + Line - 6, SKTextAlign.Left, font, ink);
        }
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(path, data.ToArray());
    }
}

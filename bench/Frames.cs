using Desktop;
using SkiaSharp;

namespace Bench;

/// <summary>What a picture of the home screen costs at 1280 × 720: under 8 ms, also without a graphics card.</summary>
static class Frames
{
    const int Width = 1280, Height = 720;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("tarnesk-bench").FullName;
        using (var game = new QuickStart(new() { DataFolder = folder }, Width))
        {
            game.Enter();
            game.Rest();
            Measure.Report("the home screen moves on", () => game.Host.Step(), "filling its picture", Fill);
            Measure.Report("the home screen is drawn", game.Host.Draw, "filling its picture", Fill);
        }
        Directory.Delete(folder, recursive: true);
    }

    internal static void Fill()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        using var sky = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, Height), [SKColors.Navy, SKColors.Pink], SKShaderTileMode.Clamp) };
        surface.Canvas.DrawRect(0, 0, Width, Height, sky);
    }
}

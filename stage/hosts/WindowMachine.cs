using SDL;
using static SDL.SDL3;

namespace Stage;

sealed unsafe class WindowMachine(SDL_Window* window) : Machine
{
    public override string Clipboard { get => SDL_GetClipboardText() ?? ""; set => SDL_SetClipboardText(value); }
    public override string Title { get => SDL_GetWindowTitle(window) ?? ""; set => SDL_SetWindowTitle(window, value); }

    public override bool StaysAwake
    {
        get => !SDL_ScreenSaverEnabled();
        set { if (value) SDL_DisableScreenSaver(); else SDL_EnableScreenSaver(); }
    }

    public override Vector2 Pixels
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return new(width, height);
        }
    }

    public override void SetIcon(Texture icon)
    {
        var layout = new SKImageInfo((int)icon.Size.X, (int)icon.Size.Y, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var pixels = new SKBitmap(layout);
        if (!icon.Picture.ReadPixels(layout, pixels.GetPixels(), layout.RowBytes, 0, 0)) return;
        var surface = SDL_CreateSurfaceFrom(layout.Width, layout.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, pixels.GetPixels(), layout.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }

    protected override bool Browse(string address) => SDL_OpenURL(address);
}

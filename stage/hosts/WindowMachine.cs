using SDL;
using static SDL.SDL3;

namespace Stage;

sealed unsafe class WindowMachine(SDL_Window* window, WindowSurface surface) : Machine
{
    public override string Clipboard { get => SDL_GetClipboardText() ?? ""; set => SDL_SetClipboardText(value); }

    public override Vector2 Pixels
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return new(width, height);
        }
    }

    public override (string Name, int Memory) Graphics => surface.Graphics;

    protected override bool Browse(string address) => SDL_OpenURL(address);
}

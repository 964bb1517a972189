namespace Zuno.Engine;

/// <summary>The size and place of a new window: in the middle of what task bars and docks leave free.</summary>
static class StartPlace
{
    /// <summary>The rest is room for the title bar, whose height some systems tell only when it shows.</summary>
    const float HeightShare = 0.9f;

    public static void Give(IntPtr window)
    {
        if (Sdl.SDL_GetDisplayUsableBounds(Sdl.SDL_GetWindowDisplayIndex(window), out var free) != 0)
            return;
        _ = Sdl.SDL_GetWindowBordersSize(window, out var top, out _, out var bottom, out _);
        var height = (int)(free.Height * HeightShare);
        var width = (int)(height * Letterbox.Width / Letterbox.Height);
        Sdl.SDL_SetWindowSize(window, width, height);
        Sdl.SDL_SetWindowPosition(window, free.X + (free.Width - width) / 2, free.Y + (free.Height - height + top - bottom) / 2);
    }
}

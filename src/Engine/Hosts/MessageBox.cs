using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>A message in a window of the system's own, for when the game has none.</summary>
public static unsafe class MessageBox
{
    /// <summary>Returns when the player has closed it; at once where there is no screen.</summary>
    public static void Show(string title, string text) => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
}

using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace tamvik;

/// <summary>A message in a window of the system's own, for when the game can't open one. It waits until it was read.</summary>
public static unsafe partial class SystemMessage
{
    const uint Error = 0x10, InFront = 0x10000;

    public static void Show(string title, string text)
    {
        if (OperatingSystem.IsWindows())
        {
            _ = MessageBoxW(0, text, title, Error | InFront); // the library for windows may be what is missing
            return;
        }
        try
        {
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text.Replace(". ", ".\n"), null); // it breaks no lines by itself
        }
        catch (DllNotFoundException)
        {
            // Then it stays with what was written.
        }
    }

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string title, uint kind);
}

using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace tamvik;

/// <summary>What the player's system speaks.</summary>
public static unsafe class SystemLanguages
{
    /// <summary>Such as "de" and "en", the one that he likes best first. None where the system doesn't say.</summary>
    public static IReadOnlyList<string> Read()
    {
        using var all = SDL_GetPreferredLocales();
        return all == null ? [] : [.. Enumerable.Range(0, all.Count).Select(i => Marshal.PtrToStringUTF8((nint)all[i].language)!)];
    }
}

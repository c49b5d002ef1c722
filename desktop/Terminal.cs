using System.Runtime.InteropServices;

namespace larkmoor.desktop;

/// <summary>
/// On Windows the game that players get is a program with windows, or each of them would begin with a black one. Such a program says nothing in the
/// terminal that it was started from, unless it joins it; and no terminal waits for it.
/// </summary>
static partial class Terminal
{
    const int OfParent = -1, IsInOne = 5;

    static bool joined, left;

    /// <summary>A double click has none, nor has the menu of a desktop.</summary>
    public static bool IsThere => !left && !(Console.IsInputRedirected && Console.IsOutputRedirected && Console.IsErrorRedirected);

    /// <summary>Called before anything is said.</summary>
    public static void Join()
    {
        if (!OperatingSystem.IsWindows() || !Options.IsReleased) return;
        joined = AttachConsole(OfParent) || Marshal.GetLastPInvokeError() == IsInOne; // Wine has done it already
        if (joined && !Console.IsOutputRedirected) Console.WriteLine(); // the next prompt is there already
    }

    /// <summary>Whoever closes it later, or presses Ctrl+C at its next prompt, doesn't mean the game.</summary>
    public static void Leave()
    {
        if (!joined || left) return;
        left = true;
        if (!Console.IsOutputRedirected) Console.SetOut(TextWriter.Null);
        if (!Console.IsErrorRedirected) Console.SetError(TextWriter.Null);
        FreeConsole();
    }

    [LibraryImport("kernel32", SetLastError = true)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool FreeConsole();
}

using System.Runtime.InteropServices;

namespace larkmoor.desktop;

/// <summary>
/// On Windows the game that players get is a program with windows, or each of them would begin with a black one. Such a program says nothing in the
/// terminal that it was started from, unless it joins it.
/// </summary>
static partial class Terminal
{
    const int OfParent = -1;

    /// <summary>Called before anything is said.</summary>
    public static void Join()
    {
        if (OperatingSystem.IsWindows()) AttachConsole(OfParent); // there may be none, or it is there already
    }

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);
}

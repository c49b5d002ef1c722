using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace tamvik;

/// <summary>
/// A game fills some hundred megabytes before its first picture. The system hands them out in pages of 4 kB, and takes its time for
/// each. Linux has pages that are five hundred times as large, for whoever asks. The farm is there a tenth sooner with them.
/// </summary>
public static partial class LargePages
{
    const int WantedHuge = 14;
    const string Map = "/proc/self/maps";

    /// <summary>For all that this program will keep as objects. Called before it makes many.</summary>
    public static void Ask()
    {
        if (!OperatingSystem.IsLinux() || !File.Exists(Map)) return;
        object one = new();
        nuint place = Unsafe.As<object, nuint>(ref one), start = 0, end = 0;
        foreach (string line in File.ReadLines(Map))
        {
            // "7f00a0000000-7f00b0000000 rw-p 00000000 00:00 0 ", and a name where it is a file.
            if (!line.TrimEnd().EndsWith(" 0", StringComparison.Ordinal)) continue;
            int dash = line.IndexOf('-'), space = line.IndexOf(' ');
            nuint from = Address(line.AsSpan(0, dash));
            if (from != end) // what the system has promised for objects is one piece, of which only some parts were taken
            {
                if (place < end) break;
                start = from;
            }
            end = Address(line.AsSpan(dash + 1, space - dash - 1));
        }
        if (start <= place && place < end) _ = madvise(start, end - start, WantedHuge); // a wish, and no harm when it isn't granted
    }

    static nuint Address(ReadOnlySpan<char> text) => nuint.Parse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture);

    [LibraryImport("libc")]
    private static partial int madvise(nuint start, nuint length, int advice);
}

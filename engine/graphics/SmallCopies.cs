using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace tamvik;

/// <summary>
/// Half, quarter and so on of a picture, for where it is drawn small. Made by the processor, on whichever thread reads the picture:
/// a driver that draws in software takes a hundred times as long.
/// </summary>
static class SmallCopies
{
    const uint Odd = 0x00FF00FF; // two of the four colours at a time, with room between them

    /// <summary>Each copy has half the width and height of the one before, down to a single pixel.</summary>
    public static byte[][] Of(ReadOnlySpan<byte> pixels, int width, int height)
    {
        var copies = new List<byte[]>();
        while (width > 1 || height > 1)
        {
            copies.Add(Halve(MemoryMarshal.Cast<byte, uint>(pixels), width, height));
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            pixels = copies[^1];
        }
        return [.. copies];
    }

    static byte[] Halve(ReadOnlySpan<uint> pixels, int width, int height)
    {
        int right = width > 1 ? 1 : 0, below = height > 1 ? width : 0, columns = Math.Max(1, width / 2), rows = Math.Max(1, height / 2);
        byte[] half = GC.AllocateUninitializedArray<byte>(columns * rows * 4);
        var target = MemoryMarshal.Cast<byte, uint>(half.AsSpan());
        for (int y = 0; y < rows; y++)
        {
            var from = pixels[(y * 2 * width)..];
            var to = target.Slice(y * columns, columns);
            int begin = right == 1 ? HalveFours(from, from[below..], to) : 0;
            for (int x = begin; x < to.Length; x++)
            {
                int i = x * 2;
                uint a = from[i], b = from[i + right], c = from[i + below], d = from[i + right + below];
                uint odd = (a & Odd) + (b & Odd) + (c & Odd) + (d & Odd) + 0x00020002;
                uint even = (a >> 8 & Odd) + (b >> 8 & Odd) + (c >> 8 & Odd) + (d >> 8 & Odd) + 0x00020002;
                to[x] = odd >> 2 & Odd | (even >> 2 & Odd) << 8;
            }
        }
        return half;
    }

    /// <summary>Most of a row, four pixels at a time. How many it has made.</summary>
    static int HalveFours(ReadOnlySpan<uint> from, ReadOnlySpan<uint> below, Span<uint> to)
    {
        int x = 0;
        for (; x <= to.Length - 4; x += 4)
        {
            int i = x * 2;
            Vector128.Narrow(HalveTwo(from[i..], below[i..]), HalveTwo(from[(i + 4)..], below[(i + 4)..])).CopyTo(to[x..]);
        }
        return x;
    }

    /// <summary>Each pair of neighbours in one number, of which the lower half becomes their pixel.</summary>
    static Vector128<ulong> HalveTwo(ReadOnlySpan<uint> from, ReadOnlySpan<uint> below)
    {
        Vector128<ulong> a = Vector128.Create(from).AsUInt64(), b = Vector128.Create(below).AsUInt64(), mask = Vector128.Create(Odd).AsUInt64(), half = Vector128.Create(0x00020002u).AsUInt64();
        var odd = (a & mask) + (b & mask);
        var even = (a >>> 8 & mask) + (b >>> 8 & mask);
        odd = odd + (odd >>> 32) + half;
        even = even + (even >>> 32) + half;
        return odd >>> 2 & mask | (even >>> 2 & mask) << 8;
    }
}

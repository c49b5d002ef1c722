using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace engine.core.rules;

/// <summary>
/// The dice that client and server throw alike: a digest of the farm, a secret salt and a counter that both keep in
/// step. Who rolls in the same order gets the same numbers.
/// </summary>
public sealed class SharedRoll(string farmId, string salt, int counter = 0)
{
    /// <summary>How many rolls were made. A refused command puts it back to where the command began.</summary>
    public int counter { get; set; } = counter;

    public int next(int min, int max) => value(farmId, salt, counter++, min, max);

    /// <summary>The roll of one counter value, from min to max, both included.</summary>
    public static int value(string farmId, string salt, int counter, int min, int max)
    {
        if (max <= min)
            return min;
        byte[] text = Encoding.UTF8.GetBytes(farmId + salt + counter.ToString(CultureInfo.InvariantCulture));
        Span<byte> digest = stackalloc byte[MD5.HashSizeInBytes];
        MD5.HashData(text, digest);
        uint mixed = 0;
        for (int at = 0; at < digest.Length; at += sizeof(uint))
            mixed ^= BinaryPrimitives.ReadUInt32BigEndian(digest[at..]);
        return (int)(min + (mixed % ((long)max - min + 1)));
    }
}

/*
 * Hashes the UTF-8 bytes of a text, as MD5 in lower-case hex or as CRC-32, and keeps no state
 * between calls.
 */
using System.Security.Cryptography;
using System.Text;

namespace tamvikwrapper.providers;

public sealed class TamvikCryptographyProvider : ICryptographyProvider
{
    private const uint POLYNOMIAL = 0xEDB88320;

    public string getMD5Hash(string input) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(input)));

    public uint crc32(string input)
    {
        uint sum = ~0u;
        foreach (byte value in Encoding.UTF8.GetBytes(input))
        {
            sum ^= value;
            // Takes the lowest bit out eight times; the product is the polynomial for a one and 0
            // for a zero, which spares a branch.
            for (int bit = 0; bit < 8; bit++)
                sum = (sum >> 1) ^ ((sum & 1) * POLYNOMIAL);
        }
        return ~sum;
    }
}

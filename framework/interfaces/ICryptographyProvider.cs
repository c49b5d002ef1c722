namespace engine.core.interfaces;

/// <summary>Digests that the server computes alike.</summary>
public interface ICryptographyProvider
{
    /// <summary>32 lower-case hexadecimal digits over the UTF-8 bytes.</summary>
    string getMD5Hash(string input);
    uint crc32(string input);
}

using System.Security.Cryptography;
using System.Text;

namespace tamvikwrapper.storage;

/// <summary>What tells this installation from every other: its id, and the key that its secrets are locked with.</summary>
public sealed class DeviceFiles(string folder)
{
    private const int KEY_SIZE = 32;
    private const int NONCE = 12;
    private const int SEAL = 16;

    private readonly Lazy<string> _id = new(() => readOrMake(Path.Combine(folder, "device"), () => Guid.NewGuid().ToString("N"), text => text.Length == 32));

    private readonly Lazy<byte[]> _key = new(() => Convert.FromHexString(readOrMake(
        Path.Combine(folder, "device.key"), () => Convert.ToHexString(RandomNumberGenerator.GetBytes(KEY_SIZE)), text => text.Length == KEY_SIZE * 2)));

    public string id => _id.Value;

    /// <summary>A fresh number, the seal, then the secret itself.</summary>
    public string protect(string secret)
    {
        byte[] plain = Encoding.UTF8.GetBytes(secret), box = new byte[NONCE + SEAL + plain.Length];
        RandomNumberGenerator.Fill(box.AsSpan(0, NONCE));
        using var cipher = new AesGcm(_key.Value, SEAL);
        cipher.Encrypt(box.AsSpan(0, NONCE), plain, box.AsSpan(NONCE + SEAL), box.AsSpan(NONCE, SEAL));
        return Convert.ToBase64String(box);
    }

    /// <exception cref="CryptographicException">It was locked on another device, or changed since.</exception>
    public string unprotect(string stored)
    {
        byte[] box = Convert.FromBase64String(stored);
        if (box.Length < NONCE + SEAL)
            throw new CryptographicException("The secret is cut off");
        byte[] plain = new byte[box.Length - NONCE - SEAL];
        using var cipher = new AesGcm(_key.Value, SEAL);
        cipher.Decrypt(box.AsSpan(0, NONCE), box.AsSpan(NONCE + SEAL), box.AsSpan(NONCE, SEAL), plain);
        return Encoding.UTF8.GetString(plain);
    }

    /// <summary>For the player's eyes only.</summary>
    private static string readOrMake(string path, Func<string> make, Func<string, bool> isGood)
    {
        if (File.Exists(path) && File.ReadAllText(path) is var kept && isGood(kept))
            return kept;
        string made = make(), unfinished = path + ".new";
        File.Delete(unfinished);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var writer = new StreamWriter(unfinished, options))
            writer.Write(made);
        File.Move(unfinished, path, overwrite: true);
        return made;
    }
}

using System.Security.Cryptography;
using System.Text;

namespace tamvikwrapper.storage;

/// <summary>
/// What tells this installation from every other: its id, the key that its secrets are locked with, and the guest who plays here. The game's
/// other documents may be lost; with these the player still comes home.
/// </summary>
public sealed class DeviceFiles(string folder)
{
    private const int KEY_SIZE = 32;
    private const int NONCE = 12;
    private const int SEAL = 16;

    private readonly Lazy<string> _id = new(() => readOrMake(Path.Combine(folder, "device"), () => Guid.NewGuid().ToString("N"), text => text.Length == 32));

    private readonly Lazy<byte[]> _key = new(() => Convert.FromHexString(readOrMake(
        Path.Combine(folder, "device.key"), () => Convert.ToHexString(RandomNumberGenerator.GetBytes(KEY_SIZE)), text => text.Length == KEY_SIZE * 2)));

    public string id => _id.Value;

    private string guestFile => Path.Combine(folder, "guest");

    /// <summary>What the guest proves himself with, locked on the disk; null when nobody has played yet, or it can't be read.</summary>
    public string? guest
    {
        get
        {
            try
            {
                return File.Exists(guestFile) ? unprotect(File.ReadAllText(guestFile)) : null;
            }
            catch (Exception error) when (error is CryptographicException or FormatException)
            {
                return null;
            }
        }
        set
        {
            if (value == null)
                File.Delete(guestFile);
            else if (value != guest)
                writeSpare(guestFile, protect(value));
        }
    }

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

    /// <summary>There are two of each, since a farm hangs on them.</summary>
    private static string readOrMake(string path, Func<string> make, Func<string, bool> isGood)
    {
        string[] files = [path, path + ".copy"];
        string?[] found = [.. files.Select(file => File.Exists(file) && File.ReadAllText(file) is var text && isGood(text) ? text : null)];
        string kept = found[0] ?? found[1] ?? make();
        for (int i = 0; i < files.Length; i++)
        {
            if (found[i] == kept)
                continue;
            if (found.Contains(kept))
                writeSpare(files[i], kept);
            else
                write(files[i], kept);
            found[i] = kept;
        }
        return kept;
    }

    /// <summary>The same stands somewhere else as well. Where there is no room for it now, the next start tries again.</summary>
    private static void writeSpare(string path, string text)
    {
        try
        {
            write(path, text);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineLog.Write(LogType.Warning, $"{Path.GetFileName(path)} can't be written yet: {error.Message}");
        }
    }

    /// <summary>For the player's eyes only.</summary>
    private static void write(string path, string text)
    {
        string unfinished = path + ".new";
        File.Delete(unfinished);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var writer = new StreamWriter(unfinished, options))
                writer.Write(text);
            File.Move(unfinished, path, overwrite: true);
        }
        catch
        {
            File.Delete(unfinished);
            throw;
        }
    }
}

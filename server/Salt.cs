using System.Security.Cryptography;

namespace larkmoor.server;

/// <summary>The secret in every shared roll: 17 characters, made when a server first runs, and readable for its owner alone.</summary>
static class Salt
{
    const int Length = 17;
    const string Characters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_";

    public static string New() => RandomNumberGenerator.GetString(Characters, Length);

    public static string OfFolder(string folder)
    {
        string file = Path.Combine(folder, "salt");
        if (File.Exists(file) && File.ReadAllText(file) is { Length: Length } kept) return kept;
        string made = New();
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var writer = new StreamWriter(file, options);
        writer.Write(made);
        return made;
    }
}

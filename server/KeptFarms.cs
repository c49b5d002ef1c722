using System.IO.Compression;

namespace larkmoor.server;

/// <summary>
/// The simulated player's farms at several levels, as they were when a version was finished: to try things on, and to see that
/// later versions still open them. Each version has one file, which is small, since the farms are one life's.
/// </summary>
public static class KeptFarms
{
    const string Ending = ".farms";

    /// <summary>Those of the latest version are the last.</summary>
    public static IReadOnlyList<string> Files => [.. Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "farms"), "*" + Ending).Order(StringComparer.Ordinal)];

    /// <exception cref="ArgumentException">There is none of that level. It says which there are.</exception>
    public static Json Latest(int level)
    {
        var farms = Read(Files[^1]);
        return farms.has($"{level}") ? farms[$"{level}"] : throw new ArgumentException($"There is no farm of level {level}, only of {string.Join(", ", farms.keys)}.");
    }

    /// <summary>When its player left it.</summary>
    public static DateTimeOffset MomentOf(Json farm) => DateTimeOffset.FromUnixTimeMilliseconds(farm["parts"]["player"].getLong("moment"));

    /// <summary>By their levels.</summary>
    public static Json Read(string file)
    {
        using var packed = new BrotliStream(File.OpenRead(file), CompressionMode.Decompress);
        using var text = new StreamReader(packed);
        return Json.parse(text.ReadToEnd());
    }

    /// <summary>Under the day's name, or that of the next one on which no version was finished yet.</summary>
    public static string Write(string folder, Json farms)
    {
        string Named(DateTime day) => Path.Combine(Directory.CreateDirectory(folder).FullName, $"{day:yyyy-MM-dd}{Ending}");
        var day = DateTime.UtcNow;
        while (File.Exists(Named(day))) day = day.AddDays(1);
        string file = Named(day);
        using var packed = new BrotliStream(File.Create(file), CompressionLevel.SmallestSize);
        using var text = new StreamWriter(packed);
        text.Write(farms.toText());
        return file;
    }
}

using System.Text.RegularExpressions;
using larkmoor.art.content;

namespace larkmoor.art.languages;

/// <summary>
/// What a translator works with: "03.en.txt" holds a part of what his language lacks, each text under a number, and "03.txt" is where he
/// writes it: a line for each number.
/// </summary>
static partial class WorkFiles
{
    /// <summary>As much as one reads at a sitting.</summary>
    const int LongestFile = 28_000;

    /// <summary>How many slips are named; whoever makes more of them makes the same one again and again.</summary>
    const int MostNamed = 24;

    const string Questions = ".en.txt";

    public static int Write(string locale, string folder)
    {
        string[] translated = Languages.all[Languages.beside.Length..];
        if (!translated.Contains(locale)) return Say($"Languages with a file of their own are {string.Join(", ", translated)}.");
        if (Directory.Exists(folder) && Directory.EnumerateFileSystemEntries(folder).Any()) return Say($"{folder} isn't empty. Take what is translated there, and name another folder.");
        Directory.CreateDirectory(folder);
        var file = Translations.Load(locale);
        var missing = SourceText.All().Where(text => Translations.Find(file, text) == null).ToList();
        int letters = missing.Sum(text => text.English.Length), parts = (letters + LongestFile - 1) / LongestFile, before = 0;
        var page = new Page(locale, new Content());
        foreach (var part in missing.GroupBy(text => (before += text.English.Length) * (long)parts / (letters + 1)))
            File.WriteAllText(Path.Combine(folder, $"{part.Key + 1:00}{Questions}"), page.Write(part));
        return Say($"{missing.Count} texts with {letters} letters in {parts} files of {folder}", 0);
    }

    public static int Take(string locale, string folder)
    {
        var sources = SourceText.All().ToDictionary(text => (text.English, text.German));
        var apart = sources.Keys.CountBy(text => text.English).Where(text => text.Value > 1).Select(text => text.Key).ToHashSet();
        var translated = Translations.Load(locale);
        var slips = new List<string>();
        int taken = 0, asked = 0, changed = 0;
        foreach (string questions in Directory.GetFiles(folder, "*" + Questions).Order(StringComparer.Ordinal))
        {
            string answers = questions[..^Questions.Length] + ".txt", name = Path.GetFileName(answers);
            var texts = Page.Read(File.ReadAllText(questions));
            asked += texts.Count;
            if (!File.Exists(answers)) continue;
            foreach (string line in File.ReadLines(answers).Where(line => line.Trim() != "" && line[0] != '#'))
            {
                var answer = Answer().Match(line);
                string number = answer.Groups[1].Value, text = answer.Groups[2].Value.Replace("\\n", "\n");
                if (!answer.Success || !texts.Remove(number, out var question)) slips.Add($"{name}: no text waits for \"{Short(line)}\"");
                else if (!sources.TryGetValue(question, out var source)) changed++;
                else if (Reader.Read(locale, source, text = Framed(text, source.English)).ToList() is { Count: > 0 } found) slips.Add($"{name}: {number} {string.Join("; ", found)}: {Short(text)}");
                else
                {
                    translated.set(apart.Contains(source.English) ? Translations.Apart(source) : source.English, Spaced(text, source.English));
                    taken++;
                }
            }
            if (texts.Count > 0) slips.Add($"{name}: {texts.Count} are missing, the first is {texts.Keys.First()}");
        }
        Translations.Save(locale, translated, sources.Values);
        foreach (string slip in slips.Take(MostNamed)) Say(slip);
        if (slips.Count > MostNamed) Say($"... and {slips.Count - MostNamed} more like these");
        if (changed > 0) Say($"{changed} have another English text by now, and will be asked for anew");
        Say($"{taken} of {asked} taken; of {sources.Count} texts {sources.Values.Count(text => Translations.Find(translated, text) == null)} are missing in {locale}");
        return slips.Count == 0 ? 0 : 1;
    }

    /// <summary>Something is put before or behind the text, apart from it by a space that no translator can see.</summary>
    static string Spaced(string text, string english) => english[..^english.TrimStart(' ').Length] + text + english[english.TrimEnd(' ').Length..];

    /// <summary>Nobody sees a space at the end of a line, but the number that follows it needs one.</summary>
    static string Framed(string text, string english) => english[..^english.TrimStart().Length] + text + english[english.TrimEnd().Length..];

    static string Short(string text) => text.Length < 70 ? text : text[..70] + "...";

    static int Say(string message, int result = 1)
    {
        Console.WriteLine(message);
        return result;
    }

    [GeneratedRegex(@"^\s*(\d+)[.:]?\s+(.+?)\s*$")] private static partial Regex Answer();
}

/*
 * Compares the names that nothing in the program uses with the names written in still-to-come.txt,
 * and fails on a difference in either direction. Commands and classes are searched for in the
 * words of the source files, windows in what the window provider knows. The static tables hold the
 * words and the declared names of each file; they are filled once, when the class is first used,
 * and serve the searches for commands and classes. Each search puts its kind before the name, as
 * in "class Foo", and the list has to be written the same way.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using engine.core.actionProcessor;
using engine.core.ui.windows.bases;
using larkmoor.actionprocessor;
using larkmoor.art;

namespace larkmoor.tests;

/// <summary>
/// Names that are there before their features: commands that nobody sends, windows that nobody has drawn, classes that
/// nobody needs. They stand in still-to-come.txt, and each new feature makes that list shorter.
/// </summary>
public sealed partial class StillToComeTests : IDisposable
{
    private static readonly string _folder = Path.Combine(Folders.Root, "tests", "game");

    private readonly WindowGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void WhatNothingUsesIsOnTheList()
    {
        // Lines are taken as they stand, without trimming, so a blank behind a name makes it a
        // different name.
        var waiting = File.ReadLines(Path.Combine(_folder, "still-to-come.txt")).Where(line => line.Length > 0 && line[0] != '#').ToHashSet();
        var useless = commands().Concat(windows()).Concat(classes()).ToHashSet();
        // One difference finds entries that have outlived their reason, the other finds unused
        // names that nobody wrote down. Both are sorted, so that the same faults read the same on
        // each run.
        string[] faults =
        [
            .. waiting.Except(useless).Order(StringComparer.Ordinal).Select(name => $"{name} has its use now: take it off the list"),
            .. useless.Except(waiting).Order(StringComparer.Ordinal).Select(name => $"{name} is used by nothing"),
        ];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// A constant counts as used when its name stands as a whole word in a file other than the one
    /// named after its type. Which type is meant there is not looked at.
    /// </summary>
    private static IEnumerable<string> commands() => new[] { typeof(Command), typeof(LarkmoorCommand) }
        .SelectMany(type => type.GetFields().Where(field => field.IsLiteral && !_files.Any(file => file.Key != type.Name && file.Value.Contains(field.Name)))).Select(field => $"command {field.Name}");

    /// <summary>
    /// It is the value of the constant that the provider is asked for and that goes on the list,
    /// not the name of the field.
    /// </summary>
    private static IEnumerable<string> windows() => typeof(LarkmoorWindowProvider).GetFields().Where(field => field.IsLiteral).Select(field => (string)field.GetRawConstantValue()!)
        .Where(name => !LarkmoorWindowProvider.instance.has(name) && name != "AchievementsWindowPart").Select(name => $"window {name}");

    /// <summary>Features, windows, things on the map and their turns are found by being there, or by the content.</summary>
    private static IEnumerable<string> classes()
    {
        // Words in the content count as uses, because things can be made by name from there.
        // Translations are left out: an ordinary word in a sentence would make a class look used.
        var named = Directory.EnumerateFiles(Path.Combine(Folders.Root, "resources"), "*.json", SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(Path.GetDirectoryName(file)) != "languages").SelectMany(file => wordsOf(File.ReadAllText(file))).ToHashSet();
        var made = named.Select(name => StringHelper.toCamelCase(name, true)).Concat(named).ToHashSet();
        // Only a type with a file of its own name is judged. Extension classes are left out
        // because their callers never write the class name, and a generic type like Foo`1 is
        // looked up as Foo. A class is used as soon as another file mentions any name declared in
        // its file, so a helper beside it keeps it off the list.
        return new[] { typeof(tamvik.App), typeof(Json), typeof(ObjectBase), typeof(tamvikwrapper.input.TamvikUserInputProvider2D), typeof(LarkmoorGame) }.SelectMany(type => type.Assembly.GetTypes())
            .Where(type => !type.IsNested && !type.IsDefined(typeof(ExtensionAttribute), false) && !new[] { typeof(GameFeature), typeof(UIWindow), typeof(engine.core.rules.cycle.FarmCycle) }.Any(type.IsSubclassOf))
            .Select(type => type.Name.Split('`')[0]).Distinct()
            .Where(name => _files.ContainsKey(name) && !made.Contains(name) && !_declared[name].Any(isUsedElsewhere)).Select(name => $"class {name}");

        // What lies in one file belongs together.
        bool isUsedElsewhere(string name) => _files.Any(file => !_declared[file.Key].Contains(name) && file.Value.Contains(name));
    }

    /// <summary>Each file of the program without its comments; parts of one class are one.</summary>
    private static readonly ILookup<string, string> _texts = new[] { "engine", "rules", "framework", "enginebinding", "game", "server", "art", "desktop", "tools" }
        .SelectMany(house => Directory.EnumerateFiles(Path.Combine(Folders.Root, house), "*.cs", SearchOption.AllDirectories))
        .ToLookup(file => Path.GetFileName(file).Split('.')[0], file => comment().Replace(File.ReadAllText(file), ""));

    /// <summary>
    /// Has to stay below _texts, and so has _declared: static fields are filled from top to bottom,
    /// and both read it. The key is the file name up to its first dot, so Farm.cs and Farm.Save.cs
    /// would share the entry Farm.
    /// </summary>
    private static readonly Dictionary<string, HashSet<string>> _files = _texts.ToDictionary(parts => parts.Key, parts => parts.SelectMany(wordsOf).ToHashSet());

    /// <summary>
    /// The key itself is added even if no declaration matches, so that a file is never taken for a
    /// user of its own name.
    /// </summary>
    private static readonly Dictionary<string, HashSet<string>> _declared = _texts.ToDictionary(
        parts => parts.Key, parts => parts.SelectMany(text => declaration().Matches(text).Select(match => match.Groups[1].Value)).Append(parts.Key).ToHashSet());

    private static IEnumerable<string> wordsOf(string text) => word().Matches(text).Select(match => match.Value);

    /// <summary>
    /// Before the keyword only small letters and blanks may stand. They are matched greedily, so
    /// "public record struct Foo" yields Foo and not struct.
    /// </summary>
    [GeneratedRegex(@"^[a-z ]*\b(?:class|struct|record|interface|enum) (\w+)", RegexOptions.Multiline)]
    private static partial Regex declaration();

    [GeneratedRegex(@"\w+")]
    private static partial Regex word();

    /// <summary>
    /// Takes away lines that are nothing but a comment. Words in a comment behind code remain and
    /// count as uses.
    /// </summary>
    [GeneratedRegex(@"^\s*//.*$", RegexOptions.Multiline)]
    private static partial Regex comment();
}

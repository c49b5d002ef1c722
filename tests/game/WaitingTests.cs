/*
 * Commands, windows, classes and deeds that nothing uses are searched for and compared with
 * resources/waiting.json. Constants and types come from reflection, their uses from the words of
 * the source files and of the JSON content. The static tables at the end are built once, _texts
 * first and from it _files and _declared, and the search methods read them. The test fails in both
 * directions: when something unused isn't listed, and when something listed has found a use.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using engine.core.actionProcessor;
using engine.core.ui.windows.bases;
using larkmoor.actionprocessor;
using larkmoor.art;
using larkmoor.businesslogic.tasks.controllers;
using Content = larkmoor.server.Content;

namespace larkmoor.tests;

/// <summary>
/// What the game knows and nothing in it needs: commands that nobody sends, windows that nobody has drawn, classes and deeds without
/// content. resources/waiting.json lists them with the reason, beside the keys that nobody writes.
/// </summary>
public sealed partial class WaitingTests : IDisposable
{
    private readonly WindowGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void WhatNothingUsesIsOnTheList()
    {
        var list = Json.parse(File.ReadAllText(Path.Combine(Folders.Root, "resources", "waiting.json")));
        // Types that no file mentions and map things that no item is made of share one list, and a
        // type may be both, hence Distinct.
        var useless = new Dictionary<string, IEnumerable<string>> { ["commands"] = commands(), ["windows"] = windows(), ["classes"] = classes().Concat(things()).Distinct(), ["deeds"] = deeds() };
        // If A and B are listed and B and C are unused, A has to come off the list and C is
        // reported as used by nothing. The names lie in groups within each kind, which are
        // flattened first.
        string[] faults =
        [
            .. from kind in useless
               let waiting = list[kind.Key].SelectMany(names => names).Select(name => name.asText()).ToHashSet()
               let unused = kind.Value.ToHashSet()
               from fault in waiting.Except(unused).Select(name => $"{kind.Key}: {name} has its use now: take it off the list").Concat(unused.Except(waiting).Select(name => $"{kind.Key}: {name} is used by nothing"))
               orderby fault
               select fault,
        ];
        // All faults are shown at once and sorted, so the list can be put right in one go.
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// A command is used when its constant's name, not its value, is a word in a file other than
    /// the one that declares it.
    /// </summary>
    private static IEnumerable<string> commands() => new[] { typeof(Command), typeof(LarkmoorCommand) }
        .SelectMany(type => type.GetFields().Where(field => field.IsLiteral && !_files.Any(file => file.Key != type.Name && file.Value.Contains(field.Name)))).Select(field => field.Name);

    /// <summary>
    /// Here the constant's value counts, since the provider knows windows by that.
    /// </summary>
    private static IEnumerable<string> windows() => typeof(LarkmoorWindowProvider).GetFields().Where(field => field.IsLiteral).Select(field => (string)field.GetRawConstantValue()!)
        .Where(name => !LarkmoorWindowProvider.instance.has(name) && name != "AchievementsWindowPart");

    /// <summary>Features, windows, things on the map and their turns are found by being there, or by the content.</summary>
    private static IEnumerable<string> classes()
    {
        // Each word in these folders counts as a name, wherever it stands, be it a key, a value or
        // part of a text.
        var named = new[] { "config", "layouts", "texts" }.SelectMany(folder => Directory.EnumerateFiles(Path.Combine(Folders.Root, "resources", folder), "*.json", SearchOption.AllDirectories))
            .SelectMany(file => wordsOf(File.ReadAllText(file))).ToHashSet();
        // Content may write a name just as the class does, or in the form that toCamelCase turns
        // into it.
        var made = named.Select(name => StringHelper.toCamelCase(name, true)).Concat(named).ToHashSet();
        // The five types only stand for their assemblies. Extension classes are left out because
        // calls needn't name them. The three bases themselves are still checked, as IsSubclassOf
        // is false for the type itself. A generic name loses its arity, so Pool`1 becomes Pool.
        // Only a type with a file of its own name is judged, and it counts as used when another
        // file mentions anything declared beside it.
        return new[] { typeof(tamvik.App), typeof(Json), typeof(ObjectBase), typeof(tamvikwrapper.input.TamvikUserInputProvider2D), typeof(LarkmoorGame) }.SelectMany(type => type.Assembly.GetTypes())
            .Where(type => !type.IsNested && !type.IsDefined(typeof(ExtensionAttribute), false) && !new[] { typeof(GameFeature), typeof(UIWindow), typeof(engine.core.rules.cycle.FarmCycle) }.Any(type.IsSubclassOf))
            .Select(type => type.Name.Split('`')[0]).Distinct()
            .Where(name => _files.ContainsKey(name) && !made.Contains(name) && !_declared[name].Any(isUsedElsewhere));

        // What lies in one file belongs together.
        bool isUsedElsewhere(string name) => _files.Any(file => !_declared[file.Key].Contains(name) && file.Value.Contains(name));
    }

    /// <summary>What can stand on a map, but no item is such a thing, or one that derives from it.</summary>
    private static IEnumerable<string> things()
    {
        // An item without a superClass gives an empty name, which fits no type.
        var there = _content.Items.byId.Values.Select(item => StringHelper.toCamelCase(item.superClass ?? "", true)).ToHashSet();
        var types = new[] { typeof(ObjectBase), typeof(LarkmoorGame) }.SelectMany(type => type.Assembly.GetTypes()).Where(type => type.IsSubclassOf(typeof(ObjectBase))).ToArray();
        // A type is used when an item names it or one that derives from it. If items name only
        // Mill, which derives from Building, both are used, but another child of Building is not.
        return types.Where(type => !type.IsAbstract && !types.Any(other => there.Contains(other.Name) && type.IsAssignableFrom(other))).Select(type => type.Name);
    }

    /// <summary>What the help of quests can lead to, and no quest asks for.</summary>
    private static IEnumerable<string> deeds() =>
        new LarkmoorTaskHelpEventHandler().actions.Except(_content.Quests.Values.SelectMany(quest => quest.goal).SelectMany(goal => goal.getText("action").Split(',')));

    /// <summary>
    /// things reads its items and deeds its quests, where one goal may name several actions with
    /// commas between them.
    /// </summary>
    private static readonly Content _content = Content.Share(TriedContent.Own);

    /// <summary>Each file of the program without its comments; parts of one class are one.</summary>
    private static readonly ILookup<string, string> _texts = new[] { "engine", "rules", "framework", "enginebinding", "game", "server", "art", "desktop", "tools" }
        .SelectMany(house => Directory.EnumerateFiles(Path.Combine(Folders.Root, house), "*.cs", SearchOption.AllDirectories))
        .ToLookup(file => Path.GetFileName(file).Split('.')[0], file => comment().Replace(File.ReadAllText(file), ""));

    /// <summary>
    /// Initialisers run from top to bottom, so this and _declared must stay below _texts.
    /// </summary>
    private static readonly Dictionary<string, HashSet<string>> _files = _texts.ToDictionary(parts => parts.Key, parts => parts.SelectMany(wordsOf).ToHashSet());

    /// <summary>
    /// The file's own name is added, so that the set is never empty, even where the pattern finds
    /// no declaration.
    /// </summary>
    private static readonly Dictionary<string, HashSet<string>> _declared = _texts.ToDictionary(
        parts => parts.Key, parts => parts.SelectMany(text => declaration().Matches(text).Select(match => match.Groups[1].Value)).Append(parts.Key).ToHashSet());

    /// <summary>
    /// Whole words only: Hen isn't found in HenHouse.
    /// </summary>
    private static IEnumerable<string> wordsOf(string text) => word().Matches(text).Select(match => match.Value);

    /// <summary>
    /// Only small letters and spaces may stand before the keyword, so nested types count as well.
    /// As much as possible is taken first, so "readonly record struct Place" gives Place and not
    /// struct.
    /// </summary>
    [GeneratedRegex(@"^[a-z ]*\b(?:class|struct|record|interface|enum) (\w+)", RegexOptions.Multiline)]
    private static partial Regex declaration();

    [GeneratedRegex(@"\w+")]
    private static partial Regex word();

    /// <summary>
    /// Only lines that are nothing but a comment go. One that follows code stays, and its words
    /// count as uses.
    /// </summary>
    [GeneratedRegex(@"^\s*//.*$", RegexOptions.Multiline)]
    private static partial Regex comment();
}

/*
 * Holds the window names and the layouts against the code that uses them. One test asks the
 * provider for a window by each constant and compares the name it reports. The other goes through
 * the types of the engine and the game, finds the layout of each and checks that the elements its
 * fields ask for exist there and have the right kind. Check does this for one type and calls
 * itself for parts, using Find for the place and Fits for the kind.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using engine.core.ui.controls.parts;
using engine.core.ui.icons.bases;
using engine.core.ui.layout;
using engine.core.ui.panel.bases;
using engine.core.ui.windows.bases;
using larkmoor.art.content;
using larkmoor.art.ui;
using larkmoor.ui.controls.objectbasetooltips;

namespace larkmoor.tests;

/// <summary>All windows of the game against their names and their layouts.</summary>
public sealed class WindowRegistryTests : IDisposable
{
    private const BindingFlags CONSTANTS = BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly;

    /// <summary>Those that report another name than the one they are asked for by.</summary>
    private static readonly Dictionary<string, string> reported = new()
    {
        ["VisitFriendBonusSpecialWindow"] = "VisitFriendBonusWindow",
        ["FactoryDraftsmanWindow"] = "DraftsmanWindow",
        ["FirStorageWindow"] = "FirUniversalStorageWindow",
        ["FirBuildingWindow"] = "FirClickerBuildingWindow",
    };

    private readonly WindowGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void EveryNameHasItsWindow()
    {
        var provider = LarkmoorWindowProvider.instance;
        string[] names =
            [.. typeof(LarkmoorWindowProvider).GetFields(CONSTANTS).Select(constant => (string)constant.GetRawConstantValue()!).Where(name => name != "AchievementsWindowPart")];
        // 130 different names, 51 of them preloaded. Who adds or removes a window has to change
        // these numbers too.
        Assert.Equal((130, 51), (names.Distinct().Count(), provider.preloadingWindowNamesList.Intersect(names).Count()));
        // Windows that report another name are looked up in the table; the rest must report the
        // very name they were asked for by.
        Assert.All(names.Where(provider.has), name => Assert.Equal(reported.GetValueOrDefault(name, name), provider.GetInstanceByName(name)!.windowName));
    }

    [Fact]
    public void LayoutsHaveTheElementsThatTheCodeLooksUp()
    {
        using var game = new FarmGame(); // some windows dress for the season
        game.Manager.initManagers();
        var layouts = new Content().Layouts.ToDictionary(layout => layout.Name, layout => layout.Root);
        List<string> faults = [];
        foreach (var type in new[] { typeof(UIWindow).Assembly, typeof(LarkmoorWindowProvider).Assembly }.SelectMany(assembly => assembly.GetTypes()))
        {
            // A WindowPart has no layout of its own and is skipped here; it is checked within the
            // window that holds it.
            if (type.IsAbstract || ElementField.of(type).Count == 0 || LayoutOf(type) is not { } file)
                continue;
            string name = Path.GetFileNameWithoutExtension(file);
            if (layouts.TryGetValue(name, out var root))
                Check(type, root, name);
            else
                faults.Add($"{type.Name} needs resources/layouts/{name}.json");
        }
        // Faults are collected and compared at the end, so one run shows them together.
        Assert.Empty(faults);

        // The names replace paths for this one use of a part, so the same part can serve layouts
        // that call its elements differently.
        void Check(Type type, Node root, string layout, IReadOnlyDictionary<string, string>? names = null)
        {
            foreach (var field in ElementField.of(type))
            {
                foreach (string path in field.paths.Select(path => names?.GetValueOrDefault(path) ?? path))
                {
                    // Each step of a path may lie at any depth below the one before: "A/B" finds
                    // the first A under the root, then the first B under that. A missing step
                    // leaves null to the end.
                    var found = path.Split('/', StringSplitOptions.RemoveEmptyEntries).Aggregate((Node?)root, (node, name) => node is null ? null : Find(node, name));
                    // An optional element may be missing, but if it is there it must still be of
                    // the right kind.
                    if (found is null ? !field.isOptional : !Fits(field.kind, found))
                        faults.Add($"resources/layouts/{layout}.json has no {field.kind.Name} \"{path}\" for {type.Name}");
                    else if (found != null && field.isPart)
                        Check(field.kind, found, layout, field.names);
                }
            }
        }
    }

    // Layouts are named by constants, which need no constructed object.
    private static string? LayoutOf(Type type) => type.IsSubclassOf(typeof(WindowPart)) ? null : RuntimeHelpers.GetUninitializedObject(type) switch
    {
        UIWindow window => window.resourcePath,
        GameItemIconBase icon => icon.resourcePath,
        HUDPanel panel => panel.guiPath,
        ObjectBaseTooltip tooltip => tooltip.resourcePath,
        _ => null,
    };

    /// <summary>
    /// A text needs a style and no picture, a plate a style on itself or on a direct child, an
    /// image a picture. Other kinds fit any node.
    /// </summary>
    private static bool Fits(Type kind, Node node) =>
        kind == typeof(ITextFieldZephObject) ? node is { Picture: null, Style: not null }
        : kind.IsAssignableTo(typeof(Plate)) ? node.Style != null || node.Children.Any(child => child.Style != null)
        : kind != typeof(IImageZephObject) || node.Picture != null;

    /// <summary>
    /// Searches depth first and does not test the node itself. A match deep under an earlier child
    /// therefore wins over a later direct child.
    /// </summary>
    private static Node? Find(Node node, string name)
    {
        foreach (var child in node.Children)
        {
            if (child.Name == name)
                return child;
            if (Find(child, name) is { } deeper)
                return deeper;
        }
        return null;
    }
}

using System.Collections.Concurrent;
using System.Reflection;
using engine.core.ui.controls.parts;

namespace engine.core.ui.layout;

/// <summary>One field of a window, part, panel or icon that its layout fills.</summary>
public sealed class ElementField
{
    private readonly FieldInfo _field;

    private ElementField(FieldInfo field, ElementAttribute attribute, bool isOptional, IReadOnlyDictionary<string, string>? renamed)
    {
        _field = field;
        this.isOptional = isOptional;
        string path = attribute.path ?? field.Name;
        path = renamed?.GetValueOrDefault(path) ?? path;
        paths = attribute.count == 0
            ? [path]
            : [.. Enumerable.Range(1, attribute.count).Select(number => string.Format(CultureInfo.InvariantCulture, path, number))];
        names = pairsOf(attribute.names);
    }

    /// <summary>"Text=TextField1 ImageAnchor=picture".</summary>
    internal static Dictionary<string, string> pairsOf(string? written) =>
        (written ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('=')).ToDictionary(pair => pair[0], pair => pair[1]);

    /// <summary>Where its elements are: names between slashes, each anywhere beneath the one before.</summary>
    public IReadOnlyList<string> paths { get; }
    public bool isOptional { get; }

    /// <summary>For a part: what this layout calls its elements, by the names that the part has for them.</summary>
    public IReadOnlyDictionary<string, string> names { get; }

    /// <summary>What one element becomes.</summary>
    public Type kind => _field.FieldType.IsArray ? _field.FieldType.GetElementType()! : _field.FieldType;
    public bool isPart => kind.IsSubclassOf(typeof(WindowPart)) || isControl;
    private bool isControl => kind.IsSubclassOf(typeof(ElementControl));

    /// <summary>Classes stay the same for all games that a program plays.</summary>
    private static readonly ConcurrentDictionary<Type, IReadOnlyList<ElementField>> _known = [];

    /// <summary>The fields of a class and of those that it derives from.</summary>
    public static IReadOnlyList<ElementField> of(Type type) => _known.GetOrAdd(type, find);

    private static List<ElementField> find(Type type)
    {
        List<ElementField> found = [];
        NullabilityInfoContext nullability = new();
        var renamed = type.GetCustomAttribute<ElementNamesAttribute>(false)?.names;
        for (var level = type; level != null && level != typeof(object); level = level.BaseType)
        {
            foreach (var field in level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (field.GetCustomAttribute<ElementAttribute>() is { } attribute)
                    found.Add(new ElementField(field, attribute, nullability.Create(field).ReadState == NullabilityState.Nullable, renamed));
            }
        }
        return found;
    }

    /// <summary>Fills the fields of an owner from its view.</summary>
    public static void fill(object owner, IZephObject view)
    {
        var next = GameRoot.single<NextPart>();
        var names = next.names; // those of the parts within are their own
        next.names = null;
        foreach (var field in of(owner.GetType()))
            field._field.SetValue(owner, field.find(owner, view, names));
    }

    private object? find(object owner, IZephObject view, IReadOnlyDictionary<string, string>? renamed)
    {
        if (!_field.FieldType.IsArray)
            return make(owner, view, renamed?.GetValueOrDefault(paths[0]) ?? paths[0]);
        var all = Array.CreateInstance(kind, paths.Count);
        for (int i = 0; i < paths.Count; i++)
            all.SetValue(make(owner, view, paths[i]), i);
        return all;
    }

    private object? make(object owner, IZephObject view, string path)
    {
        var element = view;
        foreach (string name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
            element = element?.findChildByName(name);
        if (isControl && element != null)
        {
            GameRoot.single<NextPart>().names = names;
            return Activator.CreateInstance(kind, element);
        }
        if (isPart && element != null)
            return Activator.CreateInstance(kind, owner is WindowPart part ? part.parent : owner, element);
        if (element is null ? !isOptional : !kind.IsInstanceOfType(element))
            Log.e($"{owner.GetType().Name}: the layout has no {kind.Name} \"{path}\"", LogTag.UI);
        return kind.IsInstanceOfType(element) ? element : null;
    }

    /// <summary>A part fills itself while it is made, and can't be told before.</summary>
    private sealed class NextPart
    {
        public IReadOnlyDictionary<string, string>? names;
    }
}

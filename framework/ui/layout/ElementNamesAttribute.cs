namespace engine.core.ui.layout;

/// <summary>For a class whose layout calls elements of its base classes otherwise: "win_tabs_off=BackOff win_tabs_select=BackSelect".</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ElementNamesAttribute(string names) : Attribute
{
    public IReadOnlyDictionary<string, string> names { get; } = ElementField.pairsOf(names);
}

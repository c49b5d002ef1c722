namespace engine.core.rules;

/// <summary>What the text of a record's field names. The build refuses one that leads nowhere.</summary>
/// <param name="what">Several names are joined by commas.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NamesAttribute(Named what) : Attribute
{
    public Named what { get; } = what;
}

namespace engine.core.rules;

/// <summary>
/// The key under which a member of a record stands in its document. A public field without it is read under its own
/// name; a property is read only with it. The value before reading is the default.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class KeyAttribute(string key) : Attribute
{
    public string key { get; } = key;
}

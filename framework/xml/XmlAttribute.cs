namespace engine.core.xml;

/// <summary>A name and its value as it stood in the tag. One written without an equals sign has none.</summary>
public readonly struct XmlAttribute(string name, string? value)
{
    public string name { get; } = name;
    public string? value { get; } = value;

    public override string ToString() => value is null ? name : $"{name}=\"{value}\"";
}

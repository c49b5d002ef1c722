using System.Numerics;

namespace tamvik;

/// <summary>
/// What a material has been told, by the number of the property. Copies of a material share it until one of them changes,
/// so that thousands of objects in their natural look cost nothing and are drawn together.
/// </summary>
sealed class MaterialValues
{
    readonly Vector4[] numbers = new Vector4[Property.Count];
    readonly Texture?[] pictures = new Texture?[Property.Count];
    ulong known;

    public MaterialValues() { }

    public MaterialValues(MaterialValues other)
    {
        other.numbers.CopyTo(numbers, 0);
        other.pictures.CopyTo(pictures, 0);
        known = other.known;
    }

    public bool Knows(int property) => (known >> property & 1) != 0;
    public ref readonly Vector4 Number(int property) => ref numbers[property];
    public Texture? Picture(int property) => pictures[property];

    public void Set(int property, in Vector4 value)
    {
        numbers[property] = value;
        known |= 1UL << property;
    }

    public void Set(int property, Texture? picture) => pictures[property] = picture;
}

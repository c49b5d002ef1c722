namespace tamvik;

/// <summary>The pictures of a package, each read when it is needed for the first time and shared from then on.</summary>
public sealed class SpriteBook(Package package)
{
    readonly Dictionary<string, Texture> textures = [];
    readonly Dictionary<string, Sprite> sprites = [];

    /// <summary>How many pixels of the pictures make one canvas unit.</summary>
    public float PixelsPerUnit { get; init; } = 1;

    /// <summary>A picture by its file name, whether it has a file of its own or lies on an atlas.</summary>
    public Sprite this[string name]
    {
        get
        {
            if (sprites.TryGetValue(name, out var sprite)) return sprite;
            sprite = package.Sprites.TryGetValue(name, out var place)
                ? new(Read(place.Atlas), new(place.X, place.Y), new(place.Width, place.Height)) { Borders = place.Borders, PixelsPerUnit = PixelsPerUnit }
                : new(Read(name)) { PixelsPerUnit = PixelsPerUnit };
            return sprites[name] = sprite;
        }
    }

    Texture Read(string file) =>
        textures.TryGetValue(file, out var texture) ? texture : textures[file] = Texture.Decode(package.Read(file), file, shrinks: true);
}

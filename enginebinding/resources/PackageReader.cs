using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace tamvikwrapper.resources;

/// <summary>
/// Makes engine objects of a package's files: pictures, models, sounds, fonts and texts, by the endings of their names. From
/// any thread, as decoding takes time.
/// </summary>
/// <param name="elsewhere">Where models find the pictures that their own package doesn't hold.</param>
public sealed class PackageReader(Package package, PackageReader? elsewhere = null)
{
    /// <summary>Atlases hold pictures of the interface, which are drawn for large screens.</summary>
    private const float INTERFACE_DENSITY = 2;

    private static readonly ConditionalWeakTable<Package, ConcurrentDictionary<string, object>> _known = [];

    private readonly ConcurrentDictionary<string, Lazy<Texture>> _pictures = [];

    /// <summary>What one game has read is there for all others of the process. For scripts and tests, which play hundreds; a player has only one.</summary>
    public static bool remembers { get; set; }

    public Package package { get; } = package;

    /// <summary>The file's object; for an atlas the whole picture first, then its sprites in their order.</summary>
    public IReadOnlyList<object> read(string file)
    {
        if (!package.TryGet(file, out var entry))
            return [];
        if (entry.Sprites.Count == 0)
            return [make(file)];
        var picture = pictureOf(file);
        return
        [
            new Sprite(picture),
            .. entry.Sprites.Select(place => new Sprite(picture, new(place.X, place.Y), new(place.Width, place.Height))
            {
                Borders = place.Borders, PixelsPerUnit = INTERFACE_DENSITY,
            }),
        ];
    }

    private object make(string file)
    {
        string name = Path.GetFileNameWithoutExtension(file);
        switch (Path.GetExtension(file))
        {
            case ".png" or ".jpg":
                return new Sprite(pictureOf(file));
            case ".fbx":
                return new Model(contentOf(file, static bytes => ModelFile.Read(new MemoryStream(bytes))), name, findPicture);
            case ".mp3":
                return contentOf(file, bytes => new SoundClip(bytes) { Name = name });
            case ".ttf" or ".otf":
                return contentOf(file, bytes =>
                {
                    using var content = SKData.CreateCopy(bytes);
                    return SKTypeface.FromData(content) ?? throw new InvalidDataException($"\"{file}\" is no font.");
                });
            default:
                return contentOf(file, System.Text.Encoding.UTF8.GetString);
        }
    }

    private T contentOf<T>(string file, Func<byte[], T> decode) where T : class =>
        remembers ? (T)_known.GetOrCreateValue(package).GetOrAdd(file, _ => decode(package.Read(file))) : decode(package.Read(file));

    /// <summary>Models and sprites of one picture share it.</summary>
    private Texture pictureOf(string file) =>
        _pictures.GetOrAdd(file, name => new(() => contentOf(name, bytes => Texture.Decode(bytes, name, shrinks: true)))).Value;

    private Texture? findPicture(string file) => package.Has(file) ? pictureOf(file) : elsewhere?.findPicture(file);
}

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

    /// <summary>They are large, and all games on one package share what none of them changes.</summary>
    private static readonly ConditionalWeakTable<Package, ConcurrentDictionary<string, WeakReference<ModelFile>>> models = [];

    private readonly ConcurrentDictionary<string, Lazy<Texture>> _pictures = [];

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
                return new Model(modelOf(file), name, findPicture);
            case ".mp3":
                return new SoundClip(package.Read(file)) { Name = name };
            case ".ttf" or ".otf":
                using (var content = SKData.CreateCopy(package.Read(file)))
                    return SKTypeface.FromData(content) ?? throw new InvalidDataException($"\"{file}\" is no font.");
            default:
                return System.Text.Encoding.UTF8.GetString(package.Read(file));
        }
    }

    private ModelFile modelOf(string file)
    {
        var known = models.GetValue(package, static _ => []);
        if (known.TryGetValue(file, out var former) && former.TryGetTarget(out var read))
            return read;
        using var content = new MemoryStream(package.Read(file));
        var model = ModelFile.Read(content);
        known[file] = new(model);
        return model;
    }

    /// <summary>Models and sprites of one picture share it.</summary>
    private Texture pictureOf(string file) =>
        _pictures.GetOrAdd(file, name => new(() => Texture.Decode(package.Read(name), name, shrinks: true))).Value;

    private Texture? findPicture(string file) => package.Has(file) ? pictureOf(file) : elsewhere?.findPicture(file);
}

namespace larkmoor.art.world;

/// <summary>Everything that stands in the world.</summary>
public static class World
{
    /// <summary>All models by their path, without folders above and ending.</summary>
    internal static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        .. Crops.Models(),
        .. Plants.Models(),
        .. Animals.Models(),
    ];

    public static IEnumerable<Asset> Assets() => Models().Select(model => new Asset($"gfx/3d_models/{model.Path}.fbx", () =>
    {
        var stream = new MemoryStream();
        model.Make().File().Write(stream);
        return stream.ToArray();
    }));
}

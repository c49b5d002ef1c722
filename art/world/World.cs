using engine.core.rules;
using tamvik;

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
        .. Wildlife.Models(),
        .. Buildings.Models(), .. Restored.Models(),
        .. Farmyard.Models(), .. Workshops.Models(),
        .. Harbour.Models(),
        .. Decor.Models(),
        .. Goods.Models(),
        .. People.Models(),
        .. Tools.Models(),
    ];

    internal static Shapes Make(string name) => Models().First(model => Path.GetFileName(model.Path) == name).Make();

    public static IEnumerable<Asset> Assets() =>
    [
        .. Models().Select(model => new Asset($"gfx/3d_models/{model.Path}.fbx", () => Bytes(model.Make().File()))),
        new("config/models_meta.json", Descriptions.File),
        .. Textures.Assets(),
        .. Effects.Assets(),
        new("gfx/2d_models/world/home_location.fbx", () => Bytes(Home.File())),
        .. IslandLand.all.Select(land => new Asset($"gfx/2d_models/world/{land.name}_location.fbx", () => Bytes(PlainIsland.File(land)))),
    ];

    static byte[] Bytes(ModelFile file)
    {
        var stream = new MemoryStream();
        file.Write(stream);
        return stream.ToArray();
    }
}

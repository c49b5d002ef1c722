namespace larkmoor.art.world;

/// <summary>Everything that stands in the world.</summary>
public static class World
{
    /// <summary>All models by their path, without folders above and ending.</summary>
    internal static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        .. Crops.Models(),
        .. Keepsakes.Models(), .. Encores.Models(), .. Occasions.Models(), .. SeasonGifts.Models(), .. Relics.Models(), .. Thanks.Models(),
        .. Plants.Models(), .. Farewells.Models(),
        .. Animals.Models(), .. Pets.Models(),
        .. Wildlife.Models(),
        .. Buildings.Models(), .. Restored.Models(), .. DrawingOffice.Models(), .. Clubhouse.Models(), .. Travels.Models(),
        .. Farmyard.Models(), .. Workshops.Models(),
        .. Harbour.Models(), .. Ships.Models(), .. TradeQuay.Models(), .. Flotsam.Models(), .. Surprises.Models(),
        .. Decor.Models(),
        .. Goods.Models(),
        .. People.Models(),
        .. Tools.Models(), .. Seafarers.Models(),
        .. KettleHolm.Models(), .. LostOrchard.Models(), .. LostShips.Models(), .. Frostholm.Models(), .. CloverIsle.Models(), .. Passing.Models(), .. ParkBuildings.Models(),
    ];

    /// <summary>The land of each place, by the name that the game has for it.</summary>
    internal static readonly Dictionary<string, Func<Terrain>> Lands = new()
    {
        ["home"] = () => Home.Land, ["archeology"] = () => KettleHolm.Land, ["lost_island"] = () => LostOrchard.Land,
        ["island_lost_ships"] = () => LostShips.Land, ["snow_island"] = () => Frostholm.Land, ["patrick_island"] = () => CloverIsle.Land, ["nameless_island"] = () => Passing.Land, ["fir_tree"] = () => FirPark.Land,
    };

    /// <summary>
    /// How a model is made. Whoever shows one asks before his asset is made, never while: then the asset holds what it shows, and
    /// is made anew only when that changes.
    /// </summary>
    internal static Func<Shapes> Find(string name) => Models().First(model => Path.GetFileName(model.Path) == name).Make;

    internal static Dictionary<string, Func<Shapes>> Find(IEnumerable<string> names) => names.Distinct().ToDictionary(name => name, Find);

    public static IEnumerable<Asset> Assets() =>
    [
        .. Models().Select(model => new Asset($"gfx/3d_models/{model.Path}.fbx", () => model.Make().File().ToBytes())),
        new("config/models_meta.json", Descriptions.File),
        .. Textures.Assets(),
        .. Effects.Assets(),
        .. Lands.Select(land => Land(land.Key, land.Value, Find(land.Value().Models))),
    ];

    static Asset Land(string name, Func<Terrain> land, Dictionary<string, Func<Shapes>> models) => new($"gfx/2d_models/world/{name}_location.fbx", () => land().File(models).ToBytes());
}

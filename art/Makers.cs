using larkmoor.art.ui;

namespace larkmoor.art;

/// <summary>Everybody who makes assets. A new maker adds its line here.</summary>
static class Makers
{
    public static IEnumerable<Asset> Assets() =>
    [
        .. world.World.Assets(),
        .. Skin.Assets(),
        .. Fonts.Assets(),
    ];
}

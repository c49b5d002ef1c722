/*
 * Gathers the assets of all makers into one list for Builder and Checker. Here they are only named
 * and described; their bytes come later, when Builder finds no cached content and calls Make.
 */
using larkmoor.art.content;
using larkmoor.art.icons;
using larkmoor.art.layouts;
using larkmoor.art.sounds;
using larkmoor.art.ui;

namespace larkmoor.art;

/// <summary>Everybody who makes assets. A new maker adds its line here.</summary>
static class Makers
{
    /// <summary>
    /// A bundle that the maker set wins over the folder rules in Bundles. Where both give none, as
    /// for a .png without its own, it stays null and the asset goes into the package.
    /// </summary>
    public static IEnumerable<Asset> Assets(Content content) => All(content).Select(asset => asset with { Bundle = asset.Bundle ?? Bundles.Of(asset.Name) });

    static IEnumerable<Asset> All(Content content) =>
    [
        .. world.World.Assets(),
        .. Skin.Assets(),
        .. Splash.Assets(),
        .. EventMaps.Assets(),
        .. LampFilm.Assets(),
        .. Emblems.Assets(),
        .. Voyage.Assets(),
        .. PairsPictures.Assets(), ParkPictures.Card("fir_clicker"), ParkPictures.Card("fir_clicker_ar_DZ"), Fair.Card(),
        .. PairsPictures.Shapes(content.Configuration.Document["game_settings"]["doubles_game_settings"]["levels"]),
        .. BubblesPictures.Assets(),
        .. Fonts.Assets(),
        .. Effects.Assets(),
        .. Music.Assets(),
        .. ItemIcons.Assets(content),
        .. CursorIcons.Assets(),
        .. InterfaceIcons.Assets(),
        .. Portraits.Assets(),
        .. Characters.Assets(),
        .. content.Layouts.Select(layout => LayoutWriter.Asset(layout)),
    ];
}

/*
 * Yields the configured items' pictures first, then the further pictures of the configuration. A
 * recipe with a fault yields no Asset but an entry in content.Faults. As this is a lazy iterator,
 * the faults are complete only once the sequence has been walked to its end, and a second walk
 * adds them again.
 */
using larkmoor.art.content;

namespace larkmoor.art.icons;

/// <summary>The pictures of all configured items, each painted by the recipe that stands in its "icon".</summary>
static class ItemIcons
{
    public static IEnumerable<Asset> Assets(Content content)
    {
        foreach (var (item, recipe) in content.Configuration.Icons)
        {
            var icon = new Icon(recipe);
            var file = content.Configuration.Origins[item];
            if (icon.Fault() is { } fault) content.Faults.Add(new(file.Path, file.Line("items", item, "icon"), fault));
            else yield return Picture(icon, content.Configuration.Items[item]);
        }
        foreach (var (path, (recipe, isScene, file, where)) in content.Configuration.Pictures)
        {
            var icon = new Icon(recipe);
            string address = $"kelvarn/items/{path}.png";
            if (icon.Fault() is { } fault) content.Faults.Add(new(file.Path, file.Line(where), fault));
            else yield return isScene ? icon.Scene(address) : icon.Asset(address);
        }
    }

    static Asset Picture(Icon icon, Json item)
    {
        string name = $"kelvarn/items/{item.getText("iconName")}";
        // Only tiles go to the "pair_tiles" atlas: "with" binds to the Tile, not to the Asset of
        // other items.
        return item.getText("superClass") == "mini_game_doubles_object_base" ? icon.Tile(name, item.getBool("isPremiumCell")) with { Atlas = "pair_tiles" } : icon.Asset(name);
    }
}

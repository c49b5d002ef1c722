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
            else yield return icon.Asset($"kelvarn/items/{content.Configuration.Items[item].getText("iconName")}");
        }
        foreach (var (deed, (recipe, file)) in content.Configuration.DeedPictures)
        {
            var icon = new Icon(recipe);
            if (icon.Fault() is { } fault) content.Faults.Add(new(file.Path, file.Line("deeds", deed, "picture"), fault));
            else yield return icon.Scene($"kelvarn/items/daily/{deed}.png");
        }
    }
}

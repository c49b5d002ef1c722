namespace engine.core.ui.panel;

/// <summary>Where the rewards start that a list shows.</summary>
internal static class StartParams
{
    /// <param name="icons">Those that are seen.</param>
    /// <param name="placeOf">Which of the items an icon shows.</param>
    /// <param name="items">The rewards.</param>
    /// <returns>By the item's id.</returns>
    public static Dictionary<string, DropParams> of(
        IEnumerable<GameItemIconBase> icons, Func<GameItemIconBase, int> placeOf, IReadOnlyList<ItemMeta> items)
    {
        Dictionary<string, DropParams> made = [];
        foreach (var icon in icons)
        {
            if (placeOf(icon) is var place && place >= 0 && place < items.Count)
            {
                made[items[place].id.ToString(CultureInfo.InvariantCulture)] =
                    new DropParams(icon.imageGlobalPos, null, new Vec3(icon.imageSizeWidth, icon.imageSizeHeight, 0));
            }
        }
        return made;
    }
}

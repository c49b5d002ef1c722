namespace engine.core.ui.controls.paginator;

/// <summary>How the pages of a list share the dots under it: one each, or several to a dot when there are more pages than dots.</summary>
/// <param name="items">How many the list has.</param>
/// <param name="perPage">How many a dot stands for while there are dots enough.</param>
/// <param name="most">The most dots.</param>
public readonly record struct PageDots(int items, int perPage, int most)
{
    private int pages => dividedUp(items, perPage);

    public int count => Math.Min(pages, most);
    public bool isOneForEachPage => pages <= most;

    /// <summary>The items that one dot stands for.</summary>
    public int itemsPerDot => isOneForEachPage ? perPage : dividedUp(items, most);

    /// <summary>The dot of what is in view, by its first item.</summary>
    public int dotOf(int firstItem) => firstItem / itemsPerDot;

    /// <summary>Where the dots lead. Of those that stand for several pages the last ones may lead behind the list, and two to one page: they are none.</summary>
    public IReadOnlyList<int> starts(int itemsPerPage)
    {
        var dots = this;
        return [.. Enumerable.Range(0, count).Select(dot => dots.startOf(dot, itemsPerPage)).Where(start => start < dots.items).Distinct()];
    }

    /// <summary>Where the first whole page of a dot begins.</summary>
    public int startOf(int dot, int itemsPerPage)
    {
        int page = Math.Max(1, itemsPerPage);
        return dividedUp(Math.Max(0, dot * itemsPerDot), page) * page;
    }

    private static int dividedUp(int count, int by) => (count + by - 1) / by;
}

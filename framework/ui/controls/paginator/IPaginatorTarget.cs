namespace engine.core.ui.controls.paginator;

/// <summary>A list that goes to the page which the player picks.</summary>
public interface IPaginatorTarget
{
    int itemsPerPage { get; }

    /// <summary>Brings an item to the start of what is in view.</summary>
    void scrollAtDataIndex(int index);

    /// <summary>Of the items that pass the filter.</summary>
    int itemsQuantity { get; }

    /// <summary>The first item in view.</summary>
    int currentScrollIndex { get; }
}

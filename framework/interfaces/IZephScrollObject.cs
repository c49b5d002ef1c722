namespace engine.core.interfaces;

/// <summary>A list of equal cells that keeps views only for what is visible.</summary>
public interface IZephScrollObject : IZephObject
{
    event Action<int, int>? onVisibleItemsChanged;

    /// <summary>An end of the list has come into view, or has left it.</summary>
    event Action? onEndsChanged;

    void init(
        IParentPanel? parentWindow, Orientation orientation, Vec2 itemSize, IZephObject? topShadow, IZephObject? bottomShadow, int lineLength,
        Func<GameItemIconBase> itemInstantiator, Action<int, GameItemIconBase> itemInitializator, Action<GameItemIconBase> itemLiberator,
        bool centerByOrientation = false, Vec2? maskViewPortShift = null);

    void initData(int count);
    void scrollTo(int index);
    bool scrollEnabled { get; set; }

    /// <summary>Something is hidden before what is in view.</summary>
    bool hasMoreBefore { get; }

    /// <summary>Something is hidden behind it.</summary>
    bool hasMoreBehind { get; }

    /// <summary>A longer list ends with a whole page of so many lines, which may have empty cells.</summary>
    int linesPerPage { get; set; }
}

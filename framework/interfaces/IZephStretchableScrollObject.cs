/*
 * Describes a scrolling list that is told only how many cells it has and asks its owner for the
 * rest through callbacks. Call init first, since it supplies the callbacks that make, fill and
 * free cells; initData then gives the count.
 */
namespace engine.core.interfaces;

/// <summary>A list whose cells have sizes of their own.</summary>
public interface IZephStretchableScrollObject : IZephObject
{
    bool scrollEnabled { get; set; }
    bool contentInUpperPosition { get; }
    bool contentInLowerPosition { get; }
    event Action<int, int>? onVisibleItemsChanged;

    /// <summary>
    /// No item size or line length is passed, unlike in IZephScrollObject. The initializator gets a
    /// cell's index together with the cell, which is how the owner picks the data to show.
    /// </summary>
    void init(
        IParentPanel? parentWindow, Orientation orientation, Vec2 viewPortSize, Vec2 paddings,
        Func<GameItemIconBase> itemInstantiator, Action<int, GameItemIconBase> itemInitializator, Action<GameItemIconBase> itemLiberator,
        bool centerByOrientation = false, List<GameItemIconBase>? preloadedIcons = null);

    /// <summary>
    /// Carries a count and no data: the owner's own collection must already match it, because cells
    /// are filled by index.
    /// </summary>
    void initData(int count);
    void refreshContentSize();
    void scrollTo(int index);
}

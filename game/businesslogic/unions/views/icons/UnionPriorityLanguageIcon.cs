/*
 * Shows a language's flag and, in the filter icons, makes it a button. The base class stores the
 * language and loads its picture; UnionLanguageFilterIcon adds the growing under the pointer and
 * the click. A click goes through choose, with which each sealed icon passes the language to its
 * own part of the clan window.
 */
namespace larkmoor.businesslogic.unions.views.icons;

/// <summary>The pennant of a language that clans can speak.</summary>
public class UnionPriorityLanguageIcon : GameItemIconBase
{
    public static readonly Vec2 ICON_SIZE = new(43, 44);

    [Element] private readonly IZephObject FlagAnchor = null!;

    protected UnionPriorityLanguageData? _data { get; private set; }

    /// <summary>
    /// Named after this class and not after the actual type, so that the derived filter icons give
    /// the same resource class.
    /// </summary>
    public override string resourceClass => nameof(UnionPriorityLanguageIcon);
    public override IZephObject? imageHolder => FlagAnchor;

    public override void setup(object? data)
    {
        _data = data as UnionPriorityLanguageData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // An icon without language data loads nothing.
        if (_data != null)
            loadImage(UnionPictures.flag(_data.language), ICON_SIZE.x, ICON_SIZE.y, notRemoveFromParentOnCache: true);
    }
}

/// <summary>One that chooses by its language what a tab shows.</summary>
public abstract class UnionLanguageFilterIcon : UnionPriorityLanguageIcon
{
    private const float RAISED = 1.1f;

    public override IZephObject? onMouseOverObject => loadedView;

    protected abstract void choose(UnionWindow window, string language);

    /// <summary>
    /// A tenth larger in width and height; onMouseOut sets a plain 1 again and doesn't restore an
    /// earlier scale.
    /// </summary>
    protected override void onMouseOver(IZephObject element) => element.setScale(RAISED, RAISED, 1);

    protected override void onMouseOut(IZephObject element) => element.setScale(1, 1, 1);

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        // The click counts only inside a UnionWindow and with a language set; otherwise it is
        // dropped.
        if (parentWindow is UnionWindow window && _data != null)
            choose(window, _data.language);
    }
}

public sealed class FindUnionPriorityLanguageIcon : UnionLanguageFilterIcon
{
    protected override void choose(UnionWindow window, string language) => window.findUnionWindowPart.changeUnionsLanguage(language);
}

public sealed class UnionsTopLanguageIcon : UnionLanguageFilterIcon
{
    protected override void choose(UnionWindow window, string language) => window.unionsTopWindowPart.changeUnionsLanguage(language);
}

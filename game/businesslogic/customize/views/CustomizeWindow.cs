/*
 * Lists the looks of the target building in a row of three cells with arrows for paging. The panel
 * is built once in initWindowResources, set back to its first page before each showing, and filled
 * anew at each refresh. Each look is wrapped in a CustomizeIconData, which a CustomizeWindowIcon
 * draws and acts upon.
 */
using larkmoor.businesslogic.customize.views.icons;

namespace larkmoor.businesslogic.customize.views;

/// <summary>All looks that a building can have.</summary>
public sealed class CustomizeWindow : UIWindow
{
    /// <summary>
    /// Cells on one page: the panel is a table of one row and this many columns, so a fourth look
    /// is reached by the arrows.
    /// </summary>
    private const int SKINS = 3;

    private static readonly Vec2 SKIN_CELL = new(218, 297);

    [Element("WindowTitleText")] private readonly ITextFieldZephObject _windowTitleTextView = null!;
    [Element("DescriptionText")] private readonly ITextFieldZephObject _descriptionTextView = null!;
    [Element("OkButton")] private readonly IZephObject _okButtonView = null!;
    [Element("ArrowLeft")] private readonly IZephObject _arrowLeftView = null!;
    [Element("ArrowRight")] private readonly IZephObject _arrowRightView = null!;
    /// <summary>
    /// Nullable, unlike the other views, so code that uses these backgrounds has to allow for a
    /// layout without them.
    /// </summary>
    [Element("BGArrowLeft")] private readonly IZephObject? _bgArrowLeftView = null;
    [Element("BGArrowRight")] private readonly IZephObject? _bgArrowRightView = null;
    [Element("ButtonClose")] private readonly IZephObject _buttonCloseView = null!;
    [Element("AnchorItems")] private readonly IZephObject _anchorItemsView = null!;

    private InfiniteScrollablePanelBase _panelSkins = null!;

    public override bool needCloseWindowOnShadowClick => true;

    protected override void initWindowResources()
    {
        _descriptionTextView.text = GameContext.text["changeSkin"];
        ButtonHelper.setupButton(_okButtonView, closeWindowHandler, GameContext.text["btnGood"]);
        ButtonHelper.setupSilentButton(_buttonCloseView, closeWindowHandler);
        _panelSkins = new(this, typeof(CustomizeWindowIcon), Orientation.Horizontal, new Table(1, SKINS), 1, new Vec2(0, 0), SKIN_CELL, centerByOrientation: true);
        _panelSkins.attachArrows(_arrowLeftView, _arrowRightView);
        _panelSkins.attachArrowsBackgrounds(_bgArrowLeftView, _bgArrowRightView);
        _panelSkins.attachPanel(_anchorItemsView);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Without this, a window opened for another building could begin on the page where the
        // last one was left.
        _panelSkins.resetPage();
        _windowTitleTextView.text = target?.description ?? "";
    }

    /// <summary>With their prices as they are now.</summary>
    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // New wrappers at each refresh keep prices and locks from going stale. No target, or a
        // target without looks, gives an empty list and so no cells.
        _panelSkins.reloadPanelData([.. (target?.customizeSkins ?? []).Select(skin => new CustomizeIconData(skin))]);
        _panelSkins.refreshPageContent();
    }
}

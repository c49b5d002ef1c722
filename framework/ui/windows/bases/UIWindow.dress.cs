using engine.core.ui.controls.popuptext;
using engine.core.ui.controls;

namespace engine.core.ui.windows.bases;

// What every window wears beside its layout: the shadow, tooltips, the button for a bug report. And when its title is put away.
public abstract partial class UIWindow
{
    private readonly PopupTexts _popups = new();
    private ScreenFrame? _screenFrame;
    private BugReportButtonIcon? _bugReportButton;
    private float _bugReportButtonRightPadding;
    private float _bugReportButtonBottomPadding;

    /// <summary>The dark picture over everything behind the window.</summary>
    protected ImageItem? shadow { get; private set; }

    /// <summary>What the window has along the edges of the screen. It is named once, and keeps its place.</summary>
    protected ScreenFrame screenFrame => _screenFrame ??= new ScreenFrame(loadedView);

    protected virtual bool hasBugReportButton { get; set; }

    /// <summary>When the layout comes, and at each showing: another place may have another one.</summary>
    protected virtual void addShadowBack()
    {
        string picture = ResourcePaths.getGuiUrl($"gui_loader_embedpack1/{GameContext.uiContext?.shadowPicture ?? UIContext.SHADOW}.png");
        if (shadow?.url != picture)
        {
            shadow?.destroy(false);
            var resolution = GameContext.resolutionProvider;
            shadow = ImageItem.Create(picture, resolution.screenScaleWidth, resolution.screenScaleHeight, null);
            shadow!.load(null, null);
            shadow.attachImage(windowRoot);
            shadow.onClickClean += (_, _, _) => onShadowClickHandler();
            windowRoot.addChildAtTop(view);
        }
        shadow.active = true;
    }

    private void stretchShadow() => UiLayoutHelper.stretchElementToScreenSize(shadow!.view);

    protected virtual void onShadowClickHandler()
    {
        if (needCloseWindowOnShadowClick && !isPointedAt)
            closeWindow();
    }

    /// <summary>Bare wood takes no press: the shadow behind it gets that one, too.</summary>
    private bool isPointedAt => hasPictureAt(loadedView, GameContext.userInputProvider.mousePosition);

    private static bool hasPictureAt(IZephObject part, Vec3 place)
    {
        if (!part.active)
            return false;
        var (x, y, _) = part.globalToLocal(place);
        return (part is IImageZephObject && Math.Abs(x) <= part.width / 2 && Math.Abs(y) <= part.height / 2) || part.children.Any(child => hasPictureAt(child, place));
    }

    // ---- its title ----

    private const string RIBBON = "Ribbon";

    /// <summary>Flowers hang so far beyond the ribbon's ends.</summary>
    private const float SPRIGS = 40;

    private List<IZephObject> _coveredTitle = [];

    /// <summary>Pages that aren't open have theirs, too.</summary>
    private static IZephObject? ribbonOn(IZephObject? view) =>
        view?.children.Where(static child => child.active).Select(static child => child.name == RIBBON ? child : ribbonOn(child)).FirstOrDefault(static found => found != null);

    /// <summary>Half a title that looks out behind another one only disturbs: it is put away until that one has gone.</summary>
    internal void coverTitle(IEnumerable<UIWindow> above)
    {
        _coveredTitle.ForEach(static piece => piece.alpha = 1);
        _coveredTitle = [];
        if (!above.Any() || ribbonOn(loadedView) is not { } own)
            return;
        var place = placeOf(own);
        if (!above.Any(window => ribbonOn(window.loadedView) is { } other && isNear(window.placeOf(other), place, own.width, own.height)))
            return;
        _coveredTitle =
        [
            .. own.parent!.children.Concat(loadedView.children).Distinct()
                .Where(piece => piece.width <= own.width + SPRIGS * 2 && isNear(placeOf(piece), place, own.width / 2 + SPRIGS, own.height / 2)),
        ];
        _coveredTitle.ForEach(static piece => piece.alpha = 0);
    }

    private static bool isNear((float x, float y) one, (float x, float y) other, float width, float height) =>
        Math.Abs(one.x - other.x) < width && Math.Abs(one.y - other.y) < height;

    /// <summary>Where it stands when the window does: coming and going it moves.</summary>
    private (float x, float y) placeOf(IZephObject element)
    {
        var (x, y) = (0f, 0f);
        for (var one = element; one != null && one != loadedView; one = one.parent)
            (x, y) = (x + one.x, y + one.y);
        return (x, y);
    }

    // ---- tooltips ----

    public void setTooltip(IZephObject parent, string tooltipText, Align tooltipAlign = Align.Top, float delayBeforeShow = 0) =>
        _popups.set(parent, GameContext.popupsController.creatPopupText(parent, tooltipText, tooltipAlign, delayBeforeShow));

    public void setTooltip(
        IZephObject parent, Func<string> textProvider, Align tooltipAlign = Align.Top, bool autoUpdate = false, float delayBeforeShow = 0) =>
        _popups.set(parent, GameContext.popupsController.creatPopupText(parent, textProvider, tooltipAlign, autoUpdate, delayBeforeShow));

    public void resetTooltip(IZephObject control) => _popups.reset(control);

    // ---- the bug-report button ----

    protected virtual void loadBugReportButton()
    {
        if (!hasBugReportButton || _bugReportButton != null)
            return;
        _bugReportButton = new BugReportButtonIcon(windowName, BugReportButtonIcon.ICON_Y, BugReportButtonIcon.ICON_X);
        _bugReportButton.onInitIcon += bugRepBtnCalculateInitialPaddings;
        _bugReportButton.loadIcon();
    }

    protected virtual void bugRepBtnCalculateInitialPaddings()
    {
        if (_bugReportButton is not { } button)
            return;
        button.onInitIcon -= bugRepBtnCalculateInitialPaddings;
        _bugReportButtonBottomPadding = UiLayoutHelper.calculateElementBottomPadding(button.view, loadedView);
        _bugReportButtonRightPadding = UiLayoutHelper.calculateElementRightPadding(button.view, loadedView);
        alignBugReportButton();
    }

    protected virtual void alignBugReportButton()
    {
        if (hasBugReportButton && _bugReportButton is { view: { } button })
        {
            UiLayoutHelper.alignElementPosition(
                button, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.BottomCorner, _bugReportButtonRightPadding,
                _bugReportButtonBottomPadding, useFixedSizePaddings: true);
        }
    }

    protected virtual void destroyBugReportButton()
    {
        _bugReportButton?.leave();
        _bugReportButton = null;
    }

    // ---- what a platform asks of every window ----

    protected virtual void initPlatformDependecies()
    {
        if (!hasPublisher)
            return;
        var button = ButtonHelper.createButton(
            ResourcePaths.getGuiUrl("gui_items_pack2/store_history_button_blue.png"), GameContext.text["btnPublisher"], 157, 51,
            (_, _, _) => showPublisher(), 22, "#ffffff", "#078991");
        button!.attachImage(view);
        UiLayoutHelper.alignElementPosition(button.view, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.BottomCorner, 0, 0);
    }

    private static bool hasPublisher => GameContext.apiManager is { hasPublisherDocument: true };

    private static void showPublisher() => GameContext.apiManager.social?.openPublisherDocument("legal");

    /// <summary>For a window with a button of its own for it.</summary>
    protected static void setupPublisherButton(IZephObject button)
    {
        ButtonHelper.setupButton(button, showPublisher, GameContext.text["btnPublisher"]);
        button.active = hasPublisher;
    }
}

/*
 * Shows one relic set: the main relic in the centre and its companions at six fixed anchors.
 * initWindowResources builds the buttons, logo and panel, initBeforeShow loads the set from the
 * "relicData" parameter, and onRefreshWindow draws it. A click on the main relic opens
 * RelicsCraftWindow with the same set object. The last two methods point a lesson's arrow at the
 * main relic and take it away again.
 */
using engine.core.managers.tutor.tools;
using larkmoor.businesslogic.relics.models;
using larkmoor.businesslogic.relics.views.icons;
using larkmoor.configs;

namespace larkmoor.businesslogic.relics.views;

/// <summary>A set of relics: the largest in the middle, the others around it.</summary>
public sealed class RelicsCommonWindow : UIWindow
{
    private const float LOGO_IMAGE_WIDTH = 374;
    private const float LOGO_IMAGE_HEIGHT = 125;
    private const float MAIN_WIDTH = 298, MAIN_HEIGHT = 290;
    private const float ARROW_SHIFT = -150;
    /// <summary>
    /// Has to agree with the number of anchors given to RelicsPanel, which picks an anchor by the
    /// icon's index.
    /// </summary>
    private const int PLACES = 6;

    [Element("TextTitle")] private readonly ITextFieldZephObject _textTitle = null!;
    [Element("ButtonHelp")] private readonly IZephObject _buttonHelp = null!;
    [Element("ButtonClose")] private readonly IZephObject _buttonClose = null!;
    [Element("ButtonLearnMore")] private readonly IZephObject _buttonLearnMore = null!;
    [Element("AnchorLogo")] private readonly IZephObject _anchorLogo = null!;
    [Element("MainRelicContainer")] private readonly IZephObject _mainRelicContainer = null!;
    [Element("MainRelicContainer/AnchorMainRelicImage")] private readonly IZephObject _anchorMainRelicImage = null!;
    [Element("MainRelicContainer/TexMainRelicName")] private readonly ITextFieldZephObject _textMainRelicTitle = null!;
    [Element("RelicAnchor1")] private readonly IZephObject _anchor1 = null!;
    [Element("RelicAnchor2")] private readonly IZephObject _anchor2 = null!;
    [Element("RelicAnchor3")] private readonly IZephObject _anchor3 = null!;
    [Element("RelicAnchor4")] private readonly IZephObject _anchor4 = null!;
    [Element("RelicAnchor5")] private readonly IZephObject _anchor5 = null!;
    [Element("RelicAnchor6")] private readonly IZephObject _anchor6 = null!;

    private RelicsPanel _panelRelics = null!;
    /// <summary>
    /// Null until a set has been loaded; refresh and click both do nothing without it.
    /// </summary>
    private RelicWindowSupportItem? _supportItem;
    private ImageItem? _imageLogo;
    private ImageItem? _mainRelicImage;
    private PointArrow? _pointArrow;
    private PickTool? _pickTool;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        ButtonHelper.setupSilentButton(_buttonClose, closeWindowHandler);
        ButtonHelper.setupSilentButton(_buttonHelp, () => showHelp());
        ButtonHelper.setupButton(_buttonLearnMore, showHelp, GameContext.text["btnLearnMore"]);
        _anchorLogo.enable = false;
        var logos = LarkmoorDynamicConfig.instance.RelicLogoByLocale;
        // A logo that is null or empty for the player's locale falls back to the "default" entry.
        string logo = logos.getText(GameContext.text.getUserLocale()) is { Length: > 0 } own ? own : logos.getText("default");
        ImageItem.show(ref _imageLogo, ResourcePaths.getItemUrl(logo, "RelicCommonWindow"), LOGO_IMAGE_WIDTH, LOGO_IMAGE_HEIGHT, _anchorLogo);
        // The panel must exist before its page is created, and onRefreshWindow relies on both.
        _panelRelics = new(this, new Table(1, PLACES), [_anchor1, _anchor2, _anchor3, _anchor4, _anchor5, _anchor6]);
        _panelRelics.createPanelPage<RelicWindowItemIcon>();
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Removed before it is added, so showing the window again doesn't leave two handlers and
        // one click opens one window.
        _anchorMainRelicImage.onMouseClick -= onMainRelicClick;
        _anchorMainRelicImage.onMouseClick += onMainRelicClick;
        // Without a Json set the title and tooltip aren't touched and no new set is loaded.
        if (parameters?.GetValueOrDefault("relicData") is not Json data)
            return;
        _supportItem = new();
        _supportItem.loadData(data);
        _textTitle.text = RelicWindowSupportItem.titleText;
        // Passed as a function, so the description is read when the tooltip text is asked for and
        // can change as the relic goes from in progress to finished.
        if (_supportItem.mainRelic is { } main)
            setTooltip(_anchorMainRelicImage, () => $"{main.itemMeta.description}\n{main.descriptionText}", Align.UpperLeft);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        if (_supportItem is not { } set)
            return;
        // New icon data is built at each refresh from the same relics; it has to be loaded into
        // the panel before the page content is refreshed.
        _panelRelics.reloadPanelData(set.getAdditionalRelicsData());
        _panelRelics.refreshPageContent();
        // A set without a main relic still shows its companions; only the centre is left alone.
        if (set.mainRelic is not { itemMeta: { } main })
            return;
        _textMainRelicTitle.text = main.description ?? "";
        ImageItem.show(ref _mainRelicImage, ResourcePaths.getItemUrl(main.iconBigName, "ReliconRefreshWindow"), MAIN_WIDTH, MAIN_HEIGHT, _anchorMainRelicImage);
    }

    protected override void onWindowRemoveFromScene()
    {
        // Pairs with the subscription in initBeforeShow.
        _anchorMainRelicImage.onMouseClick -= onMainRelicClick;
        base.onWindowRemoveFromScene();
    }

    private void onMainRelicClick(IZephObject element, float x, float y)
    {
        if (_supportItem is not { mainRelic: { } main } set)
            return;
        // A locked relic only tells its description. An unlocked one, finished or not, opens the
        // craft window, which reads these two parameter names to find its pages and the one to
        // scroll to.
        if (main.isLocked)
            GameContext.uiContext.showMessage(main.descriptionText);
        else
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.RelicsCraftWindow, new() { ["craftItem"] = main, ["supportItem"] = set });
    }

    private static void showHelp() => LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["relicCommonWindowHelp"]);

    // ---- for the lesson ----

    public void accentOnMainRelicAndLock()
    {
        // The arrow is created once and kept, so the lesson may call this repeatedly; the pick
        // tool is switched off and on again each time, taking the current view and container.
        if (_pointArrow is null)
        {
            _pointArrow = new PointArrow(name: "RelicsTutorWindowPointArrow");
            _pointArrow.showOnToDisplayElement(_anchorMainRelicImage, AlignPointArrow.Top, 0, ARROW_SHIFT);
        }
        _pickTool?.deactivate();
        _pickTool ??= new();
        _pickTool.activate(loadedView, _mainRelicContainer);
    }

    public void resetAccentOnMainRelic()
    {
        // Works without an earlier accent, because both may be null. Clearing the fields
        // afterwards is what lets the next accent create a new arrow instead of keeping a
        // destroyed one.
        _pointArrow?.destroy();
        _pickTool?.deactivate();
        (_pointArrow, _pickTool) = (null, null);
    }
}

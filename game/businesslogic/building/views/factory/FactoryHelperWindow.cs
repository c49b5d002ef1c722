/*
 * Shows one helper's barn together with either a prompt to choose an object for him or the object
 * he is working on, with a countdown to the next chop. The helper comes from the "target"
 * parameter in initBeforeShow, and onRefreshWindow draws from his current state, keeping only the
 * countdown and the loaded pictures between drawings. The handlers call the helper, hand a
 * choosing action to the world, or lead the camera to the object. A countdown has to be cleared
 * before another starts and when the window leaves the scene, and both go through leaveCountDown.
 */
using engine.core.managers.drop;
using larkmoor.businesslogic.building.views.factory.icons;
using larkmoor.businesslogic.customize.views;
using larkmoor.ui.panel;
using larkmoor.world.useractions;

namespace larkmoor.businesslogic.building.views.factory;

/// <summary>A helper's barn, and what he is at. The player shows him something, calls him off, and takes what he has brought in.</summary>
public sealed class FactoryHelperWindow : UIWindow
{
    private const float HELPER_SIZE = 100;
    private const float TARGET_WIDTH = 88;
    private const float TARGET_HEIGHT = 91;
    private const float PERSIAN_ADVICE_HEIGHT = 0.8f;
    private const float ARROW_TIME = 2;
    private const float TAKE_TIME = 0.5f;

    private static readonly Table BARN = new(4, 4);
    private static readonly Vec2 BARN_CELL = new(55, 45);
    private static readonly Vec2 BARN_CORRECTION = new(-85, 72);
    private static readonly Vec3 CHOP_START = new(90, 90, 0), CHOP_END = new(45, 45, 0);

    [Element("close_button")] private readonly IZephObject closeButton = null!;
    [Element("window_title")] private readonly ITextFieldZephObject title = null!;
    [Element("factory_image_holder")] private readonly IZephObject factoryImage = null!;
    [Element("level_text")] private readonly ITextFieldZephObject levelText = null!;
    [Element("building_description_text")] private readonly ITextFieldZephObject aboutText = null!;
    [Element("building_storage_size_text")] private readonly ITextFieldZephObject barnText = null!;
    [Element("timer_text")] private readonly ITextFieldZephObject timerText = null!;
    [Element("timer_count_text")] private readonly ITextFieldZephObject timerCount = null!;
    [Element("choose_mode")] private readonly IZephObject chooseMode = null!;
    [Element("choose_item_text")] private readonly ITextFieldZephObject chooseText = null!;
    [Element("choose_tree_button")] private readonly IZephObject chooseButton = null!;
    [Element("choose_button_text")] private readonly ITextFieldZephObject chooseButtonText = null!;
    [Element("processing_mode")] private readonly IZephObject processingMode = null!;
    [Element("object_name_text")] private readonly ITextFieldZephObject objectName = null!;
    [Element("chops_count_text")] private readonly ITextFieldZephObject chopsCount = null!;
    [Element("game_object_image_holder")] private readonly IZephObject objectImage = null!;
    [Element("product_image_holder")] private readonly IZephObject productImage = null!;
    [Element("product_name")] private readonly ITextFieldZephObject productName = null!;
    [Element("timer_icon")] private readonly IZephObject timerIcon = null!;
    [Element("product_timer_count")] private readonly ITextFieldZephObject productTimer = null!;
    [Element("red_button")] private readonly IZephObject stopButton = null!;
    [Element("red_button_text")] private readonly ITextFieldZephObject stopText = null!;
    [Element("take_all_button")] private readonly IZephObject takeAllButton = null!;
    [Element("take_all_text")] private readonly ITextFieldZephObject takeAllText = null!;
    [Element("upgrade_button_panel")] private readonly IZephObject upgradePanel = null!;
    [Element("upgrade_button")] private readonly IZephObject upgradeButton = null!;
    [Element("upgrade_button_text")] private readonly ITextFieldZephObject upgradeText = null!;
    [Element("upgrade_advice_back")] private readonly IZephObject adviceBack = null!;
    [Element("upgrade_advice_text")] private readonly ITextFieldZephObject adviceText = null!;
    [Element] private readonly IZephObject panelAnchor = null!;
    [Element("BrushContainer")] private readonly Brush brush = null!;

    /// <summary>
    /// Null until initBeforeShow has run, and also when the "target" parameter is missing or of
    /// another type, so the handlers check it at each use.
    /// </summary>
    private FactoryHelperBase? factory;
    /// <summary>
    /// The kind of object whose pictures are loaded; draw compares its id with the new object's to
    /// see whether they must change.
    /// </summary>
    private ItemMeta? _targetMeta;
    /// <summary>
    /// Set together with _targetMeta. It may be null, and then the product's name and tooltip are
    /// blank.
    /// </summary>
    private ItemMeta? _resourceMeta;
    /// <summary>
    /// Still refers to the last countdown after that was cleared, so clear can reach the same one
    /// twice, as when the last tick has passed and the window is then removed.
    /// </summary>
    private DeadlineCountDown? _untilChop;
    private ScrollablePanelBase _barnPanel = null!;
    private ImageItem? _factoryIcon, _targetObjectIcon, _targetProductIcon;

    /// <summary>A chop's product flies from its picture into the barn.</summary>
    public override DropParams dropParams => getWindowVisualParams(productImage, panelAnchor, CHOP_START, CHOP_END);

    protected override void initWindowResources()
    {
        ButtonHelper.setupSilentButton(closeButton, closeWindowHandler);
        ButtonHelper.setupButton(chooseButton, onStartChooseObject);
        // The lambda reads the field at the click, not here, so the button acts on whichever
        // helper initBeforeShow stored last.
        ButtonHelper.setupButton(stopButton, () => factory?.resetRemovingObject());
        ButtonHelper.setupButton(takeAllButton, onTakeAllHandler);
        ButtonHelper.setupButton(upgradeButton, () => factory?.openBuildWindow());
        ButtonHelper.setupSilentButton(objectImage, () => onFactoryIconClickHandler());
        productImage.onMouseClick += (_, _, _) => onShowRemovingObject();
        stopText.text = GameContext.text["btnCancel"];
        takeAllText.text = GameContext.text["btnTakeAll"];
        upgradeText.text = GameContext.text["btnImprove"];
        adviceText.text = GameContext.text["upgradeFactoryHelper"];
        UIAlignHelper.swapObjectsPositionsForPersianLanguage(timerText, timerCount);
        // Only the height shrinks: a text 50 high gets 50 * 0.8 = 40 and keeps its width.
        UIAlignHelper.changeObjectSizeForPersianLanguage(adviceText, adviceText.height * PERSIAN_ADVICE_HEIGHT, adviceText.width);
        _barnPanel = new(this, BARN, 1);
        _barnPanel.place<FactoryHelperProductItem>(panelAnchor, BARN_CELL, BARN_CORRECTION);
    }

    protected override void initBeforeShow()
    {
        factory = parameters?.GetValueOrDefault("target") as FactoryHelperBase;
        // The pattern needs a helper that exists and has no object. One who was idle anyway is
        // reset as well.
        if (factory is { removingObject: null })
            factory.resetRemovingObject(); // somebody else was faster
        title.text = factory?.description ?? "";
        levelText.text = $"{GameContext.text["level"].ToUpper(CultureInfo.CurrentCulture)} {factory?.meta.currentBuildStep}";
        aboutText.text = factory?.descriptionText ?? "";
        timerText.text = GameContext.text["factoryHelperProcessingTime"];
        brush.show(factory);
        base.initBeforeShow();
    }

    protected override void onWindowRemoveFromScene()
    {
        leaveCountDown();
        base.onWindowRemoveFromScene();
    }

    // ---- drawing ----

    protected override void onRefreshWindow()
    {
        // Both modes start hidden and draw turns on just one, so with no helper, or a destroyed
        // one, neither shows. The timer icon stays off until the first tick of a countdown turns
        // it on.
        chooseMode.active = processingMode.active = timerIcon.active = false;
        if (factory is { destroyed: false } helper)
            draw(helper);
        base.onRefreshWindow();
    }

    private void draw(FactoryHelperBase helper)
    {
        // The picture field goes in by reference, so that show can both find the picture of the
        // last drawing there and store another.
        ImageItem.show(ref _factoryIcon, ResourcePaths.getItemBundleSpecificUrl(helper.meta.iconName), HELPER_SIZE, HELPER_SIZE, factoryImage);
        barnText.text = StringHelper.TryFormat(GameContext.text["factoryHelpersBarnDesc"], $"{helper.currentBarnSize}", $"{helper.maxBarnSize}");
        // The helper counts in milliseconds and the formatter takes seconds, so 90000 is passed on
        // as 90.
        timerCount.text = Date.getFormattedTimeTickString(helper.timeForCurrentState / 1000, DateFormattedTimeType.DEFAULT);
        if (helper.removingObject is { } wild)
            transformationToProcessingMode(helper, wild);
        else
            transformationToChooseMode();
        bool canImprove = helper.meta.currentBuildStep < helper.meta.finalBuildStep;
        takeAllButton.active = helper.currentBarnSize > 0;
        upgradePanel.active = canImprove;
        // The advice to improve takes the place of news: it shows only while the helper has no
        // object, his barn is empty and a further build step is left. At step 2 of 3 with one
        // product in the barn it stays hidden.
        adviceBack.active = !helper.hasObjectForRemoving && canImprove && helper.currentBarnSize == 0;
        _barnPanel.reloadPanelData(helper.barnData);
        _barnPanel.refreshPageContent();
    }

    private void transformationToChooseMode()
    {
        // Choosing has no next chop, so a countdown left from the last object must not go on
        // writing to the timer.
        leaveCountDown();
        chooseMode.active = true;
        chooseText.text = GameContext.text["chooseObjectToProcess"];
        chooseButtonText.text = GameContext.text["btnSelect"];
    }

    private void transformationToProcessingMode(FactoryHelperBase helper, WildObjectBase wild)
    {
        processingMode.active = true;
        draw(wild);
        // A refresh can come while a countdown runs. Without this the old one would go on calling
        // onTickHandler beside the new one.
        leaveCountDown();
        // Blanked before the check below, so that no time from an earlier object remains when
        // there is no next chop to wait for.
        productTimer.text = "";
        // Leaves when the timer is null or undefined; the object is then shown without a
        // countdown.
        if (helper.timerForNextTick is not { isUndefined: false } chop)
            return;
        _untilChop = new(chop);
        _untilChop.start(onTickHandler);
    }

    private void draw(WildObjectBase wild)
    {
        // Refreshes are frequent and mostly concern the same kind of object, so pictures are asked
        // for only when the kind changes. The texts below depend on the single object and are set
        // each time.
        if (_targetMeta?.id != wild.meta.id)
        {
            (_targetMeta, _resourceMeta) = (wild.meta, wild.removeByFactoryReward);
            ImageItem.show(ref _targetObjectIcon, ResourcePaths.getItemBundleSpecificUrl(_targetMeta.iconName), TARGET_WIDTH, TARGET_HEIGHT, objectImage);
            ImageItem.show(ref _targetProductIcon, ResourcePaths.getItemBundleSpecificUrl(_resourceMeta?.iconName), TARGET_WIDTH, TARGET_HEIGHT, productImage);
        }
        objectName.text = wild.description ?? "";
        // Counts down what is left: with 10 chops needed and 3 made, the format gets 7 and 10.
        chopsCount.text = StringHelper.TryFormat(GameContext.text["quantity_n_slash_m"], $"{wild.needChops - wild.madeChops}", $"{wild.needChops}");
        productName.text = _resourceMeta?.description ?? "";
        setTooltip(objectImage, wild.description ?? "", Align.UpperLeft);
        setTooltip(productImage, _resourceMeta?.about ?? "", Align.UpperLeft);
    }

    // ---- every second ----

    private void onTickHandler(long seconds)
    {
        // The time shown is one less than the time left, so 5 is shown as 4 and 2 as 1. At 1 there
        // would be nothing left to show: text and icon are hidden and the countdown is cleared,
        // until a refresh starts the next.
        bool isRunning = seconds > 1;
        productTimer.active = timerIcon.active = isRunning;
        productTimer.text = isRunning ? Date.getFormattedTimeTickString(seconds - 1, DateFormattedTimeType.DEFAULT) : "";
        if (!isRunning)
            leaveCountDown();
    }

    private void leaveCountDown() => _untilChop?.clear();

    // ---- what the player asks for ----

    private void onStartChooseObject()
    {
        // The action carries the helper along, so the choice made in the world can be tied to him
        // after this window has closed.
        if (factory is { } helper)
            LarkmoorWorldUserActionManager.instance.setAction(new LarkmoorUserActionChoose(helper));
        closeWindow();
    }

    private void onTakeAllHandler()
    {
        // Null when the bottom panel is not the home one, and the flights are then built without a
        // goal.
        var storage = (UIContext.currentBottomHUD as GuiBottomPanelHome)?.storageMovie;
        // One flight is made for each visible cell, in the order of the cells. The factory is
        // asked to empty the whole barn, whatever number of flights it is given.
        factory?.takeAllFromBarn([.. _barnPanel.objectsIcons!.Where(icon => icon.visible).Select(icon =>
        {
            var flight = DropHelper.getWindowVisualParams(
                icon.imageHolder, storage, FactoryHelperBase.BARN_DROP_ICON_START_SIZE, FactoryHelperBase.BARN_DROP_ICON_END_SIZE, true, true);
            flight.duration = TAKE_TIME;
            return flight;
        })]);
    }

    /// <summary>
    /// Closes the window even if there is no object to show, unlike a click on the product's
    /// picture.
    /// </summary>
    private void onFactoryIconClickHandler()
    {
        showObject();
        closeWindow();
    }

    private void onShowRemovingObject()
    {
        // With nothing to remove the click is ignored and the window stays open.
        if (factory?.hasObjectForRemoving != true)
            return;
        closeWindow();
        showObject();
    }

    /// <summary>
    /// Shared by both pictures. It relies on the factory field, which this class doesn't clear on
    /// closing, so it works before closeWindow and after it.
    /// </summary>
    private void showObject()
    {
        if (factory?.removingObject is not { } wild)
            return;
        GameContext.world.controller.camera.centerCameraOnObject(wild, 0);
        wild.objectUI?.showPointArrow();
        // objectUI is looked up again when the time is over, since it may be gone or replaced by
        // then.
        TaskHelper.after(wild, ARROW_TIME, () => wild.objectUI?.hidePointArrow());
    }
}

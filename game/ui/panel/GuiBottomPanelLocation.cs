/*
 * Runs the HUD of an island: the place's name, picture and remaining time, the size of the combo,
 * the stop button and the ways to shop, storage and travel. initPanel subscribes to the game's
 * events, sets up the buttons and draws the first state; after that the events and the update
 * methods redraw single parts. The manager behind places holds the location and the combo: the
 * panel reads them there and reports a tapped combo back. destroy takes off the handlers that
 * initPanel put on, so the two must be changed together.
 */
using larkmoor.managers.location;

namespace larkmoor.ui.panel;

/// <summary>The lower corners of the screen on an island: where one is, what the farmer does with one tap, shop and hold.</summary>
public sealed class GuiBottomPanelLocation : HUDPanel, IBottomPanelResourceDropTarget
{
    private const int PICTURE = 100;
    private const string DISABLED_COLOR = "#61330d";
    private const string ACTIVE_COLOR = "#ffedc9";
    private const string OUTLINE_COLOR = "#913010";
    private const string SHADOW_COLOR = "#300000";

    /// <summary>
    /// Paired by position with the three buttons in initButtons, so the order must be the same
    /// there.
    /// </summary>
    private static readonly string[] SIZES = ["1", "3", "5"];

    /// <summary>
    /// An Element without a path goes by the field's own name, so renaming such a field breaks its
    /// link to the layout.
    /// </summary>
    [Element] private readonly IZephObject PanelLeftView = null!;
    [Element] private readonly IZephObject ImageAnchorView = null!;
    [Element] private readonly ITextFieldZephObject TextLocationNameView = null!;
    [Element] private readonly IZephObject ButtonStopActionView = null!;
    [Element] private readonly IZephObject PublisherButton = null!;
    [Element] private readonly IZephObject LocationTimerBackGround = null!;
    [Element("LocationTimerBackGround/LocationTimerText")] private readonly ITextFieldZephObject LocationTimerText = null!;
    [Element] private readonly IZephObject PanelRightView = null!;
    [Element] private readonly IZephObject ComboBackView = null!;
    [Element] private readonly ITextFieldZephObject ComboTitleTextView = null!;
    [Element] private readonly IZephObject Buttonx1View = null!;
    [Element] private readonly IZephObject Buttonx3View = null!;
    [Element] private readonly IZephObject Buttonx5View = null!;
    [Element] private readonly IZephObject ShopButtonView = null!;
    [Element] private readonly IZephObject hudSaleIcon = null!;
    [Element] private readonly IZephObject StorageButtonView = null!;
    [Element] private readonly IZephObject PanelCupView = null!;
    [Element("PanelCupView/dp_fp_cup_icon")] private readonly IZephObject cupButton = null!;

    private readonly HudButtons _buttons;
    private ImageItem? _picture;
    private IZephObject? _activeCombo;

    public GuiBottomPanelLocation() : base("GuiBottomPanelLocation") => _buttons = new HudButtons(this);

    public override string guiPath => "windows/GuiBottomPanelLocation.json";
    public override IZephObject? comboButtonx5View => isInitialized ? Buttonx5View : null;
    public IZephObject storageMovie => StorageButtonView;
    /// <summary>
    /// The item's name makes no difference: each drop goes to the storage button.
    /// </summary>
    public override IZephObject? dropTarget(string itemName) => isInitialized ? StorageButtonView : null;

    private static LarkmoorLocationManager places => LarkmoorGameManager.instance.places;

    protected override void initPanel()
    {
        // Set first, because rearrangeGuiPanel and updateLocationInfo, both reached from here, do
        // nothing while it is false.
        isInitialized = true;
        GameEventManager.instance.onLocationLoaded += setupCombo;
        GameEventManager.instance.taskEventBaseUpdated += updateTickTime;
        GameEventManager.instance.onCommandAddedToQueue += onQueueChanged;
        GameEventManager.instance.onCommandRemovedFromQueue += onQueueChanged;
        GameEventManager.instance.onUserActionChanged += onToolChanged;
        var combos = GameContext.dynamicConfig.ComboSettings;
        // Without any settings the combo is shown; only settings that exist and don't enable it
        // hide it.
        ComboBackView.active = !combos.exists || combos.getBool("enabled");
        hudSaleIcon.active = false;
        dropCollector = new StorageDropCollector(PanelRightView);
        initButtons();
        updateStopPersButton();
        updateTickTime();
        // Comes after initButtons, which selects x1: in the home location, or at an unknown value,
        // that choice stays.
        setupCombo();
        rearrangeGuiPanel();
        updateGuiPanelsOnAction();
    }

    private void initButtons()
    {
        ComboTitleTextView.text = GameContext.text["locationComboTitle"];
        IZephObject[] combos = [Buttonx1View, Buttonx3View, Buttonx5View];
        foreach (var (button, size) in combos.Zip(SIZES))
        {
            _buttons.add(button, null, Align.UpperRight, () => onComboChanged(button));
            ButtonHelper.setupButtonLabel(button, "x" + size);
            // The activeCombo setter touches just the button it leaves and the one it selects, so
            // all three start unselected here.
            setButtonState(button, false);
        }
        _buttons.addWindow(ShopButtonView, "shop", Align.UpperLeft, LarkmoorWindowProvider.GameShopWnd);
        _buttons.addWindow(StorageButtonView, "uiInventory", Align.UpperLeft, LarkmoorWindowProvider.StorageWindow);
        HudButtons.label(ShopButtonView, GameContext.text["shop"]);
        HudButtons.label(StorageButtonView, GameContext.text["uiInventory"]);
        _buttons.add(ButtonStopActionView, "btnCancel", Align.UpperRight, () => GameActionProcessor.instance.stopGameActions(withSaveUser: false));
        _buttons.add(PublisherButton, null, Align.UpperRight, () => GameContext.apiManager.social?.openPublisherDocument("legal"));
        HudButtons.label(PublisherButton, GameContext.text["btnPublisher"]);
        PublisherButton.active = GameContext.apiManager.hasPublisherDocument;
        _buttons.addFeature(cupButton, Align.UpperRight);
        _buttons.add(ImageAnchorView, null, Align.UpperRight, BoatBuilding.openTravel); // the boat may be far away
        // The text is asked for through a function, so it follows the current location and not the
        // one at setup.
        _buttons.addHint(ImageAnchorView, () => places.currentLocation?.descriptionText ?? "", Align.UpperRight);
        activeCombo = Buttonx1View;
    }

    public override void rearrangeGuiPanel()
    {
        if (!isInitialized)
            return;
        UiLayoutHelper.alignElementPosition(PanelRightView, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.BottomCorner, UiLayoutHelper.rightSafeScreenShift, 0, true);
        UiLayoutHelper.alignElementPosition(PanelLeftView, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.BottomCorner, UiLayoutHelper.leftSafeScreenShift, 0, true);
        UiLayoutHelper.alignElementPosition(PanelCupView, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, UiLayoutHelper.rightSafeScreenShift, 0, true);
    }

    // ---- how many chops a tap is worth ----

    private IZephObject? activeCombo
    {
        get => _activeCombo;
        set
        {
            // Choosing the selected button again changes nothing. Otherwise the old one is put out
            // before the new one lights up, which keeps the selection to one button.
            if (value == _activeCombo)
                return;
            if (_activeCombo != null)
                setButtonState(_activeCombo, false);
            _activeCombo = value;
            if (value != null)
                setButtonState(value, true);
        }
    }

    private void onComboChanged(IZephObject clicked)
    {
        // Compared before activeCombo changes, so the manager hears only of a real change: a tap
        // on x5 while x1 is selected sends "5", a second tap sends nothing.
        if (clicked != activeCombo)
            places.changeUserCombo(clicked == Buttonx3View ? "3" : clicked == Buttonx5View ? "5" : "1");
        activeCombo = clicked;
    }

    private void setupCombo()
    {
        if (places.inHomeLocation)
            return;
        // Sets the button without calling changeUserCombo, so what comes from the manager is not
        // sent back to it. A value other than these three keeps the present selection.
        activeCombo = places.currentCombo switch
        {
            "1" => Buttonx1View,
            "3" => Buttonx3View,
            "5" => Buttonx5View,
            _ => activeCombo,
        };
    }

    private static void setButtonState(IZephObject button, bool isActive)
    {
        button.findChildByName("Selected")?.active = isActive;
        if (button.findChildByName(ButtonHelper.DEFAULT_LABEL_NAME_FIELD) is not ITextFieldZephObject { textFormat: { } format } label)
            return;
        format.color = isActive ? ACTIVE_COLOR : DISABLED_COLOR;
        // An unselected button keeps its outline and shadow, but fully transparent: the last two
        // digits are the alpha, so #913010 turns into #91301000.
        format.outline = new(1, -2, OUTLINE_COLOR + (isActive ? "FF" : "00"));
        format.shadow = new(0, -2, SHADOW_COLOR + (isActive ? "44" : "00"));
        label.textFormat = format;
    }

    // ---- where one is ----

    public override void updateGuiPanelsOnAction()
    {
        updateLocationInfo();
        _buttons.refresh(); // what a feature knows may come after the bar
    }

    public override void updateGuiOnChangeLocation()
    {
        if (!isInitialized || places.inHomeLocation)
            return;
        setupCombo();
        updateLocationInfo();
        updateTickTime();
    }

    private void updateLocationInfo()
    {
        // In these cases the last name and picture stay as they are.
        if (!isInitialized || places.currentLocation is not { } here || here == GameLocations.UNDEFINED || places.inHomeLocation || places.inFirLocation)
            return;
        TextLocationNameView.text = here.description;
        ImageItem.show(ref _picture, ResourcePaths.getItemBundleSpecificUrl(here.iconName), PICTURE, PICTURE, ImageAnchorView, _ => { });
    }

    // ---- how long it is there ----

    private void updateTickTime()
    {
        // Ticks are asked for only while time is left, and showTimeLeft gives them up once it has
        // run out. The direct call below draws the label without waiting for the first tick.
        if (timeLeft > 0)
            GlobalCountDownTimer.instance.addMeOnTick(this, onTickHandler);
        showTimeLeft();
    }

    /// <summary>
    /// Worked out afresh at each reading, in milliseconds; at zero or less there is nothing to
    /// count down.
    /// </summary>
    private static long timeLeft => LarkmoorLocationManager.endOf(places.currentLocation) - GameRoot.current.clock.milliseconds;

    private void onTickHandler(GameFrameTimer timer) => showTimeLeft();

    private void showTimeLeft()
    {
        if (timeLeft <= 0)
        {
            hideEventTimer();
            return;
        }
        // Whole division drops the rest: 90,500 ms are passed on as 90 seconds, and the last 999
        // ms as 0 before the timer is hidden.
        LocationTimerText.text = Date.getFormattedTimeTickString(timeLeft / 1000, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY);
        LocationTimerBackGround.active = true;
    }

    private void hideEventTimer()
    {
        GlobalCountDownTimer.instance.removeMeFromTick(this, onTickHandler);
        LocationTimerBackGround.active = false;
    }

    // ---- what the farmer still has to do ----

    private void onQueueChanged(ActionsQueue queue) => updateStopPersButton();
    /// <summary>
    /// These are named methods, not lambdas, because destroy has to name the same handler to take
    /// it off.
    /// </summary>
    private void onToolChanged(UserActionBase tool) => updateStopPersButton();
    private void updateStopPersButton() => ButtonStopActionView.active = AvatarManager.instance.hasAvatarActionInQueue();

    public override void destroy()
    {
        // The event manager would otherwise go on calling a destroyed panel and keep it in memory.
        GameEventManager.instance.onLocationLoaded -= setupCombo;
        GameEventManager.instance.taskEventBaseUpdated -= updateTickTime;
        GameEventManager.instance.onCommandAddedToQueue -= onQueueChanged;
        GameEventManager.instance.onCommandRemovedFromQueue -= onQueueChanged;
        GameEventManager.instance.onUserActionChanged -= onToolChanged;
        GlobalCountDownTimer.instance.removeMeFromTick(this, onTickHandler);
        base.destroy();
    }
}

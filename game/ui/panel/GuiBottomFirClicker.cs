/*
 * Lays out the row of buttons at the bottom of the winter park and keeps their markers current.
 * initPanel binds the buttons to windows or to the way home and runs the first update. From then
 * on updateGuiPanelsOnAction does the work: spread picks and places the buttons, then
 * setupButtonMarkers sets the gift counter and the icons. Nothing is remembered between updates,
 * as both steps read the park and the game's managers anew.
 */
using larkmoor.businesslogic.firclicker.controllers;

namespace larkmoor.ui.panel;

/// <summary>The bar at the bottom while the player is in the winter park: what there is to do, and the way home.</summary>
public sealed class GuiBottomFirClicker : HUDPanel, IBottomPanelResourceDropTarget
{
    /// <summary>
    /// Distance between the middles of neighbouring buttons, and the width that each adds to the
    /// backing.
    /// </summary>
    private const float STEP = 116;

    [Element("panel/back")] private readonly IZephObject _back = null!;
    [Element("panel")] private readonly IZephObject _panel = null!;
    [Element("panel/elfTripBtn")] private readonly IZephObject _elfButton = null!;
    [Element("panel/firGiftBtn")] private readonly IZephObject _firGiftsButton = null!;
    [Element("panel/factoryBtn")] private readonly IZephObject _factoryButton = null!;
    [Element("panel/inventoryBtn")] private readonly IZephObject _storageButton = null!;
    [Element("panel/achievementBtn")] private readonly IZephObject _achivementsButton = null!;
    [Element("panel/rateBtn")] private readonly IZephObject _rateButton = null!;
    [Element("panel/homeBtn")] private readonly IZephObject _returnHomeButton = null!;
    [Element("elfTripBtn/doneIcon")] private readonly IZephObject _elfDoneIcon = null!;
    [Element("elfTripBtn/notifyIcon")] private readonly IZephObject _elfNotifyIcon = null!;
    [Element("firGiftBtn/counterBack")] private readonly IZephObject _giftCounterBack = null!;
    [Element("counterBack/countText")] private readonly ITextFieldZephObject _giftCounterBackText = null!;
    [Element("factoryBtn/doneIcon")] private readonly IZephObject _factoryDoneIcon = null!;
    [Element("achievementBtn/doneIcon")] private readonly IZephObject _achievementsDoneIcon = null!;

    private readonly ParkHud _hud;

    public GuiBottomFirClicker() : base("GuiBottomFirClicker") => _hud = new ParkHud(this);

    public override string guiPath => "windows/GuiBottomFirClicker.json";
    public IZephObject elfIcon => _elfButton;
    public IZephObject firGiftsIcon => _firGiftsButton;
    public IZephObject storageIcon => _storageButton;
    public IZephObject storageMovie => _storageButton;

    private static FirClickerManager park => FirClickerManager.instance;

    /// <summary>
    /// Null before the layout is there. After that every name finds a target, since those not
    /// listed fall through to the storage button.
    /// </summary>
    public override IZephObject? dropTarget(string itemName) => !isInitialized ? null : itemName switch
    {
        "hospitable_elf" or "merry_elf" or "forgetful_elf" or "elf_with_present" or "elf_with_bell" or "elf_with_sweets" => elfIcon,
        "fir_small_gift_box" or "fir_big_gift_box" or "fir_tremendous_gift_box" => firGiftsIcon,
        "coins" or "energy" or "exp" or "level" or "vip_exp" or "vip_level" => _returnHomeButton, // they count on the farm
        _ => storageMovie,
    };

    protected override void initPanel()
    {
        foreach (var (button, label, window) in ((IZephObject, string, string)[])
        [
            (_elfButton, "windowSearch", LarkmoorWindowProvider.FirElfWinfow), (_firGiftsButton, "uiGifts", LarkmoorWindowProvider.FirGiftWindow),
            (_factoryButton, "bottomPanelFactoryButton", LarkmoorWindowProvider.FirFactoryWnd), (_storageButton, "uiInventory", LarkmoorWindowProvider.FirStorageWindow),
            (_achivementsButton, "achievement", LarkmoorWindowProvider.FirTaskAchievementWindow), (_rateButton, "uiGameTopTitle", "RateWindow"),
        ])
        {
            _hud.open(button, null, window);
            HudButtons.label(button, GameContext.text[label]);
        }
        _hud.buttons.add(_returnHomeButton, null, Align.UpperLeft, static () => GameContext.gameManager.locationManager.viewPlayerLocation(GameLocations.HOME));
        HudButtons.label(_returnHomeButton, GameContext.text["btnHome"]);
        dropCollector = new StorageDropCollector(_panel);
        // Has to be set before the update below, which returns at once while it is false.
        isInitialized = true;
        updateGuiPanelsOnAction();
    }

    /// <summary>Those that lead somewhere stand side by side: who has no workshop there yet, or no achievement, needs no way to it.</summary>
    private void spread()
    {
        _factoryButton.active = park.firFactory != null;
        _achivementsButton.active = park.obtainFirAchievements().Count > 0;
        // Without a rateManager the comparison with null is false, and the button is hidden.
        _rateButton.active = GameContext.gameManager.rateManager?.rateItems.Count > 0;
        // FindAll keeps the order of this list, so it is also the order of the buttons along the
        // row.
        var shown = Array.FindAll(
            [_elfButton, _firGiftsButton, _factoryButton, _storageButton, _achivementsButton, _rateButton, _returnHomeButton], static button => button.active);
        // Centres the row on x = 0. With four buttons the middle index is 1.5, which gives -174,
        // -58, 58 and 174, and a backing 464 wide; with all seven it runs from -348 to 348.
        for (int i = 0; i < shown.Length; i++)
            shown[i].x = (i - (shown.Length - 1) * 0.5f) * STEP;
        _back.width = shown.Length * STEP;
    }

    public override void rearrangeGuiPanel()
    {
        if (isInitialized)
            UiLayoutHelper.alignElementPosition(_panel, ElementHorizontalPosition.Center, ElementVerticalPosition.BottomCorner, 0, 0, true);
    }

    public override void updateGuiPanelsOnAction()
    {
        // Both steps ask the park for its factory, achievements and gifts, so they wait for
        // isInited as well as for the layout.
        if (!isInitialized || !park.isInited)
            return;
        spread();
        setupButtonMarkers();
    }

    /// <summary>Who has something to hand over goes before who has something to ask.</summary>
    private void setupButtonMarkers()
    {
        // Adds up in long over the kinds of gift box; at 0 the text is still written, but its
        // backing is off.
        long boxes = park.firGiftsMeta.Sum(box => (long)GameContext.gameManager.storageManager.getItemQuantity(box.id));
        _giftCounterBack.active = boxes > 0;
        _giftCounterBackText.text = $"{boxes}";
        _elfDoneIcon.active = park.isAnyElfBack;
        // Reads _elfDoneIcon.active, which has just been set, so these two can't change places; at
        // most one of them is on.
        _elfNotifyIcon.active = park.needElfLevelUp && !_elfDoneIcon.active;
        _achievementsDoneIcon.active = park.haveReadyAchivements;
        _factoryDoneIcon.active = park.haveReadyProductions;
    }
}

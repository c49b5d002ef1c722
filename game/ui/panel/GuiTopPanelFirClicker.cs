/*
 * Keeps the park's top bar in step with the player's level, attractiveness, warmth and currencies,
 * and tells flying rewards where to land. initPanel builds a HudCounter for each number, ties
 * buttons and hints to ParkHud, and only then sets isInitialized, which rearrangeGuiPanel,
 * updateGuiPanelsOnAction and dropTarget check first. New values come in through
 * updateGuiPanelsOnAction: it hands each one to its counter, and a text or bar is rewritten only
 * when that counter reports a change. Most hint texts read the numbers back from the counters;
 * those for missing experience and for the warmth timer ask the managers instead.
 */
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.shop.controllers;
using larkmoor.businesslogic.users.controllers;
using larkmoor.ui.controls;

namespace larkmoor.ui.panel;

/// <summary>The bar at the top while the player is in the winter park: its money, how far it has come, and how pretty it is.</summary>
public sealed partial class GuiTopPanelFirClicker : HUDPanel, ITopPanelResourceDropTarget, IParentPanel
{
    /// <summary>
    /// Extra gap for the right block, at its side and at the top. The left block has none beyond
    /// the safe area.
    /// </summary>
    private const float MARGIN = 2;

    [Element] private readonly IZephObject pnlLeft = null!;
    [Element] private readonly IZephObject pnlRight = null!;
    [Element("locationLevelPnl")] private readonly IZephObject _levelBlock = null!;
    [Element("locationLevelPnl/popupBack")] private readonly IZephObject _levelHover = null!;
    /// <summary>
    /// Icons of fir_exp land here, and a new level is cheered here.
    /// </summary>
    [Element("locationLevelPnl/yellow_star")] private readonly IZephObject _levelStar = null!;
    [Element("locationLevelPnl/btnHelp")] private readonly IZephObject _levelHelp = null!;
    [Element("locationLevelPnl/btnHelp/questionMarkText")] private readonly ITextFieldZephObject _levelQuestion = null!;
    [Element("attractivenessLevelPnl/btnHelp/questionMarkText")] private readonly ITextFieldZephObject _charmQuestion = null!;
    [Element("locationLevelPnl/indicator_orange")] private readonly IZephObject _levelBar = null!;
    [Element("locationLevelPnl/levelText")] private readonly ITextFieldZephObject _levelText = null!;
    [Element("attractivenessLevelPnl")] private readonly IZephObject _charmBlock = null!;
    [Element("attractivenessLevelPnl/popupBack")] private readonly IZephObject _charmHover = null!;
    [Element("attractivenessLevelPnl/attractiveness_badge")] private readonly IZephObject _charmBadge = null!;
    /// <summary>
    /// Opens the attractiveness window, whereas the button of the same name in the level block
    /// opens a dialog with a text.
    /// </summary>
    [Element("attractivenessLevelPnl/btnHelp")] private readonly IZephObject _charmButton = null!;
    [Element("attractivenessLevelPnl/indicator_yellow")] private readonly IZephObject _charmBar = null!;
    [Element("attractivenessLevelPnl/attractivenessText")] private readonly ITextFieldZephObject _charmText = null!;
    [Element("locationLevelPnl/Caption")] private readonly ITextFieldZephObject _levelCaption = null!;
    [Element("attractivenessLevelPnl/Caption")] private readonly ITextFieldZephObject _charmCaption = null!;
    [Element("staffPnl")] private readonly IZephObject _staffBlock = null!;
    [Element("staffPnl/staffIcon")] private readonly IZephObject _staffIcon = null!;
    [Element("staffPnl/btnAdd")] private readonly IZephObject _staffAdd = null!;
    [Element("staffPnl/staffQuantityText")] private readonly ITextFieldZephObject _staffText = null!;
    [Element("keyPnl")] private readonly IZephObject _keyBlock = null!;
    [Element("keyPnl/keyIcon")] private readonly IZephObject _keyIcon = null!;
    [Element("keyPnl/btnAdd")] private readonly IZephObject _keyAdd = null!;
    [Element("keyPnl/keyQuantityText")] private readonly ITextFieldZephObject _keyText = null!;
    [Element("snowballPnl")] private readonly IZephObject _snowballBlock = null!;
    [Element("snowballPnl/snowballIcon")] private readonly IZephObject _snowballIcon = null!;
    [Element("snowballPnl/btnAdd")] private readonly IZephObject _snowballAdd = null!;
    [Element("snowballPnl/snowballQuantityText")] private readonly ITextFieldZephObject _snowballText = null!;
    /// <summary>
    /// Counts the player's premium currency, which drops and texts call gold.
    /// </summary>
    [Element("goldPnl")] private readonly IZephObject _goldBlock = null!;
    [Element("goldPnl/goldIcon")] private readonly IZephObject _goldIcon = null!;
    [Element("goldPnl/btnAdd")] private readonly IZephObject _goldAdd = null!;
    [Element("goldPnl/goldQuantityText")] private readonly ITextFieldZephObject _goldText = null!;
    [Element("warmlPnl")] private readonly IZephObject _warmBlock = null!;
    [Element("warmlPnl/warmIcon")] private readonly IZephObject _warmIcon = null!;
    [Element("warmlPnl/btnAdd")] private readonly IZephObject _warmAdd = null!;
    [Element("warmlPnl/popupBack")] private readonly IZephObject _warmHover = null!;
    [Element("warmlPnl/indicator_red")] private readonly IZephObject _warmBar = null!;
    [Element("warmlPnl/warmText")] private readonly ITextFieldZephObject _warmText = null!;

    /// <summary>Over the land, where the player looks.</summary>
    private static readonly Vec2 LEVEL_NEWS = new(0, 170);
    private const float LEVEL_NEWS_TIME = 2;

    private readonly ParkHud _hud;
    /// <summary>
    /// Each starts at -1, so a true 0 still counts as new and gets written. _level and _exp share
    /// one block, as do _charmLevel and _charm, so growth in either number of a pair makes the same
    /// block hop.
    /// </summary>
    private HudCounter _level = null!, _exp = null!, _charmLevel = null!, _charm = null!, _staff = null!, _keys = null!, _snowballs = null!, _gold = null!, _warm = null!;
    /// <summary>
    /// Widths of the full bars, read in initPanel before the first fill. Each later fill is a share
    /// of these, not of the bar's current width.
    /// </summary>
    private float _locationExpStartWidth, _attractivenessStartWidth, _warmStartWidth;
    private string _rewardLevelUpMessage = "";

    /// <summary>
    /// ParkHud may be made this early because it only keeps the panel; the panel's view is first
    /// read when a hint is added.
    /// </summary>
    public GuiTopPanelFirClicker() : base("GuiTopPanelFirClicker") => _hud = new ParkHud(this);

    /// <summary>
    /// The accessors are empty, so subscribing is accepted but the handler is neither kept nor
    /// called. The same goes for the next event.
    /// </summary>
    public event Action? executeWhenRemoveFromScene { add { } remove { } }
    public event Action? executeWhenAddToScene { add { } remove { } }

    public override string guiPath => "windows/GuiTopPanelFirClicker.json";
    /// <summary>
    /// Tells that initPanel has got as far as setting the flag, not that the bar is visible.
    /// </summary>
    public bool isActive => isInitialized;
    public IZephObject? resourceView => resView;

    private static FirClickerManager park => FirClickerManager.instance;
    private static LarkmoorGameManager managers => LarkmoorGameManager.instance;
    /// <summary>
    /// How much of an item is still on its way, to be taken off the stored total. With 120 stored
    /// and 20 flying, the counter is given 100. Without a drop manager nothing is taken off.
    /// </summary>
    private static long inFlight(string item) => managers.dropManager?.getCurrentDropCount(item) ?? 0;

    // ---- where icons land ----

    public IZephObject locationExpIcon => _levelStar;
    public IZephObject attractivenessIcon => _charmBadge;
    public IZephObject staffMovie => _staffIcon;
    public IZephObject keyMovie => _keyIcon;
    public IZephObject snowballMovie => _snowballIcon;
    public IZephObject goldMovie => _goldIcon;
    /// <summary>
    /// Coins, experience, energy and vip have no counter in this bar, so their icons head for the
    /// bar as a whole.
    /// </summary>
    public IZephObject coinsMovie => view;
    public IZephObject expMovie => view;
    public IZephObject energyMovie => view;
    public IZephObject vipMovie => view;

    /// <summary>
    /// Before initPanel has run there is no target at all. The five attractiveness names share one
    /// badge. Gift experience belongs to the bottom bar and gets null when another bar is shown
    /// there; dog_exp goes to the open dog window, or to this bar when that is closed or offers no
    /// view.
    /// </summary>
    public override IZephObject? dropTarget(string itemName) => !isInitialized ? null : itemName switch
    {
        "fir_exp" => locationExpIcon,
        "attractiveness_exp" or "objects_attractiveness" or "create_decor_attractiveness" or "decorating_attractiveness" or "slide_attractiveness" => attractivenessIcon,
        "santa_staff" => staffMovie,
        "christmas_key" => keyMovie,
        "snowball" => snowballMovie,
        "gold" => goldMovie,
        "warm" => _warmIcon,
        "small_gift_click_exp" or "big_gift_click_exp" or "tremendous_gift_click_exp" => (UIContext.currentBottomHUD as GuiBottomFirClicker)?.firGiftsIcon,
        "dog_exp" => GameContext.windowsManager.openedWindows.OfType<businesslogic.firclicker.views.FirDogWindow>().FirstOrDefault()?.dropView ?? view,
        _ => null,
    };

    // ---- coming up ----

    protected override void initPanel()
    {
        (_locationExpStartWidth, _attractivenessStartWidth, _warmStartWidth) = (_levelBar.width, _charmBar.width, _warmBar.width);
        (_level, _exp, _charmLevel, _charm) = (new(_levelBlock), new(_levelBlock), new(_charmBlock), new(_charmBlock));
        (_staff, _keys, _snowballs, _gold, _warm) = (new(_staffBlock), new(_keyBlock), new(_snowballBlock), new(_goldBlock), new(_warmBlock));
        _levelQuestion.text = _charmQuestion.text = "?";
        (_levelCaption.text, _charmCaption.text) = (GameContext.text["hudPark"], GameContext.text["attractiveness_level"]);
        // The hints are handed over as functions, so it does no harm that the counters still hold
        // -1 at this point.
        explainCounters();
        _hud.shop(_staffAdd, "tooltipFCSantaStaffDescription", "santa_staff");
        _hud.shop(_keyAdd, "tooltipFCChristmasKeyDescription", "christmas_key");
        _hud.shop(_snowballAdd, "tooltipFCSnowballDescription", "snowball");
        // The department is premium although the hint speaks of gold, because this counter shows
        // player.premium.
        _hud.shop(_goldAdd, "tooltipFCGoldDescription", "premium");
        // Warmth has a window of its own and does not go through the universal shop.
        _hud.buttons.add(_warmAdd, "btnAddWarm", Align.LowerLeft, LarkmoorEnoughResourceInfoHelper.instance.showWarmWindow);
        _hud.open(_charmButton, "attractivenessWindowTitle", LarkmoorWindowProvider.FirAttractivenessWindow);
        // The message is built on the click, so it names the level after the one shown at that
        // moment.
        _hud.buttons.add(_levelHelp, null, Align.LowerLeft, () => LarkmoorWindowProvider.instance.showVovurazurDialogWindow(popupLocationHelpMessage()));
        initButtons();
        initQuests();
        // Must come before the calls below: rearrangeGuiPanel and updateGuiPanelsOnAction return
        // at once while it is false, and the bar would come up unplaced and without numbers.
        isInitialized = true;
        rearrangeGuiPanel();
        updateGuiPanelsOnAction();
        resetPanelVisibilities();
    }

    public override void rearrangeGuiPanel()
    {
        // A layout pass may arrive before the elements are there; initPanel makes up for it with
        // its own call.
        if (!isInitialized)
            return;
        UiLayoutHelper.alignElementPosition(pnlLeft, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.TopCorner, UiLayoutHelper.leftSafeScreenShift, 0, true);
        UiLayoutHelper.alignElementPosition(
            pnlRight, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, MARGIN + UiLayoutHelper.rightSafeScreenShift, MARGIN, true);
    }

    public override void destroy()
    {
        // The event manager is a shared instance, so a handler left on it would keep the destroyed
        // panel in memory and go on calling it. Removing a handler that was not added does
        // nothing.
        GameEventManager.instance.onCommandAddedToQueue -= onQueueChanged;
        GameEventManager.instance.onCommandRemovedFromQueue -= onQueueChanged;
        base.destroy();
    }

    // ---- what there is ----

    /// <summary>What still flies to a counter isn't in it yet.</summary>
    public override void updateGuiPanelsOnAction()
    {
        // Leaves the counters at -1 until park and player are there. The first real numbers then
        // appear without a hop, since a counter takes its first value as no change.
        if (!isInitialized || !park.isInited || managers.userManager?.player == null)
            return;
        var player = LarkmoorUserManager.instance.specificProjectGameUser;
        write(_staff, _staffText, park.santaStaff);
        write(_keys, _keyText, park.christmasKey);
        write(_snowballs, _snowballText, park.snowball);
        write(_gold, _goldText, player.premium);
        // Has to be read before write, which replaces the counter's value.
        long levelBefore = _level.value;
        write(_level, _levelText, park.locationLevel);
        // Only a rise from a level already shown is news. Going from 4 to 5 is celebrated; from -1
        // to 5, the first fill, is not, and neither is 0 to 1.
        if (levelBefore > 0 && _level.value > levelBefore)
        {
            Cheer.at(_levelStar);
            // The text comes from the counter, which already holds the new level here.
            GameContext.uiContext.showNotification(getLevelLocation(), LEVEL_NEWS.x, LEVEL_NEWS.y, time: LEVEL_NEWS_TIME);
        }
        // The threshold is passed as the maximum, so a new level redraws the bar even when the
        // experience number is the same as before.
        if (_exp.take(player.firExp - inFlight("fir_exp"), park.locationExpForLvlUp(park.locationLevel)))
            fill(_levelBar, _locationExpStartWidth, player.firExp, park.locationExpForLvlUp(park.locationLevel - 1), park.locationExpForLvlUp(park.locationLevel));
        // Levels are counted from 0 inside and from 1 on screen: a stored 0 is shown as 1. The
        // counter keeps the stored number, and getAttractivenessLevel adds the 1 again.
        if (_charmLevel.take(park.attractivenessLevel))
            _charmText.text = NumberHelper.formatToShortForm(park.attractivenessLevel + 1);
        // The bar covers the current level alone, from the previous level's limit up to this
        // one's.
        if (_charm.take(player.attractivenessExp - inFlight("attractiveness_exp"), park.attractivenessExpMax))
            fill(_charmBar, _attractivenessStartWidth, _charm.value, park.maxAttractivenessExpForLevel(park.attractivenessLevel - 1), park.attractivenessExpMax);
        if (_warm.take(managers.warmManager.warm - inFlight("warm"), managers.warmManager.maxWarm))
        {
            // What is flying may exceed what is stored, so the number is held at 0 or above.
            _warmText.text = $"{NumberHelper.formatToShortForm(Math.Max(_warm.value, 0))}/{_warm.maximum}";
            fill(_warmBar, _warmStartWidth, _warm.value, 0, _warm.maximum);
        }
        // Runs on every update, even if no counter has changed, as buttons and quests depend on
        // other things too.
        refreshButtons();
        refreshQuests();
    }

    /// <summary>
    /// For numbers without a maximum. The counter's maximum stays 0 after the first call, so from
    /// then on only the value decides.
    /// </summary>
    private static void write(HudCounter counter, ITextFieldZephObject field, long value)
    {
        if (counter.take(value))
            field.text = NumberHelper.formatToShortForm(value);
    }

    /// <summary>
    /// Value 150 between 100 and 300 gives (150 - 100) / 200 = 0.25 of the full width. The cast
    /// keeps the division from being cut to a whole number. When the range is empty or reversed the
    /// bar is full, which also avoids dividing by zero.
    /// </summary>
    private static void fill(IZephObject bar, float fullWidth, long value, long from, long to) =>
        bar.fillTo(fullWidth, to > from ? (float)(value - from) / (to - from) : 1);

    // ---- what the pointer learns ----

    private void explainCounters()
    {
        // getTimerTooltip is bound to the warm manager that exists now, so that manager must be
        // there before initPanel runs. The other functions look up their source when they are
        // called.
        foreach (var (element, getText) in ((IZephObject, Func<string>)[])
        [
            (_levelHover, getFirExp), (_levelText, getLevelLocation), (_charmBadge, getAttractivenessLevel), (_charmHover, getAttractivenessExp),
            (_staffIcon, static () => GameContext.text["tooltipFCSantaStaff"]), (_staffText, getSantaStaff), (_keyIcon, static () => GameContext.text["tooltipFCChristmasKey"]), (_keyText, getChristmasKey),
            (_snowballIcon, static () => GameContext.text["tooltipFCSnowball"]), (_snowballText, getSnowball), (_goldIcon, static () => GameContext.text["tooltipFCGold"]), (_goldText, getGold),
            (_warmIcon, static () => GameContext.text["warm"]), (_warmHover, managers.warmManager.getTimerTooltip),
        ])
            _hud.hint(element, getText);
    }

    public string getLevelLocation() => $"{GameContext.text["fir_level"]}: {shortOf(_level)}";
    /// <summary>
    /// A counter without a value gives -1 + 1 = 0, so the hint never shows a negative level.
    /// </summary>
    public string getAttractivenessLevel() => $"{GameContext.text["attractiveness_level"]}: {NumberHelper.formatToShortForm(Math.Max(_charmLevel.value + 1, 0))}";
    public string getAttractivenessExp() => $"{nameOf("attractiveness_exp")}: {shortOf(_charm)}/{_charm.maximum}";
    public string getSantaStaff() => $"{nameOf("santa_staff")}: {shortOf(_staff)}";
    public string getChristmasKey() => $"{nameOf("christmas_key")}: {shortOf(_keys)}";
    public string getSnowball() => $"{nameOf("snowball")}: {shortOf(_snowballs)}";
    public string getGold() => $"{GameContext.text["gold"]}: {shortOf(_gold)}\n{GameContext.text["goldHelpDesc"]}";

    /// <summary>
    /// A counter that has no value yet holds -1 and reads as 0 in the hints.
    /// </summary>
    private static string shortOf(HudCounter counter) => NumberHelper.formatToShortForm(Math.Max(counter.value, 0));
    /// <summary>
    /// An item without metadata or description gives an empty name, and the hint is still built
    /// around it.
    /// </summary>
    private static string nameOf(string item) => ObjectManager.getMetaByName(item)?.description ?? "";

    /// <summary>At the last level nothing is missing any more.</summary>
    public string getFirExp() => !park.isInited ? "" : StringHelper.TryFormat(
        GameContext.text["uiToNextLevel"],
        Math.Max((float)park.locationExpForLvlUp(park.locationLevel) - LarkmoorUserManager.instance.specificProjectGameUser.firExp, 0).ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Lists the gifts for the level after the one shown. The small box is always among them, and
    /// round levels add one more.
    /// </summary>
    public string popupLocationHelpMessage()
    {
        long next = _level.value + 1;
        string text = $"{GameContext.text["helpFirClickLevel"]}\n{nameOf("fir_small_gift_box")}";
        // Hundreds are tested first because they divide by 10 as well. Level 99 leads to 100 and
        // adds the tremendous box, level 9 leads to 10 and adds the big one, and level 10 leads to
        // 11 and adds neither.
        if (next % 100 == 0)
            text += $",\n{nameOf("fir_tremendous_gift_box")}";
        else if (next % 10 == 0)
            text += $",\n{nameOf("fir_big_gift_box")}";
        // The level number is filled in last, over the whole text with the gift names already in
        // it.
        return _rewardLevelUpMessage = StringHelper.TryFormat(text, $"{next}");
    }
}

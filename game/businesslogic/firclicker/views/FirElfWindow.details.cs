/*
 * Draws the chosen elf and carries out what the player asks of him: to search, to hurry, to hand
 * over his finds, to rise a level. showDetails derives from the icon's count and state which texts
 * and buttons are active, then lets showTime join or leave the countdown. Each tick rewrites the
 * remaining time and the price in _speedUpCost, and when the time has run out it leads back to
 * showDetails. The button handlers pass the elf's name to the park and change little on the screen
 * themselves.
 */
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.firclicker.views.icons;
using larkmoor.businesslogic.transactions.controllers;

namespace larkmoor.businesslogic.firclicker.views;

// The elf that was chosen. Everything is asked of the park each time, so that nothing here can differ from it.
public sealed partial class FirElfWindow
{
    private const uint GONE = 0xFF0000;

    [Element] private readonly ITextFieldZephObject elfNameText = null!;
    [Element("searchBack/elfLevelText")] private readonly ITextFieldZephObject elfLevelText = null!;
    [Element("searchBack/elfCount")] private readonly ITextFieldZephObject elfCount = null!;
    [Element("searchBack/elfIconAnchor")] private readonly PictureSlot elfIconAnchor = null!;
    /// <summary>
    /// The blank at the end belongs to the path, and the path of the question mark below repeats
    /// it. Both have to match the name in the layout exactly.
    /// </summary>
    [Element("helpElfPopupAnchor ")] private readonly IZephObject helpElfPopupAnchor = null!;
    [Element("helpElfPopupAnchor /questionMark")] private readonly ITextFieldZephObject elfQuestionMark = null!;
    [Element("searchBack/leftToImproveCount")] private readonly ITextFieldZephObject leftToImproveCount = null!;
    [Element("searchBack/uiThereIsNoElfText")] private readonly ITextFieldZephObject uiThereIsNoElfText = null!;
    [Element("searchBack/uiSpeedSearch")] private readonly ITextFieldZephObject uiSpeedSearch = null!;
    [Element("searchBack/uiElfDescText")] private readonly ITextFieldZephObject uiElfDescText = null!;
    [Element("searchBack/timerIcon")] private readonly IZephObject timerIcon = null!;
    [Element("searchBack/timerText")] private readonly ITextFieldZephObject timerText = null!;
    [Element("searchBack/collectRewardButton")] private readonly IZephObject collectRewardButton = null!;
    [Element("searchBack/speedUpButton")] private readonly IZephObject speedUpButton = null!;
    [Element("searchBack/startSearchButton")] private readonly IZephObject startSearchButton = null!;
    [Element("searchBack/upgradeButton")] private readonly IZephObject upgradeButton = null!;
    [Element("searchBack/giftButton")] private readonly IZephObject giftButton = null!;
    [Element("searchBack/rewardsBack")] private readonly IZephObject rewardsBack = null!;
    [Element("rewardsBack/uiRewardText")] private readonly ITextFieldZephObject uiRewardText = null!;
    [Element("rewardsBack/rewardsHelpPopupAnchor")] private readonly IZephObject rewardsHelpPopupAnchor = null!;
    [Element("rewardsHelpPopupAnchor/questionMark")] private readonly ITextFieldZephObject rewardsQuestionMark = null!;
    [Element("rewardsBack/rewardsPanelAnchor")] private readonly IZephObject rewardsPanelAnchor = null!;

    /// <summary>
    /// The price as last shown on the button, in gold. Zero means that the chosen elf is not
    /// searching, and then a click does nothing.
    /// </summary>
    private int _speedUpCost;

    /// <summary>Of so many copies as his level takes, those that are still to come, and those that are here.</summary>
    private int missing => park.getElfLevel(elf.name) + 2 - have;
    /// <summary>
    /// Copies left over once those counted for the level below are taken off. At level 3 with 9
    /// copies, if getCountElfsByLevel(2) gives 7, have is 2, the level takes 3 + 2 = 5, the text
    /// reads 2/5 and missing is 3.
    /// </summary>
    private int have => _selectedElfIcon!.count - park.getCountElfsByLevel(park.getElfLevel(elf.name) - 1);

    private void initDetails()
    {
        elfQuestionMark.text = rewardsQuestionMark.text = "?";
        uiSpeedSearch.text = GameContext.text["speedSearch"];
        uiRewardText.text = GameContext.text["rewardInfoText"];
        wrap(uiThereIsNoElfText, "notEnoughSelectedElves");
        wrap(uiElfDescText, "elvesInfo");
        // The text is looked up when the hint is asked for, not now: no elf is selected yet at
        // this point, and later the choice changes.
        hint(elfIconAnchor.view, () => GameContext.text[elf.description]);
        ButtonHelper.setupButton(startSearchButton, onSearchButtonClick, GameContext.text["btnSend"]);
        ButtonHelper.setupButton(collectRewardButton, onCollectRewardButton, GameContext.text["btnTakeReward"]);
        ButtonHelper.setupButton(upgradeButton, onUpgradeButtonClick, GameContext.text["btnImprove"]);
        ButtonHelper.setupButton(giftButton, () => windows.showWindow(LarkmoorWindowProvider.FirGiftWindow), GameContext.text["uiGifts"]);
        ButtonHelper.setupButton(speedUpButton, onSpeedUpButtonClick);
        ButtonHelper.setupButton(helpElfPopupAnchor, onUpgradeElfHelpButtonClickHandler);
        ButtonHelper.setupButton(rewardsHelpPopupAnchor, () => windows.showVovurazurDialogWindow(rewardsHelpPopupDescription()));
        _rewards = new ScrollablePanelBase(this, new Table(1, 2));
        _rewards.place<FirElfWindowRewardsIcon>(rewardsPanelAnchor, REWARD_CELL);
    }

    /// <summary>
    /// Can be called as often as needed, since it sets each part from the present state and does
    /// not build on what was shown before.
    /// </summary>
    private void showDetails()
    {
        if (_selectedElfIcon is not { elfData: not null } icon)
            return;
        bool isHere = icon.count > 0, mayRise = isHere && park.needImproveElf(elf.name);
        // An elf of whom there is no copy gets -1 here, whatever state his icon reports.
        int state = isHere ? icon.state : -1, level = park.getElfLevel(elf.name);
        elfNameText.text = GameContext.text[elf.name];
        elfIconAnchor.show(ResourcePaths.getItemBundleSpecificUrl(elf.iconName));
        elfIconAnchor.grey = !isHere;
        foreach (var shown in (IZephObject[])[elfLevelText, elfCount, rewardsBack])
            shown.active = isHere;
        foreach (var shown in (IZephObject[])[uiThereIsNoElfText, uiElfDescText, giftButton])
            shown.active = !isHere;
        upgradeButton.active = mayRise;
        // For an elf who is here, either the upgrade button or the number of missing copies is
        // shown, never both. For one who is not, neither is.
        leftToImproveCount.active = helpElfPopupAnchor.active = isHere && !mayRise;
        elfLevelText.text = $"{GameContext.text["elfLevelText"]} {level}";
        elfCount.text = $"{have}/{level + 2}";
        leftToImproveCount.text = $"{GameContext.text["leftToImproveText"]} {missing}";
        startSearchButton.active = state == FirClickerManager.WAIT_STATE;
        collectRewardButton.active = state == FirClickerManager.REWARD_STATE;
        speedUpButton.active = uiSpeedSearch.active = timerIcon.active = state == FirClickerManager.SEARCH_STATE;
        // The same field serves two states: during the search it counts down, and before it, it
        // tells how long the search will take.
        timerText.active = state is FirClickerManager.SEARCH_STATE or FirClickerManager.WAIT_STATE;
        _rewards.reloadPanelData(rewardItemsData());
        _rewards.refreshPageContent();
        // Has to come after the assignments above, because showTime reads timerIcon.active to
        // learn whether a search is going on.
        showTime();
    }

    // ---- time, and its price ----

    private void showTime()
    {
        // Leaves the timer before it may join again, so that repeated calls of showDetails do not
        // pile up subscriptions, and an elf who is not searching gets no ticks.
        GlobalCountDownTimer.instance.removeMeFromTick(this, onTickHandler);
        if (!timerIcon.active)
        {
            _speedUpCost = 0;
            timerText.text = Date.getFormattedTimeTickString(elf.searchSeconds, DateFormattedTimeType.DEFAULT);
            return;
        }
        GlobalCountDownTimer.instance.addMeOnTick(this, onTickHandler);
        // Fills in time and price at once; otherwise those of the elf shown before would stand
        // there until the next tick.
        onTickHandler(GlobalCountDownTimer.instance.timer);
    }

    private void onTickHandler(GameFrameTimer timer)
    {
        long left = _selectedElfIcon!.timeToFinish;
        // At exactly zero the countdown is still drawn. Only below zero is the state read anew, so
        // that the buttons can change with it.
        if (left < 0)
        {
            showDetails();
            return;
        }
        timerText.text = Date.getFormattedTimeTickString(left, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY);
        // The price depends on the time left, so it is worked out again on each tick and kept for
        // the click.
        _speedUpCost = park.elfSpeedUpPrice(elf.name, left);
        ButtonHelper.setupButtonLabel(speedUpButton, $"{_speedUpCost}");
    }

    /// <summary>The search goes on until the price has been paid.</summary>
    private void onSpeedUpButtonClick()
    {
        if (_speedUpCost <= 0)
            return;
        // Icon and name are held fast here, because another elf may be selected while the question
        // is still open.
        var (icon, name) = (_selectedElfIcon!, elf.name);
        string price = counted("gold", _speedUpCost);
        MessageBoxUtil.showWarning(StringHelper.TryFormat(GameContext.text["msgSpeedForSimple"], price), GameContext.text["btnYes"], () =>
        {
            // Time has passed since the question was put, so the price is asked for again and may
            // differ from the one in the message. If the search has ended meanwhile, nothing is
            // paid.
            if (icon.timeToFinish > 0 && park.elfSpeedUp(name, park.elfSpeedUpPrice(name, icon.timeToFinish)))
                speedUpButton.active = false;
        }, GameContext.text["btnNo"], isStillAsked: () => icon.timeToFinish > 0);
    }

    // ---- sending him off, and thanking him ----

    private void onSearchButtonClick()
    {
        park.elfSearch(elf.name);
        startSearchButton.active = false;
        GameContext.uiContext.showSingleNotification(GameContext.text["popupElfSearch"], startSearchButton.x, startSearchButton.y, color: GONE, time: 2);
    }

    private void onUpgradeButtonClick()
    {
        // Hidden before the call, so that if the park's change redraws the window, showDetails has
        // the last word on whether he may rise again.
        upgradeButton.active = false;
        park.improveElf(elf.name);
    }

    /// <summary>
    /// Keeps the order of the configuration. The panel is filled from this list, and
    /// onCollectRewardButton relies on that to match rewards with cells.
    /// </summary>
    public List<FirElfWindowRewardsIconData> rewardItemsData() =>
        [.. park.elfsConfig[elf.name]["rewards"].Select(reward => new FirElfWindowRewardsIconData(ObjectManager.getMetaByName(reward.getText("name")), elf.name, reward.getInt("count")))];

    private void onCollectRewardButton()
    {
        // The reward at place 0 flies from cell 0, and so on. A reward without a cell is still
        // handed over, only with no flight of its own.
        var cells = _rewards.objectsIcons ?? [];
        park.elfTakeReward(elf.name, [.. rewardItemsData().Select((reward, place) => new RewardItem(
            reward.itemMeta, FirElfWindowRewardsIcon.countOf(reward), LarkmoorTransactionManager.ELF_REWARD, dropParams: place < cells.Count ? flightFrom(cells[place]) : null))]);
    }

    private static DropParams flightFrom(GameItemIconBase cell) =>
        new(cell.imageHolder!.getWorldPosition(), startSize: new Vec3(cell.imageHolder.width, cell.imageHolder.height, 0));

    // ---- what is said about him ----

    private void onUpgradeElfHelpButtonClickHandler() => windows.showVovurazurDialogWindow(StringHelper.TryFormat(
        GameContext.text["helpElfImprove"], $"{park.getElfLevel(elf.name) + 1}", counted("elf", missing), counted("santa_staff", park.getElfRewardStaffCount(elf.name, true))));

    /// <summary>
    /// Names the staff and the first other reward, with what the bonus adds told apart from the
    /// plain amounts. If 10 pieces become 12 with the bonus, the text says 10 and 2 more. Below one
    /// percent the shorter text without additions is used.
    /// </summary>
    public string rewardsHelpPopupDescription()
    {
        int staff = park.getElfRewardStaffCount(elf.name, withoutBonus: true), bonus = park.getElfBonus();
        // A reward whose item is unknown also passes this test, and the check after it then turns
        // the answer into an empty text.
        var other = rewardItemsData().Find(static reward => reward.itemMeta?.itemName != "santa_staff");
        if (other?.itemMeta is not { } item)
            return "";
        string hands = counted("santa_staff", staff), goods = counted(item.itemName, other.count);
        return bonus < 1 ? StringHelper.TryFormat(GameContext.text["helpElfRewardPlain"], hands, goods) : StringHelper.TryFormat(
            GameContext.text["helpElfReward"], hands, goods, $"{bonus}",
            extra("santa_staff", park.getElfRewardStaffCount(elf.name) - staff), extra(item.itemName, park.withElfBonus(other.count) - other.count));
    }

    /// <summary>Also when there is none.</summary>
    private static string extra(string item, int count) => LanguageHelper.counted(count, ObjectManager.getMetaByName(item)!);

    private static string counted(string item, int count) => LanguageHelper.getObjectsPluralFormWithQuantity(ObjectManager.getMetaByName(item)!, count);
}

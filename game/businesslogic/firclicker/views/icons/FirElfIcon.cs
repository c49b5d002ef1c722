/*
 * Draws an elf from two sources: the FirElfIconData given to setup holds his name, picture and
 * length of search, while count, state and end time are read live from the park manager. onRefresh
 * works out from them which signs show, runs the countdown while he searches, and reports a search
 * that is over through elfComplete. The countdown's end leads to the same call a little later. The
 * pointer methods only light the frame, in one colour for hovering and another for the selected
 * elf.
 */
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.firclicker.models;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>An elf in the list: where he is, and for how long.</summary>
public sealed class FirElfIcon : GameItemIconBase
{
    private const uint HOVERED = 0xFFFF44;
    private const uint SELECTED = 0xFF008F;

    [Element] private readonly IZephObject selectorLight = null!;
    [Element("icon")] private readonly IZephObject _card = null!;
    [Element("icon/elfNameText")] private readonly ITextFieldZephObject elfNameText = null!;
    [Element("icon/doneIcon")] private readonly IZephObject doneIcon = null!;
    [Element("icon/warningIcon")] private readonly IZephObject warningIcon = null!;
    [Element("icon/imageAnchor")] private readonly PictureSlot imageAnchor = null!;
    [Element("icon/uiNotEnoughElfText")] private readonly ITextFieldZephObject uiNotEnoughElfText = null!;
    [Element("icon/timerIcon")] private readonly IZephObject timerIcon = null!;
    [Element("icon/timerText")] private readonly ITextFieldZephObject timerText = null!;

    /// <summary>
    /// The key to his server data, which setup derives from his name; count, state and timeToFinish
    /// depend on it.
    /// </summary>
    private string _elfServerName = "";

    public FirElfIconData elfData { get; private set; } = null!;

    /// <summary>Of his search, in seconds; below 0 when it is over.</summary>
    public long timeToFinish => data.getLong(FirClickerManager.INFO_TIME) - TimeManager.instance.currentServerTimeInSeconds();
    public int count => data.getInt(FirClickerManager.INFO_COUNT);

    /// <summary>Who is due is back, whether or not somebody has asked him in.</summary>
    public int state => data.getInt(FirClickerManager.INFO_STATE) is FirClickerManager.SEARCH_STATE && timeToFinish <= 0
        ? FirClickerManager.REWARD_STATE : data.getInt(FirClickerManager.INFO_STATE);

    public override IZephObject imageHolder => imageAnchor.view;
    public override IZephObject onMouseOverObject => view;

    /// <summary>
    /// Looked up anew at each access, so a refresh sees the manager's present data. Inside setup
    /// the parameter of the same name hides it.
    /// </summary>
    private Json data => park.getElfDataFromServer(_elfServerName);
    private static FirClickerManager park => FirClickerManager.instance;

    protected override void initResourcesIcon()
    {
        selectorLight.active = false;
        uiNotEnoughElfText.text = GameContext.text["notEnoughElves"];
        setTooltip(view, () => GameContext.text[elfData.description], align: Align.LowerLeft);
    }

    public override void setup(object? data)
    {
        elfData = (FirElfIconData)data!;
        _elfServerName = park.getElfServerNameString(elfData.name);
        base.setup(data);
    }

    public override void onRefresh()
    {
        elfNameText.text = GameContext.text[elfData.name];
        imageAnchor.show(ResourcePaths.getItemBundleSpecificUrl(elfData.iconName));
        // With a count of 0 he is grey, his card is dark, and neither the timer nor the done and
        // warning signs show.
        bool isHere = count > 0;
        imageAnchor.grey = !isHere;
        uiNotEnoughElfText.active = !isHere;
        _card.shade(!isHere, FirCardIcon.LOCKED);
        doneIcon.active = isHere && state == FirClickerManager.REWARD_STATE;
        timerIcon.active = isHere && state == FirClickerManager.SEARCH_STATE;
        // Shown without the timer icon as well: an elf who is not searching shows how long a
        // search takes, one who is shows what is left of it.
        timerText.active = isHere && !doneIcon.active;
        // Waiting for work is one reason for the sign, a possible improvement the other, and that
        // one can show during a search too.
        warningIcon.active = isHere && !doneIcon.active && (state == FirClickerManager.WAIT_STATE || park.needImproveElf(elfData.name));
        // Stopped first, or a countdown from an earlier refresh would go on writing over the fixed
        // text set below.
        CountDown.stop(timerText);
        // state already counts a search that is due as finished, so a countdown starts only with
        // time left. The end is in server time and has to be turned into client time.
        if (timerIcon.active)
            CountDown.start(timerText, new Moment(TimeManager.instance.toClientTime(data.getLong(FirClickerManager.INFO_TIME))), DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY, onEnd: comeBackSoon);
        else
            timerText.text = Date.getFormattedTimeTickString(elfData.searchSeconds, DateFormattedTimeType.DEFAULT);
        // Asks for the stored state, not for state, which has turned to REWARD_STATE by then and
        // would never match. With the end at 100 and the server at 100, timeToFinish is 0, the
        // stored state is still SEARCH_STATE, and the manager is told.
        if (isHere && data.getInt(FirClickerManager.INFO_STATE) == FirClickerManager.SEARCH_STATE && timeToFinish <= 0)
            park.elfComplete(_elfServerName);
        base.onRefresh();
    }

    /// <summary>The last second that is shown ends up to two before he is there.</summary>
    private void comeBackSoon() => TimerHelper.setTimeout(() => park.elfComplete(_elfServerName), Math.Max(timeToFinish, 0) + 0.1f, 1);

    // ---- the pointer ----

    protected override void onMouseClick(IZephObject element, float x, float y) => setSelected(true);

    protected override void onMouseOver(IZephObject element)
    {
        // A selected elf keeps his own colour while the pointer comes and goes.
        if (!isSelected)
            light(HOVERED);
    }

    protected override void onMouseOut(IZephObject element)
    {
        if (!isSelected)
            selectorLight.active = false;
    }

    public override void onSelect() => light(SELECTED);
    public override void onUnSelect() => selectorLight.active = false;

    private void light(uint color)
    {
        selectorLight.active = true;
        selectorLight.applyColorFilter(color, true);
    }
}

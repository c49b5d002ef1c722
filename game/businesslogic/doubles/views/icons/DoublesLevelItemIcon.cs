/*
 * Draws one level card of the levels menu and opens the start window when it is clicked. onRefresh
 * reads the level from IconDataEntity, shows the view for its state and fills the labels, while
 * the mouse handlers scale the card and pass the click to the level's manager.
 */
using larkmoor.businesslogic.doubles.models;
using larkmoor.businesslogic.doubles.models.enums;

namespace larkmoor.businesslogic.doubles.views.icons;

/// <summary>A level on its card: done, next, or still to come.</summary>
public sealed class DoublesLevelItemIcon : GameItemIconBase
{
    private const float LARGER = 1.05f;

    [Element("ActiveState")] private readonly IZephObject _activeStateView = null!;
    [Element("ActiveState/LevelNumber")] private readonly ITextFieldZephObject _activeStateLevelNumber = null!;
    [Element("ActiveState/LevelNumberShadow")] private readonly ITextFieldZephObject _activeStateLevelNumberShadow = null!;
    [Element("ActiveState/LevelLabel")] private readonly ITextFieldZephObject _activeStateLevelLabel = null!;
    [Element("LockedState")] private readonly IZephObject _lockedStateView = null!;
    [Element("LockedState/LevelNumber")] private readonly ITextFieldZephObject _lockedStateLevelNumber = null!;
    [Element("LockedState/LevelLabel")] private readonly ITextFieldZephObject _lockedStateLevelLabel = null!;
    [Element("DoneState")] private readonly IZephObject _doneStateView = null!;
    [Element("DoneState/LevelNumber")] private readonly ITextFieldZephObject _doneStateLevelNumber = null!;

    /// <summary>What its tiles look like together. Of a level that is still to come nobody knows.</summary>
    [Element("Shape")] private readonly PictureSlot _shape = null!;

    /// <summary>
    /// Ties each state to its view; built in initResourcesIcon, before onRefresh can use it.
    /// </summary>
    private StateView<DoublesLevelState> _states = null!;

    /// <summary>
    /// Null when the icon has no data or data of another type; onRefresh then logs and stops, and a
    /// click does nothing.
    /// </summary>
    private DoublesLevelItemData? level => IconDataEntity as DoublesLevelItemData;

    public override IZephObject onMouseOverObject => view;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        _states = new((DoublesLevelState.Active, [_activeStateView]), (DoublesLevelState.Locked, [_lockedStateView]), (DoublesLevelState.Done, [_doneStateView]));
    }

    public override void onRefresh()
    {
        if (level is not { } shown)
        {
            Log.e("No levels data returned from server for Doubles mini game.", LogTag.UI);
            return;
        }
        _states.show(shown.state);
        // A locked level hides its shape and skips the loading, so its picture isn't given away.
        _shape.active = !shown.isLocked;
        if (_shape.active)
            _shape.show(ResourcePaths.getGuiUrl($"gui_doubles/level_{shown.picture}.png"));
        string number = shown.level.ToString(CultureInfo.InvariantCulture), word = GameContext.text["LevelDescriptionCasual"];
        // The number goes into the labels of the active and locked views whichever is visible, so
        // no view keeps the number of a level the icon showed before.
        _activeStateLevelNumber.text = _activeStateLevelNumberShadow.text = _lockedStateLevelNumber.text = number;
        _activeStateLevelLabel.text = GameContext.text["uiWallPlayText"].ToUpper(CultureInfo.CurrentCulture);
        _lockedStateLevelLabel.text = word;
        _doneStateLevelNumber.text = $"{word} {number}";
        // The text is passed as a function, so the list of rewards is put together only when it is
        // called for.
        setTooltip(view, () => StringHelper.TryFormat(GameContext.text["levelRewardsText"], getRewardsString(shown)), 1, align: Align.LowerLeft);
        base.onRefresh();
    }

    /// <summary>
    /// One line for each positive reward, each with its own line break: three coins give "- x3 ",
    /// the description and a break. No rewards give an empty string, and a reward without meta
    /// keeps its count but has no description.
    /// </summary>
    public static string getRewardsString(DoublesLevelItemData level) => string.Concat(level.rewards.getPositiveRewardsArray().Select(
        reward => string.Create(CultureInfo.InvariantCulture, $"- x{reward.requiredQuantity} {reward.meta?.description}\n")));

    protected override void onMouseOver(IZephObject element) => scale(LARGER);
    protected override void onMouseOut(IZephObject element) => scale(1);
    /// <summary>
    /// Cards count from one and the manager from zero, so card 5 opens level 4; the start window
    /// adds the one again.
    /// </summary>
    protected override void onMouseClick(IZephObject element, float x, float y) => level?.manager.showStartGameWindow(level.level - 1);

    /// <summary>
    /// Does nothing while the card's view isn't loaded, as the mouse may come before it.
    /// </summary>
    private void scale(float size)
    {
        if (loadedView is { } card)
            (card.scaleX, card.scaleY) = (size, size);
    }
}

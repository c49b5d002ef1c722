/*
 * Lets the player pick a year of birth from a strip of three icons, of which the middle one counts
 * as chosen. initWindowResources builds the panel, the arrows and the timer; initBeforeShow then
 * puts the list back to its beginning and switches the button off. The first scroll, or the first
 * tick of a held arrow, goes through leaveBeginning, which rebuilds the list and switches the
 * button on. completeButtonClick stores the middle year and closes the window, and the caller's
 * callback runs when the window leaves the scene.
 */
using engine.core.analytics;
using larkmoor.businesslogic.year.models;
using larkmoor.businesslogic.year.views.icons;

namespace larkmoor.businesslogic.year.views;

/// <summary>Asks in which year the player was born. It opens where laws want to know.</summary>
public sealed class YearWindow : UIWindow
{
    private const int YEAR_ITEM_WIDTH = 170, YEAR_ITEM_HEIGHT = 60, YEAR_ITEM_CORRECT_X = 0, YEAR_ITEM_CORRECT_Y = 60;
    private const int MIN_YEAR = 1900;
    /// <summary>
    /// DOWN scrolls right, towards older years, because the list runs from the present year
    /// backwards; UP scrolls left.
    /// </summary>
    private const int UP = 1, DOWN = -1, REST = 0;
    /// <summary>
    /// Both the wait before a held arrow's first step and the gap between steps: about five steps a
    /// second.
    /// </summary>
    private const long UPDATE_TICK_OFFSET_MILLISECONDS = 200;
    private const float BACKGROUND_ALPHA = 0.5f;
    private const string NO_YEAR = "----";

    [Element("WindowTitle")] private readonly ITextFieldZephObject _windowTitleView = null!;
    [Element("DescriptionText")] private readonly ITextFieldZephObject _descriptionTextView = null!;
    [Element("PanelAnchor")] private readonly IZephObject _panelAnchorView = null!;
    [Element("LeftArrowButton")] private readonly IZephObject _leftArrowButtonView = null!;
    [Element("RightArrowButton")] private readonly IZephObject _rightArrowButtonView = null!;
    [Element("LeftArrowButtonBackground")] private readonly IZephObject _leftArrowButtonBackgroundView = null!;
    [Element("RightArrowButtonBackground")] private readonly IZephObject _rightArrowButtonBackgroundView = null!;
    [Element("ButtonComplete")] private readonly IZephObject _buttonCompleteView = null!;

    private ScrollablePanelBase _panelYears = null!;
    private EntityTick _clickTimer = null!;
    private bool _firstRefreshYears;
    private int _listClickDirection;
    private Action? _onFinishedCallback;

    protected override void initWindowResources()
    {
        _leftArrowButtonBackgroundView.alpha = _rightArrowButtonBackgroundView.alpha = BACKGROUND_ALPHA;
        ButtonHelper.setupButton(_descriptionTextView, () => GameContext.apiManager.platform.redirectToUrl(GameContext.dynamicConfig.privacyPolicyUrl), externalAction: true);
        ButtonHelper.setupButton(_buttonCompleteView, completeButtonClick, GameContext.text["btnNext"]);
        _panelYears = new ScrollablePanelBase(this, new Table(3, 1), 1, updateIcon);
        _panelYears.attachArrows(_leftArrowButtonView, _rightArrowButtonView);
        _panelYears.place<YearWindowItemIcon>(_panelAnchorView, new(YEAR_ITEM_WIDTH, YEAR_ITEM_HEIGHT), new(YEAR_ITEM_CORRECT_X, YEAR_ITEM_CORRECT_Y));
        _panelYears.onScrollCallback += leaveBeginning;
        _clickTimer = new EntityTick(updateCountdown, "ArrowTick", -1);
        hold(_rightArrowButtonView, DOWN);
        hold(_leftArrowButtonView, UP);
    }

    protected override void initBeforeShow()
    {
        _windowTitleView.text = GameContext.text["uiSetBirthDate"];
        _descriptionTextView.text = GameContext.text["uiPrivacyPolicy"];
        _firstRefreshYears = true;
        showYears();
        _buttonCompleteView.active = false;
        // Shown without a callback, the window keeps the one it still holds.
        _onFinishedCallback = parameters?.Get<Action?>("completeCallback", null) ?? _onFinishedCallback;
        Analytics.trackBirthYear("year_start");
        base.initBeforeShow();
    }

    // ---- the list ----

    /// <summary>It opens with nothing chosen; after the first step the youngest year is the first that can be.</summary>
    private void showYears()
    {
        int now = GameRoot.current.clock.GetLocalNow().Year;
        string[] beginning = _firstRefreshYears ? ["", NO_YEAR] : [NO_YEAR];
        // Were it 1903 now, 1903 - 1900 + 1 = 4 years would stand here, 1903 down to 1900. At
        // first "", "----" and 1903 are in view, with no year in the middle; the shorter beginning
        // puts 1903 there. The closing "----" lets 1900 reach the middle too.
        _panelYears.reloadPanelData([.. beginning, .. Enumerable.Range(MIN_YEAR, now - MIN_YEAR + 1).Reverse().Select(year => $"{year}"), NO_YEAR]);
        _panelYears.resetPage();
    }

    private void leaveBeginning()
    {
        if (!_firstRefreshYears)
            return;
        // Cleared before the list is rebuilt: showYears then takes the shorter beginning, and a
        // scroll callback raised meanwhile returns at once.
        _firstRefreshYears = false;
        showYears();
        _buttonCompleteView.active = true;
    }

    /// <summary>
    /// With three icons 3 / 2 = 1, the middle one. completeButtonClick reads the same index, so the
    /// two must change together.
    /// </summary>
    private void updateIcon(object? year, GameItemIconBase icon) =>
        icon.setup(new YearWindowItemIconData(year as string ?? "", icon.iconIndex == _panelYears.objectsIcons!.Count / 2));

    // ---- an arrow that is held goes on ----

    private void hold(IZephObject arrow, int direction)
    {
        arrow.onMouseDown += (_, _, _) =>
        {
            _listClickDirection = direction;
            _clickTimer.reset();
            _clickTimer.createTickFromNow(UPDATE_TICK_OFFSET_MILLISECONDS);
        };
        arrow.onMouseUp += (_, _, _) => release();
    }

    private void release()
    {
        _listClickDirection = REST;
        _clickTimer.reset();
    }

    private void updateCountdown()
    {
        if (_listClickDirection == DOWN)
            _panelYears.scrollRight();
        else if (_listClickDirection == UP)
            _panelYears.scrollLeft();
        leaveBeginning();
        // Sets the next tick, so that scrolling goes on until release resets the timer.
        _clickTimer.createTickFromNow(UPDATE_TICK_OFFSET_MILLISECONDS);
    }

    // ---- the end ----

    private void completeButtonClick()
    {
        var icons = _panelYears.objectsIcons!;
        // "----" and the empty entry are no numbers, so with them in the middle the window stays
        // open.
        if (icons[icons.Count / 2] is not YearWindowItemIcon { iconData: { } chosen } || !int.TryParse(chosen.year, out int year))
            return;
        GameContext.gameManager.userManager.setBirthYear(year);
        closeWindow();
    }

    protected override void onWindowRemoveFromScene()
    {
        release();
        // Taken out of the field before the call, so that it runs once and a callback set while it
        // runs isn't wiped.
        var finished = _onFinishedCallback;
        _onFinishedCallback = null;
        finished?.Invoke();
        base.onWindowRemoveFromScene();
    }
}

/*
 * Draws the season's map inside a view that its owner provides. The owner calls init once, which
 * writes the fixed texts, builds the bonus line and the icon container, wires the buttons and pins
 * the pieces to the frame. After that, show can be called as often as the state changes, and reads
 * season and expeditions afresh from their managers. align only stretches the background and is
 * left to the owner, who knows when the layout changes.
 */
using larkmoor.businesslogic.traveller.controllers;

namespace larkmoor.businesslogic.traveller.views.parts;

/// <summary>The season's route: its picture with a marker for each expedition, the time that is left, and what was flown besides.</summary>
public sealed class TravellerMap(IZephObject view) : ElementControl(view)
{
    /// <summary>
    /// The key by which openRates looks up its item in the rate manager.
    /// </summary>
    private const string RATE = "expedition_coins";
    private const float BONUS_CORRECTION = 1.09f;
    /// <summary>
    /// One piece for the name and one for the value, as LabelledValue.write fills them.
    /// </summary>
    private const int BONUS_PARTS = 2;

    [Element] private readonly IZephObject BackView = null!;
    [Element] private readonly PictureSlot RoutePicture = null!;
    [Element] private readonly IZephObject IconsAnchor = null!;
    [Element] private readonly IZephObject TopLeftBackgroundView = null!;
    [Element] private readonly IZephObject TopRightBackgroundView = null!;
    [Element] private readonly IZephObject BottomLeftBackgroundView = null!;
    [Element] private readonly IZephObject BottomRightBackgroundView = null!;
    [Element] private readonly IZephObject HeaderContainerView = null!;
    [Element("HeaderContainerView/TextHeaderTitleView")] private readonly ITextFieldZephObject _title = null!;
    [Element] private readonly IZephObject RightTopContainerView = null!;
    [Element("RightTopContainerView/CloseButtonView")] private readonly IZephObject _closeButton = null!;
    [Element("RightTopContainerView/RateButtonView")] private readonly IZephObject _rateButton = null!;
    [Element] private readonly IZephObject FooterContainerView = null!;
    [Element("FooterContainerView/ReadyDesc1TextView")] private readonly ITextFieldZephObject _readyText = null!;
    [Element("FooterContainerView/BonusExternalContainer/BonusInternalContainer")] private readonly IZephObject _bonusLine = null!;
    [Element] private readonly IZephObject TimerContainerView = null!;
    [Element("TimerContainerView/TimerDescriptionTextView")] private readonly ITextFieldZephObject _timerText = null!;
    [Element("TimerContainerView/TimerTextView")] private readonly ITextFieldZephObject _timer = null!;

    /// <summary>
    /// This and _icons are made in init, not in a constructor. Calling show before init would fail
    /// on the null.
    /// </summary>
    private MultipartTextField _bonus = null!;
    private TravellerMapIconsContainer _icons = null!;

    private static TravellerManager season => TravellerManager.instance;
    private static ExpeditionManager expeditions => ExpeditionManager.instance;

    /// <param name="frame">Keeps its pieces at the edges of the screen.</param>
    /// <param name="timerCorner">In which lower corner the time stands.</param>
    /// <param name="close">What the cross does.</param>
    public void init(ScreenFrame frame, ElementHorizontalPosition timerCorner, Action close)
    {
        _title.text = GameContext.text["map"];
        _timerText.text = StringHelper.TryFormat(GameContext.text["timeRemaining"], "");
        _readyText.text = GameContext.text["expeditions_completed_top"];
        _bonus = new(_bonusLine, BONUS_PARTS, BONUS_CORRECTION);
        // The markers are placed under IconsAnchor, and show later hands this container the data
        // for them.
        _icons = new(IconsAnchor);
        ButtonHelper.setupButton(_closeButton, close);
        ButtonHelper.setupButton(_rateButton, openRates);
        // Names the four corner backgrounds, then ties each container to its edge, and ends with
        // dress. The header and footer keep their horizontal place and move only up or down. The
        // timer's corner comes from the owner, so that it can keep the other one free:
        // TravellerMapWindowPart puts the timer on the right and its reward on the left.
        frame.around(TopLeftBackgroundView, TopRightBackgroundView, BottomLeftBackgroundView, BottomRightBackgroundView)
            .pin(HeaderContainerView, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(FooterContainerView, ElementHorizontalPosition.NotChange, ElementVerticalPosition.BottomCorner, 0, 0)
            .pin(RightTopContainerView, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(TimerContainerView, timerCorner, ElementVerticalPosition.BottomCorner).dress();
    }

    /// <summary>Who has travelled furthest.</summary>
    internal static void openRates() => GameContext.gameManager.rateManager?.openRateWindow(GameContext.gameManager.rateManager.itemOf(RATE));

    public void align() => UiLayoutHelper.stretchElementToScreenSize(BackView);

    public void show()
    {
        // The file is named after the season: an id of "s3" would give routes/s3.png.
        RoutePicture.show(season.seasonCurrentID == "" ? null : ResourcePaths.getItemBundleSpecificUrl($"routes/{season.seasonCurrentID}.png"));
        // Passes the whole current set of map data on each call, so a new or finished expedition
        // appears with the next show.
        _icons.setupAndRefreshIcons(expeditions.expeditionsMapData);
        // Hides the whole container, description included, when less than one second is left: 1
        // still shows it, 0 doesn't.
        TimerContainerView.active = season.timeToFinishSeasonSec >= 1;
        // The countdown runs on between calls of show, so onEnd has to hide the container when the
        // season ends in the meantime.
        if (TimerContainerView.active)
            CountDown.start(_timer, season.seasonEnd, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY, onEnd: () => TimerContainerView.active = false);
        // With 4 completed bonus expeditions the value is " 4"; the space parts it from the name,
        // and the language decides which comes first.
        LabelledValue.write(_bonus, "expeditions_completed_bottom", $" {expeditions.completedBonusExpeditions.Count}");
    }
}

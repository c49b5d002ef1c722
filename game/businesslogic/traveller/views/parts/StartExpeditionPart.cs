/*
 * Presents an expedition before it begins. The constructor sets the fixed texts, the buttons and
 * the reward row; onSetup writes what belongs to one expedition, and onRefresh only the label of
 * the start button, since whether preparation can start may change while the data stays the same.
 * The button either selects the expedition and closes the window, or just closes it.
 */
using larkmoor.businesslogic.traveller.models;
using larkmoor.businesslogic.traveller.views.icons;

namespace larkmoor.businesslogic.traveller.views.parts;

/// <summary>An expedition that nobody has chosen yet: how hard, how long, what it brings, and the button that begins with it.</summary>
public abstract class StartExpeditionPart : WindowPart
{
    private const float CORRECTION = 1.09f, UNDER_ARROWS = 0.5f;
    private const int IN_VIEW = 3;

    private static readonly Vec2 CELL = new(140, 120);

    [Element] private readonly IZephObject StartButtonView = null!;
    [Element] private readonly IZephObject CloseButtonView = null!;
    [Element] private readonly IZephObject LeftArrowView = null!;
    [Element] private readonly IZephObject RightArrowView = null!;
    [Element] private readonly IZephObject LeftArrowBackView = null!;
    [Element] private readonly IZephObject RightArrowBackView = null!;
    [Element] private readonly IZephObject RewardsAnchorView = null!;
    [Element] private readonly ITextFieldZephObject RewardTitleTextView = null!;
    [Element] private readonly ITextFieldZephObject TitleTextView = null!;
    [Element] private readonly ITextFieldZephObject ExpeditionNameTextView = null!;
    [Element("ComplexityExternalContainerView/ComplexityInternalContainerView")] private readonly IZephObject _complexity = null!;
    [Element("DurationExternalContainerView/DurationInternalContainerView")] private readonly IZephObject _duration = null!;

    private readonly MultipartTextField _complextityTextField;
    private readonly MultipartTextField _durationTextField;
    private readonly JourneyRewards _rewardsPanel;

    protected StartExpeditionPart(UIWindow parent, IZephObject view) : base(parent, view)
    {
        _complextityTextField = line(_complexity);
        _durationTextField = line(_duration);
        TitleTextView.text = GameContext.text["expedition"];
        RewardTitleTextView.text = GameContext.text["expedition_reward_text"];
        ButtonHelper.setupButton(CloseButtonView, () => parent.closeWindow());
        ButtonHelper.setupButton(StartButtonView, start, "");
        // The four arrow views go by position: left, right, under the left, under the right.
        // Swapping them would attach the wrong view to a side.
        _rewardsPanel = new(
            parent, typeof(TravellerStartExpeditionWindowRewardIcon), IN_VIEW, CELL, RewardsAnchorView, [LeftArrowView, RightArrowView, LeftArrowBackView, RightArrowBackView], UNDER_ARROWS);
    }

    /// <summary>
    /// Null until onSetup has received fitting data. Subclasses can read it but not set it.
    /// </summary>
    protected TravellerExpeditionWindowData? _data { get; private set; }

    /// <summary>
    /// Makes a field of two pieces, the name and the value that LabelledValue writes into it.
    /// </summary>
    private static MultipartTextField line(IZephObject view)
    {
        var field = new MultipartTextField(view, 2, CORRECTION);
        field.setAlign(Align.MiddleLeft);
        return field;
    }

    protected override void onSetup(object? data)
    {
        // Data of another type changes nothing: the former expedition and its texts stay.
        if (data is not TravellerExpeditionWindowData shown)
            return;
        _data = shown;
        // The leading space parts the value from its name, as the two pieces are written without
        // anything between them.
        LabelledValue.write(_complextityTextField, "expedition_difficulty_text", " " + GameContext.text[shown.complexityKey]);
        // Colours the value and not its name. The value is piece 1 in Persian, where it is written
        // first, and piece 2 otherwise.
        if (shown.complexityTextColor != "")
            _complextityTextField.setTextColor(LabelledValue.valuePart, shown.complexityTextColor);
        ExpeditionNameTextView.text = shown.description;
        LabelledValue.write(_durationTextField, "expedition_durration_text", " " + Date.getFormattedTimeTickString(shown.expeditionItem.expeditionTotalTimeSec, DateFormattedTimeType.MISS_SEC));
        _rewardsPanel.show(shown.expeditionItem.getRewards(), shown.expeditionItem);
    }

    public override void onRefresh()
    {
        // The label follows the same condition that start checks, so the two must be changed
        // together: "btnClose" stands there when a click would only close the window.
        if (_data is { } shown)
            ButtonHelper.setupButtonLabel(StartButtonView, GameContext.text[shown.expeditionItem.canStartPreparation() ? "expedtion_start_preparation_text" : "btnClose"]);
    }

    private void start()
    {
        // Asked again at the click, because the answer may have changed since the label was
        // written. The window closes in either case.
        if (_data?.expeditionItem is { } expedition && expedition.canStartPreparation())
            expedition.expeditionSelected();
        parent.closeWindow();
    }
}

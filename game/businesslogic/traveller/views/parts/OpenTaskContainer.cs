/*
 * Adds the amount and the reward row to the pictured card. The constructor builds both controls
 * once, onSetup decides whether the row goes back to its beginning, and onRefresh fills them from
 * goal 0 and the order's rewards. Subclasses that override onRefresh must call this one, or
 * amount, rewards and picture stay as they were.
 */
using larkmoor.businesslogic.traveller.views.icons;

namespace larkmoor.businesslogic.traveller.views.parts;

/// <summary>An order that still runs: how much of it there is, and what it brings.</summary>
public abstract class OpenTaskContainer : PicturedTaskContainer
{
    private const float CORRECTION = 1.09f, UNDER_ARROWS = 0.5f;
    private const int IN_VIEW = 2;

    private static readonly Vec2 CELL = new(127, 50);

    [Element("QuantityExternalContainerView/QuantityInternalContainerView")] private readonly IZephObject _quantity = null!;
    [Element("RewardContainerView/RewardsPanelAnchorView")] private readonly IZephObject _rewardsAnchor = null!;
    [Element("RewardContainerView/LeftArrowView")] private readonly IZephObject _leftArrow = null!;
    [Element("RewardContainerView/RightArrowView")] private readonly IZephObject _rightArrow = null!;
    [Element("RewardContainerView/LeftArrowBackView")] private readonly IZephObject _leftArrowBack = null!;
    [Element("RewardContainerView/RightArrowBackView")] private readonly IZephObject _rightArrowBack = null!;

    private readonly MultipartTextField _quantityTextField;
    private readonly JourneyRewards _rewardsPanel;

    protected OpenTaskContainer(UIWindow parent, IZephObject view) : base(parent, view)
    {
        _quantityTextField = new(_quantity, 2, CORRECTION);
        // JourneyRewards reads the arrows by position: left, right, under the left, under the
        // right.
        _rewardsPanel = new(parent, typeof(TravellerTaskRewardIcon), IN_VIEW, CELL, _rewardsAnchor, [_leftArrow, _rightArrow, _leftArrowBack, _rightArrowBack], UNDER_ARROWS);
    }

    protected override void onSetup(object? data)
    {
        // Sets _data, which the next check reads.
        base.onSetup(data);
        // Only a new state rewinds the row; other updates leave the player on the page he had
        // reached.
        if (_data is { isNewState: true })
            _rewardsPanel.toBeginning();
    }

    public override void onRefresh()
    {
        base.onRefresh();
        if (_data is not { } shown || quest is not { } asked)
            return;
        // Two pieces, as the field was built for: 3 of 10 becomes "3" and "/10".
        _quantityTextField.setText([$"{asked.goalCurrent(0)}", $"/{asked.goalRequired(0)}"]);
        _rewardsPanel.show(shown.getRewards(), asked.taskId);
    }
}

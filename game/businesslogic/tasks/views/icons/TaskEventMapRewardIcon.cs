/*
 * Draws one reward of a campaign, with picture, amount and a tooltip about the item. setup lets
 * only TaskEventMapRewardData through to the base class, onRefresh fills the cell from it, and a
 * click runs the callback that came with the data.
 */
using larkmoor.businesslogic.tasks.models;

namespace larkmoor.businesslogic.tasks.views.icons;

/// <summary>Something that a campaign brings at its end.</summary>
public sealed class TaskEventMapRewardIcon : GameItemIconBase
{
    private const float HOVER_SCALE = 1.05f;
    private const float TOOLTIP_DELAY = 1;

    [Element] private readonly PictureSlot RewardImageAnchor = null!;
    [Element] private readonly ITextFieldZephObject TextLabel = null!;

    public override IZephObject imageHolder => RewardImageAnchor.view;
    public override IZephObject onMouseOverObject => view;

    public override void setup(object? data)
    {
        if (data is TaskEventMapRewardData)
            base.setup(data);
        else
            Log.w("Invalid data format passed to TaskEventMapRewardIcon.", LogTag.UI);
    }

    public override void onRefresh()
    {
        // The pattern fails on null too, and takes the reward apart into item and quantity in the
        // same step.
        if (IconDataEntity is not TaskEventMapRewardData { rewardInfo: var (item, quantity) })
        {
            Log.w("No valid data passed to TaskEventMapRewardIcon.", LogTag.UI);
            return;
        }
        RewardImageAnchor.show(item);
        // An amount below 2 is not written out: 1 gives the general reward text, 5 gives a plus
        // sign and the short form of 5.
        TextLabel.text = quantity < 2 ? GameContext.text["UIRewardTaskMap"] : "+" + NumberHelper.formatToShortForm(quantity);
        setTooltip(view, item.about, TOOLTIP_DELAY, align: Align.UpperRight);
        base.onRefresh();
    }

    protected override void onMouseOver(IZephObject element) => view.setScale(HOVER_SCALE, HOVER_SCALE, 1);
    protected override void onMouseOut(IZephObject element) => view.setScale(1, 1, 1);
    protected override void onMouseClick(IZephObject element, float x, float y) => (IconDataEntity as TaskEventMapRewardData)?.onClickCallback();
}

namespace larkmoor.businesslogic.building.views.decor;

/// <summary>For what gives something whenever it is picked.</summary>
public sealed class PickDecorDescriptionWindow : DecorWindowBase<PickDecorBase>
{
    protected override int STATE_REWARD => PickDecorBase.STATE_WAIT;
    protected override string rewardCommand => Command.PICK;
    protected override bool isRewardReady => _decorItem?.isWaiting == true;
    protected override string decorDescription => _decorItem?.descriptionText ?? "";
    protected override float decorDescriptionPanelHeight => DESCRIPTION_PANEL_TOP_BORDER_OFFSET + 12 + DESCRIPTION_PANEL_BOTTOM_BORDER_OFFSET + textHeight;

    /// <summary>Its state may change a moment after the last second, and the window asks again until then.</summary>
    protected override void onRewardTimeOver()
    {
        if (!isRewardReady)
            return;
        stopRewardTimer();
        refreshWindow();
    }
}

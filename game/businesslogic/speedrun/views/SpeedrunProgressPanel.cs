using larkmoor.businesslogic.speedrun.models;

namespace larkmoor.businesslogic.speedrun.views;

/// <summary>The stages of a race, each as far along the progress bar as it says.</summary>
public sealed class SpeedrunProgressPanel(IParentPanel owner, IZephObject progressBarView) : ScrollablePanelBase(owner, new Table(1, 9))
{
    public override void alignIcons()
    {
        view.setPosition(0, 0, 0);
        foreach (var icon in objectsIcons!.Take(tableSize.column).Where(icon => icon.visible))
        {
            if (!icon.initialized)
                return;
            icon.view.x = progressBarView.width * ((SpeedrunRewardData)icon.IconDataEntity!).speedrunReward.percent / 100;
        }
        view.active = true;
    }
}

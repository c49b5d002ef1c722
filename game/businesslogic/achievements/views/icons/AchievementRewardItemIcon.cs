/*
 * Draws a reward of an achievement at 57 by 57 and lets the panel around it decide whether it
 * reacts to the pointer.
 */
using larkmoor.businesslogic.achievements.controllers;
using larkmoor.businesslogic.tasks.views.icons;

namespace larkmoor.businesslogic.achievements.views.icons;

/// <summary>What an achievement brings.</summary>
public sealed class AchievementRewardItemIcon : TaskRewardItemIcon
{
    public override string resourceClass => "AchievRewardItemIcon";
    protected override float ITEM_ICON_WIDTH => 57;
    protected override float ITEM_ICON_HEIGHT => 57;

    protected override void setTooltip(ItemMeta item)
    {
        // Disabled only inside an AchievementRewardPanel whose interactive is false; in another
        // panel, or in none, the icon stays enabled. The panel sets interactive before it reloads
        // its items, so the new value is read here.
        view.enable = panel is not AchievementRewardPanel { interactive: false };
        if (view.enable)
            base.setTooltip(item);
        else
            resetTooltip(view);
    }
}

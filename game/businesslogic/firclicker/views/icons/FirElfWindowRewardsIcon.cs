/*
 * Shows an elf's reward with its quantity, which countOf looks up in the manager's rewards for
 * that elf at each refresh.
 */
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.firclicker.models;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>One of the two things that an elf brings home.</summary>
public sealed class FirElfWindowRewardsIcon : GameItemIconBase
{
    [Element] private readonly PictureSlot rewardsIconAnchor = null!;
    [Element] private readonly ITextFieldZephObject rewardsCountText = null!;

    protected override PictureSlot picture => rewardsIconAnchor;

    /// <summary>
    /// Matches by item name and takes the first hit. The reward has to be among those of its elf,
    /// since First throws when nothing matches.
    /// </summary>
    public static int countOf(FirElfWindowRewardsIconData reward) =>
        FirClickerManager.instance.elfRewards(reward.elfName).First(found => found.item == reward.itemMeta?.itemName).quantity;

    public override void onRefresh()
    {
        // With other data the picture and count stay as they were.
        if (IconDataEntity is FirElfWindowRewardsIconData reward)
        {
            rewardsIconAnchor.show(reward.iconBundleUrl());
            rewardsCountText.text = $"{countOf(reward)}";
            setTooltip(rewardsIconAnchor.view, reward.about, 0.5f, align: Align.LowerLeft);
        }
        base.onRefresh();
    }
}

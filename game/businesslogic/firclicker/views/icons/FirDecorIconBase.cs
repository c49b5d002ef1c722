using larkmoor.businesslogic.firclicker.controllers;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>A decoration of the workshop, or the part of a collection that it becomes: how pretty it makes the park, and whether it is being made.</summary>
public abstract class FirDecorIconBase : FirCardIcon
{
    private const string CHARM = "attractiveness_exp";
    private const string TEXT_COLOR = "#95683C";
    private const string TEXT_COLOR_IN_THE_DARK = "#FFFFFF";

    [Element("back")] private readonly IZephObject container = null!;
    [Element("back/iconAnchor")] private readonly PictureSlot iconAnchor = null!;
    [Element("back/attractivenessIcon")] private readonly IZephObject attractivenessIcon = null!;
    [Element("back/newBadge")] private readonly IZephObject newBadge = null!;
    [Element("back/partNameText")] private readonly ITextFieldZephObject itemNameText = null!;
    [Element("back/attractivenessRewardText")] private readonly ITextFieldZephObject rewardCountText = null!;
    [Element("time_icon")] private readonly IZephObject timeIcon = null!;
    [Element("done_icon")] private readonly IZephObject doneIcon = null!;
    [Element("warning_icon")] private readonly Plate warningIcon = null!;

    public override string resourceClass => "FirCollectionPartIcon";
    protected override PictureSlot picture => iconAnchor;

    /// <summary>What is drawn, what is made for it, whether the player lacks it, and whether he could begin.</summary>
    protected abstract (ItemMeta shown, ItemMeta made, bool isLocked, bool isWaiting)? face { get; }

    /// <summary>The card lies in the dark while the player lacks it, but he wants to see what is on it.</summary>
    private IZephObject[] lit => [iconAnchor.view, attractivenessIcon, itemNameText, rewardCountText];

    protected override void initResourcesIcon()
    {
        UIAlignHelper.changeLineSpacingForJapaneseLanguage(itemNameText, 1);
        foreach (var element in lit)
            loadedView!.addChild(element);
        setTooltip(tooltipHolder, () => face?.shown.descriptionText ?? "", align: Align.LowerLeft);
    }

    public override void onRefresh()
    {
        container.active = face != null;
        foreach (var element in lit)
            element.active = container.active;
        timeIcon.active = doneIcon.active = false;
        warningIcon.show(null);
        if (face is var (shown, made, isLocked, isWaiting))
        {
            var slot = FirClickerManager.instance.firFactory?.items.Find(slot => slot.itemMeta?.id == made.id);
            timeIcon.active = slot?.isCrafting == true;
            doneIcon.active = slot?.isFinished == true;
            warningIcon.show(isWaiting ? "!" : null);
            newBadge.active = made.newItem;
            iconAnchor.show(shown);
            shade(container, iconAnchor, isLocked);
            itemNameText.color = rewardCountText.color = isLocked ? TEXT_COLOR_IN_THE_DARK : TEXT_COLOR;
            itemNameText.text = shown.description ?? "";
            long charm = charmOf(made);
            attractivenessIcon.active = rewardCountText.active = charm > 0;
            rewardCountText.text = charm > 0 ? $"+{charm}" : "";
        }
        if (isSelected) // its list only draws anew what was chosen before, and what comes into view again
            onSelect();
        else
            onUnSelect();
        base.onRefresh();
    }

    /// <summary>The last one that its list names. Nobody has to roll for it.</summary>
    private static long charmOf(ItemMeta made) => made.dropRoot()[FirClickerManager.COLLECT_DECOR]
        .SelectMany(drop => drop["items"]).Where(entry => entry.has(CHARM)).Select(entry => entry[CHARM].getLong("min_quantity")).LastOrDefault();
}

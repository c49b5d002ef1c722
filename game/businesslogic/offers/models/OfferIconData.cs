namespace larkmoor.businesslogic.offers.models;

/// <summary>One of the goods of an offer.</summary>
/// <param name="buyQuantity">How many times what the reward says.</param>
/// <param name="isBonus">It comes on top, or at once, as the window has it.</param>
public sealed record OfferIconData(RewardItem rewardItem, int buyQuantity = 1, bool isBonus = false)
{
    public string quantityText => $"x{rewardItem.requiredQuantity * buyQuantity}";

    /// <summary>What it is, and of a packet what is in there.</summary>
    public string tooltip
    {
        get
        {
            if (rewardItem.meta is not { } item)
                return "";
            string lines = item.showContentTooltip
                ? string.Concat((GameContext.gameShopUtils.getResourceRequirements(item, Command.CREATE)?.getPositiveRewardsArray() ?? [])
                    .Select(gain => "\n" + engine.core.localization.LanguageHelper.getObjectsPluralFormWithQuantity(gain.meta!, buyQuantity * (long)gain.requiredQuantity)))
                : "";
            return item.description + (!item.showContentTooltip ? "\n" + item.descriptionText : lines == "" ? "" : $"\n{GameContext.text["uiShopContentTooltip"]} {lines}");
        }
    }
}

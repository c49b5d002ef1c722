/*
 * Chooses the icon and the main offer reward of an item. The seasons manager is asked first with
 * the config of the item's test variant, and if that gives null, with the item's own meta.
 */
using engine.core.managers.abtestmanager;
using engine.core.managers.seasons;

namespace larkmoor.businesslogic.abtest.controllers;

/// <summary>Variants may have pictures and rewards of their own for each season.</summary>
public sealed class LarkmoorABTestManager : ABTestManager
{
    public LarkmoorABTestManager() => GameRoot.onlyOne<LarkmoorABTestManager>();

    public static LarkmoorABTestManager instance => GameRoot.single<LarkmoorABTestManager>();

    /// <summary>
    /// Looked up at each use, so this manager can be constructed before the seasons manager exists.
    /// </summary>
    private static SeasonsManager seasons => GameContext.gameManager.seasonsManager;

    /// <summary>
    /// Only null leads on to the meta; an empty string from the variant's config would count as an
    /// answer.
    /// </summary>
    public override string? iconName(ItemMeta meta) => seasons.giveCorrectIconPathFromConfig(findAbTestObjectConfig(loadObjectAbTestsList(meta))) ?? seasons.giveCorrectIconPathFromMeta(meta);

    public override string? mainOfferReward(ItemMeta meta) =>
        seasons.giveCorrectOfferMainRewardFromConfig(findAbTestObjectConfig(loadObjectAbTestsList(meta))) ?? seasons.giveCorrectOfferMainRewardFromMeta(meta);
}

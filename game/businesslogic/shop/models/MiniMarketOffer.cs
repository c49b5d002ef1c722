/*
 * Works out everything in the constructor, from the list of shortages to the cards and then the
 * total, so an instance is a snapshot that doesn't follow later changes in stock. Only shortages
 * of TYPE_RES fill the remedies and can get a total; otherwise priceOfAll stays null and buyAll
 * does nothing.
 */
namespace larkmoor.businesslogic.shop.models;

/// <summary>What the mini market has for the player's shortages as they are now, and the price of ending all of them at once.</summary>
public sealed class MiniMarketOffer
{
    /// <summary>One for each shortage: two cards may end the same one, and nobody pays for it twice.</summary>
    private readonly List<IShopItem> _remedies = [];

    public MiniMarketOffer(EnoughResourceInfoHelperDescriptor wanted)
    {
        if (wanted is { type: EnoughResourceInfoHelperType.TYPE_OTHER, resources: [var only] } && only.currentGameQuantity >= only.requiredErrorQuantity)
            return;
        if (wanted.type != EnoughResourceInfoHelperType.TYPE_RES)
        {
            cards = [.. wanted.resources.Select(error => error.meta).OfType<ItemMeta>().Where(meta => !meta.needShowVideoButton).Select(cardOf)];
            return;
        }
        // The first error may carry a way to count the shortages again; without it, or when it
        // gives null, the list as handed in serves.
        foreach (var error in wanted.resources.FirstOrDefault()?.findAnew?.Invoke() ?? wanted.resources)
            offer(error);
        cards = [.. cards.OrderBy(card => card.requiredQuantity)];
        // Has to come after the loop, since the sum reads both the cards and the remedies that
        // offer() collects.
        priceOfAll = cards.Count < 2 ? null : sum();
    }

    private static GameShopManager shop => GameContext.gameManager.gameShopManager!;

    public List<IShopItem> cards { get; } = [];

    /// <summary>In gems; null when not all of it is sold for gems.</summary>
    public long? priceOfAll { get; }

    public void buyAll()
    {
        if (priceOfAll is not { } price || !GameContext.gameShopUtils.isEnoughPremiumCurrency(price, true))
            return;
        foreach (var card in _remedies)
            GameContext.gameShopUtils.buyPseudoItem(card.meta, card.buyQuantity);
    }

    /// <summary>What films pay for as well has the card for films.</summary>
    private static IShopItem cardOf(ItemMeta meta) =>
        GameShopManager.isSoldForFilms(meta) ? shop.createShopItemVideo(meta) : shop.createShopItem(meta);

    private void offer(ResourceError error)
    {
        long owned = error.currentGameQuantity;
        if (error.meta is not { } meta || owned >= error.requiredErrorQuantity)
            return;
        var special = ObjectManager.getMetaByName(meta.specialItem);
        // The thing itself stands before its special substitute, and is left out only when a
        // substitute exists and the thing isn't shoppable. With that substitute disabled too,
        // nothing is found.
        IShopItem[] found =
        [
            .. special == null || meta.shoppable ? [shop.createShopItem(meta)] : Array.Empty<IShopItem>(),
            .. special == null || SocialNetworksHelper.isDisabledOnNetworks(special.disabledOnNetworks) ? [] : new[] { shop.createShopItem(special) },
        ];
        foreach (var card in found)
        {
            (card.requiredQuantity, card.currentQuantity) = (error.requiredErrorQuantity, owned);
            if (card is ShopItem item && card.itemRequirements?.getPositiveRewardsArray().Find(gain => gain.meta == meta) is { } held)
                item.packSize = (long)held.requiredQuantity;
        }
        cards.AddRange(found);
        // Only the first card found ends the shortage in buyAll; a second one is just another
        // choice for the player.
        _remedies.AddRange(found.Take(1));
    }

    private long? sum()
    {
        long all = 0;
        foreach (var card in cards)
        {
            // Any card can void the total, even one that isn't a remedy.
            if (card.meta is not { isProduct: true, shoppable: true })
                return null;
            var costs = GameContext.gameManager.rewardManager.collectAllRequirements(card.meta.dropRoot(), "create", card.meta).getNegativeRewardsArray();
            // Level demands are left aside; exactly one cost must remain, and it must be in gems.
            if (costs.Where(cost => cost.meta?.itemName != "level").ToList() is not [{ meta.itemName: ResourceNames.PREMIUM_CURRENCY } gems])
                return null;
            // Costs are negative, so subtracting adds them up: -20 gems for a quantity of 3 raises
            // the total by 60.
            if (_remedies.Contains(card))
                all -= (long)gems.requiredQuantity * card.buyQuantity;
        }
        return all;
    }
}

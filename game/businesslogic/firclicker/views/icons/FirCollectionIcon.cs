/*
 * Shows one collection with its parts, its reward and whether it is done. Setup turns the id into
 * the collection's meta; refresh derives the button, the reward and the part list from it and from
 * the managers. Each part gets flags for being crafted or affordable, which the part icons draw.
 * Collecting checks the collection again, prepares the flights of the rewards and hands both to
 * the collection manager.
 */
using larkmoor.businesslogic.collections.controllers;
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.firclicker.models;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>Four decorations that belong together, and what they bring when all of them have been made.</summary>
public sealed class FirCollectionIcon : GameItemIconBase
{
    private const int PARTS = 4;

    private static readonly Vec2 PART_CELL = new(148, 142);

    [Element] private readonly IZephObject itemsPanelAnchor = null!;
    [Element] private readonly IZephObject reward = null!;
    [Element("reward/uiReward")] private readonly ITextFieldZephObject uiRewardText = null!;
    [Element("reward/goldIcon")] private readonly IZephObject goldIcon = null!;
    [Element("reward/goldCountText")] private readonly ITextFieldZephObject goldCountText = null!;
    [Element("reward/getRewardButton")] private readonly IZephObject collectRewardButton = null!;
    [Element] private readonly IZephObject collectionDone = null!;
    [Element("collectionDone/uiCollectionReady")] private readonly ITextFieldZephObject uiCollectionCompleted = null!;

    private ScrollablePanelBase _collectionItemsPanel = null!;
    private ItemMeta? _collection;

    private static CollectionManager collections => CollectionManager.instance;

    /// <summary>
    /// Found by the name in the collection's meta, so a trophy can be missing; then the collection
    /// never counts as done here.
    /// </summary>
    public ItemMeta? mainReward => ObjectManager.getMetaByName(_collection?.rewardItem);

    public IReadOnlyList<RewardItem> rewards => _collection is { } whole ? collections.rewardsOf(whole.id) : [];

    /// <summary>The trophy itself has no place to which it could fly.</summary>
    public IEnumerable<RewardItem> rewardsItemsData => rewards.Where(gain => gain.meta != mainReward);

    protected override void initResourcesIcon()
    {
        uiRewardText.text = GameContext.text["UIRewardTaskMap"];
        uiCollectionCompleted.text = GameContext.text["collectionComplete"];
        ButtonHelper.setupButton(collectRewardButton, collect, GameContext.text["btnCollect"]);
        _collectionItemsPanel = new ScrollablePanelBase(parentWindow, new Table(1, PARTS));
        _collectionItemsPanel.place<FirCollectionPartIcon>(itemsPanelAnchor, PART_CELL);
    }

    public override void setup(object? data)
    {
        // Set before the base class gets the data, so a refresh it starts would find the new
        // collection. Anything but an int id clears it, and onRefresh then leaves the view alone.
        _collection = data is int id ? ObjectManager.getMetaById(id) : null;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_collection is { } whole)
        {
            // Done means that the trophy's unlock is there. It swaps the reward block for the
            // ready sign, and keeps the button off even if the manager would allow completion.
            bool isDone = mainReward is { } trophy && GameContext.gameManager.unlocksManager.hasUnlock(trophy.id);
            (reward.active, collectionDone.active) = (!isDone, isDone);
            // The gold among the rewards; when there is none the text is empty, not 0.
            goldCountText.text = $"{rewards.FirstOrDefault(gain => gain.meta?.itemName == ResourceNames.PREMIUM_CURRENCY)?.requiredQuantity}";
            collectRewardButton.enable = !isDone && collections.canCompleteFirCollection(whole.id);
            collectRewardButton.shade(!collectRewardButton.enable, FirCardIcon.LOCKED);
            _collectionItemsPanel.reloadPanelData(collectionItemsData(whole));
            _collectionItemsPanel.refreshPageContent();
        }
        base.onRefresh();
    }

    private List<FirCraftData> collectionItemsData(ItemMeta whole)
    {
        // Here the trophy's quantity in the storage counts, not its unlock as in onRefresh, so the
        // two answers come from different managers.
        bool isComplete = mainReward is { } trophy && GameContext.gameManager.storageManager.getItemQuantity(trophy.id) > 0;
        // A part of a complete collection is not marked affordable, whatever the player owns.
        return collections.collectionItems(whole.id).ConvertAll(ObjectManager.getMetaById)
            .ConvertAll(part => new FirCraftData(part, isComplete, isCrafting(part), !isComplete && isEnoughToBuy(part)));
    }

    /// <summary>
    /// The slot is compared with what the part is made from, by name. Without a factory the answer
    /// is false.
    /// </summary>
    public static bool isCrafting(ItemMeta part) => FirClickerManager.instance.firFactory?.items.Exists(slot => slot.itemMeta?.itemName == part.collectProduct) == true;

    /// <summary>
    /// Needs a factory, a known decoration and the player's level before the cost is asked: at
    /// level 9, a decoration that requires 10 is refused however much the player has.
    /// </summary>
    public static bool isEnoughToBuy(ItemMeta part) => FirClickerManager.instance.firFactory is { } factory
        && ObjectManager.getMetaByName(part.collectProduct) is { } decor && GameContext.gameManager.userManager.player.level >= decor.requiredLevel
        && GameContext.gameShopUtils.isEnoughToBuy(decor, factory.get_craft_name, false);

    private void collect()
    {
        // Asked again at the click, since the button shows the state of the last refresh.
        if (_collection is not { } whole || !collections.canCompleteFirCollection(whole.id))
            return;
        // One flight per item id, since ToDictionary would throw on a repeated key. Two rewards
        // with id 7 share the flight "7", while the full list, trophy included, is still passed on
        // below.
        var flights = rewardsItemsData.DistinctBy(gain => gain.meta!.id)
            .ToDictionary(gain => $"{gain.meta!.id}", object? (_) => new DropParams(goldIcon.getWorldPosition()) { simulataneousDrop = true });
        collections.completeFirCollection(whole.id, new() { ["completeVisualParams"] = flights, ["rewards"] = rewards }, 1);
    }
}

/*
 * Leads the player to whatever makes an item. handleCreate takes the first case that fits, from a
 * gift or a shop item to a producer in a wanted state, and leaves the rest to showMaker. That one
 * tries producers on the map, fogged ones, campaign or quest rewards, an extra shop offer, and at
 * last the producer kinds through showKind and showHiddenKind. Where a maker must first be found
 * or bought, control passes to handleField.
 */
namespace larkmoor.businesslogic.tasks.controllers;

// Where things are made.
public partial class LarkmoorTaskHelper
{
    public override void handleCreate(string itemName, string? createTip, int minState = -1, int maxState = -1, bool withMessageBox = true)
    {
        if (!isTutorOver)
            return;
        // The state filter counts only if a bound is 0 or more, so minState 2 with maxState -1 is
        // enough. If no maker fits it, the closest of all makers is shown.
        if (getMetaByNameOrTag(itemName) is not { } item)
            handleBaseClassCreate(itemName);
        else if (item.freeGift)
            open(LarkmoorWindowProvider.GiftsHelpWindow);
        else if (item.shoppable && shop.isShoppableItem(item))
            openShopOrTell(item, createTip);
        else if (objects.getProducers(item.id, true) is { Count: > 0 } makers && (minState >= 0 || maxState >= 0))
            highlightClosestObject(getObjectsWithState(makers, minState, maxState) is { Count: > 0 } fitting ? fitting : makers, createTip);
        else
            showMaker(item, itemName, createTip);
    }

    private void showMaker(ItemMeta item, string itemName, string? createTip)
    {
        string? tip = createTip ?? item.descriptionText;
        bool isShown = highlightFirstProducer(objects.getProducers(item.id, true), itemName);
        // Fogged producers matter only when none on the map was highlighted, and they end the
        // method before any reward is looked up.
        if (!isShown && objects.getFogProducers(item.id) is { Count: > 0 } hidden)
        {
            afterTip(tip, () => highlightFirstFogProducer(hidden, itemName));
            return;
        }
        // openRewardMap must stay first in the condition: a campaign or quest window opens even if
        // a producer is already highlighted.
        if (openRewardMap(item) || isShown)
            return;
        if (item.needExtraShopIcon)
        {
            string? offer = string.IsNullOrEmpty(createTip) ? item.descriptionText : createTip;
            var giving = objects.getAllByClass(typeof(PickDecorBase)).FindAll(it => it.meta.pickTooltip == item.itemName);
            afterTip(offer, getHandlePayQuest(item) ?? (giving.Count > 0 ? () => highlightObject(getClosestObject(giving, here)) : () => handleField(item.baseShop ?? "")));
            return;
        }
        // Kinds are tried in order until one is handled. Collections and seeds always count as
        // handled, other kinds only if a standing producer was highlighted.
        var kinds = ObjectManager.getAllProducerTypes(item.id);
        if (kinds.Count == 0)
            say(tip);
        else if (!kinds.Exists(kind => showKind(kind, kinds[0], itemName)))
            showHiddenKind(kinds, itemName, tip);
    }

    /// <summary>A campaign or a group of quests promises it.</summary>
    private static bool openRewardMap(ItemMeta item)
    {
        var campaigns = GameContext.gameManager.taskEventManager;
        if (campaigns?.firstEventWithReward(item.itemName) is { } campaign)
            campaigns.openEventWindow(campaign, true);
        else if (LarkmoorTaskManager.instance.firstTaskWithReward(item.itemName) is { } quest)
            quest.openMapWindow(true);
        else
            return false;
        return hasGuided = true;
    }

    private bool showKind(ItemMeta kind, ItemMeta first, string itemName)
    {
        if (kind.isCollection)
        {
            say(kind.descriptionText, accentOnCollections);
            return true;
        }
        if (!kind.isSeed)
            return highlightFirstProducer(objects.getAllByTypeID(kind.id), itemName);
        var beds = objects.getAllByClass(typeof(GardenBedBase));
        if (beds.Count == 0)
            handleField("garden_bed");
        else if (beds.Find(bed => ((GardenBedBase)bed).plant?.meta == kind) is { } growing)
            highlightObject(growing);
        else
            handleField(first.itemName, true);
        return true;
    }

    private static void accentOnCollections()
    {
        if (GameContext.gameManager.locationManager.inHomeLocation)
            UIContext.home?.accentOnCollectionsButton();
    }

    private void showHiddenKind(List<ItemMeta> kinds, string itemName, string? tip)
    {
        if (kinds.Select(kind => objects.getFogObjectsByTypeId(kind.id)).FirstOrDefault(items => items.Count > 0) is { } hidden)
        {
            afterTip(tip, () => highlightFirstFogProducer(hidden, itemName));
            return;
        }
        // The lowest shop level wins and a missing shop entry counts as int.MaxValue, so levels 7,
        // 3 and none give 3. With nothing on sale the first kind is taken; showMaker has already
        // dealt with an empty list.
        var maker = firstOnSale(kinds) ?? kinds[0];
        if (GameContext.gameManager.locationManager.inHomeLocation || shop.isAvailableForCurrentLocation(maker))
            afterTip(tip, () => handleField(maker.itemName));
        else
            handleField(maker.itemName, true); // it says itself who makes it, and where the boat is
    }

    /// <summary>The one that the player can have soonest.</summary>
    private static ItemMeta? firstOnSale(List<ItemMeta> kinds) => kinds.Where(shop.isShoppableItem)
        .MinBy(static kind => GameContext.gameManager.gameShopManager?.getShopItemByName(kind.itemName)?.level ?? int.MaxValue);
}

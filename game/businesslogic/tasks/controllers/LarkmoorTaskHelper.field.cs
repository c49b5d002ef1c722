/*
 * Leads the player to a thing given by item name or task tag. handleField turns the name into
 * metas and hands them to fieldSearch, which tries its ways in a fixed order: a building stage on
 * the map or under fog, the shop, a stage still to be had, a tip, and last the plain object. The
 * first way that applies ends the search. The returned bool tells a caller with several kinds
 * whether to try the next one.
 */
namespace larkmoor.businesslogic.tasks.controllers;

// What has to stand on the map: there it is, there it is being built, or there it can be had.
public partial class LarkmoorTaskHelper
{
    private const string EXCHANGE_POST = "exchange_post_factory1";
    private const string LIGHTHOUSE = "lighthouse_building1";

    public override void handleField(string className, bool withMessageBox = false, string? tip = null)
    {
        if (!isTutorOver || !GameContext.gameManager.locationManager.currentLocation.canFieldHelp)
            return;
        // The exchange post is matched first, then an exact item name, then a tag. Kinds of a tag
        // are tried in order until fieldSearch returns true.
        if (className == EXCHANGE_POST)
            searchExchangePostFactory(className);
        else if (ObjectManager.getMetaByName(className) is { } item)
            fieldSearch(item, withMessageBox, tip);
        else
            ObjectManager.getAllMetasByTaskTag(className).Exists(kind => fieldSearch(kind, withMessageBox, tip));
    }

    public void searchExchangePostFactory(string className)
    {
        var posts = objects.getAllByClass(typeof(gameobjects.objects.ExchangePostBase));
        foreach (var post in posts)
            activateObject(post, true);
        // With no post on the map the search runs with a message box, whatever handleField was
        // given.
        if (posts.Count == 0 && ObjectManager.getMetaByName(className) is { } item)
            fieldSearch(item, true, null);
    }

    public override bool fieldSearch(ItemMeta objectType, bool withMessageBox, string? tip)
    {
        var stages = ObjectManager.getAllBuildingsStages(objectType.itemName);
        if (stages.Count == 0)
        {
            // An item without building stages counts as handled here, even if showWhereToGet finds
            // nothing to open.
            if (shop.isAvailableForCurrentLocation(objectType))
                showWhereToGet(objectType);
            else
                showTheWay(objectType, withMessageBox);
            return true;
        }
        // Each stage is looked for on the map and then under fog before the next one, so a fogged
        // first stage wins over a standing second one.
        if (stages.Exists(stage => showStage(stage, withMessageBox ? tip : null)))
            return true;
        if (objectType.shoppable && shop.isAvailableForCurrentLocation(objectType))
        {
            showWhereToGet(objectType); // it takes a calf long to count as a cow
            return true;
        }
        if (stages.Exists(stage => offerStage(stage, withMessageBox)))
            return true;
        if (withMessageBox && !string.IsNullOrEmpty(tip))
        {
            say(tip);
            return true;
        }
        // False lets a tag search go on with the next kind, though an object may already have been
        // activated here.
        activateObject(objects.getFirstByItemName(objectType.itemName) ?? objects.getFirstByItemName(objectType.produceBuild ?? ""), true);
        return false;
    }

    private static void showWhereToGet(ItemMeta item)
    {
        if (!item.shoppable && objects.getFirstFogObjectByItemName(item.itemName) is { } hidden)
            highlightWay(hidden);
        else if (isInShed(item))
            openStorage(item);
        else if (item.shoppable || item.needExtraShopIcon)
            openShopOn(item.itemName);
    }

    /// <summary>It is to be had in another place.</summary>
    private static void showTheWay(ItemMeta item, bool withMessageBox)
    {
        // Away from home and without a message box nothing is shown, yet offerStage still counts
        // the stage as handled.
        bool isHome = GameContext.gameManager.locationManager.inHomeLocation;
        if (withMessageBox)
            say(item.about, sail);
        else if (isHome)
            sail();

        void sail() => showBoatBuilding(shop.firstAvailableOnLocation(item));
    }

    /// <param name="tip">Said before the way to what still lies under fog.</param>
    private static bool showStage(ItemMeta stage, string? tip)
    {
        if (objects.getFirstByItemName(stage.itemName) is { } standing)
        {
            if (stage.itemName == LIGHTHOUSE && objects.getFirstByItemName("bridge") == null)
                say(GameContext.text["msgNeedBridgeToBuildLighthouse"], () => activateObject(objects.getFirstByItemName("bridge_building") ?? objects.getFirstByItemName("bridge_building2"), true));
            else
                activateObject(standing, true);
            return true;
        }
        if (objects.getFirstFogObjectByItemName(stage.itemName) is not { } hidden)
            return false;
        afterTip(tip, () => highlightWay(hidden));
        return true;
    }

    private static bool offerStage(ItemMeta stage, bool withMessageBox)
    {
        if (!shop.isAvailableForCurrentLocation(stage))
            showTheWay(stage, withMessageBox);
        else if (isInShed(stage))
            openStorage(stage);
        else if (stage.shoppable)
            openShopOn(stage.itemName);
        else
            return false;
        return true;
    }
}

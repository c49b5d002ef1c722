/*
 * Finds where a thing on the farm can be got, and leads the player there. handleObject is the main
 * path: it tries the shed, friends, the shop, an offer, production, the player's resources and the
 * field in that order, and ends with the spoken tip. The closest-of-many methods choose by the
 * distance from the farmer's avatar, and afterTip and say put the guide's words before the action.
 * hasGuided is set to true along the way and not reset here, so a caller who asks about one single
 * help has to clear it beforehand.
 */
using engine.core.gameobject.support;
using larkmoor.businesslogic.boat.controllers;
using larkmoor.businesslogic.shop.controllers;

namespace larkmoor.businesslogic.tasks.controllers;

/// <summary>Knows where on the farm everything comes from.</summary>
public partial class LarkmoorTaskHelper : TaskHelper
{
    /// <summary>
    /// Put before an item name to form the request's key: "wheat" gives "ask_wheat".
    /// </summary>
    private const string ASK = "ask_";
    private const float BOAT_TIME = 1;
    private const float PIER_TIME = 1.5f;

    public static LarkmoorTaskHelper instance => GameRoot.single<LarkmoorTaskHelper>();

    /// <summary>
    /// While there is no avatar this is null, and so is here; the closest object is then sought
    /// without a starting place.
    /// </summary>
    public override ObjectBase? getTargetObject => AvatarManager.instance.currentAvatar;

    private static GameShopUtils shop => GameContext.gameShopUtils;
    private static IEnumerable<GameUser> neighbours => GameContext.gameManager.neighborsManager.realNeighbours;
    private static WorldObjects objects => GameContext.world.objects;
    private static bool isTutorOver => GameContext.gameManager.tutorManager.isCompletedBaseTutor;
    private Vec2? here => getTargetObject is { } farmer ? new Vec2(farmer.x, farmer.y) : null;

    // ---- things ----

    public override void handleObject(string className, string? createTip, bool skipTip = false)
    {
        // Until the basic tutorial is over, and for a name without item data, nothing is opened
        // and no tip is said.
        if (!isTutorOver || getMetaByNameOrTag(className) is not { } item)
            return;
        bool isStored = isInShed(item);
        if (isStored)
            openStorage(item);
        // Friends are asked even if the storage window has just been opened for the item. Once a
        // request goes out, the other ways are skipped; when nobody can be asked, the search goes
        // on.
        if (item.requestable && askFriends(className, new URLVariables("itemID", $"{item.id}")))
            return;
        if (isStored)
            return; // it only has to be taken out
        // The order decides when several ways fit: an item with both a shop department and an
        // offer goes to the shop. Items of the common and products departments pass on to the
        // branches below, so a product kept there can reach handleCreate.
        if (item.shoppable && item.shopDepartment is { Length: > 0 } and not (GameShopDepartments.COMMON or GameShopDepartments.PRODUCTS))
            openShopOrTell(item, item.about);
        else if (!string.IsNullOrEmpty(item.offerAction))
            openOffer(item.offerAction);
        else if (item.isProduct)
            handleCreate(className, createTip);
        else if (tryHandleUserResource(item.itemName))
            return;
        else if (item.itemType == "field")
            handleField(item.itemName, true, createTip);
        else
            say(createTip);
    }

    /// <returns>False for what nobody can be asked for, and when everybody was asked today.</returns>
    public static bool askFriends(string? itemName, URLVariables? parameters = null)
    {
        if (!whoCanBeAsked(itemName).Any())
            return false;
        // notifyManager cannot be null at this point: without it whoCanBeAsked is empty, and the
        // method has already returned.
        GameContext.gameManager.notifyManager!.sendGameRequest(ASK + itemName, onPost: static () => GameContext.uiContext.showNotification(GameContext.text["friends_asked"]), parameters: parameters);
        return hasGuided = true;
    }

    /// <summary>
    /// The sequence is lazy, so Any in askFriends stops at the first neighbour who can be asked. A
    /// missing manager or an entry that does not exist gives an empty sequence.
    /// </summary>
    private static IEnumerable<GameUser> whoCanBeAsked(string? itemName) =>
        GameContext.gameManager.notifyManager is { } letters && letters.gameRequests[ASK + itemName] is { exists: true } entry
            ? neighbours.Where(friend => letters.isAvailableForRequest(friend.profile, entry)) : [];

    public override bool tryHandleUserResource(string resourceName)
    {
        // The switch only chooses the method, which runs further down. An unknown name therefore
        // opens nothing, leaves hasGuided alone and lets handleObject go on.
        Action? offer = resourceName switch
        {
            "exp" or "level" => showWhereExperienceIs,
            "coins" => GameContext.enoughResourceInfoHelper.showCoinsWindow,
            "gold" => GameContext.enoughResourceInfoHelper.showGoldWindow,
            "energy" => LarkmoorEnoughResourceInfoHelper.instance.showEnergyWindow,
            "vip_level" => LarkmoorEnoughResourceInfoHelper.instance.showVipWindow,
            _ => null,
        };
        if (offer == null)
            return false;
        offer();
        return hasGuided = true;
    }

    /// <summary>A quest that brings some, or else the nearest thing to clear.</summary>
    private static void showWhereExperienceIs()
    {
        // The first active quest with an "exp" reward is opened. Only if there is none are the
        // wild objects searched, and that search is given no starting place.
        var quest = LarkmoorTaskManager.instance.heroActiveTasks.Find(task => task.rewardTaskItems.getPositiveRewardsArray().Exists(reward => reward.meta?.itemName == "exp"));
        if (quest != null)
            open(LarkmoorWindowProvider.TaskWindow, new() { ["task_id"] = quest.taskId });
        else
            highlightObject(getClosestObject(givers(objects.getAllByClass(typeof(gameobjects.objects.WildObjectBase)))));
    }

    private static void openOffer(string name)
    {
        // One pattern covers a missing shop manager, an unknown offer and an item of another type.
        // hasGuided stays as it was in these cases.
        if (GameContext.gameManager.gameShopManager?.getShopItemByName(name) is not ShopItem offer)
            return;
        hasGuided = true;
        offer.openSpecificShopWindow();
    }

    public override void handleBaseClassCreate(string className)
    {
        if (!isTutorOver)
            return;
        (string department, string? shelf) = StringHelper.toCamelCase(className, true) switch
        {
            "GardenBedBase" => ("farm", "crops"),
            "FruitTreeBase" or "WildObjectBase" => ("farm", "trees"),
            "AnimalBase" => ("farm", "animals"),
            "BuildingBase" or "FactoryBase" or "FactoryHelperBase" => ("buildings", null),
            "DecorObjectBase" => ("decor", (string?)null),
            _ => ("", null),
        };
        // A class without a row opens nothing. AnimalBase opens "farm" with "animals", while
        // BuildingBase opens "buildings" with a null sub_department.
        if (department != "")
            open(LarkmoorWindowProvider.GameShopWnd, new() { ["department"] = department, ["sub_department"] = shelf });
    }

    // ---- the closest of many ----

    public override void highlightClosestObject(List<ObjectBase> objects, string? tip, bool withMessageBox = true)
    {
        // The object is chosen before the tip is spoken and shown after it, so the farmer's place
        // at the time of the call counts. If none is found, the tip is not said either.
        if (getClosestObject(objects, here) is { } closest)
            afterTip(tip, () => highlightObject(closest, false));
    }

    public override void activateClosestObject(List<ObjectBase> objects, string? tip, bool withMessageBox = true)
    {
        // This differs from highlightClosestObject only in the last step, which activates the
        // object.
        if (getClosestObject(objects, here) is { } closest)
            afterTip(tip, () => activateObject(closest, false));
    }

    public override void highlightClosestFogItem(List<PseudoFogItem> fogItems, string? tip, bool withMessageBox = true)
    {
        if (getClosestFogObject(fogItems, here) is { } closest)
            afterTip(tip, () => highlightWay(closest));
    }

    /// <summary>
    /// Those to whom it is worth going: no chick, no withered tree, and nothing that a helper is at. What only has to be collected goes
    /// before all others. Where there are no such ones, all are left.
    /// </summary>
    public static List<ObjectBase> givers(List<ObjectBase> all)
    {
        var giving = all.FindAll(static it => it.isOnOpenLand && !it.meta.isChild
            && it is not (FruitTreeBase { isWizened: true } or WildObjectBase { isBeingRemovedByFactory: not null }));
        // Drawn from giving and not from all, so a withered tree is left out even if it counts as
        // completed.
        var ready = giving.FindAll(static it => it is AnimalBase { isProductCompleted: true } or FruitTreeBase { isCompleted: true });
        // Of 5 objects with 3 giving and 1 ready, that 1 is returned; with none ready, the 3; with
        // none giving, all 5. The result is empty only for an empty list.
        return ready.Count > 0 ? ready : giving.Count > 0 ? giving : all;
    }

    /// <summary>A workshop opens on the page of what is wanted.</summary>
    public override bool highlightFirstProducer(List<ObjectBase> producers, string className)
    {
        var closest = getClosestObject(givers(producers), here);
        // A missing object is no BuildingBase and takes the other branch; the method then returns
        // false, on which handleCollectProduct relies to try another way.
        if (closest is gameobjects.objects.BuildingBase)
            activateObject(closest, true, new() { ["executedForClass"] = className });
        else
            highlightObject(closest);
        return closest != null;
    }

    public override void highlightFirstFogProducer(List<PseudoFogItem>? producers, string className) => highlightWay(getClosestFogObject(producers ?? [], here));

    // ---- other places ----

    public override void handleLocation(ItemMeta? meta)
    {
        if (meta == null)
            return;
        // While an object of this name is on the map, the trip is not offered: after the guide's
        // words the camera moves to it and its smart action runs. Without one, the item's location
        // is shown on the map.
        if (objects.getFirstByItemName("landing_pier") is { } pier)
        {
            say(
                GameContext.text["msgLandingPierNotBuilded"],
                () => GameContext.world.controller.camera.centerCameraOnObject(pier, PIER_TIME, () => pier.executeSmartAction()));
        }
        else
        {
            hasGuided = true;
            GameContext.gameManager.locationManager.showLocationOnMap(meta.locationId);
        }
    }

    /// <param name="locationNumber">Where the boat is to go; 0 when only the boat is meant.</param>
    public static void showBoatBuilding(int locationNumber) => pointAt(
        BoatManager.instance.boatBuilding, BOAT_TIME,
        then: () =>
        {
            // This is checked after the pointing, so the place where the player is by then counts.
            // With 0, or away from home, the boat is only pointed at.
            if (locationNumber != 0 && GameContext.gameManager.locationManager.inHomeLocation)
                open(LarkmoorWindowProvider.LocationMapWindow);
        });

    // ---- saying and opening ----

    /// <summary>The guide speaks, and when he is through, something happens. Without words it happens at once.</summary>
    public static void afterTip(string? tip, Action guidance)
    {
        if (string.IsNullOrEmpty(tip))
            guidance();
        else
            say(tip, guidance);
    }

    public static void say(string? text, Action? onClose = null)
    {
        // An empty text drops onClose as well. Where the action has to run in any case, afterTip
        // is the one to call.
        if (string.IsNullOrEmpty(text))
            return;
        hasGuided = true;
        // The other windows are closed before the dialog opens, or it would be closed with them.
        GameContext.windowsManager.closeAll();
        LarkmoorWindowProvider.instance.showDidozoDialogWindow(text, onClose);
    }

    /// <summary>
    /// Comparing with true turns the null of a missing shed manager into false.
    /// </summary>
    private static bool isInShed(ItemMeta item) => item.canPlaceToShed && GameContext.gameManager.shedManager?.hasObjectInShed(item) == true;

    private static void openStorage(ItemMeta item)
    {
        hasGuided = true;
        GameContext.gameManager.storageManager.openStorageWindow(item);
    }

    private static void openShopOrTell(ItemMeta item, string? text)
    {
        // A seed that is not to be had here gets a fixed text, and the caller's is ignored. Other
        // items get the caller's text, and with none nothing is shown.
        if (shop.isAvailableForCurrentLocation(item))
            openShopOn(item.itemName);
        else
            say(item.isSeed ? GameContext.text["cropGrowsAtHome"] : text);
    }
}

/*
 * Turns a list of missing resources into one window that helps the player get them.
 * showResourceMessage waits for a held button to be lifted, then route goes through the kinds of
 * shortage in a fixed order and acts on the first it finds. Depending on the kind, that is a
 * question, a shelf of the shop, a market window with offers, or a plain message. The show methods
 * can also be called directly, and then open without waiting. showShopWindow and showResWindow
 * choose between the fir location's windows and the usual ones.
 */
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.managers.location;

namespace larkmoor.businesslogic.shop.controllers;

/// <summary>Whatever the player lacks, he hears here what it is, and is led to where he gets it.</summary>
public sealed class LarkmoorEnoughResourceInfoHelper : EnoughResourceInfoHelper
{
    public const string WINDOW_DATA = "windowData";

    /// <summary>Currencies of events are sold on shelves of their own.</summary>
    private static readonly string[] SHELVED = ["santa_staff", "christmas_key", "snowball"];

    private static readonly List<string> SHOTS =
        ["shooting_range_shot_pack4", "shooting_range_shot", "shooting_range_shot_pack1", "shooting_range_shot_pack2", "shooting_range_shot_pack3"];

    public static LarkmoorEnoughResourceInfoHelper instance => GameRoot.single<LarkmoorEnoughResourceInfoHelper>();

    private static LocalizationManager text => GameContext.text;
    private static bool inFirLocation => GameContext.gameManager.locationManager.currentLocation.id == LarkmoorGameLocations.FIR_TREE_LOCATION_ID;
    /// <summary>
    /// Worked out at each use, so it fits the place where the player is at that moment.
    /// </summary>
    private static string marketName => inFirLocation ? LarkmoorWindowProvider.FirMiniMarketWindow : LarkmoorWindowProvider.MiniMarketWnd;

    /// <summary>
    /// Not null exactly while openOnceLifted listens to the frames. The two must change together,
    /// or the listener would be added twice or never.
    /// </summary>
    private Action? _afterPress;

    /// <summary>A held finger may run out of something at any moment. What opens then waits until it is lifted, or it would press there.</summary>
    public override void showResourceMessage(List<ResourceError> errors, ObjectBase? target = null, string? message = null)
    {
        // Without an input provider nothing counts as held, and the window opens at once.
        if (GameContext.userInputProvider is not { isLeftMouseButtonHold: true })
        {
            route(errors, target, message);
            return;
        }
        // One listener is enough, however often something runs out during one press. The latest
        // message replaces the waiting one, so three shortages open one window, for the third.
        if (_afterPress == null)
            GameContext.framesListener.onUpdate += openOnceLifted;
        _afterPress = () => route(errors, target, message);
    }

    private void openOnceLifted(float seconds)
    {
        if (GameContext.userInputProvider.isLeftMouseButtonHold)
            return;
        // Listener and field are both cleared before the call, because the opening itself may
        // report a shortage and must be able to wait anew.
        GameContext.framesListener.onUpdate -= openOnceLifted;
        var open = _afterPress;
        _afterPress = null;
        open?.Invoke();
    }

    /// <summary>Being short of money goes first: who has none can't buy the rest either.</summary>
    private void route(List<ResourceError> errors, ObjectBase? target, string? message)
    {
        // An open market window is closed whichever branch follows, so that old offers don't stay
        // beside the new message.
        GameContext.windowsManager.closeAllOfType(marketName);
        // Only the first match acts: lacking coins and energy, the player is asked about coins
        // alone. Gold and coins name the whole required quantity, warmth only the gap, so 30
        // needed and 12 there gives 18. If nothing matches, a popup appears over the target,
        // provided that it is on the scene and no window is open; otherwise it is a message box.
        if (find(errors, ResourceNames.PREMIUM_CURRENCY) is { } gold)
            askToAdd("not_enough_gold", gold.requiredErrorQuantity, onAddGoldClick);
        else if (find(errors, ResourceNames.GAME_COINS) is { } coins)
            askToAdd("not_enough_coins", coins.requiredErrorQuantity, onAddCoinsClick);
        else if (find(errors, "energy") != null)
            onAddEnergyClick();
        else if (SHELVED.FirstOrDefault(name => find(errors, name) != null) is { } shelf)
            showShopWindow(shelf);
        else if (find(errors, LarkmoorResourceNames.WARM) is { } warm)
            askToAdd("not_enough_warm", warm.requiredErrorQuantity - warm.currentErrorQuantity, showWarmWindow); // it says how much more
        else if (find(errors, LarkmoorResourceNames.FIR_CANDIES) != null)
            showCandyWindow(errors, message);
        else if (extractCodeError(ResourceError.NEED_MODE_POWER, errors) is { } power)
            showNeedOfPower(power, target as WildObjectBase);
        else if (extractCodeError(ResourceError.INSUFFICIENT_RESOURCE, errors) != null)
            showResWindow(errors, EnoughResourceInfoHelperType.TYPE_RES);
        else if (target?.view is { parent: not null } view && GameContext.windowsManager.openedWindows.Count == 0)
            GameContext.uiContext.popup(view, text["no_resources"]);
        else
            MessageBoxUtil.showMessage(text["no_resources"], text["btnOk"], onSkipOkClick);
    }

    /// <summary>
    /// The errors travel under WINDOW_DATA, together with the type that tells the window what kind
    /// of offers they are.
    /// </summary>
    public override void showResWindow(List<ResourceError> errors, EnoughResourceInfoHelperType type) =>
        GameContext.windowsManager.windowProvider.showWindow(
            marketName, new ParametersCollection { [WINDOW_DATA] = new EnoughResourceInfoHelperDescriptor(errors, type) });

    /// <summary>
    /// A null department opens the shop without naming a shelf, and the sub-department is then
    /// dropped too, since it goes along only with its department.
    /// </summary>
    public override void showShopWindow(string? department, string? subDepartment = null, string? itemName = null)
    {
        var parameters = new ParametersCollection();
        if (itemName != null)
            parameters["itemName"] = itemName;
        if (department != null)
            (parameters["department"], parameters["sub_department"]) = (department, subDepartment);
        GameContext.windowsManager.windowProvider.showWindow(
            inFirLocation ? LarkmoorWindowProvider.FirUniversalShopWindow : LarkmoorWindowProvider.GameShopWnd, parameters);
    }

    public void showSantaStaffWindow() => showShopWindow("santa_staff");
    public void showChristmasKeyWindow() => showShopWindow("christmas_key");
    public void showSnowballWindow() => showShopWindow("snowball");

    /// <summary>They aren't sold: somebody says how many are missing.</summary>
    public void showCandyWindow(List<ResourceError> errors, string? description)
    {
        // The candy must be known to the game, as its name and word forms are used below without a
        // check.
        var candy = ObjectManager.getMetaByName(LarkmoorResourceNames.FIR_CANDIES)!;
        long owned = FirClickerManager.instance.candies;
        // Fewer than one candy is written out as "0" with a word form of its own instead of going
        // through the plural helper. If the errors don't mention candies, the needed quantity
        // reads as 0.
        LarkmoorWindowProvider.instance.showVovurazurDialogWindow(StringHelper.TryFormat(
            text["notEnoughFirCandies"], description ?? "", LanguageHelper.getObjectsPluralFormWithQuantity(candy, find(errors, candy.itemName)?.requiredErrorQuantity ?? 0),
            owned < 1 ? $"0 {candy.descriptionAcc5}" : LanguageHelper.getObjectsPluralFormWithQuantity(candy, owned)));
    }

    public void showEnergyWindow() => showOffers(GameShopDepartments.OTHER, "energy", EnoughResourceInfoHelperType.TYPE_POWER);

    public void showWarmWindow()
    {
        // The shop of the fir location is opened at its shelf for warmth; elsewhere the same need
        // is met by a list of offers.
        if (inFirLocation)
            showShopWindow(LarkmoorResourceNames.WARM);
        else
            showOffers(LarkmoorResourceNames.WARM, GameShopDepartments.COMMON, EnoughResourceInfoHelperType.TYPE_WARM);
    }

    /// <summary>
    /// If wheat isn't known, the farm department still opens, only without a sub-department.
    /// </summary>
    public void showShopFarmCropsWindow() => showShopWindow(GameShopDepartments.FARM, ObjectManager.getMetaByName("wheat")?.shopSubDepartment);

    public void showVipWindow() => LarkmoorGameManager.instance.vipManager.openHelpWindow();

    /// <summary>The largest pack stands in front.</summary>
    public void showShootingRangeWindow() => showResWindow(
        SHOTS.ConvertAll(static name => new ResourceError(ResourceError.INSUFFICIENT_RESOURCE, ObjectManager.getMetaByName(name), 1, 0)), EnoughResourceInfoHelperType.TYPE_OTHER);

    /// <summary>
    /// Null means that the errors don't name this item, and route then tries the next kind.
    /// </summary>
    private ResourceError? find(List<ResourceError> errors, string itemName) => extractResourceError(ObjectManager.getMetaByName(itemName), errors);

    private void askToAdd(string question, long quantity, Action add) =>
        MessageBoxUtil.showAsk(StringHelper.TryFormat(text[question], $"{quantity}"), text["btnAdd"], add, text["btnOk"], onSkipOkClick);

    /// <summary>
    /// A helper can be sent only at home. Elsewhere, or if energy isn't known as an item, there is
    /// no question and the offers for energy open directly.
    /// </summary>
    private void showNeedOfPower(ResourceError power, WildObjectBase? target)
    {
        if (!GameContext.gameManager.locationManager.inHomeLocation || ObjectManager.getMetaByName("energy") is not { } energy)
        {
            onAddEnergyClick();
            return;
        }
        string needed = LanguageHelper.getObjectsPluralFormWithQuantity(energy, power.requiredErrorQuantity);
        MessageBoxUtil.showAsk(
            StringHelper.TryFormat(text["msgNeedMorePower"], needed), text["btnDoYourself"], onAddEnergyClick,
            text["btnHelper"], () => LarkmoorTaskHelper.instance.startFactoryHelperRemove(target));
    }

    /// <summary>There may be a helper against it; otherwise there is food.</summary>
    public void onAddEnergyClick()
    {
        // The trigger comes first, but the energy window opens whatever comes of it.
        energyIsOverTrigger();
        showEnergyWindow();
    }

    /// <summary>
    /// Does nothing while there is no buff manager.
    /// </summary>
    public void energyIsOverTrigger() => GameContext.gameManager.buffManager?.tryEnergyOverTrigger();

    /// <summary>
    /// The market window takes errors, so each offer is dressed up as one, with the quantities 1
    /// and 0. They say what can be bought, not what the player was short of. The game's shop
    /// manager must already be set.
    /// </summary>
    private void showOffers(string department, string subDepartment, EnoughResourceInfoHelperType type)
    {
        var offers = GameContext.gameManager.gameShopManager!.getShopItemsByDepartments(department, subDepartment);
        showResWindow(offers.ConvertAll(offer => new ResourceError(ResourceError.INSUFFICIENT_RESOURCE, offer.meta, 1, 0)), type);
    }
}

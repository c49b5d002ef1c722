using engine.core.analytics;
using engine.core.managers.location;
using larkmoor.businesslogic;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.businesslogic.cheats.controllers;
using larkmoor.businesslogic.dialogs.controllers;
using larkmoor.businesslogic.drop.controllers;
using larkmoor.businesslogic.energy.controllers;
using larkmoor.businesslogic.levelup.controllers;
using larkmoor.businesslogic.abtest.controllers;
using larkmoor.businesslogic.inventory.controllers;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.notifications.controllers;
using larkmoor.businesslogic.rewards.controllers;
using larkmoor.businesslogic.seasons.controllers;
using larkmoor.businesslogic.shop.controllers;
using larkmoor.businesslogic.tasks.controllers;
using larkmoor.businesslogic.users.controllers;
using larkmoor.businesslogic.vip.controllers;
using larkmoor.businesslogic.warm.controllers;

namespace larkmoor.managers;

/// <summary>The game's managers. Each feature adds its own here, with its place in the reading order.</summary>
public class LarkmoorGameManager : GameManager
{
    public LarkmoorGameManager()
    {
        userManager = LarkmoorUserManager.instance;
        rewardManager = LarkmoorRewardManager.instance;
        levelUpManager = LarkmoorLevelUpManager.instance;
        locationManager = new LocationManager();
        gameShopManager = LarkmoorGameShopManager.instance;
        dropManager = LarkmoorDropManager.instance;
        taskManager = LarkmoorTaskManager.instance;
        storageManager = LarkmoorStorageManager.instance;
        shedManager = LarkmoorShedManager.instance;
        readyManager = new LarkmoorGameReadyManager();
        seasonsManager = LarkmoorSeasonsManager.instance;
        abtestManager = LarkmoorABTestManager.instance;
        giftManager = LarkmoorGiftManager.instance;
        dialogManager = LarkmoorDialogManager.instance;
        notificationsManager = LarkmoorNotificationsManager.instance;
        socialUsersManager = LarkmoorSocialUsersManager.instance;
        cheatManager = LarkmoorCheatManager.instance;
    }

    public static LarkmoorGameManager instance => GameRoot.single<LarkmoorGameManager>();

    public VipManager vipManager { get; set; } = new();
    public AvatarManager avatarManager => AvatarManager.instance;

    public EnergyManager energyManager => EnergyManager.instance;
    public WarmManager warmManager => WarmManager.instance;

    /// <summary>Rewards find their way to whoever counts them, and the rules learn what there is.</summary>
    private void tellTheRules()
    {
        LarkmoorRewardManager.instance.store = store;
        rewardManager.register(new(LarkmoorResourceNames.ENERGY)
        {
            read = () => energyManager.energy,
            add = (reward, quantity) =>
            {
                energyManager.addEnergy(quantity);
                Analytics.trackEnergy(reward.trackLabelStatsItem, reward.trackActionSource!, quantity);
            },
        });
        rewardManager.register(new(LarkmoorResourceNames.WARM) { read = () => warmManager.warm, add = (_, quantity) => warmManager.addWarm(quantity) });
        FarmFacts.instance.currentSeason = seasonsManager.giveCurrentSeason;
        FarmFacts.instance.energyLimit = () => energyManager.maxEnergy;
        FarmFacts.instance.purchasesOf = item => gameShopManager!.getCurrentPseudoCount(item);
        FarmFacts.instance.storedOf = item => item.pseudoItem ? storageManager.getItemQuantity(item.id) : shedManager!.countObjectInShed(item.id);
    }

    private void store(ItemMeta item, int quantity)
    {
        if (item.pseudoItem)
            storageManager.addItemToStorage(item, quantity);
        else
            shedManager!.addItemToShed(item, quantity);
    }

    public override void initManagers()
    {
        tellTheRules();
        addReader(AnswerOrder.abtest, abtestManager, "abtest_manager_data");
        addReader(AnswerOrder.energy, energyManager);
        addReader(AnswerOrder.storage, storageManager);
        addReader(AnswerOrder.location, locationManager);
        addReader(AnswerOrder.worldObjectsIds, WorldObjectsManager.instance);
        addReader(AnswerOrder.shed, shedManager!);
        addReader(AnswerOrder.gameShop, gameShopManager!);
        addReader(AnswerOrder.warm, WarmManager.instance);
        addReader(AnswerOrder.notifications, notificationsManager);
        addReader(AnswerOrder.dialog, dialogManager);
        addReader(AnswerOrder.cheat, cheatManager);
        addReader(AnswerOrder.gamePromo, gamePromoManager);
        addReader(AnswerOrder.world, GameContext.world);
        addReader(AnswerOrder.avatar, avatarManager);
        addChangeListener(ChangeOrder.drop, dropManager!.loadState);
        addReloadable(dropManager);
        addReloadable(LarkmoorLevelUpManager.instance);
        addChangeListener(ChangeOrder.levelUp, _ => levelUpManager.checkOnLevelUp());
        onAllHaveRead += () =>
        {
            // The game was left before the last level counted.
            if (GameContext.world.isLoaded)
                levelUpManager.checkOnLevelUp();
        };
        base.initManagers();
    }
}

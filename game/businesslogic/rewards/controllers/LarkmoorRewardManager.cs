using engine.core.events.args;
using larkmoor.businesslogic.users.controllers;
using larkmoor.businesslogic.users.models;

namespace larkmoor.businesslogic.rewards.controllers;

/// <summary>
/// Where this game's resources stand, and what a reward does by the type of its item. Features whose resources are more
/// than a number of the player register their own.
/// </summary>
public class LarkmoorRewardManager : RewardManager
{
    private delegate ref long Counter(LarkmoorGameUser user);

    private readonly Dictionary<string, Action<RewardItem, GameAction>> _itemTypes = [];

    public LarkmoorRewardManager()
    {
        counter(LarkmoorResourceNames.VIP_EXP, static user => ref user.vipExp);
        register(new(LarkmoorResourceNames.VIP_LEVEL)
        {
            read = static () => user.vipLevel,
            add = static (_, quantity) => user.vipLevel += Math.Max(quantity, 0),
        });
        counter(LarkmoorResourceNames.MINI_GAME_DOUBLE_TIP, static user => ref user.miniGameDoublesTips);
        counter(LarkmoorResourceNames.MINI_GAME_DOUBLE_PAUSE, static user => ref user.miniGameDoublesPauses);
        counter(LarkmoorResourceNames.MINI_GAME_BUBBLE_RESHUFFLE, static user => ref user.miniGameBubblesReshuffle);
        counter(LarkmoorResourceNames.MINI_GAME_BUBBLE_UNIVERSAL_BALL, static user => ref user.miniGameBubblesUniversalBall);
        counter(LarkmoorResourceNames.MINI_GAME_BUBBLE_STEP_BACK, static user => ref user.miniGameBubblesStepBack);
        counter(LarkmoorResourceNames.MINI_GAME_BUBBLE_TIME, static user => ref user.miniGameBubblesTime);
        counter(LarkmoorResourceNames.SHIPMENT_TOP_POINTS, static user => ref user.shipmentTopPoints);
        counter(LarkmoorResourceNames.EXPEDITION_COINS, static user => ref user.expeditionCoins);
        counter(LarkmoorResourceNames.SNOWBALL_POINTS, static user => ref user.snowballPoints);
        counter(LarkmoorResourceNames.FIR_CHEST_OPENED, static user => ref user.firChestOpened);
        counter(LarkmoorResourceNames.VIDEO_TICKET, static user => ref user.videoTicket);

        // Scores are only ever added to; nothing asks for them as a resource.
        score(LarkmoorResourceNames.MINI_GAME_DOUBLE_POINTS, static user => ref user.miniGameDoublesPoints);
        score(LarkmoorResourceNames.MINI_GAME_BUBBLE_POINTS, static user => ref user.miniGameBubblesPoints);
        score(LarkmoorResourceNames.HIDDEN_DECOR_POINTS, static user => ref user.hiddenDecorPoints);

        registerItemType("reward", (reward, _) => applyUserResource(reward));
        registerItemType("unlock", static (reward, _) => GameContext.gameManager.unlocksManager.addNewUnlock(reward.meta!.id));
        registerItemType("field", (reward, action) =>
        {
            // What a list asks for only has to stand there. What somebody is given elsewhere waits at home, and the shed here is another one.
            if (reward.requiredQuantity > 0 && GameContext.gameManager.locationManager.isAtHome)
                storeAway(reward, action);
        });
        registerItemType("task", static (_, _) => { });
    }

    public static LarkmoorRewardManager instance => GameRoot.single<LarkmoorRewardManager>();

    /// <summary>Puts goods away: the storage and the shed say how.</summary>
    public Action<ItemMeta, int>? store { get; set; }

    private static LarkmoorGameUser user => LarkmoorUserManager.instance.specificProjectGameUser;

    /// <summary>Makes known what happens with rewards of an item type: dialogs, quests that are paid for.</summary>
    public void registerItemType(string itemType, Action<RewardItem, GameAction> apply) => _itemTypes[itemType] = apply;

    public override void applyResourceThrowGetter(RewardItem reward, GameAction action)
    {
        var meta = reward.meta!;
        if (meta.itemType == "inventory" && store != null)
            storeAway(reward, action);
        else if (_itemTypes.TryGetValue(meta.itemType ?? "", out var apply))
            apply(reward, action);
        else
            throw new NotImplementedException("dont know about item type for meta id: " + meta.id);
    }

    private void storeAway(RewardItem reward, GameAction action)
    {
        var meta = reward.meta!;
        store!(meta, (int)reward.requiredQuantity);
        if (meta.showStorageWindowOnApply && reward.requiredQuantity > 0 && action.needShowStorageWindowOnApply)
        {
            GameContext.eventManager.dispatchOpenWindow(
                new WindowEventArgs("StorageWindow", new ParametersCollection { ["search_element"] = meta.description }));
        }
    }

    private void counter(string name, Counter at) =>
        register(new(name) { read = () => at(user), add = (_, quantity) => at(user) += quantity });

    private void score(string name, Counter at) => register(new(name) { add = (_, quantity) => at(user) += quantity });
}

/*
 * Adds this game's own transaction types to the engine's history. setTransactionFormat lets the
 * base class fill the four text fields, then replaces the name where ownNameOf knows the type.
 * GameRoot holds the single instance, and the constructor refuses a second one. Titles of races
 * come from speedrunTitle, a function set from outside.
 */
using engine.core.managers.transaction;

namespace larkmoor.businesslogic.transactions.controllers;

/// <summary>The history with what only this game has: orders, trips, relics. Some numbers have served twice; the later use names them.</summary>
public sealed class LarkmoorTransactionManager : TransactionManager
{
    public const int SPEED_UP_ORDER = 100;
    public const int WHEEL_OF_FORTUNE = 110;
    public const int NEWS_READ = 220;
    public const int NEWS_SHARE = 221;
    public const int SHIPMENT = 240;
    public const int SPEED_UP_COMPLETED_SHIPMENT_ORDER = 241;
    public const int SPEED_UP_DECLINED_SHIPMENT_ORDER = 242;
    public const int MINI_GAME_TRANS = 290;
    public const int BUBBLES_GAME_TRANS = 295;
    public const int VIP_LEVEL_UP = 310;
    public const int RELIC_INSTANT_REWARD = 350;
    public const int HIDDEN_DECOR_GAME_TRANS = 360;
    public const int ADDITIONAL_REWARD_ORDER = 370;
    public const int ATTRACTIVENESS_LEVEL_UP = 380;
    public const int ELF_REWARD = 390;
    /// <summary>
    /// 410 and 420 each have two names here. ownNameOf takes both as speedrun types, so the switch
    /// has no room for an arm with the other name of either number.
    /// </summary>
    public const int SPEEDRUN_TASK_REWARD = 410;
    public const int FIR_CLICKER_DOG_LEVEL_UP = 410;
    public const int SPEEDRUN_TASK_COMPLETE = 420;
    public const int DECLINE_ORDER = 420;
    public const int ELF_SPEED_UP = 430;
    public const int EXPEDITION_REWARD = 10040;

    public const string SPEEDRUN_NAME_PREFIX = "speedrun_name:";
    public const string SPEEDRUN_TASK_ID_PREFIX = "task:";

    public LarkmoorTransactionManager()
    {
        // Throws as soon as GameRoot already knows an instance, so get the manager through the
        // instance property.
        if (GameRoot.current.find<LarkmoorTransactionManager>() is { } existing)
            throw new InvalidOperationException(
                $"Unable to create more than one instance of LarkmoorTransactionManager. Use {existing} property instead of creating new instance of class.");
    }

    public static LarkmoorTransactionManager instance => GameRoot.single<LarkmoorTransactionManager>();

    /// <summary>The title of a race by its name. Races set it.</summary>
    public Func<string, string?> speedrunTitle { get; set; } = static _ => null;

    public override void setTransactionFormat(
        TransactionItem transaction, ITextFieldZephObject textName, ITextFieldZephObject textData, ITextFieldZephObject textPrise, ITextFieldZephObject textPremiumCurrent)
    {
        base.setTransactionFormat(transaction, textName, textData, textPrise, textPremiumCurrent);
        // Null keeps the name that the base class wrote, while an empty string replaces it.
        if (ownNameOf(transaction) is { } name)
            textName.text = name;
    }

    /// <summary>
    /// Types without an arm, such as SHIPMENT (240), give null. A race without a title gives ""
    /// instead, so its row shows no name.
    /// </summary>
    private string? ownNameOf(TransactionItem transaction) => transaction.transactionTypeId switch
    {
        SPEED_UP_ORDER => GameContext.text["msgTransSpeedUpOrder"],
        WHEEL_OF_FORTUNE => GameContext.text["msgTransWheelOfFortune"],
        NEWS_READ => GameContext.text["msgNewsRead"],
        RELIC_INSTANT_REWARD => GameContext.text["msgRelicInstantReward"],
        SPEEDRUN_TASK_REWARD => speedrunTitle(cut(transaction.parameters, SPEEDRUN_NAME_PREFIX, ',', 1)) ?? "",
        SPEEDRUN_TASK_COMPLETE => GameContext.text["msgSpeedrunTaskComplete"],
        EXPEDITION_REWARD => GameContext.text["msgTravellerExpeditionComplete"],
        _ => null,
    };
}

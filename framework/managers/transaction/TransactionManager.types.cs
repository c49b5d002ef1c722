/*
 * Gives numbers to the causes of gold entries and maps the plain ones to text keys. An entry's
 * transactionTypeId is matched in nameOf: item, task and task event causes get their words from
 * the entry's parameters, and the rest go through NAMES, where a number without a key ends at
 * "msgTransDefault". The values must equal those the server sends, so renumbering one would
 * mislabel its rows.
 */
namespace engine.core.managers.transaction;

/// <summary>Why gold came or went, as the server numbers it.</summary>
public abstract partial class TransactionManager
{
    public const int GIFT_FOR_ACCEPT_INVITE = 10;
    public const int GIFT_FROM_ADMIN = 20;
    public const int BUY_GOLD_FOR_MONEY = 30;
    public const int BUY_COINS_FOR_MONEY = 40;
    public const int GIFT_FROM_DEVS = 50;
    /// <summary>
    /// Worded from the item's description and the "type:" marker; an entry lacking either gets an
    /// empty name, not the default text.
    /// </summary>
    public const int ITEM_ACTION = 70;
    public const int LEVEL_UP = 80;
    public const int TASK_ACTION = 90;
    /// <summary>
    /// "complete" is looked for before "start", so parameters that hold both read as a completion.
    /// </summary>
    public const int TASK_EVENT_ACTION = 95;
    public const int FOR_APP_PROMO = 120;
    public const int CHEAT = 130;
    public const int CUSTOMER = 140;
    public const int COINS_CHEAT = 150;
    public const int BUY_BUFF_ITEM = 160;
    /// <summary>
    /// The event's name is cut from between the marker and the next full stop: "taskName:harvest."
    /// gives "harvest", and without the full stop the default text is shown.
    /// </summary>
    public const int ADD_TASK_EVENT_TIME = 170;
    /// <summary>
    /// The one type whose amount is written in money; the others show addPremiumValue in gold.
    /// </summary>
    public const int CREATE_PAYMENT_TRANSACTION = 180;
    public const int USE_PAYMENT_TRANSACTION = 181;
    public const int USE_PAYMENT_CURRENCY = 182;
    public const int USE_PAYMENT_SUBSCRIPTION = 183;
    public const int BUY_PREMIUM_BUFF = 190;
    public const int FB_PROMO_REWARD = 200;
    public const int START_ATTRS = 210;
    public const int GROUP_GIFT_LINK = 230;
    public const int NEIGHBOURS = 250;
    public const int BUY_COMBINATION_STEPS = 296;
    public const int CONTEST = 320;
    public const int REWARDED_VIDEO_REWARD = 400;
    public const int UNION_BUFF_INVEST = 430;
    public const int UNION_BUFF_POINTS_REFRESH = 440;
    public const int GOLD_FROM_FACTORY = 450;
    public const int COMPENSATION_REWARD = 500;
    public const int GAME_PROMO_TRANSACTION = 680;
    public const int DRAUGIEM_TRANSACTION_CREATE = 10010;
    public const int INBOX_TRANSACTION_CREATE = 10020;

    /// <summary>Those whose name needs nothing looked up.</summary>
    private static readonly Dictionary<int, string> NAMES = new()
    {
        [GIFT_FOR_ACCEPT_INVITE] = "msgTransGiftForAcceptInvite",
        [GIFT_FROM_ADMIN] = "msgTransGiftFromAdmin",
        [BUY_GOLD_FOR_MONEY] = "msgTransBuyGoldForMoney",
        [BUY_COINS_FOR_MONEY] = "msgTransBuyCoinsForMoney",
        [GIFT_FROM_DEVS] = "msgTransGiftFromDevs",
        [LEVEL_UP] = "msgTransLevelUp",
        [FOR_APP_PROMO] = "msgTransForAppPromo",
        [CHEAT] = "msgTransCheat",
        [CUSTOMER] = "msgTransCustomer",
        [COINS_CHEAT] = "msgTransCoinsCheat",
        [BUY_BUFF_ITEM] = "msgTransBuyBuffItem",
        [CREATE_PAYMENT_TRANSACTION] = "msgTransCreatePaymentTransaction",
        [USE_PAYMENT_TRANSACTION] = "msgTransUsePaymentTransaction",
        [USE_PAYMENT_CURRENCY] = "msgTransUsePaymentCurrency",
        [BUY_PREMIUM_BUFF] = "msgTransBuyPremiumBuff",
        [FB_PROMO_REWARD] = "msgTransFbPromoReward",
        [START_ATTRS] = "msgTransStartAttrs",
        [CONTEST] = "msgTransContestComplete",
        [REWARDED_VIDEO_REWARD] = "msgRewardedVideoReward",
        [COMPENSATION_REWARD] = "msgCompensationReward",
    };
}

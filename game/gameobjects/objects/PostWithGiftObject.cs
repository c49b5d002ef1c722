using engine.core.rules.cycle;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using engine.core.xml;
using larkmoor.gameobjects.abilities;

namespace larkmoor.gameobjects.objects;

/// <summary>
/// Takes something that the farm makes, is busy with it for a while, and has a present for it. Some stay only for some days, for a
/// campaign, or until a quest is done.
/// </summary>
public partial class PostWithGiftObject(int typeId) : BuildingBase(typeId), IGrows
{
    public const int STATE_WAIT = PostCycle.WAIT;
    public const int STATE_PRODUCT_PROCESSING = PostCycle.WORKING;
    public const int STATE_PRODUCT_COMPLETED = PostCycle.COMPLETED;
    public const string INFO_FEED_CURRENT_PRODUCT_ID = "ifcpi";
    public const string INFO_TIME_OF_DELETE = "itod";

    private const string CHOSEN = "feedCurrentProductId";

    private long _timeToDelete;

    public Growth growth => field ??= new(this, replaceSelfOrRemove);

    /// <summary>What it was given; 0 when nothing.</summary>
    public int feedCurrentProductId { get; set; }
    public string feedCurrentProductName => feedCurrentProductId == 0 ? "" : ObjectManager.getMetaById(feedCurrentProductId).itemName;

    /// <summary>The list in which its record has the present.</summary>
    public string correctActionName => PostCycle.exchangeOf(feedCurrentProductName);

    public bool isWaiting => state == STATE_WAIT;
    public bool isWorking => state == STATE_PRODUCT_PROCESSING;
    public bool isProductCompleted => state == STATE_PRODUCT_COMPLETED;
    public override bool isReady => isProductCompleted;

    /// <summary>What it takes.</summary>
    public List<ItemMeta> feedProducts => [.. meta.feedProducts.Select(name => ObjectManager.getMetaByName(name.asText())).OfType<ItemMeta>()];

    /// <summary>The present for what it was given.</summary>
    public ItemMeta? resultProduct => ObjectManager.getMetaByName(meta.gifts.getText(feedCurrentProductName));

    private static long now => TimeManager.instance.currentServerTimeInSeconds();

    // ---- its time ----

    /// <summary>Its time is over, and nothing lies in it any more.</summary>
    public bool canDeleteObject => PostCycle.isOver(farm, self, _timeToDelete, now, farm.isEventActive);

    public override void onObjectCreated()
    {
        base.onObjectCreated();
        if (PostCycle.lifeOf(meta) is > 0 and var life)
            _timeToDelete = now + life;
    }

    public override void loadObjectInfo(XmlElement element)
    {
        if (element.attributes.find(INFO_FEED_CURRENT_PRODUCT_ID)?.value is { } product)
        {
            feedCurrentProductId = NumberHelper.IntParse(product);
            _timeToDelete = element.attributes.find(INFO_TIME_OF_DELETE)?.value is { } end ? NumberHelper.LongParse(end) : 0;
        }
        base.loadObjectInfo(element);
        onModelLoaded -= modelLoaded;
        onModelLoaded += modelLoaded;
        if (loaded)
            completeBuild(); // it stands there already, and no model comes any more
    }

    private void modelLoaded(ObjectBase obj) => completeBuild();

    public override void onFinishLoadObjectInfo()
    {
        base.onFinishLoadObjectInfo();
        GameEventManager.instance.taskEventBaseUpdated -= goWithCampaign;
        GameEventManager.instance.taskEventBaseUpdated += goWithCampaign;
    }

    public override void onRemove()
    {
        GameEventManager.instance.taskEventBaseUpdated -= goWithCampaign;
        base.onRemove();
    }

    /// <summary>One that is only about to begin has brought it along.</summary>
    private void goWithCampaign()
    {
        if (GameContext.gameManager.taskEventManager?.getEventByName(meta.activeOnEvent) is { isActive: false, isWaitToStart: false, isUndefinedState: false })
            completeBuild();
    }

    public override void completeBuild()
    {
        if (!isOwnFarm || !canDeleteObject)
            return;
        onModelLoaded -= modelLoaded;
        base.completeBuild();
    }

    // ---- the player's hand ----

    /// <summary>Chosen in its list.</summary>
    public void clickToolTooltip(int productId) => executeSmartAction(new() { [CHOSEN] = productId });

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (isProductCompleted)
            exchange(LarkmoorCommand.PWG_GET_REWARD, feedCurrentProductId);
        else if (isWaiting && !canDeleteObject && parameters?.GetValueOrDefault(CHOSEN) is { } product)
            exchange(LarkmoorCommand.PWG_SEND_ITEM, product);
    }

    private void exchange(string command, object product) => enqueue(command, ("icd", typeId), (CHOSEN, product));

    public override void executeTooltipAction(TooltipItemInfo item) => executeSmartAction();

    // Its look shows what lies in it, so that comes before the state.

    public void processLocalSendItem(GameAction action)
    {
        int product = NumberHelper.IntParse(action.urlVars[CHOSEN] ?? "0");
        if (pay(action, PostCycle.send(self, PostCycle.exchangeOf(ObjectManager.getMetaById(product).itemName))) is not { } begun)
            return;
        feedCurrentProductId = product;
        updateTick(begun.time);
        setState(begun.state);
    }

    public override void processLocalGetReward(GameAction action)
    {
        if (pay(action, PostCycle.receive(self, correctActionName)) == null)
            return;
        feedCurrentProductId = 0;
        processOnNewPhase();
        completeBuild(); // its days may have ended meanwhile
    }

    /// <summary>It is empty, and takes the next thing.</summary>
    public void processOnNewPhase() => setState(STATE_WAIT);

    /// <summary>What can't be done or paid changes nothing.</summary>
    private static Outcome? pay(GameAction action, Outcome? outcome)
    {
        if (outcome == null)
            action.skip();
        else
            GameContext.gameManager.rewardManager.processOutcome(outcome, action);
        return outcome;
    }

    // ---- its work ----

    public override bool doTick(GameAction action)
    {
        growth.tick(action);
        return true;
    }

    public void speedUpBySpeedItem1() => enqueue(LarkmoorCommand.SPEED_UP_BY_SPEED_ITEM1);
    public void speedUpBySpeedItem2() => enqueue(LarkmoorCommand.SPEED_UP_BY_SPEED_ITEM2);

    public override int getSpeedUpPremiumCost() => growth.speedUpCost;
    public override void processLocalSpeedUpByPremium(GameAction action) => growth.speedUpByPremium(action);
    public override void processLocalSpeedUpBySpeedMixture(GameAction action) => growth.speedUpByItem(action);

    public override void processCreateSelf(GameAction action, ParametersCollection? parameters = null)
    {
        base.processCreateSelf(action, parameters);
        var anchor = getDropAnchor();
        dropRewardObject(
            action.rewards, anchor.getFloat("x", 0.6f), anchor.getFloat("y", 1.7f), DropParams.DropIconType.icon2dType4, DropParams.DropIconType.icon3dTypeUndefined);
    }
}

/*
 * Turns the state of a post into what a player sees of it: model, cursor, reward icons and click
 * menu. Each of these looks at the state afresh and nothing is stored here, so a change of state
 * shows up the next time they are asked. The menu offers the feed product to a waiting post, sells
 * time for one at work and picks from a completed one. For the one at work it hands over to
 * getSpeedUpClickTooltipDescriptor.
 */
using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;

namespace larkmoor.gameobjects.objects;

// How a post looks, and what it says and offers.
public partial class PostWithGiftObject
{
    /// <summary>One sees what lies in it.</summary>
    public override string model3dName => state switch
    {
        STATE_PRODUCT_PROCESSING => $"{base.model3dName}_{feedCurrentProductName}",
        STATE_PRODUCT_COMPLETED when resultProduct is { } gift => $"{base.model3dName}_{gift.itemName}",
        _ => base.model3dName,
    };

    /// <summary>
    /// Follows the overridden name, so a look with a product or gift in its name is loaded from a
    /// folder of its own.
    /// </summary>
    public override string model3dPath => $"buildings/{model3dName}/";

    /// <summary>
    /// For a post that is neither waiting nor completed it logs an error and gives null, so ask in
    /// these two states only.
    /// </summary>
    public override string? actionCursor
    {
        get
        {
            if (isWaiting)
                return "animal_food";
            if (isProductCompleted)
                return "bucket";
            Log.e($"Unknown state : {state}", LogTag._);
            return null;
        }
    }

    // ---- nobody has to walk there ----

    public override bool isMoveCommandForObject(GameAction action) => false;
    public override CharacterAnimations? getAvatarAnimation(GameAction action) => null;

    /// <summary>
    /// A pick has no sound unless the post is completed or waiting; other commands keep the work of
    /// the base.
    /// </summary>
    protected override FarmerWork? workFor(GameAction action) => action.name == Command.PICK
        ? new(2, sound: isProductCompleted ? Sounds.objectHarvest : isWaiting ? Sounds.getByName("object_seed") : null)
        : base.workFor(action);

    // ---- what it says ----

    public override ObjectBasePopupDescriptor getPopupDescriptor() => new(description + "\n", "");

    /// <summary>
    /// Of the named states only the completed one shows icons, and that only on the own farm and
    /// with a known gift.
    /// </summary>
    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction) => state switch
    {
        STATE_WAIT or STATE_PRODUCT_PROCESSING => null,
        STATE_PRODUCT_COMPLETED => isOwnFarm && resultProduct is { } gift ? new([new(gift, relatedObject: this)], true, ObjectBaseIconsTooltipType.Reward) : null,
        _ => isOwnFarm ? base.getTooltipIconsDescriptor(userAction) : null,
    };

    public override void updateUI()
    {
        if (!isWorking)
            objectUI?.showIconsTooltip();
    }

    // ---- what it offers ----

    public override ObjectBaseTooltipType clickTooltipType => state switch
    {
        STATE_WAIT => canDeleteObject ? ObjectBaseTooltipType.None : ObjectBaseTooltipType.PostWithGiftTooltip,
        STATE_PRODUCT_PROCESSING or STATE_PRODUCT_COMPLETED => ObjectBaseTooltipType.ClickTooltip,
        _ => ObjectBaseTooltipType.None,
    };

    public override bool allowMultiToolApplyToSimilarObjects => base.allowMultiToolApplyToSimilarObjects && !isWorking;

    /// <summary>What stands for its presents where one of them has to.</summary>
    private ItemMeta? craftReward => GameContext.gameShopUtils.getResourceRequirements(meta, Command.PICK, STATE_PRODUCT_COMPLETED)?.getFirstProductReward()?.meta;

    /// <summary>
    /// The time for a state is in milliseconds and the timer counts in seconds, so 90000 goes on as
    /// 90. The icon is that of craftReward, or of the default reward if there is none.
    /// </summary>
    public override ObjectBaseClickTooltipDescriptor? getClickTooltipDescriptor(UserActionBase? userAction) => state switch
    {
        STATE_WAIT => new([choice(feedProducts.FirstOrDefault()?.itemName, post => post.executeSmartAction())], counter),
        STATE_PRODUCT_PROCESSING => getSpeedUpClickTooltipDescriptor(timeForCurrentState / 1000, "", (craftReward ?? getRewardDefaultMeta())?.iconName),
        STATE_PRODUCT_COMPLETED => new([choice(actionCursor, post => post.executeSmartAction(), withQuantity: false)], counter),
        _ => null,
    };

    /// <summary>
    /// Null without a craft reward, and the menu then comes without an indicator.
    /// </summary>
    private ObjectBaseClickTooltipIndicatorDescriptor? counter => craftReward is { } shown
        ? ObjectBaseClickTooltipIndicatorDescriptor.forCounter(0, 0, shown.description, ResourcePaths.getItemBundleSpecificUrl(shown.iconName))
        : null;

    public override ObjectBaseClickTooltipDescriptor getSpeedUpClickTooltipDescriptor(long timeToComplete, string title, string? iconName)
    {
        var items = new List<ObjectBaseClickTooltipItemInfo>();
        if (meta.speedUpByGoldEnabled)
            items.Add(choice(ResourceNames.PREMIUM_CURRENCY, post => post.speedUpByPremiumCurrency(), getSpeedUpPremiumCost()));
        offer(Command.SPEED_UP_BY_SPEED_MIXTURE, post => post.speedUpBySpeedMixture());
        offer(LarkmoorCommand.SPEED_UP_BY_SPEED_ITEM1, post => post.speedUpBySpeedItem1());
        offer(LarkmoorCommand.SPEED_UP_BY_SPEED_ITEM2, post => post.speedUpBySpeedItem2());
        return new(items, ObjectBaseClickTooltipIndicatorDescriptor.forTimer(secondsToFinish, timeToComplete, title, ResourcePaths.getItemBundleSpecificUrl(iconName)))
        {
            buysTime = true,
        };

        void offer(string command, Action<PostWithGiftObject> speedUp)
        {
            // Offered only if the meta has a drop for the command in the present state, so some
            // states give a shorter menu.
            if (!meta.dropRoot(state).has(command))
                return;
            // The choice is named after the first item that the command lists; without one it
            // falls back to speed_mixture.
            var price = GameContext.gameShopUtils.getResourceRequirements(meta, command, state)?.rewards.FirstOrDefault()?.meta;
            items.Add(choice(price?.itemName ?? "speed_mixture", post => speedUp((PostWithGiftObject)post), speedUpMixtureCost));
        }
    }
}

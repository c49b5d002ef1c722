/*
 * Presents an animal that waits for feed, works on its product and then holds it ready. The state,
 * whose values come from AnimalCycle, decides the cursor, the popup text, the click tooltip, the
 * bubble and the farmer's work, while extraIntData counts the feeds. Nothing here moves the animal
 * from state to state; the members only read what has been set.
 */
using engine.core.rules.cycle;
using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;

namespace larkmoor.gameobjects.objects;

/// <summary>An animal that is fed and gives something for it; a young one grows up.</summary>
public class AnimalBase(int typeId) : FarmObjectBase(typeId)
{
    /// <summary>
    /// Taken from the cycle's rules, so that the display and the rules can't drift apart in their
    /// numbers.
    /// </summary>
    public const int STATE_WAIT = AnimalCycle.WAIT;
    public const int STATE_PRODUCT_PROCESSING = AnimalCycle.PROCESSING;
    public const int STATE_PRODUCT_COMPLETED = AnimalCycle.COMPLETED;

    public bool isWaiting => state == STATE_WAIT;
    public bool isWorking => state == STATE_PRODUCT_PROCESSING;
    public bool isProductCompleted => state == STATE_PRODUCT_COMPLETED;

    public int needFeeds => meta.needFeeds;
    public int madeFeeds => extraIntData;
    /// <summary>
    /// With 3 feeds needed, 2 made gives false and 3 gives true; where none are needed it is true
    /// from the start.
    /// </summary>
    public bool isFinished => madeFeeds >= needFeeds;
    public ItemMeta? feedProduct => ObjectManager.getMetaByName(meta.feedProduct);
    public ItemMeta? resultProduct => ObjectManager.getMetaByName(meta.shopProduct);

    public override bool isReady => !isWorking;
    public override bool answersTap => true;
    public override string? actionCursor
    {
        get
        {
            if (isWaiting || isProductCompleted)
                return isWaiting ? "animal_food" : "bucket";
            // A working animal has no cursor either and ends up here, so callers should ask only
            // while it waits or is completed.
            Log.e($"Unknown state : {state}", LogTag._);
            return null;
        }
    }

    /// <summary>
    /// A working animal is left out when a tool is applied to several alike, even where the base
    /// would allow it.
    /// </summary>
    public override bool allowMultiToolApplyToSimilarObjects => base.allowMultiToolApplyToSimilarObjects && !isWorking;
    protected override float priceHeight => 1.7f;
    /// <summary>
    /// The part before the first underscore names the folder: "cow_2" gives "cow", and a name
    /// without an underscore is used whole.
    /// </summary>
    public override string model3dPath => folder("animals", model3dName.Split('_')[0]);

    public ItemMeta? craftReward => productOf(meta, STATE_PRODUCT_COMPLETED);
    private string feedsMessage => StringHelper.TryFormat(GameContext.text[meta.isChild ? "animalChildsFeedsCount" : "animalFeedsCount"], $"{madeFeeds}", $"{needFeeds}");

    // ---- what it says and offers ----

    public override ObjectBasePopupDescriptor getPopupDescriptor() => new(description + "\n", state switch
    {
        STATE_WAIT => $"{clickFor("do_feed")}\n{feedsMessage}",
        STATE_PRODUCT_PROCESSING => $"{description}: {GameContext.text["in_process"]}\n{timeLeft}\n{feedsMessage}",
        STATE_PRODUCT_COMPLETED => $"{clickFor("do_harvesting")}\n{feedsMessage}",
        _ => "",
    });

    /// <summary>
    /// The range covers the working state only as long as its number lies between the other two.
    /// </summary>
    public override ObjectBaseTooltipType clickTooltipType => state is >= STATE_WAIT and <= STATE_PRODUCT_COMPLETED ? ObjectBaseTooltipType.ClickTooltip : ObjectBaseTooltipType.None;

    public override ObjectBaseClickTooltipDescriptor? getClickTooltipDescriptor(UserActionBase? userAction) => state switch
    {
        STATE_WAIT => offer(meta.feedProduct, true, count),
        STATE_PRODUCT_PROCESSING => getCountedSpeedUpTooltip(craftReward, madeFeeds, needFeeds),
        STATE_PRODUCT_COMPLETED => offer(actionCursor, false, count),
        _ => null,
    };

    /// <summary>
    /// Without a reward there is no picture or name to count towards, so the offer goes without a
    /// counter.
    /// </summary>
    private ObjectBaseClickTooltipIndicatorDescriptor? count => craftReward is { } reward
        ? ObjectBaseClickTooltipIndicatorDescriptor.forCounter(madeFeeds, needFeeds, reward.description, ResourcePaths.getItemBundleSpecificUrl(reward.iconName))
        : null;

    /// <summary>
    /// The bubble asks for the feed or shows the product; a working animal has none.
    /// </summary>
    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction) => state switch
    {
        STATE_WAIT => bubble(feedProduct, ObjectBaseIconsTooltipType.Ask),
        STATE_PRODUCT_COMPLETED => bubble(resultProduct, ObjectBaseIconsTooltipType.Reward),
        _ => null,
    };

    public override void updateUI()
    {
        // The same two states for which getTooltipIconsDescriptor has a bubble; keep them in step,
        // or a bubble would be asked for with nothing to show.
        if (isWaiting || isProductCompleted)
            objectUI?.showIconsTooltip();
    }

    // ---- the avatar's part ----

    protected override FarmerWork picking => new(2, isWaiting ? sowing : null, isProductCompleted ? harvest : isWaiting ? seed : null);
}

/*
 * Builds what a wild object tells the player: the popup with its state, the reward bubble with its
 * chop count, and the click tooltip whose entries start the work. Choosing an entry leads to
 * executeSmartAction, plain or with force_all, or dispatches a call for the pets. The counts come
 * from needChops, madeChops and chopsInQueue, and both the reward bubble and the click tooltip
 * depend on isReady.
 */
using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using larkmoor.businesslogic;
using larkmoor.ui;

namespace larkmoor.gameobjects.objects;

// What a wild object says, and the ways to chop it.
public partial class WildObjectBase
{
    public override ObjectBasePopupDescriptor getPopupDescriptor()
    {
        // A helper at work takes the place of the state text, even when the object is ready.
        // Otherwise a ready object uses its own waitTextKey, or do_clear when that is null or
        // empty.
        string text = isBeingRemovedByFactory is { } helper ? StringHelper.TryFormat(GameContext.text["isBeingRemovedByFactory"], helper.description ?? "") : state switch
        {
            STATE_READY => string.IsNullOrEmpty(meta.waitTextKey) ? clickFor("do_clear") : clickFor(meta.waitTextKey),
            STATE_GROW => $"{GameContext.text["grow_in"]}: {Date.getDurationString(0, secondsToFinish, 2)}",
            _ => "",
        };
        if (GameContext.gameManager.userManager.player.isDeveloper)
            text += "\n" + WorldObjectsManager.instance.getWorldObjectsCountByTypeId($"{typeId}");
        return new(description, text);
    }

    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction) => isReady
        ? bubble(rewardMeta, ObjectBaseIconsTooltipType.Reward, meta.dontHideTooltip, $"{chopsInQueue}/{needChops - madeChops}")
        : base.getTooltipIconsDescriptor(userAction);

    public override void updateUI()
    {
        if (meta.dontHideTooltip)
            objectUI?.showIconsTooltip();
    }

    public override ObjectBaseTooltipType clickTooltipType => isReady ? ObjectBaseTooltipType.ClickTooltip : ObjectBaseTooltipType.None;

    public override ObjectBaseClickTooltipDescriptor? getClickTooltipDescriptor(UserActionBase? userAction)
    {
        if (!isReady)
            return null;
        // Queued chops count as spent: of 10 needed, with 2 made and 3 queued, 5 are left. A combo
        // of 3 then takes 3 at once if isAway holds outside the park; otherwise it is 1.
        // Math.Clamp throws when combo is below 1.
        int left = needChops - madeChops - chopsInQueue, atOnce = isAway && !LarkmoorUIContext.isInPark ? Math.Clamp(left, 1, combo) : 1;
        bool isPlain = LarkmoorUIContext.isInPark || GameContext.gameManager.tutorManager.tutorIsActive;
        var one = choice(actionCursor, obj => obj.executeSmartAction(), atOnce);
        var items = new List<ObjectBaseClickTooltipItemInfo> { one };
        if (meta.availableAllChops && left > atOnce && !isPlain)
        {
            long energy = ObjectManager.getMetaByName(LarkmoorResourceNames.ENERGY) is { } item ? GameContext.gameManager.rewardManager.getUserResource(item) : 0;
            // With 5 left and 3 energy, 3 go into affordable; with no energy it still gets 1.
            int most = affordable((int)Math.Max(Math.Min(left, energy), 1));
            items.Insert(0, choice(actionCursor, obj => obj.executeSmartAction(new ParametersCollection { ["force_all"] = true }), most));
        }
        // Done before the pets' choice joins the list, because pets spend energy of their own.
        bool takesEnergy = GameContext.gameShopUtils.getCountByResourceName(LarkmoorResourceNames.ENERGY, meta, Command.PICK, state) != 0;
        items.ForEach(item => item.takesEnergy = takesEnergy);
        if (isEnoughtPetEnergy && !isPlain)
            items.Add(choice(meta.petPickCursor, obj => GameEventManager.instance.dispatchOnCallPetsPick(obj), withQuantity: false));
        return new(items, ObjectBaseClickTooltipIndicatorDescriptor.forCounter(
            chopsInQueue, needChops - madeChops, getCanBeMovedTooltipForJapanese(rewardMeta?.description ?? ""),
            ResourcePaths.getItemBundleSpecificUrl(rewardMeta?.iconName)));
    }
}

/*
 * Keeps the tooltips and the helping hand of one map object. The public show methods go through
 * show<T>, which reuses the held tooltip of that type or takes a new one, places it and then
 * settles which of the overlapping ones may be seen; hide<T> drops a tooltip from the list once it
 * agrees to go. _tooltips is the shared state: the display flags, the position updates and the
 * pointing arrow depend on what it holds. When the camera moves, alignAll and moveAway treat the
 * held tooltips together, and cleanUp lets go of them and of the hand.
 */
using engine.core.gameobject.display;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using larkmoor.ui.controls.objectbasetooltips;
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.clicktooltip.movetooltip;
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.holdtooltip;
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.postwithgifttooltip;
using larkmoor.ui.controls.objectbasetooltips.statictooltips.iconstooltip;

namespace larkmoor.gameobjects.display;

/// <summary>The tooltips over a map object of the farm: one of each kind at most, and only while it is shown.</summary>
public class LarkmoorGameObjectUI(ObjectBase owner) : GameObjectUI(owner)
{
    private const float FAR_AWAY_SCALE = 0.5f;

    /// <summary>
    /// Where the hand starts when there is no button to start from: far off the screen.
    /// </summary>
    private const float OUTSIDE = -10000;

    /// <summary>
    /// Null until the first show and again after cleanUp, so readers must allow for null.
    /// </summary>
    private List<ObjectBaseTooltip>? _tooltips;
    private HandHelpTool? _hand;

    /// <summary>
    /// Compares the exact type, so a derived tooltip is never taken for its base and the two can be
    /// held side by side.
    /// </summary>
    private T? held<T>() where T : ObjectBaseTooltip => (T?)_tooltips?.Find(static tooltip => tooltip.GetType() == typeof(T));

    private bool isDisplayed<T>() where T : ObjectBaseTooltip => held<T>()?.isDisplayed == true;

    private bool isAttached<T>() where T : ObjectBaseTooltip => held<T>()?.isAttached == true;

    // ---- showing and hiding ----

    private void show<T>(UserActionBase? tool, Action<T>? setUp = null) where T : ObjectBaseTooltip, new()
    {
        // Without an object, or with a destroyed one, nothing is taken or shown.
        if (_gameObject is not { destroyed: false } obj)
            return;
        if (held<T>() is not { } tooltip)
        {
            tooltip = ObjectBaseTooltip.take<T>();
            // Runs only for a tooltip just taken, and before it is shown. One that is already held
            // keeps the callbacks it has and only gets the new tool.
            setUp?.Invoke(tooltip);
            (_tooltips ??= []).Add(tooltip);
        }
        tooltip.show(obj, tool);
        tooltip.alignView();
        addThisToUpdateList();
        // Comes after the tooltip has joined the list, since the rules below look it up there.
        refreshMultipleVisibilities();
    }

    private void hide<T>() where T : ObjectBaseTooltip
    {
        // A tooltip may refuse to go; then it stays in the list and goes on being aligned.
        if (held<T>() is not { } tooltip || !tooltip.tryHide())
            return;
        _tooltips!.Remove(tooltip);
        letPointArrowStand(isFreeForArrow);
    }

    /// <summary>The one that the player is busy with goes before those that only tell him something.</summary>
    private void refreshMultipleVisibilities()
    {
        // Two steps of rank: click, move, crops and gift tooltips put the icons bubble out of
        // sight, and hold, move, crops and gift put the click tooltip out of sight. With icons,
        // click and hold all attached, only hold keeps its view untouched. The buy tooltip takes
        // no part.
        bool isMoving = isAttached<ObjectBaseMoveTooltip>(), isChoosing = isAttached<ObjectBaseCropsTooltip>() || isAttached<ObjectBasePostWithGiftTooltip>();
        if (isAttached<ObjectBaseClickTooltip>() || isMoving || isChoosing)
            held<ObjectBaseIconsTooltip>()?.view.active = false;
        if (isAttached<ObjectBaseHoldTooltip>() || isMoving || isChoosing)
            held<ObjectBaseClickTooltip>()?.view.active = false;
        letPointArrowStand(isFreeForArrow);
    }

    /// <summary>
    /// An attached icons bubble leaves room for the arrow even beside other tooltips; a click
    /// tooltip alone does not.
    /// </summary>
    private bool isFreeForArrow => _tooltips is null or { Count: 0 } || isAttached<ObjectBaseIconsTooltip>();

    /// <summary>The player is being asked something about the object.</summary>
    public bool hasChoice => isClickTooltipDisplayed || isCropsTooltipDisplayed || isMoveTooltipDisplayed || isPostWithGiftTooltipDisplayed;

    /// <summary>Bubbles of others make room for the arrow.</summary>
    protected override void onPointedOut() => BubbleCrowd.instance.sortNext();

    // ---- what the object wants or gives ----

    /// <param name="tool">What the player points with; none when the object speaks by itself, which takes nobody's pointer away.</param>
    public override void showIconsTooltip(UserActionBase? tool = null) => show<ObjectBaseIconsTooltip>(tool ?? held<ObjectBaseIconsTooltip>()?.userAction);

    public override void hideIconsTooltip() => hide<ObjectBaseIconsTooltip>();

    /// <summary>On the screen; none while there is no bubble.</summary>
    public Vec3? iconsTooltipPosition => held<ObjectBaseIconsTooltip>()?.view.getWorldPosition();

    /// <summary>What the bubble says has changed.</summary>
    public override void refreshIconsTooltip()
    {
        if (isDisplayed<ObjectBaseIconsTooltip>())
            held<ObjectBaseIconsTooltip>()!.refreshTooltip();
    }

    /// <summary>
    /// The bubble's tail points at the object's top. From high above bubbles are half as large, or they would hide the farm; where one looks with his fingers
    /// they grow as one comes near.
    /// </summary>
    public override bool updateIconsTooltipPosition()
    {
        // False tells the caller that nothing was placed.
        if (held<ObjectBaseIconsTooltip>() is not { } bubble || !canUpdate(bubble.view))
            return false;
        var camera = GameContext.world.controller.camera;
        if (camera.isCameraOnBirdViewHeight && !GameContext.userInputProvider.isTouchSupported)
        {
            bubble.view.setScale(FAR_AWAY_SCALE, FAR_AWAY_SCALE, 1);
            // The offset is half of the bubble's drawn height: a height of 80 gives 80 * 0.5 * 0.5
            // = 20.
            UIAlignHelper.alignElementToObjectTop(bubble.view, _gameObject, 0, bubble.height * 0.5f * FAR_AWAY_SCALE);
            return true;
        }
        float scale = GameContext.apiManager.platform.needUITooltipIconScale ? camera.zoomFactor : 1;
        // The object's own correction from its meta, brought to the size of the screen.
        float lift = GameContext.resolutionProvider.scaleFactor * _gameObject!.meta.tooltipLiftUpFix;
        bubble.view.setScale(scale, scale, scale);
        // The correction is halved along with the height: at scale 1, a lift of 20 and a height of
        // 80 give (20 + 80) * 0.5 = 50.
        UIAlignHelper.alignElementToObjectTop(bubble.view, _gameObject, 0, scale * (lift + bubble.height) * 0.5f);
        return true;
    }

    // ---- what can be done with it ----

    public override bool isClickTooltipDisplayed => isDisplayed<ObjectBaseClickTooltip>();

    /// <summary>
    /// The callback reads _gameObject when an item is chosen, not when the tooltip opens.
    /// </summary>
    public override void showClickTooltip(UserActionBase tool, Action<ObjectBase, ObjectBaseClickTooltipItemInfo> onItemSelected) =>
        show<ObjectBaseClickTooltip>(tool, tooltip => tooltip.onItemSelected = item => onItemSelected(_gameObject!, item));

    /// <summary>
    /// The hand starts from this tooltip's first button, so it goes too, even if the tooltip itself
    /// refuses to hide.
    /// </summary>
    public override void hideClickTooltip()
    {
        hide<ObjectBaseClickTooltip>();
        hideHandHelpTool();
    }

    public virtual bool isCropsTooltipDisplayed => isDisplayed<ObjectBaseCropsTooltip>();

    public virtual void showCropsTooltip(UserActionBase tool, Action<ObjectBase, ObjectBaseCropsTooltipItemInfo> onCropSelected) =>
        show<ObjectBaseCropsTooltip>(tool, tooltip => tooltip.onCropSelected = item => onCropSelected(_gameObject!, item));

    public virtual void hideCropsTooltip() => hide<ObjectBaseCropsTooltip>();

    public virtual bool isPostWithGiftTooltipDisplayed => isDisplayed<ObjectBasePostWithGiftTooltip>();

    /// <summary>
    /// Hands over the same kind of item as the crops tooltip, but is held as a type of its own, so
    /// both have separate callbacks.
    /// </summary>
    public virtual void showPostWithGiftTooltip(UserActionBase tool, Action<ObjectBase, ObjectBaseCropsTooltipItemInfo> onSelected) =>
        show<ObjectBasePostWithGiftTooltip>(tool, tooltip => tooltip.onCropSelected = item => onSelected(_gameObject!, item));

    public virtual void hidePostWithGiftTooltip() => hide<ObjectBasePostWithGiftTooltip>();

    // ---- taking it into the hand ----

    public override bool isHoldTooltipDisplayed => isDisplayed<ObjectBaseHoldTooltip>();

    public override void showHoldTooltip(UserActionBase tool, float holdTime, Action onHoldComplete)
    {
        // An object that wants no hold tooltip gets none, and then nothing here calls
        // onHoldComplete.
        if (_gameObject?.needShowHoldTooltip == true)
            show<ObjectBaseHoldTooltip>(tool, tooltip => (tooltip.holdTime, tooltip.onHoldComplete) = (holdTime, onHoldComplete));
    }

    public override void hideHoldTooltip() => hide<ObjectBaseHoldTooltip>();

    public override bool isMoveTooltipDisplayed => isDisplayed<ObjectBaseMoveTooltip>();

    public override void showMoveTooltip(UserActionBase tool, Action onSendToShed, Action onRotate, Action onAccept, Action onCancel, Action onSell) =>
        show<ObjectBaseMoveTooltip>(tool, tooltip =>
        {
            (tooltip.onSendToShed, tooltip.onRotate, tooltip.onSell) = (onSendToShed, onRotate, onSell);
            (tooltip.onAccept, tooltip.onCancel) = (onAccept, onCancel);
        });

    public override void hideMoveTooltip() => hide<ObjectBaseMoveTooltip>();

    public override void showBuyTooltip(UserActionBase tool, Action onRotate, Action onAccept, Action onCancel) =>
        show<ObjectBaseBuyTooltip>(tool, tooltip => (tooltip.onRotate, tooltip.onAccept, tooltip.onCancel) = (onRotate, onAccept, onCancel));

    public override void hideBuyTooltip() => hide<ObjectBaseBuyTooltip>();
    public override bool isBuyTooltipDisplayed => isDisplayed<ObjectBaseBuyTooltip>();

    /// <summary>
    /// Like the four below, gives false when no such tooltip is held, because align accepts null.
    /// </summary>
    public override bool updateBuyTooltipPosition() => align(held<ObjectBaseBuyTooltip>());
    public override bool updateMoveTooltipPosition() => align(held<ObjectBaseMoveTooltip>());
    public override bool updateHoldTooltipPosition() => align(held<ObjectBaseHoldTooltip>());
    public override bool updateClickTooltipPosition() => align(held<ObjectBaseClickTooltip>());
    public bool updateCropsTooltipPosition() => align(held<ObjectBaseCropsTooltip>());
    public bool updatePostWithGiftTooltipPosition() => align(held<ObjectBasePostWithGiftTooltip>());

    // ---- showing how it is done ----

    public override bool isHandHelpToolActive => _hand?.isActive == true;

    /// <summary>A hand goes from the first button over the object to the object.</summary>
    public override void showHandHelpTool(float startShiftX = 0, float startShiftY = 0, float endShiftX = 0, float endShiftY = 0)
    {
        // A hand already at work keeps its shifts; new ones count only after it has stopped or
        // been hidden.
        if (_gameObject is not { } obj || isHandHelpToolActive)
            return;
        _hand ??= new HandHelpTool();
        _hand.setShift(startShiftX, startShiftY, endShiftX, endShiftY);
        _hand.show(UIContext.staticsGui);
        whenSeen(obj, () =>
        {
            // whenSeen may call back later, so the click tooltip is looked up then, and once more
            // whenever the start point is asked for. If it has gone by that time, OUTSIDE stands
            // in for its button.
            if (held<ObjectBaseClickTooltip>() != null)
                _hand?.alignToGameObjectTop(obj, (hand, _, _, _) => held<ObjectBaseClickTooltip>()?.firstButtonIn(hand.parent!) ?? new Vec2(OUTSIDE, OUTSIDE));
        });
    }

    public override void hideHandHelpTool()
    {
        // The field is cleared as well, so that the next show builds a new hand and doesn't use
        // the destroyed one.
        _hand?.destroy();
        _hand = null;
    }

    // ---- with the camera ----

    private bool align(ObjectBaseTooltip? tooltip)
    {
        if (tooltip == null || !canUpdate(tooltip.view))
            return false;
        tooltip.alignView();
        return true;
    }

    protected override bool alignAll()
    {
        bool any = base.alignAll();
        // |= evaluates its right side even when any is already true, so no tooltip is left out; ||
        // would stop at the first one placed.
        foreach (var tooltip in _tooltips ?? [])
            any |= align(tooltip);
        return any;
    }

    protected override void moveAway()
    {
        base.moveAway();
        // They are moved but stay in the list, so a later alignAll can bring them back.
        foreach (var tooltip in _tooltips ?? [])
            tooltip.moveAway();
        hideHandHelpTool(); // the way that it shows leads elsewhere now
    }

    public override void cleanUp()
    {
        // Calls the tooltip's own hide, which can't refuse as tryHide can. hide<T> would also
        // remove entries from the list while the loop runs over it.
        foreach (var tooltip in _tooltips ?? [])
            tooltip.hide();
        _tooltips = null;
        hideHandHelpTool();
        base.cleanUp();
    }
}

/*
 * Turns hovering and clicking on the map into marks, tooltips, object actions and walks of the
 * avatar. Hovering sets _currentOverObject and starts the timer for the icons; onSceneClick then
 * decides by that object whether to act at once, open a choice or send the avatar. The object
 * clicked last is kept in Clicks, which the tools share, so undoPreviousClickObjectSelection must
 * run before another object takes its place. A choice made in a tooltip closes it and mostly hands
 * over to another tool.
 */
using engine.core.managers.clustermanager;
using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using larkmoor.gameobjects.display;
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;

namespace larkmoor.world.useractions;

/// <summary>
/// The player's bare hand. A tap asks an object what can be done with it, a second tap does it, a tap on the ground sends the
/// farmer there, and whatever is held long enough is lifted.
/// </summary>
public partial class LarkmoorUserActionSmart : LarkmoorUserActionBase
{
    /// <summary>Seconds until the icons of a hovered object show.</summary>
    public const float TOOLTIP_FIRST_SHOW_DELAY = 0.2f;
    private const float GROUND_MESSAGE_TIME = 2;

    /// <summary>Outlives the tool, which is made anew after every other one.</summary>
    private sealed class Clicks
    {
        public ObjectBase? last, held;
        public ObjectBasePopupText? popup;
    }

    /// <summary>
    /// One instance for the whole game: a new tool finds here what the one before it left marked.
    /// </summary>
    private readonly Clicks _clicks = GameRoot.single<Clicks>();
    private GameFrameTimer? _iconsTooltipTimerFocus;

    /// <summary>What was clicked last: its tooltip may be open, and it stays marked.</summary>
    protected ObjectBase? _lastObjectBaseWithTooltip { get => _clicks.last; set => _clicks.last = value; }

    /// <summary>Says beside the pointer what lies under it.</summary>
    private ObjectBasePopupText _objectPopup => _clicks.popup ??= makePopup();

    private ObjectBasePopupText makePopup()
    {
        var pointer = GameRoot.single<RestingPointer>();
        var made = new ObjectBasePopupText(updatePopupText, Align.LowerLeft, true, TOOLTIP_FIRST_SHOW_DELAY) { isUnwanted = () => pointer.isResting };
        // Made at first use and switched off at once; setSelection subscribes it when there is
        // something to describe.
        made.unSubscribe();
        made.attachPopup(UIContext.staticsTooltips);
        return made;
    }

    /// <summary>Who has nothing to say gets no panel.</summary>
    private ObjectBasePopupDescriptor updatePopupText() =>
        _currentOverObject?.getPopupDescriptor() is { } said && (said.headerText + said.descText).Trim() != "" ? said : default;

    /// <summary>
    /// Looked up anew at each use, so it follows _currentOverObject and is null when nothing is
    /// hovered.
    /// </summary>
    private LarkmoorGameObjectUI? currentOverGameObjectUI => uiOf(_currentOverObject);
    private LarkmoorGameObjectUI? lastGameObjectWithTooltipUI => uiOf(_lastObjectBaseWithTooltip);

    public override void init(ObjectBase? target)
    {
        base.init(target);
        _iconsTooltipTimerFocus = timer(TOOLTIP_FIRST_SHOW_DELAY, onShowIconsTooltip);
        _holdTooltipTimer = timer(HOLD_TIME_BEFORE_SHOW_HOLD_TOOLTIP, onShowHoldTooltip);
        // The popup is shared with earlier tools and might still be subscribed by one of them.
        _objectPopup.unSubscribe();
        // Taken off again in cleanUp; otherwise the event would keep calling a tool that has
        // ended.
        GameEventManager.instance.onGameFieldDragStarted += onDragStarted;
        // With a mouse, something may already lie under a pointer that doesn't move, and it should
        // be marked without waiting for the next hover.
        if (_world.controller.enabledWorld && !GameContext.userInputProvider.isTouchSupported)
            onObjectOver(_world.controller.objectUnderCursor);

        static GameFrameTimer timer(float seconds, Action onTick)
        {
            var made = new GameFrameTimer(seconds, 1);
            made.onTick += _ => onTick();
            return made;
        }
    }

    public override void cleanUp()
    {
        if (destroyed)
            return;
        _iconsTooltipTimerFocus?.reset();
        abortHoldState();
        // Both reach into state that outlives this tool, so they must be undone here.
        undoPreviousClickObjectSelection();
        GameEventManager.instance.onGameFieldDragStarted -= onDragStarted;
        base.cleanUp();
    }

    public override bool isAllowedForAction(ObjectBase? obj) => isWithinReach(obj);

    // ---- hover ----

    private bool keepsItsMark(ObjectBase? obj) =>
        obj != null && obj == _lastObjectBaseWithTooltip && lastGameObjectWithTooltipUI?.isClickTooltipDisplayed == true;

    /// <summary>
    /// While the click tooltip of the object is open, hovering it again only renews its mark and
    /// leaves the rest of the base handling out.
    /// </summary>
    public override void onObjectOver(ObjectBase? obj)
    {
        if (keepsItsMark(obj))
            setSelection(true, true);
        else
            base.onObjectOver(obj);
    }

    /// <summary>
    /// Leaving an object whose click tooltip is open doesn't unmark it, so the pointer can go to
    /// the tooltip's items.
    /// </summary>
    public override void onObjectOut(ObjectBase? obj)
    {
        if (keepsItsMark(obj))
        {
            setSelection(true, true);
            return;
        }
        _holdTooltipTimer?.reset();
        base.onObjectOut(obj);
    }

    /// <summary>
    /// The arguments are ignored: the bare hand gives both highlight and selection.
    /// </summary>
    protected override void setSelection(bool highlight, bool selection)
    {
        if (_currentOverObject is not { } over)
            return;
        base.setSelection(true, true);
        _iconsTooltipTimerFocus?.start();
        // The describing popup would only get in the way of an open choice.
        if (currentOverGameObjectUI?.hasChoice != true)
            _objectPopup.subscribe();
        over.onOver();
    }

    /// <summary>
    /// What needs _currentOverObject is done before the base call, since currentOverGameObjectUI
    /// reads it too.
    /// </summary>
    protected override void unSetSelection()
    {
        if (_currentOverObject is { } over)
        {
            _iconsTooltipTimerFocus?.reset();
            currentOverGameObjectUI?.hideIconsTooltip();
            over.onOut();
        }
        _objectPopup.unSubscribe();
        base.unSetSelection();
    }

    private void onShowIconsTooltip()
    {
        // During a zoom the icons are skipped, not put off; the next setSelection starts the timer
        // again.
        if (!_world.controller.camera.zooming)
            currentOverGameObjectUI?.showIconsTooltip(this);
        _iconsTooltipTimerFocus?.reset();
    }

    // ---- a tap ----

    public override void onSceneClick(Vec3? clickPosition, ObjectBase? obj)
    {
        // Everything below goes by _currentOverObject and not by obj, which is why
        // processFakeObjectClick sets it first.
        base.onSceneClick(clickPosition, obj);
        var over = _currentOverObject;
        // A tap on bare ground or fog closes what was open, even if the hold check below then ends
        // the handling.
        if (over == null || over.meta.isFog)
            undoPreviousClickObjectSelection();
        if (_isHoldCanceled)
            return;
        if (over != null && isSecondTap(over))
        {
            // The object is ready and was clicked last, so it acts without a choice. Forgetting it
            // afterwards makes the next tap count as a first one again.
            over.executeSmartAction(new ParametersCollection { ["force_all"] = true });
            currentOverGameObjectUI?.hideClickTooltip();
            unSetSelectionFor(over);
            _lastObjectBaseWithTooltip = null;
            return;
        }
        if (over != null && canClickCurrentObject(over))
        {
            // The order matters: undoing works on the object clicked before, so it must run before
            // the new choice opens and before setCurrentClickObjectSelection overwrites the
            // reference.
            undoPreviousClickObjectSelection();
            doObjectOnClickAction(over);
            setCurrentClickObjectSelection(over);
            return;
        }
        // Only away from the own farm; there the old mark goes even when the tap hit something
        // that can't be clicked.
        if (isHiddenDecor && over != _lastObjectBaseWithTooltip)
            undoPreviousClickObjectSelection();
        _lastObjectBaseWithTooltip = over;
        GameContext.gameManager.cheatManager.onFieldMisclickHandler();
        if (clickPosition != null)
            sendAvatar(clickPosition, over);
    }

    /// <summary>What is ready needs no second question, unless it lies where nobody can go yet.</summary>
    private bool isSecondTap(ObjectBase over) => isBaseTutorCompleted && over == _lastObjectBaseWithTooltip && over.isReady && isAllowedForAction(over);

    /// <summary>
    /// Another object than the last can be clicked whenever it is allowed. The same one only while
    /// none of its three tooltips is open, so tapping it again doesn't reopen them.
    /// </summary>
    private bool canClickCurrentObject(ObjectBase over) =>
        currentOverGameObjectUI is { } overlay && isAllowedForAction(over)
        && (over != _lastObjectBaseWithTooltip
            || !(overlay.isClickTooltipDisplayed || overlay.isCropsTooltipDisplayed || overlay.isPostWithGiftTooltipDisplayed));

    private void doObjectOnClickAction(ObjectBase over)
    {
        // Not null here, because canClickCurrentObject has just required it.
        var overlay = currentOverGameObjectUI!;
        over.playClickAnimation(true, true, true);
        switch (over.clickTooltipType)
        {
            case ObjectBaseTooltipType.ClickTooltip: overlay.showClickTooltip(this, onClickTooltipItemSelected); break;
            case ObjectBaseTooltipType.CropsTooltip: overlay.showCropsTooltip(this, onCropsTooltipItemSelected); break;
            case ObjectBaseTooltipType.PostWithGiftTooltip: overlay.showPostWithGiftTooltip(this, onPostWithGiftTooltipItemSelected); break;
            // Shows the same tooltip as ClickTooltip, but its callback starts the hold-to-repeat
            // tool instead of the swipe.
            case ObjectBaseTooltipType.СlickerObject: overlay.showClickTooltip(this, onClickerTooltipItemSelected); break;
            // With no tooltip to offer, the first tap already acts.
            default: over.executeSmartAction(); break;
        }
    }

    /// <summary>
    /// Quiets the hover helpers, so that popup, icons and cursor don't compete with the choice just
    /// opened.
    /// </summary>
    protected void setCurrentClickObjectSelection(ObjectBase over)
    {
        _objectPopup.unSubscribe();
        _iconsTooltipTimerFocus?.reset();
        removeCursor();
        _lastObjectBaseWithTooltip = over;
    }

    /// <summary>
    /// May be called at any time: with nothing clicked it returns, and a second call finds null.
    /// The overlay is looked up through _lastObjectBaseWithTooltip, so that is cleared last.
    /// </summary>
    public void undoPreviousClickObjectSelection()
    {
        if (_lastObjectBaseWithTooltip is not { } last)
            return;
        last.clearHighlight(HOVER_COLOR);
        last.clearFilters();
        if (lastGameObjectWithTooltipUI is { } overlay)
        {
            overlay.hideIconsTooltip();
            overlay.hideSelection();
            hideChoices(overlay);
        }
        _lastObjectBaseWithTooltip = null;
    }

    private static void hideChoices(LarkmoorGameObjectUI overlay)
    {
        overlay.hideClickTooltip();
        overlay.hideCropsTooltip();
        overlay.hidePostWithGiftTooltip();
    }

    /// <summary>
    /// Drops the references held for this object before the base does its part, so no later tap or
    /// hover works on an object that was let go.
    /// </summary>
    public override void letGo(ObjectBase obj)
    {
        if (obj == _lastHoldTooltipObjectBase)
            abortHoldState();
        if (obj == _lastObjectBaseWithTooltip)
            undoPreviousClickObjectSelection();
        base.letGo(obj);
    }

    /// <summary>Whether the player is choosing what to do with an object.</summary>
    public bool hasChoice => lastGameObjectWithTooltipUI?.hasChoice == true;

    /// <summary>
    /// Returns true only if there was an open choice to close.
    /// </summary>
    public override bool callOff()
    {
        if (!hasChoice)
            return false;
        undoPreviousClickObjectSelection();
        return true;
    }

    protected const int NOT_HIDDEN = -1;

    /// <summary>A friend's hidden presents are not given away by marks.</summary>
    private bool isHiddenDecor => (_lastObjectBaseWithTooltip == null || _lastObjectBaseWithTooltip.meta.hiddenDecor != NOT_HIDDEN) && !isOwnFarm;

    /// <summary>As if the player had tapped the object: quests point things out that way.</summary>
    public void processFakeObjectClick(ObjectBase obj)
    {
        if (_currentOverObject is { } over)
            unSetSelectionFor(over);
        _currentOverObject = obj;
        onSceneClick(Vec3.zero, obj);
    }

    // ---- the farmer goes there ----

    private void sendAvatar(Vec3 clickPosition, ObjectBase? over)
    {
        var (worldX, _, worldZ) = clickPosition;
        // World z becomes map y. Floor rather than a bare cast, which rounds towards zero: -0.3
        // belongs to cell -1, not to cell 0.
        int x = (int)MathF.Floor(worldX), y = (int)MathF.Floor(worldZ);
        // On blocked ground the message comes last of all: not while a choice is open, not for fog
        // or things in the own field, and not if the cluster manager has shown its dialog. That
        // call stands at the end of the condition because it may open a window.
        if (_world.map.isFreeForWalk(x, y))
            moveAvatarToSelectedPosition(x, y);
        else if (!hasChoice && (over is null || isBeyondOwnField(over)) && !ClusterManager.instance.tryShowDialogAndTaskWindow(worldX, worldZ))
        {
            // It belongs to the map: windows cover it, and who taps on reads it once.
            GameContext.uiContext.showSingleNotification(
                GameContext.text["territoryIsNotPassable"], parent: UIContext.staticsTooltips, color: REFUSED_COLOR, time: GROUND_MESSAGE_TIME);
        }
    }

    /// <summary>At a neighbour's a thing says itself whose it is.</summary>
    private static bool isBeyondOwnField(ObjectBase over) => isOwnFarm && over is { isInField: false, meta.isFog: false };

    private static void moveAvatarToSelectedPosition(int x, int y)
    {
        // Without an avatar, or before the base tutorial is done, the tap has no effect.
        if (AvatarManager.instance.currentAvatar is { } avatar && isBaseTutorCompleted)
            enqueue("avatar_move", avatar, ("avatar_id", avatar.objectDBID), ("x", x), ("y", y));
    }

    // ---- what was chosen over an object ----

    private void onClickTooltipItemSelected(ObjectBase obj, ObjectBaseClickTooltipItemInfo item)
    {
        // The choice is closed while this tool is still the current one; the next line replaces
        // it.
        closeChoice(obj);
        LarkmoorWorldUserActionManager.instance.setMultiToolForClickedObject(obj, item.iconCursorName, item.onOverAction);
    }

    private void onCropsTooltipItemSelected(ObjectBase obj, ObjectBaseCropsTooltipItemInfo item)
    {
        closeChoice(obj);
        LarkmoorWorldUserActionManager.instance.setSeedToolForClickedObject(obj, item.cropId);
    }

    private void onPostWithGiftTooltipItemSelected(ObjectBase obj, ObjectBaseCropsTooltipItemInfo item)
    {
        // No other tool follows here: the post handles the chosen item itself, and an object of
        // another type is passed over.
        closeChoice(obj);
        (obj as PostWithGiftObject)?.clickToolTooltip(item.cropId);
    }

    private void onClickerTooltipItemSelected(ObjectBase obj, ObjectBaseClickTooltipItemInfo item)
    {
        closeChoice(obj);
        LarkmoorWorldUserActionManager.instance.setClickerObjectAction(obj, item.iconCursorName);
    }

    /// <summary>
    /// Works on the object handed in, not on the last clicked one, and lets go of the latter, so
    /// the cleanUp that follows a change of tool finds nothing to undo.
    /// </summary>
    private void closeChoice(ObjectBase obj)
    {
        if (uiOf(obj) is { } overlay)
            hideChoices(overlay);
        unSetSelectionFor(obj);
        _lastObjectBaseWithTooltip = null;
    }
}

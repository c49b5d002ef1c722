/*
 * Shows one slot of the workshop queue as locked, for sale, empty, waiting, crafting or finished.
 * setup stores the slot; onRefresh turns all parts off and then turns on those of the state it
 * finds, leaving slots that hold an item to draw. A slot in production registers onTick with the
 * shared GlobalCountDownTimer, and showTime rewrites the remaining time at each tick.
 * leaveCountDown ends that registration on refresh, when the time is up and on removal from the
 * scene. Clicks go either to the parent window or to pay.
 */
using larkmoor.businesslogic.building.views.factory.icons;
using larkmoor.businesslogic.factory.models;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>A place in the line of the park's workshop.</summary>
public sealed class FirQueueIcon : GameItemIconBase
{
    /// <summary>The last seconds keep the price that stood there.</summary>
    private const int ALMOST_DONE = 5;

    [Element("iconNameText")] private readonly ITextFieldZephObject itemNameText = null!;
    [Element("bottomText")] private readonly ITextFieldZephObject timerText = null!;
    [Element] private readonly PictureSlot iconAnchor = null!;
    [Element] private readonly IZephObject addIcon = null!;
    [Element] private readonly IZephObject lockIcon = null!;
    [Element] private readonly IZephObject doneIcon = null!;
    [Element] private readonly IZephObject timerIcon = null!;
    [Element] private readonly ITextFieldZephObject descText = null!;
    [Element] private readonly IZephObject getRewardButton = null!;
    [Element] private readonly IZephObject speedUpButton = null!;
    [Element("speedUpButton/speedButtonText")] private readonly ITextFieldZephObject speedButtonText = null!;
    [Element] private readonly IZephObject cancelButton = null!;
    [Element] private readonly IZephObject addToQueueButton = null!;
    [Element] private readonly IZephObject buyButton = null!;
    [Element("buyButton/goldCountText")] private readonly ITextFieldZephObject goldCountText = null!;

    public FactorySlotItem? queueItem { get; private set; }

    protected override PictureSlot picture => iconAnchor;

    /// <summary>
    /// Null under any other kind of window; the take, cancel and add buttons then do nothing, since
    /// their handlers call it with a null check.
    /// </summary>
    private FirFactoryWindow? window => parentWindow as FirFactoryWindow;

    protected override void initResourcesIcon()
    {
        ButtonHelper.setupButton(getRewardButton, () => window?.collectDecor(this), GameContext.text["btnTake"]);
        ButtonHelper.setupButton(speedUpButton, pay);
        speedButtonText.text = GameContext.text["btnSpeeding"];
        ButtonHelper.setupButton(cancelButton, () => window?.onCancelCraft(this), GameContext.text["btnCancel"]);
        ButtonHelper.setupButton(addToQueueButton, () => window?.openAllDecorTab(), GameContext.text["btnAdd"]);
        ButtonHelper.setupButton(buyButton, pay);
        // The tooltips read queueItem when they are shown, so they need no new setup when the icon
        // gets another slot.
        setTooltip(iconAnchor.view, () => $"{queueItem?.description}\n{queueItem?.descriptionText}", align: Align.LowerLeft);
        setTooltip(speedUpButton, () => $"{queueItem?.description}\n{StringHelper.TryFormat(GameContext.text["clickFor"], GameContext.text["speedUpCraftTip"])}", align: Align.LowerLeft);
    }

    public override void setup(object? data)
    {
        queueItem = data as FactorySlotItem;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // The slot may have changed since the last refresh, so the old registration goes first;
        // draw registers again only if the slot is crafting.
        leaveCountDown();
        // Everything starts hidden, so each case below only has to name what it shows, and nothing
        // stays behind from the slot's previous state.
        foreach (var part in (ReadOnlySpan<IZephObject>)
                 [itemNameText, timerText, iconAnchor.view, addIcon, lockIcon, doneIcon, timerIcon, descText, getRewardButton, speedUpButton, cancelButton, addToQueueButton, buyButton])
            part.active = false;
        // The order of the cases decides when several flags are set: a slot with isEmptyForUI
        // shows only the lock, even if isImproveButton or isEmpty holds too. A slot that fits no
        // case stays blank.
        switch (queueItem)
        {
            case null:
                break;
            case { isEmptyForUI: true }:
                lockIcon.active = true;
                break;
            case { isImproveButton: true, factory: { } factory }:
                lockIcon.active = buyButton.active = true;
                goldCountText.text = $"{factory.getImproveCost}";
                break;
            case { isEmpty: true }:
                addToQueueButton.active = addIcon.active = true;
                break;
            case { itemMeta: { } item } slot:
                draw(slot, item);
                break;
        }
        base.onRefresh();
    }

    private void draw(FactorySlotItem slot, ItemMeta item)
    {
        iconAnchor.active = itemNameText.active = true;
        iconAnchor.show(item);
        itemNameText.text = item.description ?? "";
        // Cancelling is offered only while the slot waits. Such a slot shows picture, name and
        // this button, but no time, as neither branch below applies.
        cancelButton.active = slot.isWait;
        if (slot.isFinished)
        {
            timerText.text = GameContext.text["btnReady"];
            timerText.active = getRewardButton.active = doneIcon.active = true;
        }
        else if (slot.isCrafting)
        {
            timerText.active = timerIcon.active = true;
            speedUpButton.active = slot.allowSpeedUp;
            // Registers before showTime, because showTime takes the registration back if no time
            // is left. The direct call also fills in the text at once, without waiting for the
            // first tick.
            GlobalCountDownTimer.instance.addMeOnTick(this, onTick);
            showTime();
        }
    }

    // ---- its time ----

    private void onTick(GameFrameTimer timer) => showTime();

    private void showTime()
    {
        // Runs on every tick, so it checks the slot anew: once crafting has ended or the time has
        // reached zero, it hides the timer and stops listening.
        if (queueItem is not { isCrafting: true, finishStatusTime: > 0 and var left } slot)
        {
            timerIcon.active = timerText.active = false;
            leaveCountDown();
            return;
        }
        timerText.text = Date.getFormattedTimeTickString(left, DateFormattedTimeType.DEFAULT);
        // With 6 left the price is worked out again; from 5 down to 1 only the time text changes.
        // An icon that has shown no price yet still has the word set in initResourcesIcon.
        if (left > ALMOST_DONE)
            speedButtonText.text = $"{slot.factory!.getSpeedUpCost(left)}";
    }

    /// <summary>
    /// Must name the same object and method as addMeOnTick in draw. It is also called when nothing
    /// was registered, as on a first refresh.
    /// </summary>
    private void leaveCountDown() => GlobalCountDownTimer.instance.removeMeFromTick(this, onTick);

    public override void onRemoveFromScene()
    {
        // The timer is shared and outlives this icon, so without this it would go on calling
        // showTime for an icon that has left the scene.
        leaveCountDown();
        base.onRemoveFromScene();
    }

    /// <summary>For time, or for another place.</summary>
    private void pay()
    {
        // Two buttons lead here, and the slot's state at the click decides between them: a
        // crafting slot asks to be finished, an improve slot has its factory improved, and any
        // other slot does nothing.
        if (queueItem is { isCrafting: true } slot)
            FactoryQueueItemIcon.askToFinish(slot.factory!, slot);
        else if (queueItem is { isImproveButton: true })
            queueItem.factory!.improve();
    }
}

/*
 * Shows the product being made in a factory slot, with its picture, name, tooltip and remaining
 * time. A refresh draws the product, joins the shared one-second countdown and shows the time at
 * once; each tick then shows it again. The countdown is left when the time falls below zero or the
 * icon leaves the scene. A click hands the product to the bubbles game.
 */
using larkmoor.businesslogic.bubbles.controllers;
using larkmoor.businesslogic.factory.models;

namespace larkmoor.businesslogic.bubbles.views.icons;

/// <summary>A product at work, and how long it still takes.</summary>
public sealed class BubblesCraftIcon : GameItemIconBase
{
    /// <summary>Seconds that nobody can hurry any more.</summary>
    private const int ALMOST_DONE = 2;

    [Element("CraftIconName")] private readonly ITextFieldZephObject _craftIconName = null!;
    [Element("ImageBack/ImageAnchor")] private readonly PictureSlot _imageAnchor = null!;
    [Element("CraftItemTimer")] private readonly ITextFieldZephObject _craftItemTimer = null!;
    [Element("ButtonTake")] private readonly IZephObject _buttonTake = null!;

    private FactorySlotItem? craft => IconDataEntity as FactorySlotItem;

    protected override PictureSlot picture => _imageAnchor;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        ButtonHelper.setupSilentButton(_buttonTake, select, GameContext.text["btnSelect"]);
        _craftItemTimer.active = false;
    }

    public override void onRefresh()
    {
        if (craft is { itemMeta: { } item })
        {
            _craftIconName.text = item.description ?? "";
            _imageAnchor.show(item);
            setTooltip(_imageAnchor.view, item.about, 1, align: Align.LowerLeft);
            // Joined before showTime, which may leave the countdown again at once when no time is
            // left; the other way round, a finished product would stay registered until the next
            // tick.
            GlobalCountDownTimer.instance.addMeOnTick(this, onSecond);
            showTime();
        }
        base.onRefresh();
    }

    public override void onRemoveFromScene()
    {
        leaveCountDown();
        base.onRemoveFromScene();
    }

    private void leaveCountDown() => GlobalCountDownTimer.instance.removeMeFromTick(this, onSecond);

    private void onSecond(GameFrameTimer timer) => showTime();

    private void showTime()
    {
        // No product counts as -1, which ends the ticking. With 3 left the timer is visible, with
        // 2 it is hidden, and the text never goes below 0.
        long left = craft?.finishStatusTime ?? -1;
        if (left < 0)
            leaveCountDown();
        _craftItemTimer.active = left > ALMOST_DONE;
        _craftItemTimer.text = Date.getFormattedTimeTickString(Math.Max(left, 0), DateFormattedTimeType.DEFAULT);
    }

    private void select()
    {
        GameContext.windowsManager.getOpenedWindowInstance(BubblesGameManager.BUBBLES_CRAFT_WINDOW_NAME)?.closeWindow();
        BubblesGameManager.instance.setCraftItem(craft);
    }
}

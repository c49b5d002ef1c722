/*
 * Has the player hand over the first order once its goods are there. The card is selected for him
 * as soon as it exists, and then the arrow points at the yellow button. The step ends when the
 * order is no longer ready, and complete closes the window.
 */
namespace larkmoor.tutor.steps.start;

/// <summary>Both goods are there, and somebody is waiting for them.</summary>
public sealed class TutorStartStep11Order() : OrderStep("tutor_step11_order_board", "TutorOrderBoardStep6")
{
    /// <summary>
    /// The base check comes first because it is false for a null order, so order! is read only when
    /// there is one.
    /// </summary>
    public override bool canExecute => base.canExecute && order!.isReady;

    protected override void guide()
    {
        until(() => order is not { isReady: true });
        when(() => window is { ordersPanel.selectedDataIndex: 0 }, () =>
        {
            holdList();
            pointAtButton("tp_yellow_button_order", AlignPointArrow.Left, 20);
            speakUnderTheList("TutorOrderBoardStep7");
        });
        when(() => card != null, () => card?.onTutorIconClick());
        // The window is open but has no card yet: nothing is done, and the call to the board isn't
        // repeated.
        when(() => window != null, () => { });
    }

    public override void complete()
    {
        GameContext.windowsManager.closeAllOfType(LarkmoorWindowProvider.OrderWindow);
        base.complete();
    }
}

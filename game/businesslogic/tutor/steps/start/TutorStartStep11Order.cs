namespace larkmoor.tutor.steps.start;

/// <summary>Both goods are there, and somebody is waiting for them.</summary>
public sealed class TutorStartStep11Order() : OrderStep("tutor_step11_order_board", "TutorOrderBoardStep6")
{
    /// <summary>Between the name of who asks and what he asks for, and not over his words beside it.</summary>
    private const float OVER_THE_GOODS = 130, LEFT_OF_THE_LETTER = -20;

    public override bool canExecute => base.canExecute && order!.isReady;

    protected override void guide()
    {
        until(() => order is not { isReady: true });
        when(() => window is { ordersPanel.selectedDataIndex: 0 }, () =>
        {
            holdList();
            pointAtButton("tp_yellow_button_order", AlignPointArrow.Left, 20);
            speak("TutorOrderBoardStep7", Align.MiddleCenter, OVER_THE_GOODS, shiftX: LEFT_OF_THE_LETTER);
        });
        when(() => card != null, () => card?.onTutorIconClick());
        when(() => window != null, () => { });
    }

    public override void complete()
    {
        GameContext.windowsManager.closeAllOfType(LarkmoorWindowProvider.OrderWindow);
        base.complete();
    }
}

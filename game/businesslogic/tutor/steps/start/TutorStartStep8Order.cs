namespace larkmoor.tutor.steps.start;

/// <summary>What the village wants, before one has it.</summary>
public sealed class TutorStartStep8Order() : OrderStep("tutor_step8_order_board", "TutorOrderBoardStep1")
{
    private bool _hasRead;

    /// <summary>Stands beside the orders and can be tapped without harm, until the first of them is there.</summary>
    private static IZephObject? helper => window?.view.findChildByName("big_didozo_image");

    protected override void guide()
    {
        _hasRead = false;
        until(() => _hasRead && window == null);
        when(() => window is { ordersPanel.selectedDataIndex: 0 }, () =>
        {
            _hasRead = true;
            pointAtButton("CloseButton", AlignPointArrow.Left, 25);
            speakUnderTheList("TutorOrderBoardStep3");
        });
        when(() => window != null, () =>
        {
            holdList();
            stage.allowOnly(() => window?.view, () => card?.view ?? helper);
            stage.pointAt(() => card?.loadedView?.findChildByName("image_holder"), AlignPointArrow.Right, 160);
            speakUnderTheList("TutorOrderBoardStep2");
        });
    }
}

namespace larkmoor.businesslogic.tasks.views;

/// <summary>A campaign can begin, or has ended. It goes on when the player has closed the window.</summary>
public sealed class PromoTaskEventWindow : PromoWindow
{
    private TaskEventBase? _taskEvent;

    public override string windowName => LarkmoorWindowProvider.PromoTaskEventWindow;

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        if (parameters?.Get<TaskEventBase?>("taskEvent", null) is not { } taskEvent)
        {
            Log.w("Invalid format data passed to PromoTaskEventWindow.", LogTag.UI);
            return;
        }
        _taskEvent = taskEvent;
        announce(taskEvent.eventTitle, taskEvent.eventDescHeader, taskEvent.eventDesc, taskEvent.illustrationPath, taskEvent.taskDescriptionCharacterIcon);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        if (_taskEvent is not { } taskEvent)
        {
            Log.w("No data passed to PromoTaskEventWindow.", LogTag.UI);
            return;
        }
        if (taskEvent.isWaitToStart)
        {
            labelButton("btnGoWork");
        }
        else if (taskEvent.isWaitForFinish)
        {
            DescriptionLabel.text = taskEvent.eventFinalText;
            labelButton("btnGreat");
        }
    }

    protected override void leave() => closeWindow();
    protected override void play() => closeWindow();

    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        _taskEvent?.onClosePromoWindow();
    }
}

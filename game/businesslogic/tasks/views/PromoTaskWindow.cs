using engine.core.gameobject.objects;

namespace larkmoor.businesslogic.tasks.views;

/// <summary>A great quest begins or ends.</summary>
public sealed class PromoTaskWindow : PromoWindow
{
    private TaskBase? _task;

    public override string windowName => LarkmoorWindowProvider.PromoTaskWindow;

    private bool isOver => _task is { isTaskCompleted: true } or { canCompleteTask: true };

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        if (parameters?.Get<TaskBase?>("task", null) is not { } task)
        {
            Log.w("Invalid format data passed to PromoTaskWindow.", LogTag.UI);
            return;
        }
        _task = task;
        announce(task.promoWindowTitle, task.promoDescHeader, task.promoDesc, task.illustrationPath, task.taskDescriptionCharacterIcon);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        if (_task is not { } task)
        {
            Log.w("No data passed to PromoTaskWindow.", LogTag.UI);
            return;
        }
        if (task.isNewTask)
        {
            labelButton("btnGoWork");
        }
        else if (isOver)
        {
            DescriptionLabel.text = task.promoFinalDesc;
            labelButton("btnGreat");
        }
    }

    protected override void leave()
    {
        closeWindow();
        if (_task is not { } task)
            return;
        task.isStartPromoActivated = true;
        task.isFinalPromoActivated |= isOver;
    }

    protected override void play()
    {
        leave();
        if (isOver || _task is not { } task)
            return;
        if (task.hasNotTaskGroup)
            task.openTaskWindow();
        else
            task.openMapWindow();
    }
}

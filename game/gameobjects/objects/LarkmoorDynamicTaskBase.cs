namespace larkmoor.gameobjects.objects;

/// <summary>A quest whose record comes from the server. Until that has come it asks for nothing.</summary>
public class LarkmoorDynamicTaskBase(int taskId) : LarkmoorTaskBase(taskId)
{
    private TaskMeta? _own;

    public override bool needAnalytics => false;

    public override bool isVideoEnable => GameContext.gameManager.rewardedVideoManager?.adIsAvailableAndConfigAllows(
        GameContext.dynamicConfig.adsSettings["dynamic_task_ads_settings"], "video_enable") == true;

    protected override TaskMeta obtainTaskData() => _own ?? base.obtainTaskData();

    public override void setTaskData(TaskMeta? record)
    {
        if (record == null)
            return;
        taskData = _own = record;
        base.setTaskData(record);
    }
}

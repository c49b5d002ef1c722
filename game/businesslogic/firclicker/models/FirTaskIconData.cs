namespace larkmoor.businesslogic.firclicker.models;

/// <summary>A place of the order board as its card shows it.</summary>
public sealed class FirTaskIconData(FirClickerOrder order)
{
    public FirClickerOrder order { get; } = order;
    public int slotState => order.slotState;
    public bool needManualTaskData => order.needManualTaskData;
    public bool isEmptySlot => order.isNoOrdersForThisSlot;
    public bool needTimer => order is { isWaitForRefresh: true, needManualTaskData: false };
    public long timeToRefresh => order.timeToRefresh;
    public TaskBase? task => order.task;
    public bool needNewIcon => order is { isNewOrder: true, task.canCompleteTask: false };

    /// <summary>An order that asks for a house names the step that it is at.</summary>
    public string taskName => order.task is not { } quest ? ""
        : quest.goal(0) is { hasFieldType: true, itemMeta: { finalBuildStep: >= 2 } house } ? StringHelper.TryFormat(quest.taskTitle, $"{house.currentBuildStep}") : quest.taskTitle;

    /// <summary>The picture of what is to be done.</summary>
    public string rewardIconPath => order.task?.goalIconPath(0) ?? "";

    public void completeOrder() => order.completeOrder();
    public void declineOrder() => order.declineOrder();
}

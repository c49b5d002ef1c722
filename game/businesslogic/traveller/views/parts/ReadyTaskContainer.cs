namespace larkmoor.businesslogic.traveller.views.parts;

/// <summary>All of it is there, and only has to go into the basket.</summary>
public sealed class ReadyTaskContainer : OpenTaskContainer
{
    [Element] private readonly IZephObject CompleteButtonView = null!;

    public ReadyTaskContainer(UIWindow parent, IZephObject view) : base(parent, view) => ButtonHelper.setupButton(CompleteButtonView, complete, GameContext.text["btnComplete"]);

    private void complete()
    {
        if (quest is { canCompleteTask: true } asked)
            _data!.expedition.sendFor(LarkmoorCommand.COMPLETE_EXPEDITION_ORDER, asked.taskId);
    }
}

namespace larkmoor.server;

/// <summary>What the rules ask about quests. Until there are some, none runs and none is done.</summary>
public sealed class QuestFacts
{
    public Func<Turn, int, bool> IsActive { get; set; } = (_, _) => false;
    public Func<Turn, int, bool> IsCompleted { get; set; } = (_, _) => false;
    public Func<Turn, string, bool> IsGroupActive { get; set; } = (_, _) => false;
    public Func<Turn, string, bool> IsEventActive { get; set; } = (_, _) => false;
}

namespace larkmoor.businesslogic.tasks.models;

/// <summary>A page beside the quests that another feature brings: the traveller's map, the achievements.</summary>
/// <param name="make">Builds it on its view, once for each window. The part aligns itself when it is refreshed.</param>
/// <param name="waiting">How much on it waits for the player.</param>
/// <param name="tryOpen">False when it can't be seen now; the feature has said why.</param>
public sealed record TasksListPage(Func<UIWindow, IZephObject, WindowPart> make, Func<long> waiting, Func<bool> tryOpen);

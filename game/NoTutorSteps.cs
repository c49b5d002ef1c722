namespace larkmoor;

/// <summary>A game without lessons: every player counts as one who knows his farm.</summary>
public sealed class NoTutorSteps : ITutorStepsProvider;

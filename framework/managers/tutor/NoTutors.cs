namespace engine.core.managers.tutor;

/// <summary>A game without tutorials: every player counts as one who knows it.</summary>
public sealed class NoTutors : TutorManager
{
    public override bool enabled => false;
    public override bool isLoaded { get => true; set { } }
    public override bool isCompletedBaseTutor => true;

    public override bool isCompleted(string tutorName) => true;
    public override bool isTutorForCurrentLocation(string tutorType) => false;

    public override void loadState(GameAction action)
    {
    }

    public override void onReload()
    {
    }
}

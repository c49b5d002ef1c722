namespace larkmoor.tutor.steps.start;

/// <summary>Something on the farm waits to be taken: a tap on it, and one on the button over it.</summary>
public abstract class GatherStep(string stepID, string speech, float rest, float handAfter = 3) : GuidedStep
{
    protected abstract ObjectBase? thing { get; }
    protected abstract bool isThere { get; }

    public override string id => stepID;
    public override bool canExecute => isThere;

    public override void onExecute()
    {
        stage.set(Bars.Level);
        gatherRound();
        until(() => !isThere, rest);
        when(() => isBusyWith(thing), () => stage.accept());
        otherwise(() =>
        {
            stage.mark(thing, handAfter);
            speak(speech);
        });
    }

    /// <summary>The camera goes there, and so does everybody.</summary>
    protected abstract void gatherRound();
}

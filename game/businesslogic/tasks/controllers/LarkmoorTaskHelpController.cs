using engine.core.tasks;

namespace larkmoor.businesslogic.tasks.controllers;

/// <summary>Who leads the player to his goals on the farm.</summary>
public sealed partial class LarkmoorTaskHelpController : TaskHelpController
{
    public static LarkmoorTaskHelpController instance => GameRoot.single<LarkmoorTaskHelpController>();

    protected override ITaskHelpHandler customHandler { get; } = new LarkmoorTaskHelpCustomHandler();
}

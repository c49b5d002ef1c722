using engine.core.ui.windows;

namespace larkmoor;

/// <summary>The large parts that the loader puts together, each as a way to make it.</summary>
public sealed class GameParts
{
    /// <summary>Puts the game's own services into the context: configuration, sound, interface, helpers.</summary>
    public required Action fillContext { get; init; }
    public required Func<World> world { get; init; }
    public required Func<WindowProvider> windows { get; init; }
    public required Func<ITutorStepsProvider> tutorSteps { get; init; }
    public required Func<IUserInputProvider> input { get; init; }
}

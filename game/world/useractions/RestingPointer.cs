namespace larkmoor.world.useractions;

/// <summary>
/// Knows whether the pointer still lies where the last tap or the last window has left it. Then the player looks at what he did,
/// and asks nothing of what happens to lie below.
/// </summary>
public sealed class RestingPointer
{
    /// <summary>Pixels that a hand moves without meaning it.</summary>
    private const float NUDGE = 8;

    private Vec3? _left;

    public RestingPointer()
    {
        GameEventManager.instance.OnWindowClosed += (_, _) => leave();
        GameContext.framesListener.onUpdate += _ => look();
    }

    public bool isResting => _left != null;

    private static IUserInputProvider input => GameContext.userInputProvider;

    private void leave() => _left = input.mousePosition;

    private void look()
    {
        if (input.isLeftMouseButtonHold || input.isLeftMouseButtonUp)
            leave();
        else if (_left is { } left && left.distanceTo(input.mousePosition) >= NUDGE)
            _left = null;
    }
}

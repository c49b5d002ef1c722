namespace engine.core.managers;

/// <summary>Scenes that take the camera and the player's eyes, such as a new level. One at a time, and nothing may come in between.</summary>
public sealed class CameraScenes
{
    private object? _current;

    /// <summary>A scene has ended. Another may begin at once.</summary>
    public event Action? onOver;

    public static CameraScenes instance => GameRoot.single<CameraScenes>();

    public bool isOn => _current != null;

    /// <summary>How often the player has come to a place. What he sees before the first look there was nothing to go back to.</summary>
    public int arrivals { get; private set; }

    public bool isCurrent(object scene) => _current == scene;

    public void onArrival() => arrivals++;

    public void begin(object scene) => _current = scene;

    /// <param name="scene">Does nothing when another one is on.</param>
    /// <param name="isBrokenOff">The game is loaded anew, and nobody is to go on.</param>
    public void end(object scene, bool isBrokenOff = false)
    {
        if (_current != scene)
            return;
        _current = null;
        if (!isBrokenOff)
            onOver?.Invoke();
    }
}

namespace engine.core.utils;

/// <summary>What the player has chosen: volumes, reminders, tall objects.</summary>
public class GameSettings
{
    public static GameSettings instance => GameRoot.single<GameSettings>();

    public float soundVolume { get; set; } = 1;
    public float musicVolume { get; set; } = 0.32f;
    public bool disableAnimations { get => false; set { } }
    public bool multibuyEnabled { get; set; } = true;
    public bool highObjectsEnabled { get; set; } = true;
}

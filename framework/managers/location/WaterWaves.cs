/*
 * Holds the settings of water waves as immutable, named presets. A preset writes only what it sets
 * for itself and takes the rest from the property defaults, so a changed default reaches each
 * preset that is silent about it: alpha 0.5 holds for USUAL and RIVER, not for the other three.
 */
namespace engine.core.managers.location;

/// <summary>How the waves of a location roll.</summary>
public sealed record WaterWaves
{
    public static readonly WaterWaves USUAL = new();
    public static readonly WaterWaves LIVELY = new() { repeat1 = (10, 1.1f), repeat2 = (2, 0.5f), alphaRepeat = (1, 1), alpha = 0.65f };
    public static readonly WaterWaves STORMY =
        new() { repeat1 = (4, 1.1f), speed1 = (0.04f, 0.5f), repeat2 = (2, 0.5f), speedsFactor = 0.3f, alphaRepeat = (1, 1), alpha = 0.75f };
    /// <summary>
    /// speed2 repeats the default here, so RIVER keeps its value if the default is changed.
    /// </summary>
    public static readonly WaterWaves RIVER = new() { speed2 = (-0.05f, 0.3f), speedsFactor = 0.3f, alphaRepeat = (1, 0.1f) };
    public static readonly WaterWaves CLEAR = new() { alpha = 0.75f };

    public (float x, float y) speed1 { get; init; } = (0.04f, 0.1f);
    public (float x, float y) repeat1 { get; init; } = (3, 1.1f);
    public float normalDisplacement1 { get; init; } = -0.3f;
    public (float x, float y) speed2 { get; init; } = (-0.05f, 0.3f);
    public (float x, float y) repeat2 { get; init; } = (2, 1);
    public float normalDisplacement2 { get; init; } = 0.3f;
    public float normalSpeed { get; init; } = 0.05f;
    public float speedsFactor { get; init; } = 0.5f;
    public (float x, float y) alphaRepeat { get; init; } = (1, 4);
    public float alpha { get; init; } = 0.5f;
}

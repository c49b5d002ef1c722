using System.Numerics;
using System.Text.Json;

namespace tamvik;

/// <summary>A number between two.</summary>
public readonly record struct Range(float Low, float High)
{
    public static implicit operator Range(float value) => new(value, value);
}

/// <summary>
/// Many small pictures that fly, such as dust, leaves, smoke or confetti. Where two numbers are given, each particle draws its own between them.
/// Lengths are tiles, times seconds, angles degrees.
/// </summary>
public sealed record ParticleEffect
{
    static readonly JsonSerializerOptions format = new() { IncludeFields = true };

    /// <summary>The file name of the picture; a soft round dot when there is none.</summary>
    public string Picture { get; init; } = "";

    /// <summary>How many there are, at most.</summary>
    public int Count { get; init; } = 20;

    /// <summary>How long new ones appear; at 0 all begin together.</summary>
    public float Duration { get; init; }

    /// <summary>Begins again and again until it is stopped.</summary>
    public bool Loops { get; init; }

    public Range Life { get; init; } = 1;

    /// <summary>The size of the box in which they begin.</summary>
    public Vector3 Area { get; init; }

    /// <summary>The way they fly off, and how far each may differ from it; 180 is every way.</summary>
    public Vector3 Way { get; init; } = Vector3.UnitY;
    public float Spread { get; init; } = 30;

    public Range Speed { get; init; } = 1;

    /// <summary>How much speed they lose; at 1 about two thirds in the first second.</summary>
    public float Drag { get; init; }

    public Vector3 Gravity { get; init; }

    /// <summary>How far they swing from side to side, as leaves do.</summary>
    public float Swing { get; init; }

    public Range Size { get; init; } = .2f;

    /// <summary>How they are turned at first, and how much they turn in a second.</summary>
    public Range Turn { get; init; }
    public Range Spin { get; init; }

    /// <summary>The size at evenly spaced moments of their life, times their own size.</summary>
    public float[] Sizes { get; init; } = [1];

    /// <summary>The colour at evenly spaced moments of their life, times that of the picture.</summary>
    public Color[] Colors { get; init; } = [Color.White];

    /// <summary>At 1 they add their light to what is behind them, as fire does; at 0 they cover it.</summary>
    public float Glow { get; init; }

    /// <summary>They lie on the ground instead of facing the camera, as the ring around a tap does.</summary>
    public bool Lies { get; init; }

    /// <summary>They are only seen in the dark.</summary>
    public bool AtNight { get; init; }

    public string ToText() => JsonSerializer.Serialize(this, format);

    /// <exception cref="JsonException">The text describes no effect.</exception>
    public static ParticleEffect Parse(string text) => JsonSerializer.Deserialize<ParticleEffect>(text, format) ?? throw new JsonException("There is no effect.");
}

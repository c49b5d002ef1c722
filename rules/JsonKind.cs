namespace engine.core.rules;

/// <summary>What a <see cref="Json"/> node holds.</summary>
public enum JsonKind : byte { Missing, Null, Bool, Integer, Float, Text, Array, Object }

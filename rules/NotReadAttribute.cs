namespace engine.core.rules;

/// <summary>A public field that is no part of the document.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotReadAttribute : Attribute;

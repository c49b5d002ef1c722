namespace engine.core.xml;

/// <summary>What opens and closes a stretch of text that holds no tags.</summary>
public record CDataDefinition(string startText, string endText, bool ignoreCase);

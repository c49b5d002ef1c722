namespace engine.core.utils.tpsheetparser;

/// <summary>What lies on a sheet, in the order of its file.</summary>
public sealed record SpriteSheetInfo(Size textureSize, IReadOnlyList<SpriteInfo> sprites);

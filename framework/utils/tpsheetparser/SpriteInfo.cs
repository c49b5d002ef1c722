namespace engine.core.utils.tpsheetparser;

/// <summary>One picture of a sheet.</summary>
/// <param name="name">Its name.</param>
/// <param name="rect">Its place on the sheet, in pixels.</param>
/// <param name="pivotX">The point that it hangs on, as the file says it.</param>
/// <param name="pivotY">See <paramref name="pivotX"/>.</param>
/// <param name="scale">The middle that stretches while the borders around it keep their size.</param>
public sealed record SpriteInfo(string name, Rectangle rect, float pivotX, float pivotY, Rectangle scale);

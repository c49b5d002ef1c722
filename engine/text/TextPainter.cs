using SkiaSharp;

namespace tamvik;

/// <summary>Draws the letters of a text: shadow, rim and face, each for the whole text before the next.</summary>
internal readonly struct TextPainter(TextLayout layout, float scale)
{
    public void Paint(SKCanvas canvas)
    {
        var style = layout.Style;
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = 2 * style.Outline,
            StrokeJoin = SKStrokeJoin.Round,
        };
        if (style.ShadowColor.A > 0)
        {
            // Letters overlap, so a transparent shadow fades as a whole.
            using var layer = new SKPaint { Color = style.ShadowColor };
            if (style.ShadowColor.A < 255) canvas.SaveLayer(layer);
            else canvas.Save();
            canvas.Translate(style.Shadow.X, -style.Shadow.Y);
            paint.Color = style.ShadowColor with { A = 255 };
            Draw(canvas, paint);
            canvas.Restore();
        }
        if (style.Outline > 0)
        {
            paint.Color = style.OutlineColor;
            Draw(canvas, paint);
        }
        paint.Style = SKPaintStyle.Fill;
        paint.Color = style.Color;
        using var fade = Fade();
        Draw(canvas, paint, fade, faces: true);
    }

    void Draw(SKCanvas canvas, SKPaint paint, SKShader? fade = null, bool faces = false)
    {
        var (style, color) = (layout.Style, paint.Color);
        foreach (var line in layout.Lines)
        {
            // Lines on whole pixels look alike.
            float baseline = MathF.Round(line.Baseline * scale) / scale;
            foreach (var run in line.Runs)
            {
                paint.Color = faces ? run.Color ?? color : color;
                paint.Shader = run.Color == null ? fade : null;
                canvas.DrawText(run.Letters, line.X, baseline, paint);
            }
            if (line.Runs.Count == 0) continue;
            float thickness = style.Size / 14;
            if (style.Underlined) canvas.DrawRect(line.X, baseline + thickness * 1.5f, line.Width, thickness, paint);
            if (style.Struck) canvas.DrawRect(line.X, baseline - style.Size * .26f, line.Width, thickness, paint);
        }
    }

    SKShader? Fade()
    {
        if (layout.Style.Fade is not { } fade) return null;
        var area = layout.Lines.Select(line => line.Bounds).Aggregate(SKRect.Union);
        var (start, way) = fade.Sideways ? (new SKPoint(area.Left, area.Top), new SKPoint(area.Width, 0)) : (new SKPoint(area.Left, area.Bottom), new SKPoint(0, -area.Height));
        var shift = new SKPoint(way.X * fade.Offset, way.Y * fade.Offset);
        return SKShader.CreateLinearGradient(start + shift, start + shift + way, [fade.Start, fade.End], SKShaderTileMode.Clamp);
    }
}

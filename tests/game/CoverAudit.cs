using tamvik;

namespace larkmoor.tests;

/// <summary>Finds texts on which something lies that is painted later, and texts that are wider than the plate they stand on.</summary>
public sealed class CoverAudit
{
    /// <summary>In pixels: letters may touch an edge, and pictures have soft ones.</summary>
    private const float Grain = 2, Tolerance = 2;

    /// <summary>So much of a letter has to be hidden, in grains.</summary>
    private const int Hidden = 8;

    /// <summary>Larger ones are places for whole lists.</summary>
    private const float LargestIcon = 120;

    private static readonly Dictionary<(string, Vector2), Texture> pictures = [];

    private readonly List<(Label Label, Area[] Lines)> texts = [];
    private readonly List<(Picture Picture, Area Area)> plates = [];
    private readonly List<string> faults = [];
    private bool hasAll;

    /// <summary>What lies on one window never stands on another, so each is looked at alone.</summary>
    /// <param name="hasAll">Everything is shown at once: what lies over the middle of a text takes turns with it.</param>
    public static IEnumerable<string> Faults(Element window, bool hasAll = false)
    {
        var audit = new CoverAudit { hasAll = hasAll };
        if (window.ActiveInTree) audit.Look(window, 1, new(new(float.MinValue), new(float.MaxValue)));
        return audit.faults;
    }

    private void Look(Element element, float alpha, Area clip)
    {
        alpha *= hasAll ? 1 : element.Alpha;
        if (!element.Active || alpha <= .3f) return;
        if (element is Picture { Shown: true } picture && picture.Tint.A * alpha > .3f * byte.MaxValue) Paint(picture, clip);
        else if (hasAll && element.Children.Count == 0 && element.Name.Contains("Icon") && element.Width < LargestIcon) Paint(element, clip);
        if (element is Label { Text.Length: > 0 } label) Write(label, clip);
        if (element.Clips || element is Picture { Masks: true }) clip = clip.Meet(Pixels(element));
        if (clip.IsEmpty) return;
        foreach (var child in element.Children)
            if (child is Element below) Look(below, alpha, clip);
    }

    private void Paint(Element picture, Area clip)
    {
        var area = Pixels(picture).Meet(clip);
        if (area.IsEmpty) return;
        foreach (var (label, lines) in texts)
            if (lines.Sum(line => Covered(picture, area.Meet(line))) >= Hidden && !(hasAll && TakesTurns(picture, label, area.Contains(Middle(lines))))) faults.Add($"{TextAudit.Path(label)}: under {TextAudit.Path(picture)}: \"{label.Text}\"");
        if (picture is Picture plate) plates.Add((plate, area));
    }

    /// <summary>Only what stands beside a text, or in the same button, is surely there together with it, unless it lies right upon it.</summary>
    private static bool TakesTurns(Node above, Node text, bool isInPlace)
    {
        if (isInPlace) return true;
        for (var node = above.Parent; node != null; node = node.Parent)
            if (node == text.Parent) return false;
        return true;
    }

    private static Vector2 Middle(Area[] lines) => (lines.Aggregate(lines[0].Min, (least, line) => Vector2.Min(least, line.Min)) + lines.Aggregate(lines[0].Max, (most, line) => Vector2.Max(most, line.Max))) / 2;

    private static int Covered(Element picture, Area area)
    {
        int covered = 0;
        for (float y = area.Min.Y + Grain / 2; y < area.Max.Y; y += Grain)
            for (float x = area.Min.X + Grain / 2; x < area.Max.X; x += Grain)
                if (IsSolid(picture, new(x, y)) && ++covered >= Hidden) return covered;
        return covered;
    }

    private void Write(Label label, Area clip)
    {
        var (text, start) = (label.Lines, new Vector2(label.Area.Min.X, label.Area.Max.Y));
        Area[] lines = [.. text.Lines.Where(line => !line.Bounds.IsEmpty).Select(line => Pixels(label, new(
            start + new Vector2(line.Bounds.Left, -line.Bounds.Bottom) * text.Scale, start + new Vector2(line.Bounds.Right, -line.Bounds.Top) * text.Scale)))];
        if (lines.Length == 0) return;
        foreach (var (other, below) in texts)
            if (below.Any(line => lines.Any(mine => line.Meet(mine).Meet(clip) is { IsEmpty: false } both && both.Size.X > Tolerance && both.Size.Y > Tolerance)) && !(hasAll && TakesTurns(label, other, lines.Any(line => line.Contains(Middle(below))))))
                faults.Add($"{TextAudit.Path(other)}: under {TextAudit.Path(label)}: \"{other.Text}\" and \"{label.Text}\"");
        foreach (var line in lines)
        {
            if (line.Meet(clip) != line) continue; // on its way through a list
            var (plate, area) = plates.LastOrDefault(plate => plate.Area.Contains(line.Centre) && IsSolid(plate.Picture, line.Centre));
            if (plate != null && (!hasAll || plate == label.Parent || plate.Parent == label.Parent) && area.Size.X > area.Size.Y * 1.5f && area.Size.Y > line.Size.Y * .7f && (line.Min.X < area.Min.X - Tolerance || line.Max.X > area.Max.X + Tolerance))
                faults.Add($"{TextAudit.Path(label)}: {line.Size.X:0} wide on {TextAudit.Path(plate)} of {area.Size.X:0}: \"{label.Text}\"");
        }
        texts.Add((label, [.. lines.Select(line => line.Meet(clip)).Where(line => !line.IsEmpty)]));
    }

    public static Area Pixels(Element element) => Pixels(element, element.Area);

    private static Area Pixels(Element element, Area area)
    {
        Vector2 a = Vector2.Transform(area.Min, element.World), b = Vector2.Transform(area.Max, element.World);
        return new(Vector2.Min(a, b), Vector2.Max(a, b));
    }

    /// <summary>Whether the picture hides what is below it there.</summary>
    private static bool IsSolid(Element element, Vector2 pixel)
    {
        if (element is not Picture { Sprite: { } sprite } picture) return true;
        Matrix4x4.Invert(picture.World, out var back);
        var (place, area) = (Vector2.Transform(pixel, back), picture.Area);
        var size = area.Size;
        if (picture.KeepsAspect) size = sprite.Size * MathF.Min(size.X / sprite.Size.X, size.Y / sprite.Size.Y);
        place += size / 2 - area.Centre;
        if (place.X < 0 || place.Y < 0 || place.X > size.X || place.Y > size.Y) return false;
        if (picture.Mirrored) place.X = size.X - place.X;
        if (picture.Fill == Fill.Horizontal && place.X > size.X * picture.Amount) return false;
        var borders = sprite.Borders;
        var point = new Vector2(
            Along(place.X, size.X, borders.Left, borders.Right, sprite.Size.X, sprite.PixelsPerUnit),
            Along(size.Y - place.Y, size.Y, borders.Top, borders.Bottom, sprite.Size.Y, sprite.PixelsPerUnit));
        var texture = sprite.Texture;
        if (texture.Name.Length > 0) // each game reads them anew
            lock (pictures)
                if (!pictures.TryAdd((texture.Name, new(texture.Width, texture.Height)), texture)) texture = pictures[(texture.Name, new(texture.Width, texture.Height))];
        return texture.OpacityAt((sprite.Start + point) / new Vector2(texture.Width, texture.Height)) > .5f;
    }

    /// <summary>Which pixel of a row is shown at a place, where the ends keep their size.</summary>
    private static float Along(float place, float room, float first, float last, float length, float perUnit)
    {
        float shrink = MathF.Min(1, room * perUnit / MathF.Max(1, first + last));
        float start = first * shrink / perUnit, end = last * shrink / perUnit;
        if (place < start) return place / start * first;
        if (place > room - end) return length - (room - place) / end * last;
        return first + (place - start) / MathF.Max(.01f, room - start - end) * (length - first - last);
    }
}

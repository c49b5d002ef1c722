using tamvik;

namespace larkmoor.art.world;

/// <summary>Pictures of single models on nothing, for items whose best icon is the thing itself.</summary>
public static class Portrait
{
    /// <summary>A square PNG that the model fills, seen as the game's camera sees it, only from closer to the ground.</summary>
    /// <param name="model">The name of its file without ending, like "wheat_2".</param>
    public static byte[] Of(string model, int size) => Of(Shapes.Finely(World.Find(model)), size);

    /// <param name="yaw">Where the camera looks: 270 is straight into the face of whoever stands there.</param>
    internal static byte[] Of(Shapes shapes, int size, float yaw = 315)
    {
        const float Pitch = 20, FieldOfView = 16, Margin = 1.04f;
        var corners = shapes.Corners.Select(corner => corner.Position).ToArray();
        var box = corners.Aggregate(Box.Empty, (box, point) => box.With(point));
        var look = new Camera(default, yaw, Pitch, FieldOfView, 1);
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, look.Forward));
        var up = Vector3.Cross(look.Forward, right);
        float distance = box.Size.Length() * 4;

        // More than once: the next look knows how much nearer things are larger.
        var middle = box.Centre;
        for (int pass = 0; pass < 3; pass++)
        {
            var eye = middle - look.Forward * distance;
            Vector2 low = new(float.MaxValue), high = new(float.MinValue);
            foreach (var corner in corners)
            {
                var way = corner - eye;
                var seen = new Vector2(Vector3.Dot(way, right), Vector3.Dot(way, up)) / Vector3.Dot(way, look.Forward);
                (low, high) = (Vector2.Min(low, seen), Vector2.Max(high, seen));
            }
            middle += (right * (low.X + high.X) + up * (low.Y + high.Y)) / 2 * distance;
            distance *= MathF.Max(high.X - low.X, high.Y - low.Y) * Margin / (2 * MathF.Tan(FieldOfView * MathF.PI / 360));
        }
        return new Snapshot(size, size, new(middle - look.Forward * distance, yaw, Pitch, FieldOfView, 1), 4).AddAlone(shapes).Png();
    }
}

/*
 * Draws models into an array of pixels on the processor alone. The Add methods move each part into
 * the world, cut it at a plane before the camera and keep the triangles that face it in two lists,
 * points and faces. Pixels then sorts the faces into horizontal strips and draws these in
 * parallel: Draw first finds what is nearest at each sample, and only then asks Color for its
 * light and takes the mean. Png packs the result. The threads read the lists without a lock, so
 * add nothing while Pixels runs.
 */
using SkiaSharp;
using tamvik;

namespace larkmoor.art.world;

/// <summary>What a surface does with the light: things shine, the ground takes shadows, shadows only darken the ground.</summary>
enum Surface { Model, Ground, Water, Shadow }

/// <summary>
/// A picture of models, drawn without window and graphics card: for icons and for looking at what was made.
/// Every pixel is the mean of some samples; where nothing stands it stays transparent.
/// </summary>
sealed class Snapshot(int width, int height, Camera camera, int samples = 3)
{
    const int Rows = 16; // of pixels that one thread draws at a time

    /// <summary>
    /// For water, Shine carries the first image coordinate instead of a gloss, and Reef the second.
    /// Color reads them back by the surface of the face.
    /// </summary>
    record struct Point(Vector3 World, Vector3 Normal, Vector3 Color, float Shine, float Reef = 0);

    /// <summary>A triangle in the picture: its corners in samples, one divided by their distance, and what lies at them.</summary>
    record struct Face(Vector3 A, Vector3 B, Vector3 C, int First, Surface Surface);

    /// <summary>
    /// Three points in a row belong to each face, beginning at its First. Corners are stored again
    /// for each triangle and never shared, so both lists must grow together.
    /// </summary>
    readonly List<Point> points = [];
    readonly List<Face> faces = [];
    readonly Matrix4x4 view = camera.Matrix;
    readonly int wide = width * samples, high = height * samples;
    /// <summary>
    /// One light for the whole picture: the last added part that brings "_Daylight" sets it, also
    /// for what was added before, since it is applied only when the pixels are coloured.
    /// </summary>
    Vector3 daylight = Vector3.One;

    public Snapshot Add(Shapes shapes, Vector3 at = default, float turn = 0, float scale = 1) => Add(shapes.File(), at, turn, scale);

    /// <summary>A model without its shadow.</summary>
    public Snapshot AddAlone(Shapes shapes)
    {
        // This passes over the shadow of the model as a whole; a part that has its own shadow
        // still casts it.
        foreach (var part in shapes.File().Parts) Add(part, Matrix4x4.Identity);
        return this;
    }

    public Snapshot Add(ModelFile model, Vector3 at = default, float turn = 0, float scale = 1)
    {
        // The leftmost matrix works first: scale, then turn, then move. In another order the model
        // would swing around the origin or its position would be scaled.
        var place = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(at);
        foreach (var part in model.Parts) Add(part, place);
        Add(model.Shadow, place);
        return this;
    }

    /// <summary>Ground that takes shadows.</summary>
    public void Ground(Shapes shapes) =>
        Add(new([.. shapes.Corners.Select(corner => new Vertex(corner.Position, corner.Normal, corner.Color))], [.. shapes.Triangles]), Matrix4x4.Identity, Surface.Ground);

    void Add(ModelPart part, in Matrix4x4 above)
    {
        // Returns before the children, so everything beneath such a part is left out too.
        if (part.Name.Contains("Season", StringComparison.Ordinal)) return;
        var place = Matrix4x4.CreateScale(part.Scale) * Matrix4x4.CreateFromQuaternion(part.Rotation) * Matrix4x4.CreateTranslation(part.Position) * above;
        if (part.Material.Values.TryGetValue("_Daylight", out var light)) daylight = new(light.X, light.Y, light.Z);
        var centre = place.Translation;
        // Measured from the part's origin. Far parts use their simple mesh if they have one; a
        // part without any mesh draws nothing itself, but its shadow and children are still added.
        bool near = Vector3.DistanceSquared(camera.Position, centre) < Renderer.FarAway * Renderer.FarAway;
        if ((near ? part.Mesh : part.Simple ?? part.Mesh) is { } mesh && camera.Sees(Vector3.Transform(mesh.Bounds.Centre, place), mesh.Bounds.Size.Length() * part.Scale.X))
            Add(mesh, place, part.Material.Values.ContainsKey("_Ground") ? Surface.Ground : part.Material.Shader.EndsWith("OceanWater") ? Surface.Water : Surface.Model);
        Add(part.Shadow, place);
        foreach (var child in part.Children) Add(child, place);
    }

    void Add(ShadowShape? shadow, in Matrix4x4 place)
    {
        if (shadow == null || !camera.Sees(place.Translation, 5)) return;
        // The shadow is cast with the turn and scale of the part but without its position. That is
        // added afterwards without the height, so the shadow of a raised part still lies at .04,
        // just above the ground. The third number of a corner is its darkness and travels as a
        // colour.
        var cast = ShadowCaster.Cast(shadow, place with { Translation = default });
        Add(new([.. cast.Corners.Select(corner => new Vertex(new(corner.X, .04f, corner.Y), Vector3.UnitY, new(corner.Z)))], cast.Triangles),
            Matrix4x4.CreateTranslation(place.Translation with { Y = 0 }), Surface.Shadow);
    }

    void Add(MeshData mesh, in Matrix4x4 place, Surface surface)
    {
        var moved = new Point[mesh.Vertices.Length];
        for (int i = 0; i < moved.Length; i++)
        {
            var vertex = mesh.Vertices[i];
            // Scaling changes the length of a normal, so it is made one long again.
            moved[i] = new(Vector3.Transform(vertex.Position, place), Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, place)), vertex.Color, surface == Surface.Water ? vertex.Image.X : vertex.Shine, vertex.Image.Y);
        }
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
            Clip([moved[mesh.Triangles[i]], moved[mesh.Triangles[i + 1]], moved[mesh.Triangles[i + 2]]], surface);
    }

    /// <summary>Cuts off what lies behind the camera.</summary>
    void Clip(ReadOnlySpan<Point> corners, Surface surface)
    {
        const float Near = 1;
        // A triangle cut by one plane has at most four corners.
        Span<Point> kept = stackalloc Point[4];
        int count = 0;
        for (int i = 0; i < 3; i++)
        {
            Point from = corners[i], to = corners[(i + 1) % 3];
            // How far each end lies beyond the near plane; negative means it must go. Without the
            // cut, Seen would divide by zero or mirror what is behind the camera.
            float a = Vector3.Dot(from.World - camera.Position, camera.Forward) - Near, b = Vector3.Dot(to.World - camera.Position, camera.Forward) - Near;
            if (a >= 0) kept[count++] = from;
            if (a >= 0 == b >= 0) continue;
            // Reached only when the ends lie on different sides, so a - b is not zero. With a = 3
            // and b = -1 the cut lies at .75 of the edge.
            float way = a / (a - b);
            kept[count++] = new(Vector3.Lerp(from.World, to.World, way), Vector3.Lerp(from.Normal, to.Normal, way), Vector3.Lerp(from.Color, to.Color, way), float.Lerp(from.Shine, to.Shine, way), float.Lerp(from.Reef, to.Reef, way));
        }
        // A fan around the first corner: four corners give the triangles 0 1 2 and 0 2 3, and none
        // left gives nothing.
        for (int i = 2; i < count; i++)
        {
            var face = new Face(Seen(kept[0].World), Seen(kept[i - 1].World), Seen(kept[i].World), points.Count, surface);
            if (Area(face.A, face.B, face.C) <= 0 && surface != Surface.Shadow) continue; // seen from behind
            if (Area(face.A, face.B, face.C) < 0) continue;
            points.AddRange([kept[0], kept[i - 1], kept[i]]);
            faces.Add(face);
        }
    }

    /// <summary>Right and down in samples, and one divided by the distance.</summary>
    Vector3 Seen(Vector3 world)
    {
        // One divided by the distance changes evenly across the picture, which the distance itself
        // does not. Draw relies on that when it mixes the corners.
        var p = Vector4.Transform(new Vector4(world, 1), view);
        return new((p.X / p.W * .5f + .5f) * wide, (.5f - p.Y / p.W * .5f) * high, 1 / p.W);
    }

    /// <summary>
    /// Twice the area, positive when the corners run clockwise in the picture, where y points down.
    /// </summary>
    static float Area(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    /// <summary>Four bytes a pixel: red, green, blue, opacity; the colours are multiplied by it.</summary>
    public byte[] Pixels()
    {
        var pixels = new byte[width * height * 4];
        // Rounded up, so 40 rows of pixels give three strips, the last with only 8 rows.
        var strips = new List<int>[(height + Rows - 1) / Rows];
        for (int i = 0; i < strips.Length; i++) strips[i] = [];
        for (int i = 0; i < faces.Count; i++)
        {
            var (a, b, c, _, _) = faces[i];
            // With 3 samples a strip is 48 sample rows high, so a face from 40 to 100 goes into
            // strips 0, 1 and 2. Each of them draws only its own share.
            int from = (int)MathF.Max(0, MathF.Min(a.Y, MathF.Min(b.Y, c.Y)) / (Rows * samples));
            int to = (int)MathF.Min(strips.Length - 1, MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) / (Rows * samples));
            for (int strip = from; strip <= to; strip++) strips[strip].Add(i);
        }
        // No two strips write the same rows of the array, so they need no lock.
        Parallel.For(0, strips.Length, strip => Draw(pixels, strip * Rows, strips[strip]));
        return pixels;
    }

    public byte[] Png()
    {
        using var image = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), Pixels());
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    void Draw(byte[] pixels, int top, List<int> inside)
    {
        int rows = Math.Min(Rows, height - top);
        // Zero means that nothing is there, and greater means nearer, as these hold one divided by
        // the distance. Water is kept apart from the rest, so that what lies beneath can shine
        // through.
        float[] nearest = new float[wide * rows * samples], surfaces = new float[nearest.Length];
        (int Face, float B, float C)[] seen = new (int, float, float)[nearest.Length], water = new (int, float, float)[nearest.Length];
        var sunlight = new float[nearest.Length];
        Array.Fill(sunlight, 1);
        foreach (int index in inside)
        {
            var face = faces[index];
            var (a, b, c, first, surface) = face;
            float area = Area(a, b, c);
            if (area <= 0) continue;
            int left = Math.Max(0, (int)MathF.Min(a.X, MathF.Min(b.X, c.X))), right = Math.Min(wide - 1, (int)MathF.Max(a.X, MathF.Max(b.X, c.X)));
            int upper = Math.Max(top * samples, (int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y))), lower = Math.Min((top + rows) * samples - 1, (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)));
            for (int y = upper; y <= lower; y++)
                for (int x = left; x <= right; x++)
                {
                    var p = new Vector3(x + .5f, y + .5f, 0);
                    // The shares of corners b and c at this sample; a has what is left. A negative
                    // share, or a sum above one, means outside.
                    float u = Area(a, p, c) / area, v = Area(a, b, p) / area;
                    if (u < 0 || v < 0 || u + v > 1) continue;
                    // Shares in the picture are not shares on the surface, so the next line
                    // corrects them. If a.Z is 1 and b.Z is .5, halfway between them depth is .75
                    // and u falls from .5 to .33: the far half of an edge looks shorter.
                    float depth = a.Z + (b.Z - a.Z) * u + (c.Z - a.Z) * v;
                    (u, v) = (u * b.Z / depth, v * c.Z / depth);
                    int at = (y - top * samples) * wide + x;
                    if (surface == Surface.Shadow)
                    {
                        float dark = points[first].Color.X * (1 - u - v) + points[first + 1].Color.X * u + points[first + 2].Color.X * v;
                        dark = Math.Clamp(dark, 0, 1);
                        // The darkest shadow wins, and overlapping ones don't add up. The curve is
                        // soft at both ends: darkness .5 leaves .77 of the sunlight, full darkness
                        // .54.
                        sunlight[at] = MathF.Min(sunlight[at], 1 - .46f * dark * dark * (3 - 2 * dark));
                    }
                    else if (surface == Surface.Water)
                    {
                        if (depth > surfaces[at]) (surfaces[at], water[at]) = (depth, (index, u, v));
                    }
                    else if (depth > nearest[at]) (nearest[at], seen[at]) = (depth, (index, u, v));
                }
        }

        for (int y = 0; y < rows; y++)
            for (int x = 0; x < width; x++)
            {
                var sum = Vector4.Zero;
                for (int i = 0; i < samples * samples; i++)
                {
                    int at = (y * samples + i / samples) * wide + x * samples + i % samples;
                    // An empty sample adds neither colour nor opacity, though it counts in the
                    // mean. With 6 of 9 samples covered the opacity becomes 170.
                    if (nearest[at] == 0 && surfaces[at] == 0) continue;
                    var color = nearest[at] > 0 ? Color(seen[at], sunlight[at]) : default;
                    if (surfaces[at] > nearest[at])
                    {
                        var above = Color(water[at], sunlight[at], out float covers);
                        // Water with nothing beneath it is drawn as if it covered fully, or it
                        // would mix with black.
                        color = Vector3.Lerp(color, above, nearest[at] > 0 ? covers : 1);
                    }
                    // Limited before the mean is taken, so one glaring sample can't outshine its
                    // neighbours at an edge.
                    sum += new Vector4(Vector3.Clamp(color, default, Vector3.One), 1);
                }
                sum *= 255f / (samples * samples);
                int pixel = ((top + y) * width + x) * 4;
                for (int i = 0; i < 4; i++) pixels[pixel + i] = (byte)(sum[i] + .5f);
            }
    }

    Vector3 Color((int Face, float B, float C) seen, float sunlight) => Color(seen, sunlight, out _);

    /// <param name="covers">How little one sees of what lies behind.</param>
    Vector3 Color((int Face, float B, float C) seen, float sunlight, out float covers)
    {
        var face = faces[seen.Face];
        Point a = points[face.First], b = points[face.First + 1], c = points[face.First + 2];
        Vector3 Mix(Vector3 a, Vector3 b, Vector3 c) => a + (b - a) * seen.B + (c - a) * seen.C;
        Vector3 world = Mix(a.World, b.World, c.World), normal = Vector3.Normalize(Mix(a.Normal, b.Normal, c.Normal)), color = Mix(a.Color, b.Color, c.Color);
        var more = Mix(new(a.Shine, a.Reef, 0), new(b.Shine, b.Reef, 0), new(c.Shine, c.Reef, 0));
        covers = 1;
        // The ground takes daylight into its colour before it is lit; models and water are
        // multiplied by it afterwards. Sunlight, and with it the shadows, reaches only ground and
        // water.
        if (face.Surface == Surface.Ground) return Light.OnGround(color * daylight, normal, sunlight);
        if (face.Surface == Surface.Model) return Light.OnModel(color, normal, Vector3.Normalize(camera.Position - world), more.X) * daylight;
        var water = Light.OnWater(world, more.X, more.Y, sunlight);
        covers = water.W;
        return new Vector3(water.X, water.Y, water.Z) * daylight;
    }
}

using System.Numerics;

namespace tamvik;

/// <summary>Draws the quads of a canvas: one mesh for all of them, one call for each batch.</summary>
internal sealed class CanvasRenderer : IDisposable
{
    const string VertexCode = """
        #version 330 core
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 point;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec3 look;
        uniform vec2 window;
        out vec2 atPixel, atPoint;
        flat out vec3 greyFlatLevel;
        out vec4 tintColor;

        void main()
        {
            atPixel = place;
            atPoint = point;
            tintColor = color;
            greyFlatLevel = look;
            gl_Position = vec4(place / window * 2 - 1, 0, 1);
        }
        """;

    const string FragmentCode = """
        #version 330 core
        in vec2 atPixel, atPoint;
        flat in vec3 greyFlatLevel;
        in vec4 tintColor;
        uniform sampler2D image;
        out vec4 result;

        #ifdef MASKED
        uniform sampler2D secondImage;
        uniform mat4 maskPlace;      // from pixels to the mask's own rectangle, which begins at 0
        uniform vec2 maskSize;
        uniform vec4 maskBorders;    // left, below, right, above, in the same measure
        uniform vec4 maskPoints;     // the same, as parts of the picture
        uniform vec4 maskArea;       // the picture within its texture

        float slice(float at, float size, float low, float high, float lowPoint, float highPoint)
        {
            if (at < low) return at / low * lowPoint;
            if (at > size - high) return 1. - (size - at) / high * highPoint;
            return mix(lowPoint, 1. - highPoint, (at - low) / max(size - low - high, .0001));
        }

        float visible()
        {
            vec2 at = (maskPlace * vec4(atPixel, 0, 1)).xy;
            if (any(lessThan(at, vec2(0))) || any(greaterThan(at, maskSize))) return 0.;
            vec2 point = vec2(slice(at.x, maskSize.x, maskBorders.x, maskBorders.z, maskPoints.x, maskPoints.z),
                slice(at.y, maskSize.y, maskBorders.y, maskBorders.w, maskPoints.y, maskPoints.w));
            return texture(secondImage, mix(maskArea.xy, maskArea.zw, point)).a;
        }
        #endif

        void main()
        {
            vec4 color = textureLod(image, atPoint, greyFlatLevel.z);
            color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(.3, .59, .11))), greyFlatLevel.x);
            color.rgb = mix(color.rgb, vec3(color.a), greyFlatLevel.y);
            result = color * tintColor;
        #ifdef MASKED
            result *= visible();
        #endif
        }
        """;

    readonly Graphics graphics;
    readonly Mesh mesh;
    readonly Shader plain, masked;
    readonly ShaderValues values = new();
    int[] triangles = [];
    Vector2 window;

    public CanvasRenderer(Graphics graphics)
    {
        this.graphics = graphics;
        mesh = new(graphics, 2, 2, 4, 3);
        plain = new(graphics, VertexCode, FragmentCode);
        masked = new(graphics, VertexCode, FragmentCode.Replace("330 core", "330 core\n#define MASKED"));
    }

    public void Upload(QuadBuffer quads, bool all)
    {
        var (first, end) = quads.TakeChanges();
        if (all) mesh.Set(quads.Corners, Triangles(quads.Count));
        else if (first < end) mesh.Change(first * 4, quads.Corners[(first * 4)..(end * 4)]);
    }

    public void Draw(QuadBuffer quads, Target? target, Vector2 pixels)
    {
        if (window != pixels) values.Set("window", new Vector4(window = pixels, 0, 0));
        foreach (var (picture, mask, first, count) in quads.Batches)
        {
            graphics.Draw(new(mask == null ? plain : masked, mesh)
            {
                Target = target, Image = picture, SecondImage = mask?.Picture, Values = mask?.Values ?? values,
                Blend = Blend.Over, Depth = Depth.Ignore, CullBack = false, FirstIndex = first * 6, IndexCount = count * 6,
            });
        }
    }

    public void Dispose()
    {
        mesh.Dispose();
        plain.Dispose();
        masked.Dispose();
    }

    /// <summary>All quads have the same two triangles.</summary>
    ReadOnlySpan<int> Triangles(int quads)
    {
        if (triangles.Length < quads * 6)
        {
            triangles = new int[Math.Max(quads, 1024) * 12];
            for (int i = 0; i < triangles.Length; i++) triangles[i] = i / 6 * 4 + (i % 6) switch { 0 or 3 => 0, 1 => 1, 2 or 4 => 2, _ => 3 };
        }
        return triangles.AsSpan(0, quads * 6);
    }
}

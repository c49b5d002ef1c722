namespace tamvikwrapper.world.camera;

/// <summary>The engine's camera in the world. Whoever draws the world, or casts a ray into it, looks through this one.</summary>
public sealed class MainCamera() : Node("MainCamera")
{
    private Camera _look;
    private (Matrix4x4 place, float fieldOfView, float size, Vector2 screen) _lookedAt;

    public static MainCamera instance => GameRoot.single<MainCamera>();

    /// <summary>Degrees from the lower to the upper edge of the picture.</summary>
    public float fieldOfView { get; set; } = 30;

    /// <summary>Half the height of what is seen when lines stay parallel; 0 for a look with perspective.</summary>
    public float orthographicSize { get; set; }

    private static Vector2 screen
    {
        get
        {
            var resolution = GameContext.resolutionProvider;
            return resolution == null ? new Vector2(1280, 720) : new Vector2(Math.Max(resolution.screenWidth, 1), Math.Max(resolution.screenHeight, 1));
        }
    }

    public Camera look
    {
        get
        {
            var now = (World, fieldOfView, orthographicSize, screen);
            if (now == _lookedAt)
                return _look;
            _lookedAt = now;
            float aspect = now.screen.X / now.screen.Y;
            return _look = orthographicSize > 0 ? Camera.Parallel(World, orthographicSize, aspect) : Camera.At(World, fieldOfView, aspect);
        }
    }

    /// <summary>All that lies behind a pixel, counted from the lower left corner.</summary>
    public Ray rayThrough(float x, float y) => look.Through(new Vector2(x, y), screen);

    /// <summary>The pixel of a point of the world, and how far ahead of the camera it lies.</summary>
    public Vector3 toScreen(Vector3 point) => look.ToPicture(point, screen);

    /// <summary>The point of the world at a pixel and a distance.</summary>
    public Vector3 toWorld(Vector3 point)
    {
        var ray = rayThrough(point.X, point.Y);
        return ray.Start + ray.Way * (look.IsParallel ? point.Z : point.Z / Vector3.Dot(ray.Way, look.Forward));
    }
}

namespace tamvikwrapper.world.camera;

/// <summary>The polygon of the map that the camera stays in.</summary>
public abstract partial class TamvikCameraManager
{
    private const int MAX_EDGES = 7;
    private const int MAX_PUSHES = 12;

    private readonly CameraBorderCoof[] _bounds = new CameraBorderCoof[MAX_EDGES];
    private Vec2[] _cameraBounds = [];
    private Vec2[]? _boundsOfEdges;

    /// <summary>The points of the ground that have to stay inside the bounds.</summary>
    private Vector3 _leftBottomBounds, _rightBottomBounds;

    public Vec2[] cameraBounds => _cameraBounds;

    private void takeLocationBounds()
    {
        if (controller?.camera == this && GameContext.gameManager?.locationManager?.currentLocation?.locationBounds is { } bounds)
            updateCameraBounds(bounds);
    }

    /// <summary>The same polygon comes again with every movement, and costs nothing then.</summary>
    public void updateCameraBounds(Vec2[] bounds)
    {
        _cameraBounds = bounds;
        if (ReferenceEquals(bounds, _boundsOfEdges))
            return;
        _boundsOfEdges = bounds;
        Array.Clear(_bounds);
        if (bounds.Length == 0)
            return;
        var middle = new Vector2(bounds.Min(p => p.x) + bounds.Max(p => p.x), bounds.Min(p => p.y) + bounds.Max(p => p.y)) * 0.5f;
        for (int i = 0; i < Math.Min(bounds.Length, MAX_EDGES); i++)
            _bounds[i] = CameraBorderCoof.between(bounds[i], bounds[(i + 1) % bounds.Length], middle);
    }

    // ---- staying inside ----

    /// <summary>Where the map lies behind a pixel.</summary>
    protected abstract Vector3 ground(Vector3 pixel, Vector3 offset = default);

    /// <summary>A place of the world as the map counts it, and a way along the map as the world does.</summary>
    protected abstract Vector2 onMap(Vector3 place);
    protected abstract Vector3 alongMap(Vector2 way);

    private bool isNeedCameraClamp => neededPush() != Vector2.Zero;

    /// <summary>
    /// Two points at the lower edge of the view stay inside the polygon. The nearer one looks, the further below the edge they lie,
    /// so that the camera may come nearer to the border.
    /// </summary>
    private Vector2 neededPush()
    {
        var (width, high) = (screenSize.X, screenSize.Y);
        float near = MathF.Pow((_maxHeight - height) / _maxHeight, 3) * 5;
        _leftBottomBounds = ground(new Vector3((near * width) + STAGE_WIDTH_DIFF, -near * high, 0));
        _rightBottomBounds = ground(new Vector3(width - STAGE_WIDTH_DIFF - (near * width), -near * high, 0));
        var push = Vector2.Zero;
        foreach (var edge in _bounds)
        {
            var tested = onMap(edge.a + edge.b > 0 ? _leftBottomBounds : _rightBottomBounds);
            push += edge.push(tested.X, tested.Y);
        }
        return push.X.isRoundEqual(0) && push.Y.isRoundEqual(0) ? Vector2.Zero : push;
    }

    /// <summary>Where two borders meet, getting inside one may lead out of the other again.</summary>
    public Vec3 clampCameraPosition()
    {
        var sum = Vector2.Zero;
        for (int i = 0; i < MAX_PUSHES && neededPush() is var push && push != Vector2.Zero; i++)
        {
            sum += push;
            moveBy(alongMap(push));
        }
        return alongMap(sum).toVec3();
    }

    protected virtual void moveBy(Vector3 way) => translate(way.toVec3());
}

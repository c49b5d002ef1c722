namespace larkmoor.gameobjects.objects;

/// <summary>A cell on a ship's way, how the ship lies there, and how the step towards it begins and ends.</summary>
public readonly struct TraderBoatMovePoint(int x, int y, int rotation, int animType)
{
    private readonly int _x = x, _y = y, _rotation = rotation, _animType = animType;

    public int x => _x;
    public int y => _y;
    public int rotation => _rotation;

    /// <summary>One of <see cref="ZephTween.EaseType"/>.</summary>
    public int animType => _animType;
}

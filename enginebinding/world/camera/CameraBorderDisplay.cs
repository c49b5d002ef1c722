using System.Numerics;
using engine.core;
using engine.core.utils;
using engine.core.world;
using tamvik;

namespace tamvikwrapper.world.camera;

/// <summary>Draws on the ground how far the camera may go and where fog lies. Developers see it, players never.</summary>
internal sealed class CameraBorderDisplay
{
    private const string SHADER = "Quellmark/Unlit/AlphaShader";
    private const float WIDTH = 0.15f;
    private const float ABOVE_GROUND = 0.1f;

    private readonly Node _lines = new("CameraBorders");
    private (Vec2[] bounds, Vector3 left, Vector3 right) _shown;

    public static bool isWanted => GameContext.apiManager?.platform?.isLocal == true || GameContext.gameManager?.cheatManager?.showBorders == true;

    /// <param name="bounds">The polygon that the camera stays in.</param>
    /// <param name="left">What of the view it holds: this point of the ground,</param>
    /// <param name="right">and this one.</param>
    public void show(Vec2[] bounds, Vector3 left, Vector3 right)
    {
        _lines.Active = true;
        if (_shown == (bounds, left, right) || World3DLayers.root.rawData is not Node world)
            return;
        _shown = (bounds, left, right);
        foreach (var line in _lines.Children.ToArray())
            line.Destroy();
        world.Add(_lines);
        draw(bounds, 0, 0, 255);
        draw([new(left.X, left.Z), new(right.X, right.Z)], 255, 0, 0);
        foreach (var fog in GameContext.gameManager.locationManager.currentLocation.fogTileRegions ?? [])
            draw([new(fog.left, fog.top), new(fog.right, fog.top), new(fog.right, fog.bottom), new(fog.left, fog.bottom)], 0, 0, 0);
    }

    public void hide() => _lines.Active = false;

    private void draw(Vec2[] corners, byte red, byte green, byte blue)
    {
        if (corners.Length < 2)
            return;
        var points = Array.ConvertAll(corners, corner => new Vector3(corner.x, ABOVE_GROUND, corner.y));
        _lines.Add(new Part("border")
        {
            Mesh = Primitives.Line(points, WIDTH, Vector3.One, closed: true),
            Materials = [new Material(SHADER) { Picture = new Texture(1, 1, [red, green, blue, 255]) }],
        });
    }
}

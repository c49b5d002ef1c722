/*
 * Keeps debug outlines under one node. Each call of show first switches that node on or off, then
 * compares what it would draw with _shown, and only on a difference destroys the old lines and
 * builds new ones. The outlines are made with x and z along the ground and y as height, and draw
 * turns each colored group into one part.
 */
using engine.core.managers.clustermanager;
using engine.core.world;

namespace tamvikwrapper.world.camera;

/// <summary>Draws on the ground how far the camera may go and where fog lies and clears. Developers see it, players never.</summary>
internal sealed class CameraBorderDisplay(bool isFlat)
{
    private const string SHADER = "Quellmark/Unlit/AlphaShader";
    private const float WIDTH = 0.15f;
    private const float ABOVE_GROUND = 0.1f;

    private readonly Node _lines = new("CameraBorders");
    private (Vec2[] bounds, Vector3 left, Vector3 right, bool all, int spread, int locked) _shown;

    private static bool showsAll => GameContext.apiManager?.platform?.isLocal == true || GameContext.gameManager?.cheatManager?.showBorders == true;

    /// <summary>Only where the fog has spread.</summary>
    private static bool showsFog => GameContext.gameManager?.cheatManager?.enableFogSpawnGrid == true;

    /// <param name="bounds">The polygon that the camera stays in.</param>
    /// <param name="left">What of the view it holds: this point of the map,</param>
    /// <param name="right">and this one.</param>
    public void show(Vec2[] bounds, Vector3 left, Vector3 right)
    {
        bool all = showsAll;
        _lines.Active = all || showsFog;
        if (!_lines.Active || (isFlat ? World2DLayers.root : World3DLayers.root).rawData is not Node world)
            return;
        var map = GameContext.world.map;
        // The bounds array is compared by reference, the spawn tiles and clusters by their count,
        // so a new array or another count brings a redraw.
        var now = (bounds, left, right, all, map.spawnGrid.Count, ClusterManager.instance.allCluster.Count);
        if (_shown == now)
            return;
        _shown = now;
        // Walks a copy, since destroying a line may change the list of children.
        foreach (var line in _lines.Children.ToArray())
            line.Destroy();
        world.Add(_lines);
        // A flat world lies in x and y while the outlines lie in x and z, so the whole node is
        // turned by a quarter.
        _lines.Rotation = isFlat ? Extensions.toRotation(-90, 0, 0) : Quaternion.Identity;
        if (all)
        {
            draw(0x0000FF, [Array.ConvertAll(bounds, corner => new Vector3(corner.x, 0, corner.y))]);
            draw(0xFF0000, [[onGround(left), onGround(right)]]);
            draw(0x000000, GameContext.gameManager.locationManager.currentLocation.fogTileBounds?.Select(corners => Array.ConvertAll(corners, leaned)) ?? []);
            if (!isFlat)
                draw(0xFF0000, ClusterManager.instance.allCluster.Values.Select(cluster => cluster.region.Select(corner => new Vector3(corner.x, 0, corner.y)).ToArray()));
        }
        draw(0xFF00FF, map.spawnGrid.Select(square));
        if (map.initSpawnPoint is { } start)
            draw(0x0000FF, [square(start)]);
    }

    private Vector3 onGround(Vector3 place) => isFlat ? new(place.X, 0, place.Y) : place;

    /// <summary>
    /// The corners go round the tile, (2,3), (2,4), (3,4), (3,3), because draw joins neighbors and
    /// closes the line; in another order it would cross the tile.
    /// </summary>
    private static Vector3[] square(WorldMapTile tile) =>
        [leaned(new(tile.x, tile.y, 0)), leaned(new(tile.x, tile.y + 1, 0)), leaned(new(tile.x + 1, tile.y + 1, 0)), leaned(new(tile.x + 1, tile.y, 0))];

    /// <summary>As an isometric place draws it.</summary>
    private static Vector3 leaned(Vec3 cell)
    {
        var (x, y, height) = cell;
        var here = GameContext.gameManager.locationManager.currentLocation;
        // Without the isometric drawing only the axes change places: cell (4, 7, 2) becomes (4, 2,
        // 7), its height going to y.
        if (!here.isometric)
            return new(x, height, y);
        var place = IsometricHelper.twoDToIso(cell, here.isometricTileWidthInPixel, here.isometricTileHeightInPixel);
        return new(place.x, height, place.y);
    }

    private void draw(uint color, IEnumerable<Vector3[]> outlines)
    {
        (MeshData, Matrix4x4)[] lines =
        [
            .. outlines.Where(corners => corners.Length > 1)
                .Select(corners => (Primitives.Line(corners, WIDTH, Vector3.One, closed: true), Matrix4x4.CreateTranslation(0, ABOVE_GROUND, 0))),
        ];
        // Outlines of fewer than two corners are left out, and a group with none remaining adds no
        // part.
        if (lines.Length == 0)
            return;
        // The color is split into bytes with full alpha, so 0xFF00FF gives 255, 0, 255, 255 as the
        // one pixel of the texture.
        byte[] pixel = [(byte)(color >> 16), (byte)(color >> 8), (byte)color, 255];
        _lines.Add(new Part("border") { Mesh = MeshData.Merge(lines), Materials = [new Material(SHADER) { Picture = new Texture(1, 1, pixel) }] });
    }
}

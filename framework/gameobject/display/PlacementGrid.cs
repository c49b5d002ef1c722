namespace engine.core.gameobject.display;

/// <summary>A grid on the ground around a footprint, one cell wider on every side.</summary>
public sealed class PlacementGrid(uint lineColor)
{
    /// <summary>Just over the ground, which would hide parts of its lines.</summary>
    private const float LIFT = 0.02f;

    private IZephObject? _grid;
    private int _gridWidth, _gridHeight;

    public void showGrid(Vec2 position, int width, int height) => updatePosition(position, width, height);

    public void updatePosition(Vec2 position, int width, int height)
    {
        if (_grid == null || _gridWidth != width + 2 || _gridHeight != height + 2)
        {
            hideGrid();
            _grid = newGrid(width + 2, height + 2);
        }
        _grid.setPosition(position.x + width * 0.5f, LIFT, position.y + height * 0.5f);
    }

    public void hideGrid()
    {
        _grid?.destroy();
        _grid = null;
    }

    private IZephObject newGrid(int width, int height)
    {
        (_gridWidth, _gridHeight) = (width, height);
        var grid = GameContext.gameObjectProvider.createPlacementGrid(lineColor, width, height).view;
        grid.active = true;
        grid.setScale(width, 1, height);
        GameContext.world.addViewToField(grid);
        return grid;
    }
}

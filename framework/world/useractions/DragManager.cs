using engine.core.gameobject.display;
using engine.core.managers.location;

namespace engine.core.world.useractions;

/// <summary>Carries one lifted object over the tiles.</summary>
public class DragManager(World world)
{
    private const uint FREE_COLOR = 0x00FF00;

    /// <summary>Shows the area that something must stay in; all drags share it.</summary>
    private sealed class AreaGrid
    {
        public PlacementGrid? grid;
    }

    private readonly World _world = world;
    private ObjectBase? _object;
    private float _rotatedByDeg;
    private bool _isRelative;
    private (float x, float y) _relativeMouse;
    private Rectangle? _dragRectangle;
    private bool _needRectangle;
    private int _restrictWidthIncrement = -1;
    private int _restrictHeightIncrement = -1;
    private bool _needRestrictDragArea;

    public event Action? completeDrag;

    public ObjectBase? dragObject => _object;
    public bool dragAreaRestricted => _dragRectangle != null;

    private static Location? location => GameContext.gameManager.locationManager.currentLocation;
    private static int step => Math.Max(location?.tileSize ?? 1, 1);

    /// <param name="obj">What is lifted.</param>
    /// <param name="rotatedByDeg">Whole quarter turns.</param>
    /// <param name="withObjectModel">Shows the outline and the grid under it.</param>
    /// <param name="followMouseCursor">In every frame; otherwise the tool asks for each step.</param>
    /// <param name="needRestrictDragArea">Keeps it on the land of the location.</param>
    /// <param name="useRelativeMode">The object hangs where it was grabbed; one that is nowhere yet, by its middle.</param>
    public void startDrag(
        ObjectBase obj, int rotatedByDeg, bool withObjectModel, bool followMouseCursor, bool needRestrictDragArea, bool useRelativeMode)
    {
        if (_object != null)
            throw new InvalidOperationException("Can`t start drag, already dragging something");
        _object = obj;
        obj.isInDrag = true;
        (_rotatedByDeg, _needRectangle, _isRelative) = (rotatedByDeg, withObjectModel, useRelativeMode);
        grab();
        (obj as MobileObjectBase)?.stopMove(false);
        obj.lift();
        if (followMouseCursor)
            GameContext.framesListener.onUpdate += onDrag;
        _world.updateLayers(false, obj);
        obj.model?.active = true;
        if (_needRectangle)
            obj.objectUI?.showSelection(FREE_COLOR);
        obj.updateStatus();
        _needRestrictDragArea = needRestrictDragArea;
        updateDragPosition();
    }

    /// <summary>Takes the lifted object where the pointer is now, so that it doesn't jump there.</summary>
    public void grab() => _relativeMouse = _isRelative && _object is { } obj ? grabbedAt(obj) : (0, 0);

    private (float x, float y) grabbedAt(ObjectBase obj)
    {
        float x = obj.x, y = obj.y;
        if (_rotatedByDeg != 0)
            (x, y) = rotatePoint(obj, _rotatedByDeg * MathF.PI / 180, (x, y));
        var (fieldX, _, fieldZ) = _world.controller.getFieldMouseCollision();
        return (x.isRoundEqual(-1) ? obj.fieldWidth * -0.5f : x - fieldX, y.isRoundEqual(-1) ? obj.fieldHeight * -0.5f : y - fieldZ);
    }

    /// <summary>Where the corner of a turned footprint lies.</summary>
    public static (float x, float y) rotatePoint(ObjectBase obj, float radians, (float x, float y) point)
    {
        float width = obj.fieldWidth, height = obj.fieldHeight;
        int cos = (int)MathF.Cos(radians), sin = (int)MathF.Sin(radians);
        bool quarter = MathF.Abs(radians).isRoundEqual(MathF.PI / 2);
        var corner = quarter ? (x: point.x + height, y: point.y) : (x: point.x, y: point.y + width);
        var centre = (x: point.x + (height / 2), y: point.y + (width / 2));
        return (centre.x + (cos * (corner.x - centre.x)) - (sin * (corner.y - centre.y)),
            centre.y + (sin * (corner.x - centre.x)) + (cos * (corner.y - centre.y)));
    }

    private void onDrag(float seconds) => updateDragPosition();

    /// <summary>One step: the object goes to the tile under the pointer.</summary>
    public void updateDragPosition()
    {
        if (_object is not { } obj)
            return;
        var (fieldX, fieldHeight, fieldZ) = _world.controller.getFieldMouseCollision();
        float x = round(fieldX + _relativeMouse.x) / step, y = round(fieldZ + _relativeMouse.y) / step;
        if (_dragRectangle is { } area)
        {
            x = Math.Clamp(x, area.x, Math.Max(area.x, area.right + _restrictHeightIncrement));
            y = Math.Clamp(y, area.y, Math.Max(area.y, area.bottom + _restrictWidthIncrement));
        }
        if ((x.isRoundEqual(obj.x) && y.isRoundEqual(obj.y)) || !isAllowedDragArea(x, y))
            return;
        obj.setPosition((int)x, (int)y, MathF.Round(fieldHeight, 1), false, obj.liftOnDragHeight);
        if (_needRectangle)
            obj.objectUI?.updateSelection();

        // A grabbed corner is a whole number already, but for what the sums lose.
        float round(float value) => _isRelative ? MathF.Round(value) : _rotatedByDeg > 0 ? MathF.Ceiling(value) : MathF.Floor(value);
    }

    public bool isAllowedDragArea(float x, float y) => !_needRestrictDragArea || location?.isInGameRegion((int)x, (int)y, step) == true;

    /// <summary>Puts the object down, with a fall when it is to be seen.</summary>
    public void stopDrag(bool animated, Action? onComplete = null)
    {
        if (_object is { } obj)
        {
            if (_needRectangle)
                obj.objectUI?.hideSelection();
            obj.isInDrag = false;
            if (animated)
            {
                obj.drop(_ =>
                {
                    settle(obj);
                    onComplete?.Invoke();
                });
            }
            else
            {
                obj.unLift();
                settle(obj);
            }
            completeDrag?.Invoke();
            _object = null;
        }
        GameContext.framesListener.onUpdate -= onDrag;
        GameEventManager.instance.dispatchOnSomeThingDragged();
    }

    private void settle(ObjectBase obj)
    {
        _world.updateLayers(false, obj);
        obj.updateStatus();
    }

    // ---- an area that it must stay in ----

    public void setupDragArea(
        Rectangle rectangle, uint color, int restrictWidthIncrement = -1, int restrictHeightIncrement = -1, int addSelectionWidth = 0,
        int addSelectionHeight = 0)
    {
        (_dragRectangle, _restrictWidthIncrement, _restrictHeightIncrement) = (rectangle, restrictWidthIncrement, restrictHeightIncrement);
        var area = GameRoot.single<AreaGrid>();
        area.grid ??= new PlacementGrid(color);
        area.grid.showGrid(new Vec2(rectangle.x + addSelectionWidth, rectangle.y + addSelectionHeight), rectangle.width, rectangle.height);
    }

    public void resetDragArea()
    {
        _dragRectangle = null;
        GameRoot.single<AreaGrid>().grid?.hideGrid();
    }
}

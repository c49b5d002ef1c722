using engine.core.managers;
using engine.core.rules.puzzles;
using engine.core.ui.controls;

namespace engine.core.miniField;

/// <summary>
/// The field on which puzzles are played: its pieces, the layers that they lie in, and the pointer over them. It knows no rules; what
/// a tap means is up to the piece and its puzzle.
/// </summary>
public class MiniFieldManager(IMiniGameScene miniGameScene)
{
    public const int BACKGROUND_BORDER_SIZE = 25;
    public const float BUBBLE_FIELD_WIDTH = 66;
    public const float BUBBLE_FIELD_HEIGHT = 66;

    /// <summary>The grid's middle lies half a cell and this much below the middle of the scene.</summary>
    public const float DROP = 6;

    private readonly OrderedDictionary<int, MiniObjectBase> _worldObjects = [];
    private readonly List<ImageItem> _backSprites = [];

    private IZephObject _rootLayer = null!, _interactiveLayer = null!, _downPlaneBackLayer = null!, _upPlaneBackLayer = null!, _uiLayer = null!;
    private string? _fieldBackgroundUrl;
    private bool _enableField, _freezeField;
    private ImageItem? _backgroundImage;
    private MiniObjectBase? _lastOverObject;
    private int _lastMouseMatrixPosX, _lastMouseMatrixPosY;

    public IMiniGameScene miniGameScene { get; } = miniGameScene;
    public IZephObject fieldLayer { get; private set; } = null!;

    /// <summary>For pieces on their way out: they no longer keep to the grid.</summary>
    public IZephObject _animationLayer { get; private set; } = null!;

    /// <summary>All pieces, by their ids, in the order in which they came.</summary>
    public IReadOnlyDictionary<int, MiniObjectBase> worldObjects => _worldObjects;
    public IReadOnlyList<ImageItem> backSprites => _backSprites;

    public int cellsInRow { get; private set; }
    public int cellsInColumn { get; private set; }
    public float cellWidth { get; private set; }
    public float cellHeight { get; private set; }
    public float cellIconWidth { get; private set; }
    public float cellIconHeight { get; private set; }
    public float cellBackgroundWidth { get; private set; }
    public float cellBackgroundHeight { get; private set; }

    // ---- building it ----

    /// <param name="fieldWidth">Columns.</param>
    /// <param name="fieldHeight">Rows.</param>
    /// <param name="fieldCellWidth">From the middle of one cell to that of the next.</param>
    /// <param name="fieldCellHeight">As <paramref name="fieldCellWidth"/>.</param>
    /// <param name="fieldCellIconWidth">The size of a piece.</param>
    /// <param name="fieldCellIconHeight">As <paramref name="fieldCellIconWidth"/>.</param>
    /// <param name="fieldCellBackgroundWidth">The size of the pictures under and over each cell.</param>
    /// <param name="fieldCellBackgroundHeight">As <paramref name="fieldCellBackgroundWidth"/>.</param>
    /// <param name="downSpriteBackUrl">The picture under each cell, if any.</param>
    /// <param name="upSpriteBackUrl">The picture over each cell, if any.</param>
    /// <param name="fieldBackgroundUrl">The picture under the whole field, if any.</param>
    public void init(
        int fieldWidth, int fieldHeight, float fieldCellWidth, float fieldCellHeight, float fieldCellIconWidth, float fieldCellIconHeight,
        float fieldCellBackgroundWidth, float fieldCellBackgroundHeight, string downSpriteBackUrl, string upSpriteBackUrl, string fieldBackgroundUrl)
    {
        _fieldBackgroundUrl = fieldBackgroundUrl;
        (cellsInRow, cellsInColumn) = (fieldWidth, fieldHeight);
        (cellWidth, cellHeight, cellIconWidth, cellIconHeight) = (fieldCellWidth, fieldCellHeight, fieldCellIconWidth, fieldCellIconHeight);
        (cellBackgroundWidth, cellBackgroundHeight) = (fieldCellBackgroundWidth, fieldCellBackgroundHeight);
        makeLayers();
        for (int x = 0; x < cellsInRow; x++)
        {
            for (int y = 0; y < cellsInColumn; y++)
            {
                addSprite(downSpriteBackUrl, _downPlaneBackLayer, x, y);
                addSprite(upSpriteBackUrl, _upPlaneBackLayer, x, y);
            }
        }
        _rootLayer.setPosition((1 - cellsInRow) * cellWidth * 0.5f, cellsInColumn * cellHeight * 0.5f - cellHeight - DROP, 0);
    }

    private void makeLayers()
    {
        _rootLayer = layer("rootLayer");
        _interactiveLayer = layer("interactiveLayer", _rootLayer);
        makeTouchArea();
        GameContext.framesListener.onUpdate += onMouseMove;
        if (canDrawSpritesBackground)
            drawSpritesBackground();
        _downPlaneBackLayer = layer("downPlaneBackLayer", _interactiveLayer);
        fieldLayer = layer("fieldLayer", _interactiveLayer);
        _animationLayer = layer("animationLayer", _interactiveLayer);
        _upPlaneBackLayer = layer("upPlaneBackLayer", _interactiveLayer);
        _uiLayer = layer("uiLayer", _rootLayer);
        _uiLayer.enable = false; // what lies over a piece doesn't keep the pointer from it
        miniGameScene.scene.addChild(_rootLayer);
    }

    /// <summary>A layer has no size of its own that could be touched.</summary>
    private void makeTouchArea()
    {
        var area = layer("touchArea", _interactiveLayer);
        (area.width, area.height) = (cellsInRow * cellWidth, cellsInColumn * cellHeight);
        area.setPosition((cellsInRow - 1) * cellWidth * 0.5f, (1 - cellsInColumn) * cellHeight * 0.5f, 0);
        area.onMouseClick += onMouseClick;
        area.onMouseDown += onMouseDown;
        area.onMouseUp += onMouseUp;
    }

    private static IZephObject layer(string name, IZephObject? parent = null)
    {
        var made = GameContext.gameObjectProvider.createUIEmpty("MiniFieldManager_" + name);
        parent?.addChild(made);
        return made;
    }

    private void addSprite(string url, IZephObject plane, int x, int y)
    {
        if (url == "")
            return;
        var sprite = ImageItem.Create(url, cellBackgroundWidth, cellBackgroundHeight, plane)!;
        sprite.load(null, null);
        sprite.view.setPosition(x * cellWidth, -y * cellHeight, 0);
        _backSprites.Add(sprite);
    }

    protected bool canDrawSpritesBackground => !string.IsNullOrEmpty(_fieldBackgroundUrl);

    private void drawSpritesBackground()
    {
        var border = backgroundBorderSize;
        _backgroundImage = ImageItem.CreateIfNeedAndOldDestroy(
            _backgroundImage, _fieldBackgroundUrl, cellWidth * cellsInRow + 2 * border.width, cellHeight * cellsInColumn + 2 * border.height, _interactiveLayer);
        var offset = getBackgroundImageOffset();
        _backgroundImage!.view.x += offset.x;
        _backgroundImage.view.y += offset.y;
    }

    /// <summary>How far the background goes beyond the grid, on each side.</summary>
    public virtual Size backgroundBorderSize => new(BACKGROUND_BORDER_SIZE, BACKGROUND_BORDER_SIZE);

    /// <summary>Where the background's middle lies.</summary>
    public virtual Vec2 getBackgroundImageOffset() => new((cellsInRow - 1) * cellWidth * 0.5f, (1 - cellsInColumn) * cellHeight * 0.5f);

    // ---- pieces ----

    /// <summary>Makes the pieces that are named, and changes those that are there. Taking pieces away is up to the moves of the game.</summary>
    public void loadState(Json objectsData)
    {
        StateManager.readEach("pieces of a puzzle", objectsData.members, load);
        _enableField = true;
        handleMousePosition();
    }

    private void load(KeyValuePair<string, Json> told)
    {
        int id = NumberHelper.IntParse(told.Key);
        if (!_worldObjects.TryGetValue(id, out var piece))
        {
            piece = ObjectManager.createNewMiniObjectBase(told.Value.getInt(MiniObjectBase.INFO_META_TYPE_ID_ATTR));
            if (piece == null)
                throw new InvalidOperationException("this item is no piece of a puzzle");
            piece.init(this);
            piece.objectDBID = id;
        }
        piece.loadObjectInfo(told.Value);
        (piece.view!.width, piece.view.height) = (BUBBLE_FIELD_WIDTH, BUBBLE_FIELD_HEIGHT);
        registerObject(id, piece);
    }

    public bool registerObject(int id, MiniObjectBase piece)
    {
        if (piece.isInWorld)
            return false;
        piece.isInWorld = true;
        _worldObjects.TryAdd(id, piece);
        fieldLayer.addChild(piece.view);
        return true;
    }

    public bool unRegisterObject(int id)
    {
        if (!_worldObjects.Remove(id, out var piece))
            return false;
        if (piece == _lastOverObject)
            _lastOverObject = null;
        piece.destroy();
        return true;
    }

    public void removeObject(MiniObjectBase piece) => unRegisterObject(piece.objectDBID);

    /// <summary>Takes a piece's view off the field; the piece lives on.</summary>
    public void removeObjectFromField(MiniObjectBase piece)
    {
        if (piece.isInWorld)
            fieldLayer.removeChild(piece.view);
    }

    public void addObjectToAnimationLayer(MiniObjectBase? piece) => _animationLayer.addChild(piece?.view);
    public void removeObjectFromAnimationLayer(MiniObjectBase? piece) => _animationLayer.removeChild(piece?.view);

    public void addToUILayer(ImageItem item) => item.attachImage(_uiLayer);
    public void addToUILayer(IZephObject item) => _uiLayer.addChild(item);

    /// <summary>Takes all pieces away; the field itself stays.</summary>
    public void clearField()
    {
        _lastOverObject = null;
        foreach (var piece in _worldObjects.Values)
            piece.destroy();
        _worldObjects.Clear();
    }

    public MiniObjectBase? getObjectAtPosition(int x, int y)
    {
        foreach (var piece in _worldObjects.Values)
        {
            if (piece.x == x && piece.y == y)
                return piece;
        }
        return null;
    }

    /// <summary>The id of the piece in each cell, -1 for none.</summary>
    public virtual AS3Array<int> getFieldMatrix()
    {
        var matrix = new AS3Array<int>();
        for (int x = 0; x < cellsInRow; x++)
        {
            for (int y = 0; y < cellsInColumn; y++)
                matrix[x, y] = -1;
        }
        foreach (var piece in _worldObjects.Values)
            matrix[piece.x, piece.y] = piece.objectDBID;
        return matrix;
    }

    // ---- the rules' side of it ----

    /// <summary>The field as the rules see it, to try something out or to work out a move.</summary>
    public Board toBoard()
    {
        var board = new Board(cellsInRow, cellsInColumn);
        foreach (var piece in _worldObjects.Values)
            board.add(piece.toPiece());
        return board;
    }

    /// <summary>Sends pieces to where the rules have put them. They set off with the next move animation.</summary>
    public virtual void follow(Board board)
    {
        foreach (var piece in _worldObjects.Values)
        {
            if (board.find(piece.objectDBID) is { } moved && (moved.x != piece.x || moved.y != piece.y))
                (piece.xAnimNew, piece.yAnimNew) = (moved.x, moved.y);
        }
    }

    public void startMoveAnimation(Action? onComplete = null)
    {
        foreach (var piece in _worldObjects.Values)
            piece.playMoveAnimation(onComplete);
    }

    // ---- the pointer ----

    public bool enableField
    {
        get => _enableField;
        set
        {
            _enableField = value;
            if (value)
                handleMousePosition();
            else
                resetLastObjectState();
        }
    }

    /// <summary>All pieces are under ice, and can't be touched.</summary>
    public bool freezeField
    {
        get => _freezeField;
        set
        {
            _freezeField = value;
            foreach (var piece in _worldObjects.Values)
                piece.freezed = value;
            enableField = !value;
        }
    }

    /// <summary>Lights up the piece under the pointer, and tells which one it is.</summary>
    public MiniObjectBase? handleMousePosition()
    {
        if (!miniGameScene.isGameFieldActive || !_enableField)
            return null;
        if (!processMouseCoords())
        {
            resetLastObjectState();
            return null;
        }
        var found = getObjectAtPosition(_lastMouseMatrixPosX, _lastMouseMatrixPosY);
        if (found == _lastOverObject)
            return found;
        resetLastObjectState();
        _lastOverObject = found;
        found?.highlight = true;
        return found;
    }

    public void resetLastObjectState()
    {
        _lastOverObject?.highlight = false;
        _lastOverObject = null;
    }

    /// <summary>Finds the cell under the pointer. False outside of the grid.</summary>
    public bool processMouseCoords()
    {
        var input = GameContext.userInputProvider;
        var place = _interactiveLayer.globalToLocal(new Vec3(input.mousePositionX, input.mousePositionY, 0));
        _lastMouseMatrixPosX = (int)MathF.Floor((place.x + cellWidth * 0.5f) / cellWidth);
        _lastMouseMatrixPosY = (int)MathF.Floor((cellHeight * 0.5f - place.y) / cellHeight);
        return _lastMouseMatrixPosX >= 0 && _lastMouseMatrixPosX < cellsInRow && _lastMouseMatrixPosY >= 0 && _lastMouseMatrixPosY < cellsInColumn;
    }

    private void onMouseMove(float deltaTime) => handleMousePosition();

    private void onMouseClick(IZephObject layer, float x, float y)
    {
        if (handleMousePosition() is not { } piece)
            return;
        piece.playClickAnimation();
        piece.executeSmartAction();
    }

    protected virtual void onMouseDown(IZephObject layer, float x, float y)
    {
    }

    protected virtual void onMouseUp(IZephObject layer, float x, float y)
    {
    }

    // ---- its end ----

    public virtual void destroy()
    {
        _enableField = false;
        resetLastObjectState();
        clearField();
        GameContext.framesListener.onUpdate -= onMouseMove;
        _backSprites.ForEach(static sprite => sprite.destroy(false));
        _backSprites.Clear();
        _backgroundImage?.destroy(false);
        _backgroundImage = null;
        _interactiveLayer.findChildByName("MiniFieldManager_touchArea")?.destroy();
        foreach (var plane in new[] { fieldLayer, _downPlaneBackLayer, _upPlaneBackLayer, _interactiveLayer, _animationLayer, _uiLayer, _rootLayer })
        {
            plane.removeAllChilds();
            plane.destroy();
        }
    }
}

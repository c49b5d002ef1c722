using engine.core.miniField;
using larkmoor.businesslogic.doubles.models;
using larkmoor.utils.animations;

namespace larkmoor.businesslogic.doubles.controllers;

/// <summary>The field of the game of pairs. It shows for a moment how two tiles are joined.</summary>
public sealed class DoublesMiniFieldManager(IMiniGameScene miniGameScene) : MiniFieldManager(miniGameScene)
{
    public const float FIELD_CELL_WIDTH = 63;
    public const float FIELD_CELL_HEIGHT = 63;
    public const float FIELD_CELL_ICON_WIDTH = 52;
    public const float FIELD_CELL_ICON_HEIGHT = 52;
    public const float FIELD_CELL_BACKGROUND_WIDTH = 67;
    public const float FIELD_CELL_BACKGROUND_HEIGHT = 67;

    /// <summary>The largest levels leave less of a border above and below.</summary>
    public const float FIELD_MIN_BACKGROUND_BORDER = 8;
    public const float FIELD_LEFT_OFFSET_RELATIVE_BACKGROUND = 2;
    public const float FIELD_TOP_OFFSET_RELATIVE_BACKGROUND = 4;

    /// <summary>Seconds after which a field that is done with looks again whether its last line has gone.</summary>
    private const float PATIENCE = 0.5f;

    private readonly string _downBackItemUrl = ResourcePaths.getItemUrl("items_pack1/minigame_icons_bubble_01.png", "");
    private readonly string _upBackItemUrl = ResourcePaths.getItemUrl("items_pack1/minigame_icons_bubble_02.png", "");
    private readonly string _fieldBackgroundUrl = ResourcePaths.getGuiUrl("gui_items_pack4/d_paper_white_bg.png");
    private readonly List<IZephObject> _pathObjectPool = [];
    private int _maxFieldCellsInColumn;

    /// <param name="fieldWidth">Columns of the level.</param>
    /// <param name="fieldHeight">Its rows.</param>
    /// <param name="maxFieldWidth">Columns of the widest level. At its sides there is room for the whole border.</param>
    /// <param name="maxFieldHeight">Rows of the highest one.</param>
    public void init(int fieldWidth, int fieldHeight, int maxFieldWidth, int maxFieldHeight)
    {
        _maxFieldCellsInColumn = maxFieldHeight;
        init(
            fieldWidth, fieldHeight, FIELD_CELL_WIDTH, FIELD_CELL_HEIGHT, FIELD_CELL_ICON_WIDTH, FIELD_CELL_ICON_HEIGHT, FIELD_CELL_BACKGROUND_WIDTH,
            FIELD_CELL_BACKGROUND_HEIGHT, _downBackItemUrl, _upBackItemUrl, _fieldBackgroundUrl);
    }

    public override Size backgroundBorderSize =>
        cellsInColumn >= _maxFieldCellsInColumn ? new(BACKGROUND_BORDER_SIZE, FIELD_MIN_BACKGROUND_BORDER) : base.backgroundBorderSize;

    public override Vec2 getBackgroundImageOffset() =>
        base.getBackgroundImageOffset() - new Vec2(FIELD_LEFT_OFFSET_RELATIVE_BACKGROUND, FIELD_TOP_OFFSET_RELATIVE_BACKGROUND);

    /// <summary>Takes a tile off the field; its picture bursts where it stood.</summary>
    public void pop(MiniObjectBase tile)
    {
        if (ImageItem.Create(tile.spriteId, cellIconWidth, cellIconHeight, _animationLayer) is { } burst)
        {
            burst.load(null, null);
            burst.view.setPosition(tile.x * cellWidth, -tile.y * cellHeight, 0);
            GameContext.animationFactory.getAnimation(LarkmoorAnimationFactory.TYPE_MINI_GAME_BUBBLES).start(burst.view, () => burst.destroy(false), false);
        }
        removeObject(tile);
    }

    // ---- lines ----

    public IZephObject createPath(IEnumerable<PathPartInfo> parts)
    {
        var path = GameContext.gameObjectProvider.createUIEmpty("DoublesMiniFieldManager_createPath");
        foreach (var part in parts)
        {
            var image = ImageItem.Create(part.imageUrl, cellWidth, cellHeight, null)!;
            image.load(null, null);
            image.attachImage(path);
            image.view.setPosition(part.posX, part.posY, 0);
        }
        return path;
    }

    /// <param name="path">What <see cref="createPath"/> made.</param>
    /// <param name="displayTime">Seconds.</param>
    /// <param name="onPathDisappear">When it has gone.</param>
    public void addPathToField(IZephObject path, float displayTime, Action? onPathDisappear = null)
    {
        _pathObjectPool.Add(path);
        addToUILayer(path);
        TimerHelper.setTimeout(() =>
        {
            removePathFromField(path);
            onPathDisappear?.Invoke();
        }, displayTime, 1);
    }

    public void removePathFromField(IZephObject? path)
    {
        if (path == null)
            return;
        while (path.children.Count > 0)
            path.children[0].destroy();
        path.destroy();
        _pathObjectPool.Remove(path);
    }

    public void showPath(IEnumerable<PathPartInfo> parts, float displayTime, Action? onPathDisappear = null) =>
        addPathToField(createPath(parts), displayTime, onPathDisappear);

    /// <summary>Waits until the last line has gone.</summary>
    public override void destroy()
    {
        if (_pathObjectPool.Count == 0)
            base.destroy();
        else
            TimerHelper.setTimeout(destroy, PATIENCE, 1);
    }
}

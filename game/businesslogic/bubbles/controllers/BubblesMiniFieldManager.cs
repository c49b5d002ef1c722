using engine.core.miniField;
using engine.core.rules.puzzles;

namespace larkmoor.businesslogic.bubbles.controllers;

/// <summary>The field on which balls are popped.</summary>
public sealed class BubblesMiniFieldManager(IMiniGameScene miniGameScene) : MiniFieldManager(miniGameScene)
{
    public const float FIELD_CELL_WIDTH = 58;
    public const float FIELD_CELL_HEIGHT = 58;

    /// <summary>Balls are larger than their cells, and overlap.</summary>
    public const float FIELD_CELL_ICON_WIDTH = 66;
    public const float FIELD_CELL_ICON_HEIGHT = 66;
    public const float FIELD_CELL_BACKGROUND_WIDTH = 58;
    public const float FIELD_CELL_BACKGROUND_HEIGHT = 58;
    public const float FIELD_LEFT_OFFSET_RELATIVE_BACKGROUND = 2;
    public const float FIELD_TOP_OFFSET_RELATIVE_BACKGROUND = -5;

    /// <summary>Of a ball's size, seconds, and degrees.</summary>
    private const float SPLASH_SIZE = 2, SPLASH_START = 0.35f, SPLASH_TIME = 0.55f, SPLASH_DELAY = 0.03f, SPLASH_TURN = 37;

    /// <summary>Less than one can see, and more than nothing.</summary>
    private const float UNSEEN = 0.001f;

    /// <summary>However many burst, nobody waits for the last one.</summary>
    private const int SPLASHES_IN_TURN = 16;

    private readonly string _splashUrl = ResourcePaths.getGuiUrl("gui_bubbles_pack1/bubble_splash.png");
    private readonly string _downBackItemUrl = ResourcePaths.getGuiUrl("gui_bubbles_pack1/bp_gameframe_cell.png");
    private readonly string _fieldBackgroundUrl = ResourcePaths.getGuiUrl("gui_bubbles_pack1/bp_field_back.png");

    private IEnumerable<MiniGameBubblesObjectBase> balls => worldObjects.Values.OfType<MiniGameBubblesObjectBase>();

    public void init(int fieldWidth, int fieldHeight) => init(
        fieldWidth, fieldHeight, FIELD_CELL_WIDTH, FIELD_CELL_HEIGHT, FIELD_CELL_ICON_WIDTH, FIELD_CELL_ICON_HEIGHT, FIELD_CELL_BACKGROUND_WIDTH,
        FIELD_CELL_BACKGROUND_HEIGHT, _downBackItemUrl, "", _fieldBackgroundUrl);

    public override Vec2 getBackgroundImageOffset() =>
        base.getBackgroundImageOffset() - new Vec2(FIELD_LEFT_OFFSET_RELATIVE_BACKGROUND, FIELD_TOP_OFFSET_RELATIVE_BACKGROUND);

    /// <summary>The id of the ball in each cell, column by column; -1 for none. Two rows more while balls wait below the field.</summary>
    public List<List<int>> getFieldMatrixList()
    {
        List<List<int>> matrix = [.. Enumerable.Range(0, cellsInRow).Select(_ => Enumerable.Repeat(-1, cellsInColumn).ToList())];
        if (worldObjects.Values.Any(ball => ball.y >= cellsInColumn))
            addNewRows(matrix);
        foreach (var ball in worldObjects.Values)
            matrix[ball.x][ball.y] = ball.objectDBID;
        return matrix;
    }

    public static List<List<int>> addNewRows(List<List<int>> matrix)
    {
        matrix.ForEach(static column => column.AddRange([-1, -1]));
        return matrix;
    }

    /// <summary>The row that comes in next can be seen better with each move.</summary>
    public void bringNearer()
    {
        foreach (var ball in balls.Where(static ball => !ball.canAnimated))
            ball.animationNewRow();
    }

    /// <summary>Sends balls to where the rules have put them, and lets in those that have waited.</summary>
    public override void follow(Board board)
    {
        foreach (var ball in balls.Where(ball => !ball.canAnimated && board.find(ball.objectDBID)!.y < cellsInColumn))
            ball.comeIn();
        base.follow(board);
        foreach (var ball in balls)
            ball.takeColour(board.find(ball.objectDBID)!.flicker);
        var made = new Board(cellsInRow, cellsInColumn);
        foreach (var piece in board.pieces.Where(piece => !worldObjects.ContainsKey(piece.id)))
            made.add(piece);
        if (made.count > 0)
            loadState(made.write());
    }

    public void updatePositionsWithAnimation() => startMoveAnimation();

    /// <summary>A little water flies, from one cell after the other. All of it comes and goes at once, for which the screen is painted anew only twice.</summary>
    public void splash(IEnumerable<(int x, int y)> cells)
    {
        List<ImageItem> water = [.. cells.Select(splash)];
        if (water.Count == 0)
            return;
        float time = SPLASH_TIME + Math.Min(water.Count - 1, SPLASHES_IN_TURN) * SPLASH_DELAY;
        ZephTween.to(water[0].view, tween =>
        {
            float passed = tween.getTweenValue(0, time, ZephTween.EaseType.linear);
            for (int order = 0; order < water.Count; order++)
                fly(water[order].view, (passed - Math.Min(order, SPLASHES_IN_TURN) * SPLASH_DELAY) / SPLASH_TIME);
        }, time, () => water.ForEach(static drops => drops.destroy(false)));
    }

    private ImageItem splash((int x, int y) cell, int order)
    {
        var water = ImageItem.Create(_splashUrl, cellIconWidth * SPLASH_SIZE, cellIconHeight * SPLASH_SIZE, _animationLayer)!;
        water.load(null, null);
        water.view.setPosition(cell.x * cellWidth, -cell.y * cellHeight, 0);
        water.view.rotationZ = order * SPLASH_TURN;
        water.view.alpha = UNSEEN;
        return water;
    }

    /// <param name="part">How much of its flight lies behind it.</param>
    private static void fly(IZephObject drops, float part)
    {
        if (drops.destroyed || part <= 0)
            return;
        float left = 1 - Math.Min(part, 1);
        drops.scaleX = drops.scaleY = 1 - (1 - SPLASH_START) * left * left;
        drops.alpha = Math.Max(1 - part * part, UNSEEN);
    }

    public void animationFinishGame()
    {
        foreach (var ball in balls)
            ball.animationToFinishGame();
    }

    /// <summary>Without those that wait below.</summary>
    public int countBubblesOnField() => worldObjects.Values.Count(ball => ball.y < cellsInColumn);
}

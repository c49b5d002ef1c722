using engine.core.miniField;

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

    private readonly string _downBackItemUrl = ResourcePaths.getGuiUrl("gui_bubbles_pack1/bp_gameframe_cell.png");
    private readonly string _backgroundUrl = ResourcePaths.getGuiUrl("gui_bubbles_pack1/bp_field_back.png");

    private IEnumerable<MiniGameBubblesObjectBase> balls => worldObjects.Values.OfType<MiniGameBubblesObjectBase>();

    public void init(int fieldWidth, int fieldHeight) => init(
        fieldWidth, fieldHeight, FIELD_CELL_WIDTH, FIELD_CELL_HEIGHT, FIELD_CELL_ICON_WIDTH, FIELD_CELL_ICON_HEIGHT, FIELD_CELL_BACKGROUND_WIDTH,
        FIELD_CELL_BACKGROUND_HEIGHT, _downBackItemUrl, "", _backgroundUrl);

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

    public void updatePositionsWithAnimation() => startMoveAnimation();

    public void animationFinishGame()
    {
        foreach (var ball in balls)
            ball.animationToFinishGame();
    }

    /// <summary>Without those that wait below.</summary>
    public int countBubblesOnField() => worldObjects.Values.Count(ball => ball.y < cellsInColumn);
}

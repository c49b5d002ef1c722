/*
 * Carries out a move from the choice of two tiles to the field that is left. onObjectSelected
 * gathers a pair, deleteCells looks for a path and queues a command, and processLocalDeleteCells
 * later checks again, removes the tiles, gives the rewards and either finishes the level or lets
 * closeUp tidy the board. Each search for a move also remembers the pair it found, which useTip
 * and processLocalShowTip show as a hint. Both commands are checked twice, when queued and when
 * carried out, because the game may have changed in between.
 */
using engine.core.managers.random;
using engine.core.rules.puzzles;
using larkmoor.businesslogic.doubles.models;
using larkmoor.businesslogic.shop.controllers;

namespace larkmoor.businesslogic.doubles.controllers;

// A move: two equal tiles, and the line between them.
public sealed partial class DoublesGameManager
{
    /// <summary>Seconds for which one sees how two tiles were joined, and how two could be.</summary>
    private const float PATH_TIME = 0.4f, TIP_PATH_TIME = 1.4f;

    /// <summary>From the lower edge of the screen to what is said there.</summary>
    private const float FOOT = 24;

    /// <summary>
    /// PATH is the key under which deleteCells leaves the path for processLocalDeleteCells; both
    /// must use the same one.
    /// </summary>
    private const string PATH = "pathArr", PREMIUM_DROP = "doubles_premium_delete_cell", ROLLS = "Default";

    private readonly string _lineImageItemHorizontalUrl = picture("line"), _lineImageItemVerticalUrl = picture("lineVertical");
    private readonly string _angleTopLeftImageUrl = picture("angleTopLeft"), _angleLeftTopImageUrl = picture("angleLeftTop");
    private readonly string _angleTopRightImageUrl = picture("angleTopRight"), _angleBotRightUrl = picture("angleBotRight");

    /// <summary>
    /// The first tile of a pair while the second is awaited, otherwise null.
    /// </summary>
    private MiniObjectBase? _selectedObject;

    /// <summary>Two tiles that can be joined now; the last look for a move found them.</summary>
    private List<(int x, int y)>? _lastCheckPath;
    /// <summary>
    /// Both are set or both are null. The path is only to be read while they are set, as forgetPair
    /// leaves it alone.
    /// </summary>
    private MiniObjectBase? _lastCheckPathLeftObject, _lastCheckPathRightObject;

    /// <summary>
    /// While one of these is true, useTip does nothing, so two hints can't overlap.
    /// </summary>
    private bool _isLeftObjectAnimationActive, _isRightObjectAnimationActive, _isTipPathDisplayed;

    /// <summary>Two equal tiles were chosen that can't be joined.</summary>
    public event Action? onDeleteCellsFail;

    public bool isUseTipAnimationActive => _isLeftObjectAnimationActive || _isRightObjectAnimationActive || _isTipPathDisplayed;

    /// <summary>Where the points of a pair fly.</summary>
    public Vec3? expRateDropPosition { get; set; }

    private static string picture(string name) => ResourcePaths.getItemUrl($"items_pack1/{name}.png", "");

    /// <summary>Under the tiles: whoever plays against the clock has to see all of them.</summary>
    private static void noteBelow(string text)
    {
        // The notification wants coordinates of the GUI layer, so the middle of the lower screen
        // edge is converted first.
        var (x, y, _) = UIContext.staticsGui.globalToLocal(new Vec3(GameContext.resolutionProvider.screenWidth * 0.5f, 0, 0));
        GameContext.uiContext.showNotification(text, x, y + FOOT, time: 2);
    }

    // ---- choosing ----

    public override void onObjectSelected(MiniObjectBase tile)
    {
        if (!isPlayState || !tile.isInWorld)
            return;
        if (_selectedObject is { } first)
        {
            // A second click on the chosen tile takes the choice back.
            if (first == tile)
            {
                tile.selected = false;
                _selectedObject = null;
                return;
            }
            if (first.typeId == tile.typeId)
            {
                // The second tile must be marked before the call, since deleteCells ignores a pair
                // unless both are selected.
                tile.selected = true;
                deleteCells(first, tile);
                // The choice is over whether or not a path was found; the next click starts a new
                // pair.
                _selectedObject = null;
                return;
            }
            // Tiles of different types: the first is let go, and the new one takes its place as
            // the first of the next pair.
            first.selected = false;
            noteBelow(GameContext.text["DoublesCantDeleteMetaReason"]);
        }
        _selectedObject = tile;
        tile.selected = true;
    }

    public void deleteCells(MiniObjectBase first, MiniObjectBase second)
    {
        // Both tiles must still be on the field and selected, or the call does nothing.
        if (!isPlayState || first is not { isInWorld: true, selected: true } || second is not { isInWorld: true, selected: true })
            return;
        // No path means the two can't be joined: both are let go and listeners are told. Nothing
        // is queued.
        if (checkPath(first, second) is not { } path)
        {
            first.selected = second.selected = false;
            noteBelow(GameContext.text["DoublesCantDeletePathReason"]);
            onDeleteCellsFail?.Invoke();
            return;
        }
        // The path travels twice: as text in the variables, where cells (3,1) and (2,1) become
        // "3|1,2|1" with quantity "2", and as the list itself for drawing the line. The tiles stay
        // selected, because processLocalDeleteCells requires that.
        enqueue(LarkmoorCommand.DOUBLES_DELETE_CELLS, new()
        {
            ["firstObjectID"] = $"{first.objectDBID}", ["x1"] = $"{first.x}", ["y1"] = $"{first.y}",
            ["secondObjectID"] = $"{second.objectDBID}", ["x2"] = $"{second.x}", ["y2"] = $"{second.y}",
            ["path"] = string.Join(',', path.Select(cell => $"{cell.x}|{cell.y}")), ["quantity"] = $"{path.Count}",
        }, new() { [PATH] = path });
    }

    /// <summary>
    /// Returns null if the two can't be joined. The search runs on a board made from the field at
    /// this moment, and both tiles must be on it.
    /// </summary>
    public List<(int x, int y)>? checkPath(MiniObjectBase start, MiniObjectBase end)
    {
        var board = spriteFieldManager!.toBoard();
        return PairPaths.checkPath(board, board.find(start.objectDBID)!, board.find(end.objectDBID)!);
    }

    // ---- taking them away ----

    public void processLocalDeleteCells(GameAction action)
    {
        // The action holds only ids, so the tiles are looked up anew; one that has gone meanwhile
        // gives null and the move is refused.
        var (first, second) = (tileOf(action.urlVars["firstObjectID"]), tileOf(action.urlVars["secondObjectID"]));
        if (!isPlayState || first is not { isInWorld: true, selected: true } || second is not { isInWorld: true, selected: true })
        {
            refuse(action);
            return;
        }
        // From here on neither tile stays marked, even if the types turn out to differ.
        first.selected = second.selected = false;
        if (first.typeId != second.typeId)
        {
            noteBelow(GameContext.text["DoublesCantDeleteMetaReason"]);
            refuse(action);
            return;
        }
        var field = spriteFieldManager!;
        // The line starts and ends at the tiles' own cells, so it is made before they are taken
        // off. The cast relies on the list that deleteCells stored.
        var line = createPath((List<(int x, int y)>)action.clientParams[PATH], first, second);
        field.pop(first);
        field.pop(second);
        field.showPath(line, PATH_TIME);
        GameContext.sound?.playSound(Sounds.doublesPairRemove);
        processDeleteCellsRewards(action, first);
        // A finished level ends here: it gets no extra time, and closeUp doesn't search its board,
        // where finding no pair would start a reshuffle.
        if (canFinishLevel)
        {
            finishLevel(action);
            return;
        }
        // Each pair removed while the level goes on adds time to the clock.
        playTick.updateTick(playTick.milliseconds + TIMER_EXTRA_TIME_VALUE, withForceUpdateTick: true);
        closeUp(action);
    }

    /// <summary>
    /// Gives null for a missing or unreadable id, for an unknown tile and when there is no field.
    /// </summary>
    private MiniObjectBase? tileOf(string? id) =>
        int.TryParse(id, CultureInfo.InvariantCulture, out int number) ? spriteFieldManager?.worldObjects.GetValueOrDefault(number) : null;

    /// <summary>
    /// Skips the action and enables the field again, so that the player can go on choosing.
    /// </summary>
    private void refuse(GameAction action)
    {
        action.skip();
        spriteFieldManager?.enableField = true;
    }

    /// <summary>
    /// One tile stands for the pair, so the rewards are given once. A premium tile brings its own
    /// drop on top.
    /// </summary>
    private void processDeleteCellsRewards(GameAction action, MiniObjectBase removed)
    {
        var flight = new DropParams { endPoint = expRateDropPosition, needDropNotification = false };
        rewardManager.processActionRewards(removed.meta, removed.defaultDropRoot, action.name, action, dropParams: flight);
        if (removed.meta.isPremiumCell)
            processDeletePremiumCellsRewards(action, removed);
    }

    /// <summary>What a special tile brings doesn't depend on the way between the two.</summary>
    private static void processDeletePremiumCellsRewards(GameAction action, MiniObjectBase removed)
    {
        // The quantity so far is the path's length. It is set to 1 for this drop only and then put
        // back, so the action keeps its real value.
        string? quantity = action.urlVars["quantity"];
        action.urlVars["quantity"] = "1";
        rewardManager.processActionRewards(removed.meta, removed.defaultDropRoot, PREMIUM_DROP, action);
        action.urlVars["quantity"] = quantity;
    }

    /// <summary>Tiles fall where the level has it so, and are mixed when none can be joined any more.</summary>
    private void closeUp(GameAction action)
    {
        var field = spriteFieldManager!;
        // Gravity, search and reshuffle all work on this board; the field's tiles follow only at
        // the end, once the final arrangement is known.
        var board = field.toBoard();
        if (hasGravity)
            board.applyGravity(levelsConfig[level]["gravity_regions"]);
        // The search must come after gravity, which can create or break pairs.
        if (!fieldHasMove(board))
        {
            say(GameContext.text["noPairsAbailable"], tellLoss);
            // Noted in the action's variables, next to the path and quantity.
            action.urlVars["need_reshuffle"] = "true";
            PairPaths.makeFiledIsOkAndReshuffle(board, static (from, to) => RandomManager.instance.getRandom(from, to, ROLLS));
        }
        // Needed even without a reshuffle, as gravity may have moved tiles on the board.
        field.follow(board);
        field.startMoveAnimation();
    }

    /// <summary>Whether two tiles can be joined. It remembers them for whoever asks for a hint.</summary>
    public bool fieldHasMove() => fieldHasMove(spriteFieldManager!.toBoard());

    private bool fieldHasMove(Board board)
    {
        // Forgetting first means that a search without result leaves no old pair behind. After a
        // reshuffle nothing is remembered either, so the next useTip searches again.
        forgetPair();
        if (PairPaths.findPair(board) is not var (left, right, path))
            return false;
        var tiles = spriteFieldManager!.worldObjects;
        (_lastCheckPathLeftObject, _lastCheckPathRightObject, _lastCheckPath) = (tiles[left.id], tiles[right.id], path);
        return true;
    }

    private void forgetPair() => _lastCheckPathLeftObject = _lastCheckPathRightObject = null;

    // ---- the line ----

    /// <summary>A picture for each cell between the two tiles.</summary>
    private List<PathPartInfo> createPath(IEnumerable<(int x, int y)> path, MiniObjectBase start, MiniObjectBase end)
    {
        (int x, int y)[] way = [(start.x, start.y), .. path.Reverse()];
        way[^1] = (end.x, end.y);
        var parts = new List<PathPartInfo>();
        // The two ends are tiles and get no picture. The way above yields one piece, for cell
        // (2,1), at x = 2 * 63 = 126 and y = -63; a path of one cell yields none.
        for (int i = 1; i < way.Length - 1; i++)
        {
            var (x, y) = way[i];
            parts.Add(new(
                pictureOf(way[i - 1], way[i], way[i + 1]), x * DoublesMiniFieldManager.FIELD_CELL_WIDTH, -y * DoublesMiniFieldManager.FIELD_CELL_HEIGHT));
        }
        return parts;
    }

    /// <summary>
    /// Chooses by the neighbours: if they share a column or a row the line runs straight through,
    /// otherwise it turns in this cell.
    /// </summary>
    private string pictureOf((int x, int y) before, (int x, int y) cell, (int x, int y) after)
    {
        if (before.x == after.x)
            return _lineImageItemVerticalUrl;
        if (before.y == after.y)
            return _lineImageItemHorizontalUrl;
        // At a corner one neighbour lies beside the cell and the other above or below it, where a
        // larger y is lower. From (1,1) through (2,1) to (2,2) the line opens left and down, which
        // takes the picture angleTopLeft.
        bool isLeft = before.x < cell.x || after.x < cell.x, isDown = before.y > cell.y || after.y > cell.y;
        return (isLeft, isDown) switch
        {
            (true, true) => _angleTopLeftImageUrl,
            (true, false) => _angleLeftTopImageUrl,
            (false, true) => _angleTopRightImageUrl,
            _ => _angleBotRightUrl,
        };
    }

    // ---- hints ----

    public void useTip()
    {
        if (!isPlayState || spriteFieldManager == null || isUseTipAnimationActive)
            return;
        // A remembered pair is used as it is. If the search finds none, the command is still
        // queued, but processLocalShowTip skips it.
        if (_lastCheckPathLeftObject == null)
            fieldHasMove();
        if (LarkmoorGameShopUtils.instance.isEnoughMiniGameDoubleTips(1, true))
            enqueue(LarkmoorCommand.DOUBLES_SHOW_TIPS);
    }

    public void processLocalShowTip(GameAction action)
    {
        // Checked again when the command's turn comes, as the tips or the pair may have gone
        // since.
        if (!isPlayState || !LarkmoorGameShopUtils.instance.isEnoughMiniGameDoubleTips(1, true)
            || _lastCheckPathLeftObject is not { } left || _lastCheckPathRightObject is not { } right)
        {
            action.skip();
            return;
        }
        // Set before the animations start, so that a callback that comes at once isn't
        // overwritten.
        _isLeftObjectAnimationActive = _isRightObjectAnimationActive = _isTipPathDisplayed = true;
        left.showTip(onLeftObjectAnimationEnd);
        right.showTip(onRightObjectAnimationEnd);
        spriteFieldManager!.showPath(createPath(_lastCheckPath!, left, right), TIP_PATH_TIME, onTipPathDisappear);
        rewardManager.processActionRewards(null, gameDropConfig, "get_tip", action);
    }

    private void onLeftObjectAnimationEnd() => _isLeftObjectAnimationActive = false;
    private void onRightObjectAnimationEnd() => _isRightObjectAnimationActive = false;

    /// <summary>By now the tiles have stopped, too: one that was taken away meanwhile can't say so.</summary>
    private void onTipPathDisappear() => _isLeftObjectAnimationActive = _isRightObjectAnimationActive = _isTipPathDisplayed = false;
}

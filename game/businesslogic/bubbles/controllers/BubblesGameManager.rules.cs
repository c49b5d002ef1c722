/*
 * Turns a tap on a ball into a move and carries that move out. onObjectSelected marks the ball,
 * and deleteCells finds its group, reckons the points and queues a command with cells, points,
 * workshop slot and figure as text. processLocalDeleteCells, called through BubblesDeleteCells,
 * reads that text back, hurries the chosen product, pops the balls and gives the points. At the
 * end settle lets the rules move the board, makes the field follow it, and calls finishGame when
 * the game cannot go on.
 */
using engine.core.analytics;
using engine.core.managers.random;
using engine.core.managers.unlockManager;
using engine.core.rules.puzzles;
using larkmoor.businesslogic.bubbles.views.interfaces;
using larkmoor.businesslogic.transactions.controllers;

namespace larkmoor.businesslogic.bubbles.controllers;

// A move: a tap takes a ball and all that touch and have its colour.
public sealed partial class BubblesGameManager
{
    private const uint FIGURE_COLOUR = 0xFF0000;

    /// <summary>So many balls are heard for longer.</summary>
    private const int MANY = 6;

    private const string ROLLS = "Default", GAME = "bubbles_game";

    /// <summary>
    /// Null while the window is not open; the rewards are then made without a place to fly to.
    /// </summary>
    private static IBubblesWindow? playWindow => GameContext.windowsManager?.getOpenedWindowInstance(BUBBLES_WINDOW_NAME) as IBubblesWindow;

    // ---- choosing ----

    public override void onObjectSelected(MiniObjectBase ball)
    {
        if (!isPlayState || !ball.isInWorld || ball.y >= BubblesRules.SIZE)
            return; // it still waits for its row
        // Asked first: while a universal ball is being placed, a tap on another universal ball
        // goes to the placing too, not to the note.
        if (isUniversalBall)
        {
            placeUniversalBall((MiniGameBubblesObjectBase)ball);
        }
        else if (ball.miniObjectState.universalBall)
        {
            note(GameContext.text["BubblesTextOnUnivBallClick"]);
        }
        else
        {
            // Must be set before the call, as deleteCells turns away a ball that is not selected.
            ball.selected = true;
            deleteCells(ball);
        }
    }

    public void deleteCells(MiniObjectBase ball)
    {
        if (!isPlayState || ball is not { isInWorld: true, selected: true })
            return;
        hideHint();
        var field = spriteFieldManager!;
        var board = field.toBoard();
        // The board holds pieces only, so whether a ball has landed is asked of the field's own
        // object with the same id.
        var group = BubblesRules.searchObjects(board, board.find(ball.objectDBID)!, piece => ((MiniGameBubblesObjectBase)field.worldObjects[piece.id]).hasLanded);
        // A ball without a partner is no move: it is unmarked again and no command is queued.
        if (group.Count < 2)
        {
            ball.selected = false;
            note(GameContext.text["BubblesCantDeleteCell"]);
            return;
        }
        canUseStepBack = true;
        // An index below zero means no figure. Otherwise the points are multiplied: 40 with a
        // coefficient of 3 become 120.
        int won = BubblesRules.points(group.Count), comboID = BubblesFigures.combinationIndex(group, combinationsConfig, isUnlocked);
        if (comboID >= 0)
        {
            won *= bonusCoefficientForCombo(comboID);
            Analytics.trackEvent("complete_combo", gameMeta.itemName, 1, nameFigureForCombo(comboID));
            note(GameContext.text[nameFigureForCombo(comboID)], FIGURE_COLOUR);
        }
        var craft = craftItem is { finishStatusTime: > 0 } running ? running : null;
        // Both cell lists keep the order of the group, so equal places in them make one cell:
        // (2,0), (2,1), (3,1) are sent as "2,2,3" and "0,1,1". With no running product, factoryID
        // is empty and slotId is -1, which tryHurry takes as nothing to hurry.
        enqueue(LarkmoorCommand.BUBBLES_DELETE_CELLS, new()
        {
            ["firstObjectID"] = $"{ball.objectDBID}", ["xCells"] = string.Join(',', group.Select(piece => piece.x)), ["yCells"] = string.Join(',', group.Select(piece => piece.y)),
            ["quantity"] = $"{won}", ["factoryID"] = $"{craft?.factory!.objectDBID}", ["slotId"] = $"{craft?.factory!.items.IndexOf(craft) ?? -1}", ["comboID"] = $"{comboID}",
        });
    }

    /// <summary>
    /// An item whose meta is not found counts as locked.
    /// </summary>
    private static bool isUnlocked(string item) => ObjectManager.getMetaByName(item) is { } key && UnlockManager.instance.hasUnlock(key.id);

    // ---- popping ----

    public void processLocalDeleteCells(GameAction action)
    {
        int[] columns = numbers(action.urlVars["xCells"]), rows = numbers(action.urlVars["yCells"]);
        // The state may have changed since the command was queued, so ball and lists are tested
        // again. tryHurry has to stay last: it shortens the craft and adds a reward, which must
        // not happen for a move that is then refused.
        if (!isPlayState || tapped(action) is not { isInWorld: true, selected: true } first || columns.Length == 0 || columns.Length != rows.Length
            || !tryHurry(action, first))
        {
            action.skip();
            // Takes back what deleteCells has granted, and the next line opens the field again for
            // another tap.
            canUseStepBack = false;
            spriteFieldManager?.enableField = true;
            return;
        }
        // settle relies on this being set; it hands the id of the tapped ball's meta to the rules.
        flickeringBallMeta = first.meta;
        var field = spriteFieldManager!;
        bool isFigure = action.urlVars["comboID"] != "-1";
        // A figure has its own sound whatever its size; otherwise five balls still sound like few,
        // and six like many.
        GameContext.sound?.playSound(isFigure ? Sounds.bubblesFigure : columns.Length < MANY ? Sounds.bubblesPopFew : Sounds.bubblesPopMany);
        foreach (var (x, y) in columns.Zip(rows))
        {
            // A cell that holds no ball by now is passed over; the points still follow the
            // quantity in the command.
            if (field.getObjectAtPosition(x, y) is MiniGameBubblesObjectBase ball)
                pop(action, ball, isFigure);
        }
        field.splash(columns.Zip(rows));
        action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(LarkmoorResourceNames.MINI_GAME_BUBBLE_POINTS), number(action, "quantity"))
        {
            dropParams = new DropParams(first.view?.getWorldPosition(), playWindow?.dropCoinsEndPosition) { needDropNotification = false },
        });
        // Comes after the popping, because it reads the board anew from the balls that are left.
        settle(action);
    }

    private MiniObjectBase? tapped(GameAction action) => spriteFieldManager?.worldObjects.GetValueOrDefault(number(action, "firstObjectID"));

    private static int number(GameAction action, string parameter) => NumberHelper.IntParse(action.urlVars[parameter] ?? "");

    /// <summary>
    /// A missing or empty list gives no numbers, and the move is then refused for having no cells.
    /// </summary>
    private static int[] numbers(string? list) => string.IsNullOrEmpty(list) ? [] : [.. list.Split(',').Select(static number => NumberHelper.IntParse(number))];

    private void pop(GameAction action, MiniGameBubblesObjectBase ball, bool isFigure)
    {
        ball.selected = false;
        // Only a ball that carries a bonus adds a reward and a task event of its own; the points
        // for the group are given once, by the caller.
        if (ball.miniObjectState.bonusItem is { } bonus)
        {
            action.rewards.Add(new RewardItem(bonus, BubblesRules.bonus(bonus.itemName), LarkmoorTransactionManager.BUBBLES_GAME_TRANS)
            {
                dropParams = new DropParams(ball.view?.getWorldPosition()),
            });
            action.events.Add(new TaskEvent("delete_cell_with_bonus", GAME));
            ball.isComboPart = isFigure;
        }
        spriteFieldManager!.removeObject(ball);
    }

    private void settle(GameAction action)
    {
        var field = spriteFieldManager!;
        var board = field.toBoard();
        // Carries the highest id and the count of moves into the rules and brings the new values
        // back.
        var row = new BubblesRow(_maxID, stepDeleteCells);
        bool goesOn = BubblesRules.settle(board, levelsConfig[0], flickeringBallMeta!.id, row, static (from, to) => RandomManager.instance.getRandom(from, to, ROLLS));
        // Compared before the fields below are overwritten; afterwards old and new count would be
        // the same.
        if (row.moves > stepDeleteCells)
            field.bringNearer();
        // The field has to know the new places before the animation towards them starts.
        field.follow(board);
        (_maxID, stepDeleteCells) = (row.maxId, row.moves);
        field.updatePositionsWithAnimation();
        // Last, so that finishGame counts the balls of the settled field.
        if (!goesOn)
            finishGame(action);
    }

    // ---- what it is good for ----

    /// <summary>Each point takes a second off the chosen product. False when that is done by now: the points would be lost on it.</summary>
    private bool tryHurry(GameAction action, MiniObjectBase ball)
    {
        if (string.IsNullOrEmpty(action.urlVars["factoryID"]))
            return true;
        var workshop = GameContext.world.objects.getById(number(action, "factoryID")) as FactoryBase;
        // A slot number outside the list gives null, so a slot that is gone is refused just like
        // one that no longer crafts.
        if (workshop?.items.ElementAtOrDefault(number(action, "slotId")) is not { isCrafting: true } slot)
            return false;
        int seconds = number(action, "quantity");
        Analytics.trackEvent("craft_speedup", gameMeta.itemName, seconds, slot.itemMeta?.itemName);
        BubblesRules.hurry(slot, seconds, GameRoot.current.clock.milliseconds);
        // The slot's time has just been changed, so the workshop's queue is refreshed after it.
        workshop.refreshCraftDataQueue();
        action.rewards.Add(takePseudoTimeReward(ball, playWindow, seconds));
        return true;
    }

    /// <summary>The seconds are seen to fly to the product; nobody counts them.</summary>
    private static RewardItem takePseudoTimeReward(MiniObjectBase ball, IBubblesWindow? window, int seconds) => new(ObjectManager.getMetaByName(LarkmoorResourceNames.MINI_GAME_BUBBLE_TIME))
    {
        dropParams = new DropParams(ball.view?.getWorldPosition(), window?.dropCraftTimeEndPosition) { visualizeNegative = true, notificationString = $"-{seconds}" },
    };
}

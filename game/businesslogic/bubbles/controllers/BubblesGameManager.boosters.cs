/*
 * Runs the three helps a player can spend and the arrow that shows a beginner his first group. A
 * help starts with a check that either queues a command or offers the item for sale; the
 * processLocal method checks again when the command runs, then skips it or books the matching
 * "get_" entry. The universal ball takes two steps: it is first taken in hand, then placed on a
 * ball, which is marked before its command has run. That mark must be taken off again wherever the
 * command is refused.
 */
using engine.core.managers.random;
using engine.core.rules.puzzles;
using engine.core.ui.managers;
using larkmoor.businesslogic.shop.controllers;

namespace larkmoor.businesslogic.bubbles.controllers;

// Helps: mixing the balls, one that goes with every colour, a step back, and an arrow for whoever has never played.
public sealed partial class BubblesGameManager
{
    private const float TIME_BEFORE_HINT = 2;

    /// <summary>Shows a new player what he could pop.</summary>
    public PointArrow? pointArrow { get; private set; }

    /// <summary>The next ball that is tapped will go with every colour.</summary>
    public bool isUniversalBall { get; private set; }

    private static void offer(string item) => instance.showStartAndBoostBuyWindow(new() { ["itemMeta"] = ObjectManager.getMetaByName(item) });

    // ---- mixing ----

    public void useReshuffle()
    {
        if (!isPlayState)
            return;
        if (isEnoughReshufflesToUse)
            enqueue(LarkmoorCommand.BUBBLES_USE_RESHUFFLE);
        else
            offer(LarkmoorResourceNames.MINI_GAME_BUBBLE_RESHUFFLE);
    }

    public void processLocalUseReshuffle(GameAction action)
    {
        // Checked anew, since the game may have ended or the stock been spent while the command
        // waited.
        if (!isPlayState || !LarkmoorGameShopUtils.instance.isEnoughMiniGameBubblesReshuffle(1, true))
        {
            action.skip();
            return;
        }
        var field = spriteFieldManager!;
        var board = field.toBoard();
        // The mixing works on a board made from the field. The field has to follow that board
        // before the animation, which would otherwise have no new places to move to.
        BubblesRules.makeFiledIsOkAndReshuffle(board, static (from, to) => RandomManager.instance.getRandom(from, to, ROLLS));
        field.follow(board);
        field.updatePositionsWithAnimation();
        rewardManager.processActionRewards(null, gameDropConfig, "get_reshuffles", action);
        // Must come after the field has followed, since it looks at the new order: if no two that
        // touch are alike, the game ends with this same action.
        if (canFinish)
            finishGame(action);
    }

    // ---- one for every colour ----

    public void takeUniversalBall(bool on)
    {
        // Cursor and flag change together, so the cursor shows whether the next tap places the
        // ball; null gives the usual cursor back.
        CursorManager.instance.setActionCursor(on ? PredefinedActionCursors.BP_UNIVERSAL_BALL : null, isForWindow: true);
        isUniversalBall = on;
        GameContext.windowsManager?.getOpenedWindowInstance(BUBBLES_WINDOW_NAME)?.refreshWindow();
    }

    public void takeOrBuyUniversalBall()
    {
        hideHint();
        if (isEnoughUniversalBallsToUse)
            takeUniversalBall(true);
        else
            offer(LarkmoorResourceNames.MINI_GAME_BUBBLE_UNIVERSAL_BALL);
    }

    private void placeUniversalBall(MiniGameBubblesObjectBase ball)
    {
        // A refused ball leaves the universal one in hand, so the player can tap another.
        if (!BubblesRules.canBeUniversal(ball.toPiece()))
        {
            note(GameContext.text["BubblesTextOnBonusCellClick"]);
            return;
        }
        // The mark is set at once, without waiting for the command. If the command cannot be
        // queued, it is taken off again, but the ball is no longer in hand and must be taken anew.
        setUniversal(ball, true);
        takeUniversalBall(false);
        if (!useUniversalBall(ball))
            setUniversal(ball, false);
    }

    /// <summary>False when the one before is still on its way.</summary>
    private bool useUniversalBall(MiniObjectBase ball) => isPlayState && isEnoughUniversalBallsToUse
        && enqueue(LarkmoorCommand.BUBBLES_USE_UNIVERSAL_BALL, new() { ["x"] = $"{ball.x}", ["y"] = $"{ball.y}" });

    public void processLocalUseUniversalBall(GameAction action)
    {
        if (isPlayState && isEnoughUniversalBallsToUse)
        {
            rewardManager.processActionRewards(null, gameDropConfig, "get_universal_ball", action);
            return;
        }
        action.skip();
        // Takes off the mark set at the tap. The ball is looked up by the place in the action, and
        // nothing happens if the field is gone or no such ball lies there.
        if (spriteFieldManager?.getObjectAtPosition(number(action, "x"), number(action, "y")) is MiniGameBubblesObjectBase ball)
            setUniversal(ball, false);
    }

    private static void setUniversal(MiniGameBubblesObjectBase ball, bool isUniversal)
    {
        ball.miniObjectState.universalBall = isUniversal;
        ball.updateAll();
    }

    // ---- a step back ----

    public void useStepBack()
    {
        if (!isPlayState)
            return;
        // A lack of steps is answered first, so the offer appears even when no step could be taken
        // back now. With steps in stock but canUseStepBack false, nothing happens.
        if (!isEnoughStepsBackToUse)
            offer(LarkmoorResourceNames.MINI_GAME_BUBBLE_STEP_BACK);
        else if (canUseStepBack)
            enqueue(LarkmoorCommand.BUBBLES_USE_STEP_BACK);
    }

    /// <summary>Only the server knows how the field was: until it answers there is nothing on it.</summary>
    public void processLocalUseStepBack(GameAction action)
    {
        if (!isPlayState || !isEnoughStepsBackToUse)
        {
            action.skip();
            return;
        }
        // Blocks a second step back until the flag is set again, for instance by a state that is
        // read.
        canUseStepBack = false;
        // Turns the move counter back along with the move, but only while two rows are empty: 3
        // becomes 2, and 0 goes round to PATIENCE + 1. It has to look at the board before the
        // field is cleared.
        if (BubblesRules.haveTwoEmptyRows(spriteFieldManager!.toBoard()))
            stepDeleteCells = stepDeleteCells < 1 ? BubblesRules.PATIENCE + 1 : stepDeleteCells - 1;
        spriteFieldManager.clearField();
        rewardManager.processActionRewards(null, gameDropConfig, "get_step_back", action);
    }

    // ---- the first time ----

    /// <summary>What the arrow means.</summary>
    private List<MiniObjectBase> _hinted = [];

    private void showHint()
    {
        // Only for a player without points, on an active field, and never with a second arrow.
        if (pointArrow != null || points > 0 || !isGameFieldActive || spriteFieldManager is not { } field)
            return;
        if (GameContext.windowsManager.activeWindow?.windowName != BUBBLES_WINDOW_NAME)
        {
            TimerHelper.setTimeout(showHint, TIME_BEFORE_HINT, 1); // it would point at what lies over the field
            return;
        }
        // A hint needs a group of at least two, and the arrow points at the second of them, so
        // group[1] exists below.
        if (BubblesRules.foundComb(field.toBoard()) is not { Count: > 1 } group)
            return;
        _hinted = group.ConvertAll(ball => field.worldObjects[ball.id]);
        _hinted.ForEach(static ball => ball.highlight = true);
        pointArrow = new PointArrow();
        pointArrow.showOnToDisplayElement(field.worldObjects[group[1].id].view, AlignPointArrow.Left);
    }

    /// <summary>
    /// May be called when no hint is shown: there is no arrow to destroy then and the list is
    /// empty.
    /// </summary>
    public void hideHint()
    {
        pointArrow?.destroy();
        pointArrow = null;
        _hinted.ForEach(static ball => ball.highlight = false);
        _hinted = [];
    }
}

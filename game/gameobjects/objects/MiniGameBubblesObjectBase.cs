/*
 * Shows one ball of the bubbles game and moves its picture after its logical cell, which changes
 * at once while the view slides or fades by tweens. canAnimated tells a ball in the field from one
 * in the waiting row, and canDestroy tells whether it has come to rest. loadPosition sets a ball
 * up, comeIn releases a waiting one, and playMoveAnimation lets it fall. destroy moves the view to
 * the animation layer and starts the burst, and onAnimationComplete then releases the pictures and
 * the view.
 */
using engine.core.rules.puzzles;
using larkmoor.businesslogic;
using larkmoor.utils.animations;

namespace larkmoor.gameobjects.objects;

/// <summary>A ball: it flies in, falls, waits below the field for its row, fades at the end of the game and bursts.</summary>
public class MiniGameBubblesObjectBase(int typeId) : MiniObjectBase(typeId)
{
    private const float FLIGHT = 0.8f, SLIDE = 0.5f, FADE = 2, FADED = 0.4f;

    /// <summary>What waits is hardly seen at first, and clearer with each move.</summary>
    private const float FIRST_ALPHA = 0.1f, ALPHA_STEP = 0.19f;

    private const string OUTLINE = "#FFFFFF";
    private const float OUTLINE_WIDTH = 5;

    /// <summary>
    /// Compared with the runtime type name of the platform object, so renaming one of those classes
    /// would quietly switch the outline on there.
    /// </summary>
    private static readonly string[] TOUCH_PLATFORMS = ["TamvikAndroidPlatformWrapper", "TamvikIphonePlatformWrapper"];

    /// <summary>What a ball carries lies beside its sign, not over it.</summary>
    private const float BONUS_PLACE = 16;

    private ImageItem? _bonusImage, _changingImage;
    private bool _selected;
    /// <summary>
    /// Null until the first fall. It lets hasLanded say yes after BubblesFall.SEEN milliseconds,
    /// even if the slide hasn't reported its end.
    /// </summary>
    private long? _fallsSince;

    /// <summary>It bursts as part of a figure.</summary>
    public bool isComboPart { get; set; }

    /// <summary>
    /// Two moves give 0.1 + 2 * 0.19 = 0.48; without a game manager it stays at 0.1.
    /// </summary>
    private float currentAlpha => FIRST_ALPHA + ALPHA_STEP * (LarkmoorGameManager.instance.bubblesGameManager?.stepDeleteCells ?? 0);

    public override bool selected { get => _selected; set => _selected = value; }

    public override bool highlight
    {
        set
        {
            if (TOUCH_PLATFORMS.Contains(GameContext.apiManager?.platform?.GetType().Name))
                return;
            if (value)
                _image?.addOutline(OUTLINE, OUTLINE_WIDTH, OUTLINE_WIDTH);
            else
                _image?.clearOutline();
        }
    }

    public override void executeSmartAction() => fieldManager.miniGameScene.onObjectSelected(this);

    // ---- pictures ----

    public override void loadImage()
    {
        // The order matters: each later picture replaces the one before it, so a flickering colour
        // wins over the universal ball, which wins over the ball's own. The bonus comes last, as a
        // separate image.
        show(meta);
        addUniversalBallImage();
        addFlickeringBallImage();
        addBonusImage();
    }

    public void addUniversalBallImage()
    {
        if (miniObjectState.universalBall)
            show(ObjectManager.getMetaByName(LarkmoorResourceNames.MINI_GAME_BUBBLE_UNIVERSAL_BALL)!);
    }

    public void addFlickeringBallImage()
    {
        if (miniObjectState.flickeringBall is not { } colour)
            return;
        show(colour);
        _changingImage?.destroy(false); // or it would lie under the new picture
        _changingImage = ImageItem.CreateIfNeedAndOldDestroy(
            null, ResourcePaths.getGuiUrl("gui_bubbles_pack1/bubble_changing.png"), fieldManager.cellIconWidth, fieldManager.cellIconHeight, view);
    }

    /// <param name="colour">An item; 0 for a ball that keeps its own.</param>
    public void takeColour(int colour)
    {
        // Zero and the colour it already has change nothing, which saves building the pictures
        // again.
        if (colour == 0 || miniObjectState.flickeringBall?.id == colour)
            return;
        miniObjectState.flickeringBall = ObjectManager.getMetaById(colour);
        addFlickeringBallImage();
    }

    public void addBonusImage()
    {
        if (miniObjectState.bonusItem is not { } bonus)
            return;
        // Passing the old image lets a repeated call replace it instead of adding a second one. It
        // is half a cell in size.
        _bonusImage = ImageItem.CreateIfNeedAndOldDestroy(
            _bonusImage, ResourcePaths.getItemBundleSpecificUrl(bonus.iconName), fieldManager.cellIconWidth / 2, fieldManager.cellIconHeight / 2, view);
        _bonusImage?.view.setPosition(BONUS_PLACE, -BONUS_PLACE, 0);
    }

    private void show(ItemMeta ball)
    {
        spriteId = ResourcePaths.getGuiUrl(ball.iconName ?? "");
        _image = ImageItem.CreateIfNeedAndOldDestroy(
            _image, spriteId, fieldManager.cellIconWidth, fieldManager.cellIconHeight, view, onSuccess: onImageLoaded, onError: onError);
    }

    // ---- its place: the view follows in its own time ----

    public override void setPosition(int x, int y) => (miniObjectState.x, miniObjectState.y) = (x, y);

    public override void loadPosition(int x, int y)
    {
        setPosition(x, y);
        // Rows past the column's length are the waiting ones: with 10 cells in a column, y = 11
        // waits. Both flags must be set before animationToStartGame, which chooses its branch by
        // canAnimated.
        if (y > fieldManager.cellsInColumn)
            canDestroy = canAnimated = false;
        animationToStartGame(x, y);
        miniObjectUI?.update();
    }

    /// <summary>Flies in from the middle of the field; what waits stands over the top row.</summary>
    public void animationToStartGame(int x, int y)
    {
        if (canAnimated)
        {
            // The middle is half the field's width and minus half its height, since rows run
            // towards negative y. With 8 cells of 40 the ball starts at x = 160.
            view!.setPosition(fieldManager.cellWidth * fieldManager.cellsInRow * 0.5f, fieldManager.cellHeight * fieldManager.cellsInColumn * -0.5f, 0);
            slide(x, y, FLIGHT, ZephTween.EaseType.linear, null);
            return;
        }
        view!.setPosition(fieldManager.cellWidth * x, 0, 0);
        view.alpha = currentAlpha;
    }

    /// <summary>The waiting row comes nearer.</summary>
    public void animationNewRow() => fade(view!.alpha + ALPHA_STEP, SLIDE);

    /// <summary>Its row no longer waits: it falls from the top.</summary>
    public void comeIn()
    {
        // Set first, because setAnimationPos does nothing without it. The running fade has to be
        // stopped before alpha is set, or it would go on writing its own value over the 1.
        canAnimated = true;
        ZephTween.killAllOf(view);
        view!.alpha = 1;
        setAnimationPos(miniObjectState.x, 0);
    }

    public void setAnimation(int x, int y)
    {
        if (!canAnimated)
            return;
        // An earlier slide would pull the view towards its old target. canDestroy turns true when
        // this slide ends, so the ball can be popped from then on.
        ZephTween.killAllOf(view);
        slide(x, y, SLIDE, ZephTween.EaseType.easeInQuad, () => canDestroy = true);
    }

    public void setAnimationPos(int x, int y)
    {
        if (canAnimated)
            view!.setPosition(fieldManager.cellWidth * x, fieldManager.cellHeight * y, 0);
    }

    /// <summary>It can be popped.</summary>
    public bool hasLanded => canDestroy || (_fallsSince is { } since && GameRoot.current.clock.milliseconds > since + BubblesFall.SEEN);

    /// <summary>What falls can't be popped, and what stays does nothing.</summary>
    public override void playMoveAnimation(Action? onComplete)
    {
        // -1 means that no move is pending.
        if (xAnimNew == -1)
            return;
        // The target is copied before the pending fields are cleared, then written into the state
        // and used for the slide; keep this order.
        var (x, y) = (this.x, this.y);
        xAnimNew = yAnimNew = -1;
        setPosition(x, y);
        canDestroy = false;
        _fallsSince = GameRoot.current.clock.milliseconds;
        setAnimation(x, y);
    }

    public void animationToFinishGame()
    {
        // A ball that has burst has no view left to fade.
        if (view != null)
            fade(FADED, FADE);
    }

    private void slide(int x, int y, float time, ZephTween.EaseType ease, Action? onComplete)
    {
        // The tween holds the view in a local, since the field may be null by the time a later
        // step runs; the destroyed check covers a view that is already gone. Row 3 with cells of
        // 40 lies at y = -120.
        var moved = view!;
        var (fromX, fromY, toX, toY) = (moved.x, moved.y, fieldManager.cellWidth * x, -fieldManager.cellHeight * y);
        ZephTween.to(moved, tween =>
        {
            if (!moved.destroyed)
                moved.setPosition(tween.getTweenValue(fromX, toX, ease), tween.getTweenValue(fromY, toY, ease), 0);
        }, time, onComplete);
    }

    private void fade(float alpha, float time)
    {
        var faded = view!;
        // Starts from the present alpha, so a fade that follows another goes on without a jump.
        float from = faded.alpha;
        ZephTween.to(faded, tween =>
        {
            if (!faded.destroyed)
                faded.alpha = tween.getTweenValue(from, alpha, ZephTween.EaseType.linear);
        }, time);
    }

    // ---- its end ----

    public override void destroy()
    {
        if (destroyed)
            return;
        destroyed = true;
        // Leaving the field and changing layers may move the view, so its position is kept and
        // restored, and the ball bursts where it was last seen.
        var (x, y) = (view!.x, view.y);
        leave();
        fieldManager.addObjectToAnimationLayer(this);
        view.setPosition(x, y, 0);
        if (isComboPart)
            highlight = true;
        GameContext.animationFactory.getAnimation(LarkmoorAnimationFactory.TYPE_MINI_GAME_BUBBLES).start(view, onAnimationComplete, isComboPart);
    }

    public void onAnimationComplete()
    {
        fieldManager.removeObjectFromAnimationLayer(this);
        _bonusImage?.destroy(false);
        _changingImage?.destroy(false);
        // The outline is taken off while _image still exists, as the setter works through it. The
        // view goes after the images placed in it, and its null tells animationToFinishGame that
        // nothing is left.
        highlight = false;
        _image?.destroy(false);
        _image = null;
        view?.destroy();
        view = null;
    }
}

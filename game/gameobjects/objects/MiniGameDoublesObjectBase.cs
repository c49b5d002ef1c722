namespace larkmoor.gameobjects.objects;

/// <summary>A tile of the game of pairs.</summary>
public class MiniGameDoublesObjectBase(int typeId) : MiniObjectBase(typeId)
{
    private const float SLIDE = 0.22f;

    public override void executeSmartAction() => fieldManager.miniGameScene.onObjectSelected(this);

    /// <summary>It can be touched in its new place at once; only its picture takes a moment.</summary>
    public override void playMoveAnimation(Action? onComplete)
    {
        var moved = view!;
        var (fromX, fromY) = (moved.x, moved.y);
        base.playMoveAnimation(onComplete);
        var (toX, toY) = (moved.x, moved.y);
        if (fromX == toX && fromY == toY)
            return;
        ZephTween.killAllOf(moved);
        moved.setPosition(fromX, fromY, 0);
        ZephTween.to(moved, tween =>
        {
            if (!moved.destroyed)
                moved.setPosition(tween.getTweenValue(fromX, toX, ZephTween.EaseType.easeInQuad), tween.getTweenValue(fromY, toY, ZephTween.EaseType.easeInQuad), 0);
        }, SLIDE);
    }
}

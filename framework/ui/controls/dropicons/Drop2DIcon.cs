/*
 * Flies a reward's picture to its target and reports it there. init loads the picture, takeTurn
 * waits for a place in the line, fireDrop fixes start, end and duration, and fly runs the legs
 * from way one after another until land ends it all. Subclasses change the legs, the delay and the
 * looks through the virtual members. Lines and offsets are shared by all icons through Starts,
 * while _image turns null once an icon is done.
 */
using engine.core.managers.drop;
using static engine.core.utils.animations.ZephTween;

namespace engine.core.ui.controls.dropicons;

/// <summary>
/// The picture of a reward on its way over the screen to where such things are counted. The way consists of legs; the kinds
/// of icons differ in these alone.
/// </summary>
public class Drop2DIcon : IDropIcon
{
    private const float DROP_IMAGE_SIZE = 65;
    private const float APPEAR_TIME = 0.22f;
    private const float USUAL_DURATION = 0.5f;
    private const float OFFSET_STEP = 10;

    /// <summary>A part of the way: how long, where to, how fast on which axis, and how the icon looks at its end.</summary>
    protected readonly record struct Leg(float time, float x, float y, EaseType easeX, EaseType easeY)
    {
        /// <summary>None leaves size and transparency as they are.</summary>
        public (float width, float height)? size { get; init; }
        /// <summary>
        /// Also eases the transparency, and counts for nothing where size is null.
        /// </summary>
        public EaseType easeSize { get; init; }

        /// <summary>Seconds between two icons that begin this leg.</summary>
        public float spacing { get; init; }
    }

    private sealed class Starts : List<DropTurns>
    {
        public float offsetX, offsetY;
        public readonly Dictionary<(Type, int), DropTurns> lines = [];
    }

    private ImageItem? _image;
    /// <summary>
    /// Serves the wait for the turn and the waits between legs, which never overlap, so destroy has
    /// one timer to clear.
    /// </summary>
    private string? _timeout;

    private static Starts starts => GameRoot.single<Starts>();
    private static DropManager drops => GameContext.gameManager.dropManager!;

    protected DropItem dropItem { get; private set; } = null!;
    protected DropParams dropParams { get; private set; } = null!;
    protected (float x, float y) start { get; private set; }
    protected (float x, float y) end { get; private set; }
    protected float duration { get; private set; }
    protected IZephObject container => dropParams.container ?? UIContext.staticsGui;

    /// <summary>Fades in before it flies.</summary>
    public bool withAppearAnimation { get; set; } = true;

    /// <summary>Seconds between icons to one place.</summary>
    protected virtual float usualDelay => 0.15f;
    /// <summary>
    /// Used when the params give a negative value. An icon that fades in starts from 0 and ends at
    /// 1 regardless.
    /// </summary>
    protected virtual float startAlpha => 1;

    /// <summary>What it carries is told or put away where it lands.</summary>
    protected virtual bool tellsItsLanding => true;

    public static Drop2DIcon make(DropParams.DropIconType type) => type switch
    {
        DropParams.DropIconType.icon2dType2 => new Drop2DIconType2(),
        DropParams.DropIconType.icon2dType3 => new Drop2DIconType3(),
        DropParams.DropIconType.icon2dType4 => new Drop2DIconType4(),
        DropParams.DropIconType.icon2dType5 => new Drop2DIconType5(),
        _ => new Drop2DIcon(),
    };

    /// <summary>How far beside its starting point it starts.</summary>
    protected virtual float takeSide() => 0;

    /// <summary>It rises or falls first and turns sideways late.</summary>
    protected virtual IEnumerable<Leg> way() =>
        [new(duration, end.x, end.y, EaseType.easeInQuad, EaseType.easeOutQuad) { size = endSize, easeSize = EaseType.easeInQuad }];

    protected (float width, float height) endSize => sizeOf(dropParams.endSize);
    protected (float width, float height) startSize => sizeOf(dropParams.startSize);

    /// <summary>
    /// Without a size it is 65 by 65; the third number of a given one is not used.
    /// </summary>
    private static (float width, float height) sizeOf(Vec3? size) => size is null ? (DROP_IMAGE_SIZE, DROP_IMAGE_SIZE) : (size.x, size.y);

    // ---- leaving ----

    public virtual void init(DropItem dropItem, DropParams dropParams)
    {
        (this.dropItem, this.dropParams) = (dropItem, dropParams);
        var input = GameContext.userInputProvider;
        // Written back into the params, so further icons with the same object start from this
        // point, even if the pointer has moved since.
        dropParams.startPoint ??= new Vec3(input.mousePositionX, input.mousePositionY, 0);
        start = inContainer(dropParams.startPoint);
        start = (start.x + takeSide(), start.y);
        var (width, height) = startSize;
        _image = ImageItem.Create(dropItem.iconPath, width, height, container);
        if (_image == null)
        {
            // Nothing was shown, so land tells nothing, but it still takes the item off the
            // manager's list.
            land();
            return;
        }
        _image.active = false;
        // Without its picture it has arrived as it leaves: nobody waits for something that can't be seen.
        _image.load(_ => takeTurn(), _ => land());
    }

    private (float x, float y) inContainer(Vec3 point)
    {
        var (x, y, _) = container.globalToLocal(point);
        return (x, y);
    }

    private void takeTurn()
    {
        // Zero counts as a given delay and only a negative one means none: 0.3 stays 0.3, and -1
        // becomes usualDelay, here 0.15.
        float? delay = dropParams.simulataneousDrop ? null : dropParams.dropDelay >= 0 ? dropParams.dropDelay : usualDelay;
        // Icons to one target wait for each other; those without a target share the line kept for
        // the manager.
        TimerHelper.runAfter(turns(0).next(dropParams.target2dObject ?? drops, delay), fireDrop, ref _timeout);
    }

    private DropTurns turns(int leg)
    {
        // All kinds of icons leave through one common line, so leg 0 has the base type as its key.
        // For later legs each kind has lines of its own.
        var key = (leg == 0 ? typeof(Drop2DIcon) : GetType(), leg);
        return starts.lines.TryGetValue(key, out var known) ? known : starts.lines[key] = new();
    }

    private void fireDrop()
    {
        if (drops.dropDisable || _image == null)
            return;
        // Done after the wait and not in init, so that the end is where the target stands at
        // departure.
        dropItem.processTargetUIObjectPosition(dropParams);
        end = inContainer(dropParams.endPoint ?? Vec3.zero);
        if (dropParams.withOffsetX)
            start = (start.x + roll(ref starts.offsetX), start.y);
        if (dropParams.withOffsetY)
            start = (start.x, start.y + roll(ref starts.offsetY));
        // Speed goes before duration: from 0, 0 to 300, 400 at a speed of 1000 takes 0.5 seconds.
        // The offsets are already in start and so count in the distance.
        duration = dropParams.speed > 0 ? MathF.Sqrt(square(end.x - start.x) + square(end.y - start.y)) / dropParams.speed
            : dropParams.duration >= 0 ? dropParams.duration : USUAL_DURATION;
        var view = _image.view;
        view.setPosition(start.x, start.y, 0);
        view.alpha = dropParams.startAlpha >= 0 ? dropParams.startAlpha : startAlpha;
        view.active = true;
        dropItem.playDropSound();
        if (!withAppearAnimation)
        {
            fly();
            return;
        }
        view.alpha = 0;
        to(this, tween => view.alpha = tween.getTweenValue(0, 1, EaseType.easeOutQuad), APPEAR_TIME, fly);

        static float square(float number) => number * number;
    }

    /// <summary>Icons that leave together don't cover each other.</summary>
    private static float roll(ref float offset)
    {
        float now = offset;
        // Gives 0, 10, 20 and so on up to 60, then 0 again, because 70 would be more than the
        // picture's 65.
        offset = now + OFFSET_STEP > DROP_IMAGE_SIZE ? 0 : now + OFFSET_STEP;
        return now;
    }

    // ---- on its way ----

    private void fly()
    {
        if (dropParams.notificationAtStart && tellsItsLanding)
            tell();
        // way is asked only now, when start, end and duration are set, so overrides can build on
        // them.
        var legs = way().GetEnumerator();
        int number = 0;
        next();

        void next()
        {
            if (!legs.MoveNext())
            {
                land();
                return;
            }
            var leg = legs.Current;
            // The first leg gets 1, as 0 stands for the departure in turns.
            number++;
            TimerHelper.runAfter(leg.spacing > 0 ? turns(number).next(dropParams.target2dObject ?? drops, leg.spacing) : 0, () => go(leg, next), ref _timeout);
        }
    }

    private void go(Leg leg, Action onEnd)
    {
        if (_image == null)
            return;
        var view = _image.view;
        // Read as the leg begins, so each leg goes on from wherever the last one left the picture.
        var (fromX, fromY, fromAlpha) = (view.x, view.y, view.alpha);
        var (fromWidth, fromHeight) = (view.width, view.height);
        to(this, tween =>
        {
            view.setPosition(tween.getTweenValue(fromX, leg.x, leg.easeX), tween.getTweenValue(fromY, leg.y, leg.easeY), 0);
            if (leg.size is { } size)
            {
                view.width = tween.getTweenValue(fromWidth, size.width, leg.easeSize);
                view.height = tween.getTweenValue(fromHeight, size.height, leg.easeSize);
                // A negative endAlpha leaves the transparency alone, and so does a leg without a
                // size.
                if (dropParams.endAlpha >= 0)
                    view.alpha = tween.getTweenValue(fromAlpha, dropParams.endAlpha, leg.easeSize);
            }
            // Comes after place, size and transparency are set, so an override has the last word
            // in each step.
            onMoved(view);
        }, leg.time, onEnd);
    }

    protected virtual void onMoved(IZephObject picture)
    {
    }

    // ---- arriving ----

    private void land()
    {
        drops.removeDrop(dropItem);
        // The view is active only after fireDrop, which leaves out icons whose picture never came.
        if (tellsItsLanding && _image is { view.active: true })
        {
            // An unknown scene owner counts as at home. There only "inventory" goods go to the
            // collector; elsewhere all goods marked for it do.
            bool isAtHome = GameContext.gameManager.userManager.sceneOwner?.isPlayer != false;
            // What goes to the collector gets no note on landing, and what was told at the start
            // isn't told again.
            if (dropParams.isForStorageCollector && (!isAtHome || dropItem.item.itemType == "inventory"))
                UIContext.currentBottomHUD?.collectStorageDrop(dropItem.item.description ?? "", dropItem.quantity);
            else if (dropParams.needDropNotification && !dropParams.notificationAtStart)
                tell();
        }
        destroy();
    }

    private void tell()
    {
        // Takes the picture's present place: where it sets off when called from fly, where it ends
        // when called from land. It has to run before destroy.
        var (x, y, _) = _image!.view.getWorldPosition();
        dropItem.showDropFlyOut(x, y, dropParams.notificationString);
    }

    protected virtual void destroy()
    {
        dropItem.playCollectSound();
        _image?.destroy(false);
        _image = null;
        TimerHelper.clearTimeout(_timeout);
        // The tweens belong to this object, so this also stops a leg that is still running.
        killAllOf(this);
    }

    // What flies over the screen always arrives.
    void IDropIcon.remove()
    {
    }

    void IDropIcon.collect()
    {
    }

    /// <summary>
    /// The end was fixed at departure, so a target that moves later is not followed.
    /// </summary>
    void IDropIcon.updatePosition()
    {
    }
}

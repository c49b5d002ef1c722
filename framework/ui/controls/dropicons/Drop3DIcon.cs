/*
 * Runs a reward in the world from its start to its pickup. init() asks withModel() for a picture,
 * which may come at once or after a load; onDropCreated() then waits for its turn, and fireDrop()
 * throws it. Once it has landed, watchPointer() follows the pointer on updates. A timeout, a
 * click, the pointer or collect() leads to pickUp(), which pulses the model and lets flyHome()
 * hand the item to a Drop2DIcon for the rest of the way. The delayed steps share _timeout, the
 * tweens are tied to this object, and stopAll() ends both.
 */
using engine.core.managers.drop;
using static engine.core.utils.animations.ZephTween;

namespace engine.core.ui.controls.dropicons;

/// <summary>
/// A reward that hops out of the object it came from, lies beside it for a moment, and flies home: by itself, or as soon as the
/// player's finger passes over it.
/// </summary>
/// <param name="displacement">Pieces of one reward hop into neighbouring directions.</param>
public partial class Drop3DIcon(float displacement) : IDropIcon
{
    private const float DROP_FIRE_HEIGHT = 1;
    private const float DROP_FIRE_RADIUS = 2;
    private const float DROP_FIRE_MAX_RADIUS = 3;
    private const float DROP_DELAY = 0.2f;
    private const float DISAPPEAR_CLICK_TIME = 15;
    private const float DISAPPEAR_TUTOR_TIME = 0.5f;
    private const float THROW_TIME = 0.4f;
    private const float PULSE_TIME = 0.15f;
    private const float PULSE = 1.3f;
    private const float HOVERED = 1.2f;
    private const float JUMP = 0.22f;
    private const float JUMP_TIME = 0.5f;
    private const float SQUASHED = 0.9f;
    private const float SQUASH_TIME = 0.16f;

    private sealed class Commands
    {
        public readonly DropTurns turns = new();
    }

    private DropItem _dropItem = null!;
    private DropParams _dropParams = null!;
    private IZephObject? _model;
    /// <summary>
    /// One handle for the wait before the throw, the pickup and the hurried pickup. A pending one
    /// has to be cleared before the next is set, or it could no longer be stopped.
    /// </summary>
    private string? _timeout;
    private bool _isThrown;
    private bool _isHurried;
    private bool _isCollected;
    private bool _removed;

    /// <summary>On the map, and the height that it starts and lands at.</summary>
    private float _x, _y, _height;

    private float _jumpDirection = displacement * 1800;
    private float _hover = 1, _squash = 1;

    protected static Random random { get; } = new();
    protected float displacement { get; } = displacement;
    protected virtual float disappearTime => 2;

    /// <summary>A quarter turn is 1.</summary>
    protected virtual float direction => displacement > 0 ? displacement + 0.1f * random.NextSingle() : random.NextSingle();
    protected virtual bool bounces => false;

    private static DropManager drops => GameContext.gameManager.dropManager!;
    private static float ground => DROP_SIZE * 0.5f;

    // ---- out of the object ----

    public virtual void init(DropItem dropItem, DropParams dropParams)
    {
        (_dropItem, _dropParams) = (dropItem, dropParams);
        // A start point wins over the target object. Its third number is the height, while
        // center3d has the height second. With neither, the icon starts at 0, 0, 0.
        if (dropParams.startPoint is { } point)
            (_x, _y, _height) = point;
        else if (dropParams.targetObject is { } source)
            (_x, _height, _y) = source.center3d;
        withModel(dropItem.iconPath, onDropCreated, () =>
        {
            // Nobody waits for something that can't be seen.
            drops.removeDrop(dropItem);
            remove();
        });
    }

    private void onDropCreated(IZephObject model)
    {
        // remove() came while the picture was loading and had no model to return, so this one goes
        // straight to the free ones.
        if (_removed)
        {
            giveBack(_dropItem.iconPath!, model);
            return;
        }
        _model = model;
        place(_x, _y, _height);
        // Icons of one gameAction queue up: three that ask at the same moment wait 0, 0.2 and 0.4
        // seconds. A simultaneous one, or one without an action, waits 0.
        float wait = _dropParams.gameAction is { } command
            ? GameRoot.single<Commands>().turns.next(command, _dropParams.simulataneousDrop ? null : DROP_DELAY)
            : 0;
        TimerHelper.runAfter(wait, fireDrop, ref _timeout);
    }

    private void fireDrop()
    {
        if (drops.dropDisable || _model == null)
            return;
        _isThrown = true;
        // A model that was used before may still have the scale of its last pulse, up to 1.3.
        _model.setScale(1, 1, 1);
        _model.active = true;
        updatePosition();
        if (_dropParams.needClickToDropForCollect)
            _model.onMouseClick += onClick; // in the air, too: a tap would go through it to the ground
        // A random 0.1 gives a distance of 2.4; from 0.25 up the cap of 3 holds. A direction of 1
        // makes the angle -90 degrees.
        float angle = -MathF.PI / 2 * direction, distance = Math.Min(DROP_FIRE_RADIUS + 4 * random.NextSingle(), DROP_FIRE_MAX_RADIUS);
        hop(_x + distance * MathF.Cos(angle), _y + distance * MathF.Sin(angle), DROP_FIRE_HEIGHT, THROW_TIME, onLanded);
        bool isLearning = !GameContext.gameManager.tutorManager.isCompletedBaseTutor;
        TimerHelper.runAfter(isLearning ? DISAPPEAR_TUTOR_TIME : _dropParams.needClickToDropForCollect ? DISAPPEAR_CLICK_TIME : disappearTime, pickUp, ref _timeout);
    }

    private void hop(float toX, float toY, float height, float time, Action onEnd)
    {
        // Copied first, because place() overwrites _x and _y at every step; a tween that read the
        // fields would add its shift again and again.
        var (fromX, fromY) = (_x, _y);
        to(this, tween =>
        {
            float way = tween.getTweenValue(0, 1, EaseType.easeInOutQuad);
            place(fromX + (toX - fromX) * way, fromY + (toY - fromY) * way, _height + height * MathF.Sin(MathF.PI * way));
        }, time, onEnd);
    }

    private void place(float x, float y, float height)
    {
        (_x, _y) = (x, y);
        _model?.setPosition(x, height + ground, y);
    }

    /// <summary>Turns towards the player.</summary>
    public void updatePosition()
    {
        if (_model != null && GameContext.world?.controller?.camera.curCamera is { } camera)
            _model.setRotation(camera.rotationX, camera.rotationY, 0);
    }

    // ---- on the ground ----

    private void onLanded()
    {
        if (_dropParams.needClickToDropForCollect)
            jump();
        else if (bounces)
            to(this, tween => place(_x, _y, _height + 0.3f * MathF.Sin(MathF.PI * tween.getTweenValue(0, 1, EaseType.linear))), 0.2f);
        GameContext.framesListener.onUpdate += watchPointer;
    }

    private void watchPointer(float seconds)
    {
        if (_model == null || GameContext.world?.controller is not { enabledWorld: true })
            return;
        bool isUnderPointer = GameContext.userInputProvider.isObjectUnderMousePointer(_model);
        // Here the pointer just enlarges the icon, and a click or the timeout collects it;
        // otherwise touching it is enough.
        if (_dropParams.needClickToDropForCollect)
        {
            _hover = isUnderPointer ? HOVERED : 1;
            showSize();
        }
        else if (isUnderPointer)
        {
            pickUp();
        }
    }

    private void onClick(IZephObject model, float x, float y) => pickUp();

    /// <summary>Hops about until it is noticed.</summary>
    private void jump()
    {
        _jumpDirection += 180;
        float step = JUMP * MathF.Sin(_jumpDirection);
        // A round takes 0.5 + 0.16 + 0.16 = 0.82 seconds and starts the next one, until stopAll()
        // kills the tweens.
        hop(_x + step, _y + step, JUMP, JUMP_TIME, () => squash(1, SQUASHED, () => squash(SQUASHED, 1, jump)));
    }

    private void squash(float from, float to, Action next) => ZephTween.to(this, tween =>
    {
        _squash = tween.getTweenValue(from, to, EaseType.easeOutQuad);
        place(_x, _y, _height + _squash - 1);
        showSize();
    }, SQUASH_TIME, next);

    private void showSize() => _model?.setScale(_hover, _hover * _squash, 1);

    // ---- home ----

    /// <summary>Too many lie there: it goes within a second.</summary>
    public void collect()
    {
        // Nothing to hurry before the throw. A second call must not draw a new random wait, which
        // could put the pickup off.
        if (!_isThrown || _isHurried || _isCollected)
            return;
        _isHurried = true;
        TimerHelper.clearTimeout(_timeout);
        TimerHelper.runAfter(random.NextSingle(), pickUp, ref _timeout);
    }

    private void pickUp()
    {
        // Timeout, click and pointer may all arrive; the first one wins, so that the handler and
        // the sound run once.
        if (_isCollected || _model == null)
            return;
        _isCollected = true;
        // Has to come before the pulse starts, since it kills the tweens of this object.
        stopAll();
        _dropParams.onCollectHandler?.Invoke();
        _dropItem.playCollectSound();
        to(this, tween =>
        {
            float scale = tween.getTweenValue(1, PULSE, EaseType.linear);
            _model?.setScale(scale, scale, 1);
        }, PULSE_TIME, flyHome);
    }

    private void flyHome()
    {
        // Changed in a copy, so _dropParams stays as it is. The screen position must be read
        // before remove() lets go of the model.
        var way = DropParams.copy(_dropParams);
        (way.startPoint, way.endPoint) = (_model!.getScreenCoords(), null);
        (way.startAlpha, way.endAlpha) = (1, 1);
        (way.container, way.target2dObject, way.isForStorageCollector) = (UIContext.drop2d, GameContext.world, true);
        new Drop2DIcon { withAppearAnimation = false }.init(_dropItem, way);
        remove();
    }

    /// <summary>
    /// The click handler has to go too: the model will serve other icons, and their clicks would
    /// still reach this one.
    /// </summary>
    private void stopAll()
    {
        TimerHelper.clearTimeout(_timeout);
        killAllOf(this);
        GameContext.framesListener.onUpdate -= watchPointer;
        _model?.onMouseClick -= onClick;
    }

    public void remove()
    {
        if (_removed)
            return;
        _removed = true;
        stopAll();
        if (_model != null)
            giveBack(_dropItem.iconPath!, _model);
        _model = null;
    }
}

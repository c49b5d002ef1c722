/*
 * Adds to tile-by-tile movement a choice between running, walking, rowing and jumping on or off a
 * raft. moveToPosition picks a first moveState, moveOneStep picks it anew from the water or land
 * at both ends of a step, and animateMove turns it into animation, tool, shadow and pace through
 * changeAnimation. An AI may be attached through ai; forceStop and cleanUp detach it and empty the
 * hands, while stop itself only adds a return to running pace.
 */
using engine.core.ai;

namespace engine.core.gameobject.objects;

/// <summary>A person or an animal that walks, runs or rows, and may have a will of its own.</summary>
public partial class CharacterObjectBase : MobileObjectBase
{
    /// <summary>
    /// Seconds per tile, so the smaller number is the faster: ten tiles take 2 seconds at a run, 3
    /// at a walk and 7.5 on water.
    /// </summary>
    public const float SPEED_RUN = 0.2f;
    public const float SPEED_WALK = 0.3f;
    public const float SPEED_WATER = 0.75f;

    // How a walk is made.
    public const int STATE_RUN = 1;
    public const int STATE_RAWING = 2;
    public const int STATE_JUMP_ON_RAFT = 3;
    public const int STATE_JUMP_FROM_RAFT = 4;
    public const int STATE_IDLE = 5;
    public const int STATE_WALK = 6;

    private AiBase? _ai;
    /// <summary>
    /// The pace on land. A value set on water is kept here, hidden by SPEED_WATER, until the
    /// character stands on land.
    /// </summary>
    private float _speed;

    /// <summary>Whether the step at work leads from water, and to water.</summary>
    private (bool fromWater, bool toWater)? _stride;
    /// <summary>
    /// True while base.startMoving runs: that calls animateMove itself after the first step, so
    /// moveOneStep must not.
    /// </summary>
    private bool _isStarting;

    public CharacterObjectBase(int typeId) : base(typeId)
    {
        walkSpeed = meta.walkSpeed.isRoundEqual(0) ? SPEED_WALK : meta.walkSpeed;
        runSpeed = meta.runSpeed.isRoundEqual(0) ? SPEED_RUN : meta.runSpeed;
        _speed = runSpeed;
        _tools = GameContext.gameObjectProvider?.create3DEmpty(meta.itemName + "_tools");
    }

    /// <summary>The player dropped something onto the character.</summary>
    public event Action<ObjectBase>? onDragCollide;

    /// <summary>What the character is busy with; while it is, nobody moves it aside.</summary>
    public string? workInProgress { get; set; }
    public float walkSpeed { get; }
    public float runSpeed { get; }
    public static float waterSpeed => SPEED_WATER;

    /// <summary>On water everybody is equally slow.</summary>
    public override float speed { get => isWaterPos ? SPEED_WATER : _speed; set => _speed = value; }
    public bool isWaterPos => GameContext.world?.map?.isWaterPassable(x, y) == true;
    public int moveState { get; private set; } = STATE_WALK;

    public AiBase? ai
    {
        get => _ai;
        set
        {
            if (value == _ai)
                return;
            // The field changes before cleanUp runs, so a cleanUp that sets the same new value
            // again, such as null, returns at once and doesn't run twice.
            var former = _ai;
            _ai = value;
            former?.cleanUp();
        }
    }

    public override bool passable => true;
    /// <summary>
    /// A path of 101 tiles can be cut short by the base's fading jump; one of 100 is walked in
    /// full.
    /// </summary>
    public override int teleportThreshold => 100;

    public Vec2 getDefaultPosition2D() => new(meta.defaultXPosition, meta.defaultYPosition);
    public Vec3 getDefaultPosition3D() => new(meta.defaultXPosition, meta.defaultZPosition, meta.defaultYPosition);

    public virtual void makeOnCollideAction(Action<bool>? onComplete, ObjectBase? target) => onDragCollide?.Invoke(this);

    // ---- walking ----

    public void setMoveState(int state) => moveState = state;

    public override bool moveToPosition(
        int x, int y, OnMoveCompleteDelegate? onComplete = null, bool ignoreObjectAtPosition = false, bool isCollision = false)
    {
        // Matters when a former step still glides: startMoving then takes no new step, and
        // animateMove uses the moveState chosen here.
        setState(x, y);
        return base.moveToPosition(x, y, onComplete, ignoreObjectAtPosition, isCollision);
    }

    /// <summary>Chooses how to get to a tile.</summary>
    public void setState(int destPosX, int destPosY)
    {
        // Compares the destination with the tile underfoot: land to water gives
        // STATE_JUMP_ON_RAFT, water to water STATE_RAWING. A destination neither water nor
        // passable gives landState, even from water.
        var map = GameContext.world.map;
        if (map.isWaterPassable(destPosX, destPosY))
            moveState = isWaterPos ? STATE_RAWING : STATE_JUMP_ON_RAFT;
        else if (map.isPassable(destPosX, destPosY) && isWaterPos)
            moveState = STATE_JUMP_FROM_RAFT;
        else
            moveState = landState;
    }

    /// <summary>
    /// Clearing _stride makes the first step choose moveState afresh, even if the former walk ended
    /// with a step of the same kind.
    /// </summary>
    public override void startMoving()
    {
        (_stride, _isStarting) = (null, true);
        base.startMoving();
        _isStarting = false;
    }

    /// <summary>What he was sent to doesn't matter: at the water's edge he changes from one way of moving to the other.</summary>
    public override void moveOneStep()
    {
        // Read before the base step, which puts x and y on the next tile at once.
        bool fromWater = isWaterPos;
        base.moveOneStep();
        var stride = (fromWater, toWater: isWaterPos);
        // An unchanged stride keeps its animation running. Tiles land, land, water, water, land
        // give walk, jump on, row, jump off.
        if (!isMoving || stride == _stride)
            return;
        _stride = stride;
        moveState = stride switch
        {
            (true, true) => STATE_RAWING,
            (false, true) => STATE_JUMP_ON_RAFT,
            (true, false) => STATE_JUMP_FROM_RAFT,
            _ => landState,
        };
        if (!_isStarting)
            animateMove();
    }

    /// <summary>
    /// STATE_RUN needs both a collision walk and no WALK animation; a missing model counts as
    /// having none.
    /// </summary>
    private int landState => isCollisionMoving && !canWalk ? STATE_RUN : STATE_WALK;
    private bool canWalk => model?.AnimationPlayer?.hasAnimation(AnimationNames.WALK) == true;

    public override void stop()
    {
        base.stop();
        speed = runSpeed;
    }

    public override void forceStop()
    {
        ai = null;
        base.forceStop();
        speed = runSpeed;
        setTool(null);
    }

    public void resetState()
    {
        setTool(null);
        // Sets the object's own state through the one-argument overload, not moveState.
        setState(STATE_IDLE);
        stop();
    }

    public override void cleanUp()
    {
        ZephTween.killAllOf(this);
        ai = null;
        model?.AnimationPlayer?.stop();
        setTool(null);
        base.cleanUp();
    }

    public override void onRemove()
    {
        base.onRemove();
        forceStop();
    }

    public override void destroy(bool withLayerUpdate = true)
    {
        base.destroy(withLayerUpdate);
        if (_tools is { destroyed: false } tools)
            tools.destroy(); // not every character's hang in its model
    }

    // ---- movement of the body ----

    public override void playCurrentStateAnimation()
    {
        // Stands only if nothing is playing, so an animation at work isn't cut short.
        if (model?.AnimationPlayer is { currentAnimation: null })
            animateStand();
    }

    public override void animateStand()
    {
        if (model == null)
            return;
        // moveState decides, not the tile: whoever stops while rowing keeps rowing on the spot,
        // with raft and without shadow.
        bool isRowing = moveState == STATE_RAWING;
        setShadowActive(!isRowing);
        model.AnimationPlayer?.playRandomWithPattern(isRowing ? CharacterAnimations.RAWING : AnimationNames.IDLE, AnimationPlayer.REPEAT_INFINITE);
        if (isRowing)
            setTool(CharacterAnimations.RAFT, CharacterAnimations.RAWING);
        else
            setTool(null);
    }

    public override void animateMove()
    {
        if (model == null)
            return;
        switch (moveState)
        {
            case STATE_JUMP_ON_RAFT:
                changeAnimation(CharacterAnimations.JUMP_ON_RAFT, CharacterAnimations.RAFT, CharacterAnimations.JUMP_ON_RAFT, false, STATE_RAWING);
                break;
            case STATE_JUMP_FROM_RAFT:
                // Rowing left 0.75 in _speed; with runSpeed in its place the default branch keeps
                // him running ashore.
                changeAnimation(CharacterAnimations.JUMP_FROM_RAFT, CharacterAnimations.RAFT, CharacterAnimations.JUMP_FROM_RAFT, false, STATE_RUN, runSpeed);
                break;
            case STATE_RAWING:
                changeAnimation(CharacterAnimations.RAWING, CharacterAnimations.RAFT, CharacterAnimations.RAWING, false, newSpeed: SPEED_WATER);
                break;
            default:
                // With the default paces 0.2 runs and 0.3 walks, if the model can walk; 0.25 would
                // also walk and be replaced by walkSpeed.
                bool runs = speed.isRoundEqual(runSpeed) || !canWalk || moveState == STATE_RUN;
                changeAnimation(runs ? AnimationNames.RUN : AnimationNames.WALK, null, null, true, newSpeed: runs ? runSpeed : walkSpeed);
                break;
        }
    }

    public void changeAnimation(string avatarAnimation, string? toolName, string? toolAnimation, bool shadowActive, int newState = -1, float newSpeed = -1)
    {
        // A negative newSpeed or newState leaves the present value alone.
        if (newSpeed >= 0)
            speed = newSpeed;
        setShadowActive(shadowActive);
        setTool(toolName, toolAnimation);
        model?.AnimationPlayer?.loop(avatarAnimation);
        if (newState >= 0)
            moveState = newState; // the object's own state belongs to its class: 2 is a dead pet
    }

    public virtual void animate(string action, int repeat = AnimationPlayer.TAKE_FROM_CONFIG, ObjectBase? target = null, Action<string>? onComplete = null)
    {
        if (model == null)
            return;
        model.AnimationPlayer?.play(action, repeat, onComplete);
        lookAtTarget(target);
    }

    public void animateWithPattern(string pattern, int repeat) => model?.AnimationPlayer?.playRandomWithPattern(pattern, repeat);

    public void faceToCamera() => lookAt(GameContext.world.controller.camera.getPosition());
}

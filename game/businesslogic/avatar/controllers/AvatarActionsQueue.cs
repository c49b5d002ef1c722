using engine.core.actionProcessor.interfaces;
using larkmoor.businesslogic.avatar.controllers.actions;

namespace larkmoor.businesslogic.avatar.controllers;

/// <summary>
/// A queue before the queue: commands for which the avatar has to go to an object and work on it wait here for their
/// turn, and enter the ordinary queue when the work is done.
/// </summary>
public abstract class AvatarActionsQueue : ActionsQueue
{
    /// <summary>Seconds from the beginning of a stroke until it lands, and water leaves the can.</summary>
    private const float BLOW_TIME = 0.6f;

    /// <summary>Milliseconds in which the player chooses what comes next.</summary>
    private const long REST_TIME = 6000;

    private List<GameAction> _avatarCommandsQueue = [];
    private GameAction? _currentAvatarAction;
    private GameAction? _lastMoveOnAction;
    private long _restsSince = -REST_TIME;

    /// <summary>The avatar has something to do, or has just done it.</summary>
    public bool isAtWork => _avatarCommandsQueue.Exists(action => !isMoveCommand(action)) || GameRoot.current.clock.milliseconds - _restsSince < REST_TIME;

    /// <summary>He has no time just now. What he was asked for waits, and a walk ends on its next tile.</summary>
    public bool isResting
    {
        get;
        set
        {
            field = value;
            if (value && isMoveCommand(_currentAvatarAction))
                _currentAvatarAction!.avatar?.stop();
            processQueue();
        }
    }

    public bool hasAvatarCommandsQueue => _avatarCommandsQueue.Count > 0;

    public int getObjectTotalAvatarCommands(IQueuedActionObject obj) => _avatarCommandsQueue.Count(action => action.target == obj);

    public override int countMoveCommands => base.countMoveCommands + _avatarCommandsQueue.Count;

    // ---- what kind of walk a command is ----

    public static bool isMoveCommand(GameAction? action) => action is AvatarMove;

    public static bool isMoveCommandToCoords(GameAction? action) =>
        isMoveCommand(action) && !string.IsNullOrEmpty(action!.urlVars["x"]) && !string.IsNullOrEmpty(action.urlVars["y"]);

    public static bool isMoveCommandToTarget(GameAction? action) => isMoveCommand(action) && action!.relatedAction != null;

    public static bool isNeedMoveToCoords(GameAction? action) =>
        isMoveCommandToCoords(action) && action!.avatar is { } avatar && tileOf(action) != (avatar.x, avatar.y);

    public static bool needToMoveToTarget(CharacterObjectBase? avatar, IQueuedActionObject? target) =>
        avatar != null && target is ObjectBase obj && !avatar.isNeighbourToObject(obj);

    private static (int x, int y) tileOf(GameAction walk) =>
        ((int)float.Parse(walk.urlVars["x"]!, CultureInfo.InvariantCulture), (int)float.Parse(walk.urlVars["y"]!, CultureInfo.InvariantCulture));

    // ---- queueing ----

    public override void addAction(GameAction action)
    {
        if (isMoveCommandToCoords(action) && !isMoveCommandToTarget(action))
        {
            action.avatar = action.target as GameAvatarBase;
            action.target = null;
            dropWaitingWalk();
            addForAvatar(action);
            return;
        }
        action.avatar ??= AvatarManager.instance.currentAvatar;
        if (action.target is not ObjectBase target)
        {
            base.addAction(action);
            return;
        }
        if (action.delay == 0 && target.getAvatarAnimation(action) != null)
            action.delay = (int)target.getAvatarTimeForAction(action);
        if (!target.isMoveCommandForObject(action) || action.avatar == null)
        {
            base.addAction(action);
            return;
        }
        dropWaitingWalk();
        if (!(isMoveCommand(_currentAvatarAction) && _currentAvatarAction!.target == target))
            addForAvatar(createMoveAction(action));
        addForAvatar(action);
    }

    private void addForAvatar(GameAction action)
    {
        _avatarCommandsQueue.Add(action);
        count(action);
        tellAdded();
    }

    // There is one walk to a tile at most. When it has begun, the avatar ends it before it goes on.
    private void dropWaitingWalk()
    {
        int index = _avatarCommandsQueue.FindIndex(action => isMoveCommandToCoords(action) && !isMoveCommandToTarget(action));
        if (index < 0)
            return;
        uncount(_avatarCommandsQueue[index]);
        _avatarCommandsQueue.RemoveAt(index);
    }

    private AvatarMove createMoveAction(GameAction command)
    {
        var parameters = command.urlVars.copy();
        parameters["command"] = LarkmoorCommand.AVATAR_MOVE;
        parameters["avatar_id"] = text(command.avatar!.objectDBID);
        var walk = new AvatarMove { relatedAction = command, avatar = command.avatar };
        command.relatedMoveAction = walk;
        prepare(walk, command.controller, parameters, command.target, command.clientParams);
        return walk;
    }

    // ---- the avatar at work ----

    public override void processQueue()
    {
        if (_avatarCommandsQueue.Count > 0 && _currentAvatarAction == null && !isResting)
            processAvatarCommand(_avatarCommandsQueue[0]);
        // What needs no avatar doesn't wait for it.
        base.processQueue();
    }

    private void processAvatarCommand(GameAction action)
    {
        _currentAvatarAction = action;
        if (isMoveCommandToTarget(action))
        {
            if (needToMoveToTarget(action.avatar, action.target) && walk(action, avatar => avatar.moveToTarget((ObjectBase)action.target!, onMoveComplete)))
                return;
            if (action.avatar is { } arrived)
            {
                action.urlVars["x"] = text(arrived.x);
                action.urlVars["y"] = text(arrived.y);
            }
            action.relatedAction!.relatedMoveAction = null;
        }
        else if (isNeedMoveToCoords(action))
        {
            var (x, y) = tileOf(action);
            if (walk(action, avatar => avatar.moveToPosition(x, y, onMoveComplete)))
                return;
        }
        work(action);
    }

    // Without a way there is no walk: the avatar does from where it stands what it can, and nobody behind it waits.
    private bool walk(GameAction action, Func<CharacterObjectBase, bool> start)
    {
        action.avatar!.setTool(null);
        _lastMoveOnAction = action;
        if (start(action.avatar))
            return true;
        _lastMoveOnAction = null;
        return false;
    }

    private void work(GameAction action)
    {
        if (action.target is not { } target || action.avatar is not { } avatar || isMoveCommand(action))
        {
            finishAvatarCommand();
            return;
        }
        if (target.getAvatarAnimation(action) is { } animation)
        {
            action.animation = animation;
            if (animation.tool != null)
            {
                avatar.setTool(animation.tool, animation.animation, target as ObjectBase);
            }
            else
            {
                avatar.setTool(null);
                avatar.animate(animation.animation, AnimationPlayer.TAKE_FROM_CONFIG, target as ObjectBase);
            }
            TimerHelper.setTimeout(
                () =>
                {
                    if (!action.cleared && _currentAvatarAction == action)
                        target.onBlow(action);
                },
                BLOW_TIME, 1);
        }
        if (target.getAvatarSound(action) is { } sound)
            GameContext.sound?.playSoundOnObject(avatar, sound);
        action.timeoutId = TimerHelper.setTimeout(
            () =>
            {
                if (!action.cleared)
                    finishAvatarCommand();
            },
            action.delay, 1);
    }

    /// <summary>A walk ended. Whether it led anywhere shows when its command is looked at again.</summary>
    public void onMoveComplete(bool success, int finishX, int finishY)
    {
        if (_currentAvatarAction == null || _currentAvatarAction != _lastMoveOnAction)
            return;
        _currentAvatarAction = null;
        processQueue();
    }

    private void finishAvatarCommand()
    {
        if (_avatarCommandsQueue.Count == 0)
        {
            logger.warn("finishAvatarCommand called with empty queue");
        }
        else
        {
            var finished = _avatarCommandsQueue[0];
            _avatarCommandsQueue.RemoveAt(0);
            if (!isMoveCommand(finished))
                _restsSince = GameRoot.current.clock.milliseconds;
            base.addAction(finished);
            if (_avatarCommandsQueue.Count == 0 && _currentAvatarAction is { target: ObjectBase target, avatar: { } avatar } done
                && target.getAvatarAnimation(done) != null)
            {
                avatar.stop();
                avatar.setTool(null);
            }
            _currentAvatarAction = null;
        }
        base.processQueue();
        // The command just handed over may have been skipped without a word; the avatar goes on all the same.
        if (_avatarCommandsQueue.Count > 0 && _currentAvatarAction == null)
            processQueue();
    }

    // ---- dropping ----

    public override void clear(bool full, GameAction? failedAction = null)
    {
        var (current, old) = (_currentAvatarAction, _avatarCommandsQueue);
        (_currentAvatarAction, _avatarCommandsQueue) = (null, []);
        // Not before: who is stopped tells that his walk is over, and would set out again for what still waits.
        if (isMoveCommand(current))
            current!.avatar?.stop();
        foreach (var action in old)
            drop(action, true);
        base.clear(full, failedAction);
    }

    public override void removeCommandsForObject(IQueuedActionObject obj, bool withStopAnimation, bool removeCurrentActiveMoveCommand = true)
    {
        var dropped = _avatarCommandsQueue.FindAll(
            action => action.target == obj && (removeCurrentActiveMoveCommand || action != _currentAvatarAction || !isMoveCommand(action)));
        _avatarCommandsQueue = _avatarCommandsQueue.FindAll(action => !dropped.Contains(action));
        if (_currentAvatarAction != null && dropped.Contains(_currentAvatarAction))
            _currentAvatarAction = null;
        foreach (var action in dropped)
            drop(action, withStopAnimation);
        base.removeCommandsForObject(obj, true);
        tellRemoved();
        processQueue();
    }

    public override List<GameAction> getCommandsWithObject(IQueuedActionObject obj, string commandName) =>
        [.. _avatarCommandsQueue.Where(action => action.target == obj && action.name == commandName), .. base.getCommandsWithObject(obj, commandName)];

    public override List<GameAction> getCommandsByName(string commandName) =>
        [.. base.getCommandsByName(commandName), .. _avatarCommandsQueue.Where(action => action.name == commandName)];

    public override int countCommandsInQueueByFilter(Func<GameAction, bool> predicate) =>
        base.countCommandsInQueueByFilter(predicate) + _avatarCommandsQueue.Count(predicate);
}

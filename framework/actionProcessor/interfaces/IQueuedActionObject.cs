namespace engine.core.actionProcessor.interfaces;

/// <summary>
/// What a command can be for: a map object, a manager, a place on an order board. Unless it says more, it lets one
/// command of a name wait at a time, and the avatar has nothing to do for it.
/// </summary>
public interface IQueuedActionObject
{
    /// <summary>Whether another command of that name may be queued for it now.</summary>
    bool objectActionStatus(ActionsQueue queue, string commandName) => queue.getQuantityCmdCountWithObject(this, commandName) == 0;

    void onEndProcessAction(GameAction action)
    {
    }

    void onStartProcessAction(GameAction action)
    {
    }

    /// <summary>The avatar's tool meets it. What that brings is seen when his work is over.</summary>
    void onBlow(GameAction action)
    {
    }

    CharacterAnimations? getAvatarAnimation(GameAction action) => null;
    SoundEntity? getAvatarSound(GameAction action) => null;

    /// <summary>Seconds that the avatar works on it.</summary>
    float getAvatarTimeForAction(GameAction action) => 0;
}

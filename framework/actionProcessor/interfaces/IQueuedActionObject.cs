using engine.core.actionProcessor.actions.bases;
using engine.core.gameobject.core;
using engine.core.sound;

namespace engine.core.actionProcessor.interfaces;

/// <summary>What a command can be for: a map object, a manager, a place on an order board.</summary>
public interface IQueuedActionObject
{
    /// <summary>Whether another command of that name may be queued for it now.</summary>
    bool objectActionStatus(ActionsQueue queue, string commandName);
    void onEndProcessAction(GameAction action);
    void onStartProcessAction(GameAction action);
    CharacterAnimations? getAvatarAnimation(GameAction action);
    SoundEntity? getAvatarSound(GameAction action);

    /// <summary>Seconds that the avatar works on it.</summary>
    float getAvatarTimeForAction(GameAction action);
}

using engine.core.actionProcessor.actions.bases;
using engine.core.social;

namespace engine.core.managers;

/// <summary>Who plays, and whose farm is on the screen.</summary>
public abstract class UserManager : IGameUpdatePipeline
{
    /// <summary>The class that users are made of.</summary>
    public static Type GAME_USER_CLASS_TYPE { get; set; } = typeof(GameUser);

    public abstract GameUser player { get; }

    /// <summary>The player, or the friend who is being visited.</summary>
    public GameUser? sceneOwner { get; set; }

    public static void init(Type userClass) => GAME_USER_CLASS_TYPE = userClass;

    public virtual void setupSocialUserPlayer(GameUser user) => sceneOwner = user;

    public virtual void loadState(GameAction action)
    {
    }
}

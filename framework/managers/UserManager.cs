using engine.core.actionProcessor;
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

    /// <summary>Asks the server for everything.</summary>
    public void loadUserServerData() =>
        GameActionProcessor.instance.actionsQueue.enqueueAction(Command.GET_USER_DATA, null, Controller.GET_USER_DATA);

    /// <summary>Shows a user's farm.</summary>
    public virtual void setupSceneOwnerInfo(string farmID)
    {
        if (farmID == player.farmID)
            sceneOwner = player;
    }

    public virtual void loadState(GameAction action)
    {
    }
}

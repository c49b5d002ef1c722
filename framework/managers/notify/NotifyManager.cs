using engine.core.actionProcessor.actions.bases;
using engine.core.actionProcessor;
using engine.core.social;
using engine.core.xml;

namespace engine.core.managers.notify;

/// <summary>Requests that players send each other through their social network.</summary>
public abstract class NotifyManager : IGameUpdatePipeline
{
    internal static readonly CommandRow[] commands =
    [
        new(Command.ACCEPT_REQUEST, action => manager.processLocalAcceptRequest(action, action.urlVars, action.xml)),
        new(Command.DISCARD_REQUEST, action => manager.processLocalDiscardRequest(action, action.urlVars)),
        new(Command.SEND_REQUEST, action => manager.processLocalSendRequest(action, action.urlVars, action.xml)),
    ];

    private static NotifyManager manager => GameContext.gameManager.notifyManager;

    /// <summary>What can be asked, by name.</summary>
    public Json gameRequests => GameContext.dynamicConfig.Requests;

    public abstract void loadState(GameAction action);

    /// <summary>Asks a friend through the network, or friends that the player chooses first.</summary>
    public virtual void sendGameRequest(
        string requestName, GameUser? user = null, Action? onPost = null, Action? onCancel = null, URLVariables? parameters = null)
    {
    }

    /// <summary>"requestID", "requestName" and "friendID" say which request.</summary>
    public virtual void processLocalAcceptRequest(GameAction action, URLVariables parameters, XmlDocument? answer)
    {
    }

    public virtual void processLocalDiscardRequest(GameAction action, URLVariables parameters)
    {
    }

    public virtual void processLocalSendRequest(GameAction action, URLVariables parameters, XmlDocument? answer)
    {
    }
}

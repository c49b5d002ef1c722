using engine.core.actionProcessor.actions.bases;

namespace engine.core.actionProcessor;

/// <summary>The one road for commands to the game server.</summary>
public class GameActionProcessor
{
    public static GameActionProcessor instance => GameRoot.single<GameActionProcessor>();

    public ActionsQueue actionsQueue { get; private set; } = null!;
    public GameAction? actionInSync { get; private set; }

    public void initCommandsQueue(ActionsQueue queue) => actionsQueue = queue;

    /// <summary>A request beside the queue, to a controller of its own.</summary>
    public void invokeController(string controller, Action<string>? onComplete, Action<string>? onError, URLVariables? urlVars = null)
    {
    }
}

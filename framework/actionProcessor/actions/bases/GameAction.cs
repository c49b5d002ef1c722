using engine.core.actionProcessor.interfaces;
using engine.core.gameobject.objects;
using engine.core.rewardmanager;
using engine.core.tasks;

namespace engine.core.actionProcessor.actions.bases;

/// <summary>A change that the player makes: applied here at once, told to the server later.</summary>
public abstract class GameAction
{
    /// <summary>The name by which the server knows the command.</summary>
    public abstract string name { get; }
    public string controller { get; set; } = Controller.PROCESS;

    /// <summary>What is sent.</summary>
    public URLVariables urlVars { get; set; } = [];

    /// <summary>What travels along and is never sent.</summary>
    public Dictionary<string, object> clientParams { get; set; } = [];
    public List<RewardItem> rewards { get; set; } = [];
    public List<TaskEvent> events { get; set; } = [];
    public IQueuedActionObject? target { get; set; }
    public CharacterObjectBase? avatar { get; set; }

    /// <summary>The roll's counter when the local step began.</summary>
    public int startRoll { get; set; }
    public bool cleared { get; private set; }

    /// <summary>The waiting command is dropped when the queue stops after a failure.</summary>
    public virtual bool clearOnStop => true;
    public virtual bool isAllowedOnFriendFarm => false;

    /// <summary>The player cannot go on without the server's answer.</summary>
    public virtual bool needServerSyncRequest => false;
    public virtual bool withProgress => true;

    /// <summary>Milliseconds after which a slow answer shows the spinner.</summary>
    public virtual long timeoutProgress => 10000;
    public virtual bool canBeFrozen => true;

    /// <summary>Applies the command's outcome here.</summary>
    public abstract void processLocal();

    /// <summary>Ends the command without telling the server.</summary>
    public void skip() => urlVars["skip"] = "true";
}

using engine.core.actionProcessor.actions.bases;
using engine.core.actionProcessor;
using engine.core.managers.ads;
using engine.core.managers.dialogs;
using engine.core.managers.inventory;
using engine.core.managers.levelup;
using engine.core.managers.location;
using engine.core.managers.neighbors;
using engine.core.managers.notifications;
using engine.core.managers.seasons;
using engine.core.managers.tutor;

namespace engine.core.managers;

/// <summary>Holds every feature's manager and hands each answer of the server to them in one order.</summary>
public abstract class GameManager : IGameUpdatePipeline
{
    public GameActionProcessor gameActionProcessor => GameActionProcessor.instance;
    public GameSettings settings => GameSettings.instance;
    public UserManager userManager { get; set; } = null!;
    public LocationManager locationManager { get; set; } = null!;
    public TutorManager tutorManager { get; set; } = new();
    public LevelUpManager levelUpManager { get; set; } = null!;
    public StorageManager storageManager { get; set; } = null!;
    public NeighborsManager neighborsManager { get; set; } = null!;
    public NotificationsManager notificationsManager { get; set; } = null!;
    public RewardedVideoManager rewardedVideoManager { get; set; } = null!;
    public DialogManager dialogManager { get; set; } = null!;
    public SeasonsManager seasonsManager { get; set; } = null!;

    public virtual void loadState(GameAction action)
    {
    }
}

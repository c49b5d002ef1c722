/*
 * Gives the rest of the game one place to reach its managers. The constructor hands the new
 * instance to GameFeatures, which fills its slots, and initManagers later starts the features. The
 * manager properties store nothing; each reads the static instance of its own class.
 */
using larkmoor.businesslogic.energy.controllers;
using larkmoor.businesslogic.news.controllers;
using larkmoor.businesslogic.orders.controllers;
using larkmoor.businesslogic.vip.controllers;
using larkmoor.businesslogic.warm.controllers;

namespace larkmoor.managers;

/// <summary>The game's managers. Each feature brings its own; where others ask for it here, a part of this class stands beside it.</summary>
public partial class LarkmoorGameManager : GameManager
{
    public LarkmoorGameManager() => GameFeatures.instance.fillSlots(this);

    public static LarkmoorGameManager instance => GameRoot.single<LarkmoorGameManager>();

    public AvatarManager avatarManager => AvatarManager.instance;
    public AvatarCustomizationManager avatarCustomizationManager => AvatarCustomizationManager.instance;
    public EnergyManager energyManager => EnergyManager.instance;
    public OrderManager orderManager => OrderManager.instance;
    public NewsManager newsManager => NewsManager.instance;
    public WarmManager warmManager => WarmManager.instance;
    public VipManager vipManager => VipManager.instance;

    public override void initManagers()
    {
        // Features start first, so what they set up is already there when the base initialises its
        // managers.
        GameFeatures.instance.startAll(this);
        base.initManagers();
    }
}

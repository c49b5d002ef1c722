using engine.core;
using engine.core.managers;
using engine.core.managers.inventory;
using engine.core.managers.location;
using engine.core.world;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.businesslogic.rewards.controllers;
using larkmoor.businesslogic.users.controllers;
using larkmoor.businesslogic.vip.controllers;
using larkmoor.businesslogic.warm.controllers;

namespace larkmoor.managers;

/// <summary>The game's managers. Each feature adds its own here, with its place in the reading order.</summary>
public class LarkmoorGameManager : GameManager
{
    public LarkmoorGameManager()
    {
        userManager = LarkmoorUserManager.instance;
        rewardManager = LarkmoorRewardManager.instance;
        locationManager = new LocationManager();
        shedManager = new ShedManager();
        readyManager = new LarkmoorGameReadyManager();
    }

    public static LarkmoorGameManager instance => GameRoot.single<LarkmoorGameManager>();

    public VipManager vipManager { get; set; } = new();
    public AvatarManager avatarManager => AvatarManager.instance;

    public override void initManagers()
    {
        addReader(AnswerOrder.location, locationManager);
        addReader(AnswerOrder.worldObjectsIds, WorldObjectsManager.instance);
        addReader(AnswerOrder.shed, shedManager!);
        addReader(AnswerOrder.warm, WarmManager.instance);
        addReader(AnswerOrder.world, GameContext.world);
        addReader(AnswerOrder.avatar, avatarManager);
        base.initManagers();
    }
}

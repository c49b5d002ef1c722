using engine.core.managers.compensations;

namespace engine.core.managers.location.actions;

/// <summary>A trip. Nothing else happens until the server has told what the new place looks like.</summary>
public class ChangeUserField : GameAction
{
    private const string LOCK = "onStartProcessAction";

    private bool _isLocked;

    public override string name => Command.CHANGE_USER_FIELD;
    public override bool isAllowedOnFriendFarm => true;
    public override bool needServerSyncRequest => true;
    public override bool holdsQueue => true;

    public override void processLocal() => GameContext.gameManager.locationManager.processLocalChangeUserField(this);

    public override void onStartProcessAction()
    {
        _isLocked = true;
        GameContext.world.controller.setEnabledWorld(false, LOCK);
    }

    /// <summary>However it ended, the map takes input again.</summary>
    public override void onEndProcessAction()
    {
        CompensationsManager.instance.onFieldChanged();
        if (!_isLocked)
            return;
        _isLocked = false;
        GameContext.world.controller.setEnabledWorld(true, LOCK);
    }
}

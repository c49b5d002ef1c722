namespace larkmoor.world.useractions;

/// <summary>A guest's hand: it looks, and touches nothing. What somebody has hidden for him it may find.</summary>
public sealed class LarkmoorUserFriendAction : LarkmoorUserActionSmart
{
    public override bool enabled => !isOwnFarm;

    public override bool isAllowedForAction(ObjectBase? obj) => false;

    /// <summary>What is there to be looked at.</summary>
    protected override bool canSelectObjectOnOver(ObjectBase? obj) => obj is DecorObjectBase or PickDecorBase or DecorRewardBase or PresentFactory;

    public override void onSceneClick(Vec3? clickPosition, ObjectBase? obj)
    {
        base.onSceneClick(clickPosition, obj);
        var host = GameContext.gameManager.locationManager.currentLocationSceneOwnerUser;
        var game = LarkmoorGameManager.instance.hiddenDecorManager;
        if (_currentOverObject is { objectUI: not null } over && over.meta.hiddenDecor != NOT_HIDDEN
            && !isOwnFarm && GameContext.gameManager.neighborsManager.realNeighbours.Any(neighbour => neighbour.farmID == host?.farmID))
        {
            game.clikOnDecor(over, host!.farmID);
            if (obj is null || uiOf(obj) is not { } overlay)
                return;
            if (game.connectedTaskWithObject(obj) != null)
            {
                overlay.showClickTooltip(this, static (_, _) => { });
                setCurrentClickObjectSelection(obj);
                return;
            }
        }
        // A road is there to be walked on, and nobody owns a farmer.
        if (obj is not (null or GameAvatarBase or DecorObjectBase { passable: true }))
            GameContext.uiContext.showSingleNotification(GameContext.text["neighbour_object_error"], color: REFUSED_COLOR);
    }
}

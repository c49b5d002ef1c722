using larkmoor.gameobjects.objects;

namespace larkmoor.world.useractions;

/// <summary>A guest's hand: it looks, and touches nothing.</summary>
public sealed class LarkmoorUserFriendAction : LarkmoorUserActionSmart
{
    public override bool enabled => !isOwnFarm;

    public override bool isAllowedForAction(ObjectBase? obj) => false;

    /// <summary>What is there to be looked at.</summary>
    protected override bool canSelectObjectOnOver(ObjectBase? obj) => obj is DecorObjectBase or PickDecorBase;

    public override void onSceneClick(Vec3? clickPosition, ObjectBase? obj)
    {
        base.onSceneClick(clickPosition, obj);
        if (obj != null)
            GameContext.uiContext.showNotification(GameContext.text["neighbour_object_error"], color: REFUSED_COLOR);
    }
}

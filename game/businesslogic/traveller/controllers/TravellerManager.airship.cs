namespace larkmoor.businesslogic.traveller.controllers;

// Her airship, which only the farm's owner sees. No answer knows of it.
public sealed partial class TravellerManager
{
    private const float RETURN_TIME = 0.6f;

    private static readonly (int x, int y, int height) MOORING = (93, -47, 3);

    private TravellerAirship? _airship;

    private void showAirship()
    {
        createAirship();
        UIContext.currentBottomHUD?.showExpeditionBadge();
    }

    private void hideAirship()
    {
        deleteAirship();
        UIContext.currentBottomHUD?.hideExpeditionBadge();
    }

    public void createAirship()
    {
        if (_airship is { destroyed: false })
            return;
        if (ObjectManager.createNewObjectBase(TravellerAirship.AIRSHIP_META_ID) is not TravellerAirship airship)
        {
            Log.w("Traveller airship has been not created", LogTag.WORLD);
            return;
        }
        _airship = airship;
        airship.init(WorldObjectsManager.instance.getNextFreeId());
        airship.load3dModel();
        GameContext.world.addObjectViewToField(airship);
        airship.isInWorld = true;
        airship.scale = 1;
        airship.setPosition(MOORING.x, MOORING.y, MOORING.height);
        GameContext.world.controller.camera.centerCameraOnObject(airship, 0);
        airship.fly();
    }

    /// <summary>She comes while the player is here, and the view goes out to her. When he has closed what she shows him, he has his farm before him again.</summary>
    internal void welcomeAirship()
    {
        if (_airship is { destroyed: false })
            return;
        var camera = GameContext.world.controller.camera;
        var view = camera.getCurrentWorldCenterPosition();
        createAirship();
        var arrived = _airship;
        GameEventManager.instance.OnAllWindowsClosed += lookHome;

        void lookHome()
        {
            GameEventManager.instance.OnAllWindowsClosed -= lookHome;
            if (_airship == arrived && isAtHome)
                camera.centerCameraOnPos(camera.worldToScreenPoint(view), RETURN_TIME);
        }
    }

    public void deleteAirship()
    {
        _airship?.destroy();
        _airship = null;
    }

    /// <summary>The player looks at another place.</summary>
    internal void onFieldChanged()
    {
        if (!isAtHome)
            deleteAirship();
    }

    /// <summary>All objects of the world are gone, and the answer brings the season back.</summary>
    public void onReload() => deleteAirship();
}

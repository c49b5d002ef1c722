namespace larkmoor.businesslogic.traveller.controllers;

// Her airship, which only the farm's owner sees. No answer knows of it.
public sealed partial class TravellerManager
{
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

namespace larkmoor.businesslogic.traveller.controllers;

// Her airship, which only the farm's owner sees. No answer knows of it.
public sealed partial class TravellerManager
{
    private const float RETURN_TIME = 0.6f;

    private static readonly (int x, int y, int height) MOORING = (93, -47, 3);

    private TravellerAirship? _airship;
    private bool _isSentOff;

    /// <summary>Where the player looked before he saw her. While he stays with what she shows him, she may come more than once.</summary>
    private Vec3? _viewBefore;

    private void showAirship()
    {
        if (_isSentOff)
            welcomeAirship(showsMore: false);
        else
            createAirship();
        _isSentOff = false;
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
    /// <param name="showsMore">Her window opens next.</param>
    internal void welcomeAirship(bool showsMore = true)
    {
        if (_airship is { destroyed: false })
            return;
        var camera = GameContext.world.controller.camera;
        var view = _viewBefore ?? camera.getCurrentWorldCenterPosition();
        createAirship();
        var arrived = _airship;
        if (showsMore || GameContext.windowsManager.activeWindow != null)
        {
            _viewBefore = view;
            GameEventManager.instance.OnAllWindowsClosed += onAllClosed;
        }
        else
        {
            lookHome(0); // he goes on with something else
        }

        void onAllClosed()
        {
            if (isSeasonWaitsInfo)
                return; // the route opens next
            GameEventManager.instance.OnAllWindowsClosed -= onAllClosed;
            _viewBefore = null;
            if (_airship == arrived && isAtHome)
                lookHome(RETURN_TIME);
        }

        void lookHome(float time) => camera.centerCameraOnPos(camera.worldToScreenPoint(view), time);
    }

    /// <summary>A journey begins with it. The next answer brings it back, and he who sent her off has his farm before him.</summary>
    internal void sendAirshipOff()
    {
        deleteAirship();
        _isSentOff = true;
    }

    /// <summary>The view from which she was sent off is another farm's by the time she is back.</summary>
    public void deleteAirship()
    {
        _airship?.destroy();
        (_airship, _isSentOff) = (null, false);
    }

    /// <summary>The player looks at another place.</summary>
    internal void onFieldChanged()
    {
        if (!isAtHome)
            deleteAirship();
    }

    /// <summary>All objects of the world are gone, and the answer brings the season back.</summary>
    public void onReload()
    {
        deleteAirship();
        (_awaitsRoute, _viewBefore) = (false, null);
    }
}

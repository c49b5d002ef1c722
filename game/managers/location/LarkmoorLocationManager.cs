using engine.core.managers.location;
using larkmoor.gameobjects.objects;

namespace larkmoor.managers.location;

/// <summary>The places of the game, and the truck that takes the farmer from one to the other.</summary>
public class LarkmoorLocationManager : LocationManager, IReloadable
{
    private const float TRUCK_SCALE = 0.8f;
    private const float TRUCK_SPEED = 0.2f;

    /// <summary>None until somebody needs it. The server knows nothing of it.</summary>
    public PrivateCar? car { get; private set; }

    /// <summary>There is only one.</summary>
    public void createTruck(Vec2? position = null)
    {
        if (car != null)
            return;
        car = new PrivateCar();
        car.init(PrivateCar.TYPE_ID);
        car.load3dModel();
        car.setPosition((int)(position?.x ?? 0), (int)(position?.y ?? 0), 0, true);
        car.setRotation(0);
        GameContext.world.addObjectViewToField(car);
        GameContext.sound?.registerObject(car);
        car.isInWorld = true;
        car.scale = TRUCK_SCALE;
        car.speed = TRUCK_SPEED;
    }

    public void destroyTruck()
    {
        if (car is not { } gone)
            return;
        car = null;
        gone.forceStop();
        GameContext.world.removeObjectViewFromField(gone);
        gone.destroy();
    }

    /// <summary>It drives on no other farm.</summary>
    public void onReload() => destroyTruck();
}

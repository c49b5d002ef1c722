namespace larkmoor.businesslogic.shipment.controllers;

/// <summary>
/// The ships in the bay. One sails at a time, so that they never meet: the others wait at sea or at their piers, and whoever leaves
/// goes before whoever comes.
/// </summary>
public sealed class TradersBoatsController(ShipmentManager shipmentManager)
{
    /// <summary>Each ship greets the farm in its own way as soon as it sees it.</summary>
    public const string CALL = "_call";

    /// <summary>Out of sight, until it is a ship's turn.</summary>
    private const int FAR_AWAY = -1000;

    /// <summary>The first number of a ship; the server knows none of them.</summary>
    private const int FIRST_ID = -100;

    private readonly ShipmentManager _shipmentManager = shipmentManager;
    private readonly List<ShipObjectBase> _waitingDockShips = [];
    private readonly List<ShipObjectBase> _waitingSailAwayShips = [];

    /// <summary>Those that belong to a pier, by its number.</summary>
    private readonly Dictionary<string, ShipObjectBase> _boats = [];

    private ShipObjectBase? _dockingShip;
    private ShipObjectBase? _sailingAwayShip;

    private bool isBayFree => _dockingShip == null && _sailingAwayShip == null;

    private static string keyOf(int pier) => pier.ToString(CultureInfo.InvariantCulture);

    // ---- coming ----

    public void addBoatToDock(int pier, int shipTypeId) => add(pier, shipTypeId, ship =>
    {
        ship.setPosition(FAR_AWAY, FAR_AWAY, 0, true);
        startDock(ship);
    });

    public void addAlreadyStandBoat(int pier, int shipTypeId) => add(pier, shipTypeId, ship => ship.setStaticPosition());

    private void add(int pier, int shipTypeId, Action<ShipObjectBase> begin)
    {
        if (_boats.ContainsKey(keyOf(pier)))
            return;
        var ship = createNewBoat(pier, shipTypeId);
        _boats[keyOf(pier)] = ship;
        if (ship.loaded)
            begin(ship);
        else
            ship.onModelLoaded += onLoaded;

        void onLoaded(ObjectBase _)
        {
            ship.onModelLoaded -= onLoaded;
            // It may have been sent away before it was there.
            if (!ship.destroyed && getBoatById(keyOf(pier)) == ship)
                begin(ship);
        }
    }

    public ShipObjectBase createNewBoat(int pier, int shipTypeId)
    {
        var ship = (ShipObjectBase)ObjectManager.createNewObjectBase(shipTypeId);
        ship.pierID = pier;
        ship.init(-_boats.Count + FIRST_ID);
        ship.load3dModel();
        GameContext.world.addObjectViewToField(ship);
        ship.isInWorld = true;
        ship.scale = 1;
        return ship;
    }

    // ---- leaving ----

    public void sailAwayBoat(int pier)
    {
        if (!_boats.Remove(keyOf(pier), out var ship))
            return;
        // Whoever hadn't begun to come in has nothing to leave.
        if (_waitingDockShips.Remove(ship) || !ship.loaded)
            remove(ship);
        else
            startSailAway(ship);
    }

    public void captureBoatByPirates(int pier)
    {
        if (_boats.TryGetValue(keyOf(pier), out var ship))
            ship.capturedByPirates = true;
    }

    /// <summary>The pirates have said what they had to say. If that took long, another ship lies there by now.</summary>
    public void releaseBoat(int pier)
    {
        if (getBoatById(keyOf(pier)) is { capturedByPirates: true })
            sailAwayBoat(pier);
    }

    // ---- one at a time ----

    public void startDock(ShipObjectBase ship)
    {
        if (!isBayFree)
        {
            _waitingDockShips.Add(ship);
            return;
        }
        _dockingShip = ship;
        GameContext.sound?.playSound(Sounds.getByName(ship.itemName + CALL));
        ship.startDock();
    }

    public void startSailAway(ShipObjectBase ship)
    {
        if (!isBayFree)
        {
            _waitingSailAwayShips.Add(ship);
            return;
        }
        _sailingAwayShip = ship;
        ship.startSailAway();
    }

    public void onShipDockComplete()
    {
        GameContext.sound?.playSound(Sounds.shipmentShipArrive);
        _dockingShip = null;
        startNext();
    }

    public void onShipSailAwayComplete()
    {
        if (_sailingAwayShip is { } ship)
            remove(ship);
        _sailingAwayShip = null;
        startNext();
    }

    private void startNext()
    {
        if (take(_waitingSailAwayShips) is { } leaving)
            startSailAway(leaving);
        else if (take(_waitingDockShips) is { } coming)
            startDock(coming);

        static ShipObjectBase? take(List<ShipObjectBase> waiting)
        {
            var first = waiting.FirstOrDefault();
            if (first != null)
                waiting.RemoveAt(0);
            return first;
        }
    }

    private static void remove(ShipObjectBase ship)
    {
        GameContext.world.removeObjectViewFromField(ship);
        ship.destroy();
    }

    // ---- questions ----

    public bool isDocking(ShipObjectBase? ship) => ship != null && (ship == _dockingShip || _waitingDockShips.Contains(ship));
    public bool isSailingAway(ShipObjectBase? ship) => ship != null && (ship == _sailingAwayShip || _waitingSailAwayShips.Contains(ship));
    public ShipObjectBase? getBoatById(string pier) => _boats.GetValueOrDefault(pier);

    public void openOrder(ShipObjectBase ship) => _shipmentManager.openPierWindowByID(ship.pierID);

    public void destroyAllShips()
    {
        ShipObjectBase?[] all = [.. _boats.Values, _dockingShip, _sailingAwayShip, .. _waitingDockShips, .. _waitingSailAwayShips];
        _boats.Clear();
        _waitingDockShips.Clear();
        _waitingSailAwayShips.Clear();
        (_dockingShip, _sailingAwayShip) = (null, null);
        foreach (var ship in all.OfType<ShipObjectBase>().Where(ship => !ship.destroyed).Distinct())
            ship.destroy();
    }
}

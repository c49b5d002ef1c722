namespace engine.core.managers.location;

/// <summary>All locations there are. The game's own table fills them.</summary>
public class GameLocations
{
    private sealed class Table
    {
        public Location? undefined, home;
        public List<Location> all = [], locked = [];
    }

    private static Table table => GameRoot.single<Table>();

    /// <summary>Stands in until the server has said where the player is.</summary>
    public static Location UNDEFINED { get => table.undefined!; protected set => table.undefined = value; }
    public static Location HOME { get => table.home!; protected set => table.home = value; }
    public static List<Location> LOCATIONS { get => table.all; protected set => table.all = value; }

    /// <summary>Locations that never close.</summary>
    public static List<Location> lockedLocations { get => table.locked; protected set => table.locked = value; }

    public static Location? getLocationById(int id) => LOCATIONS.Find(location => location.id == id);
}

using engine.core.managers.location;

namespace larkmoor.managers.location;

/// <summary>An island whose places are fixed here: whoever sets them elsewhere changes nothing.</summary>
public abstract class IslandLocation(
    int id, string name, int worldSizeX, int worldSizeY, List<WorldMapRegion> mapSource, List<WorldMapRegion> regions, List<WorldMapRegion> fogPathRegions)
    : LarkmoorLocation(id, name, worldSizeX, worldSizeY, mapSource, regions, fogPathRegions)
{
    public override Vec3 backModelShift { get => landPlace; set => base.backModelShift = value; }
    public override Vec3 defaultPosition { get => arrival; set => base.defaultPosition = value; }
    public override WaterWaves waves => ownWaves;

    protected abstract Vec3 landPlace { get; }
    protected abstract Vec3 arrival { get; }
    protected virtual WaterWaves ownWaves => base.waves;
}

namespace larkmoor.managers.location;

/// <summary>The park of the Christmas fair.</summary>
public class FirTreeLocation(
    int id, string name, int worldSizeX, int worldSizeY, List<WorldMapRegion> mapSource, List<WorldMapRegion> regions, List<WorldMapRegion> fogPathRegions)
    : LarkmoorLocation(id, name, worldSizeX, worldSizeY, mapSource, regions, fogPathRegions);

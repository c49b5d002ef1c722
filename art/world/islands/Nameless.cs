namespace larkmoor.art.world;

/// <summary>The island without a name. Nobody has been there, and so nothing is told of it but its coast, which is oddly like another one's.</summary>
static class Nameless
{
    public static readonly Terrain Land = new(IslandLand.namelessIsland, LostOrchard.Map, -20, -30)
    {
        Daylight = new(.9f, .93f, .98f), Climate = new() { Grass = Paint.Rgb(0x9DB8A0), Sunny = Paint.Rgb(0xB9C9B0), Lush = Paint.Rgb(0x86A894), Blossoms = [] },
    };
}

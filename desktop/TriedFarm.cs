using engine.core;
using engine.core.rules;
using larkmoor.server;

namespace larkmoor.desktop;

/// <summary>Somebody else's farm to try things on.</summary>
static class TriedFarm
{
    /// <summary>Moves the game's clock to the day when its player left it. A game that starts again in the same folder goes on from there.</summary>
    public static void GoBackTo(Json farm, string home)
    {
        string begun = Path.Combine(Directory.CreateDirectory(home).FullName, "begun");
        if (!File.Exists(begun)) File.WriteAllText(begun, "");
        var clock = GameRoot.current.clock;
        clock.moveBy(KeptFarms.MomentOf(farm) + (DateTime.UtcNow - File.GetLastWriteTimeUtc(begun)) - clock.GetUtcNow());
    }
}

using engine.core;
using engine.core.rules;
using larkmoor.server;

namespace larkmoor.desktop;

/// <summary>Somebody else's farm to try things on, on the day when he left it.</summary>
static class TriedFarm
{
    /// <summary>Finds it, and moves the game's clock there. A game that starts again in the same folder goes on.</summary>
    public static Json Find(Options options)
    {
        try
        {
            var farm = KeptFarms.Latest(options.Farm);
            string begun = Path.Combine(Directory.CreateDirectory(options.Home).FullName, "begun");
            if (!File.Exists(begun)) File.WriteAllText(begun, "");
            var clock = GameRoot.current.clock;
            clock.moveBy(KeptFarms.MomentOf(farm) + (DateTime.UtcNow - File.GetLastWriteTimeUtc(begun)) - clock.GetUtcNow());
            return farm;
        }
        catch (ArgumentException error)
        {
            throw new UserError(error.Message);
        }
    }
}

using engine.core;
using engine.core.gameobject.core;
using engine.core.rules;
using engine.core.world;
using larkmoor.businesslogic.spread.models;

namespace larkmoor.bench;

/// <summary>Something comes to a farm by itself, and nobody may notice it by a frame that is late.</summary>
/// <param name="frame">Moves and draws the farm once.</param>
public sealed class SpreadMeasure(Action frame)
{
    const int Things = 40, Usual = 40, Spoilt = 4;

    /// <summary>What the frame takes in which one comes ÷ the usual one. Of the worst some are the machine's own.</summary>
    public double Ratio()
    {
        GameContext.gameManager.userManager.player.level = 99;
        const string Clover = "clover_leaf";
        var kind = new SpreadItem("measured", Json.obj(("enabled", true), ("spread_time", 1), ("random_pos", true), ("objects_pool", $"{ObjectManager.getMetaByName(Clover)!.id}")));
        while (GameContext.world.objects.getById(WorldObjectsManager.instance.getNextItemId()) != null) { } // the farm was laid without saying how many it has
        double usual = Measure.Median(Usual, () => Measure.Milliseconds(frame));
        var frames = new List<double>();
        for (int i = 0; i < Things; i++)
        {
            kind.reset();
            frames.Add(Measure.Milliseconds(() =>
            {
                kind.processLocalSpreadItemCreate(new Answer());
                frame();
            }) / usual);
            frame();
        }
        kind.reset(); // the server doesn't know it
        if (GameContext.world.objects.countByItemName(Clover) < Things) throw new InvalidOperationException("Nothing has come.");
        return frames.Order().ElementAt(Things - Spoilt);
    }
}

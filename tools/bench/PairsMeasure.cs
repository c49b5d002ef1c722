/*
 * Measures how much longer a frame takes while the largest level of pairs is played than before
 * it. FrameRatio takes the usual time first, then loads an invented state into the game manager,
 * takes the time again and closes the game. The farm behind GameContext has to be loaded
 * beforehand, and both times come from Usual, which lets frames pass before it measures.
 */
using engine.core;
using engine.core.rules;
using engine.core.rules.puzzles;
using engine.core.xml;
using larkmoor.businesslogic.doubles.controllers;
using tamvik;

namespace larkmoor.bench;

/// <summary>The largest level of the game of pairs, next to the farm that one sees otherwise.</summary>
/// <param name="frame">Moves and draws one.</param>
public sealed class PairsMeasure(App app, Action frame)
{
    const int Frames = 60, Rest = 120;

    public double FrameRatio()
    {
        double usual = Usual();
        var game = DoublesGameManager.instance;
        GameContext.gameManager.userManager.player.level = 40;
        int largest = Enumerable.Range(0, game.maxLevel).MaxBy(level => PairsField.cellsOf(game.levelsConfig[level]["field"]).Count());
        int[] tiles = [.. GameContext.dynamicConfig.allItemsById.Values.Where(item => item.superClass == "mini_game_doubles_object_base").Select(item => item.id)];
        var random = new Random(1);
        string field = PairsField.make(game.levelsConfig[largest], tiles, [], (from, to) => random.Next(from, to + 1)).write().toText();
        // The end is in seconds: at 5,000,000 ms on the clock it is 5000 + 1000 = 6000.
        long end = GameRoot.current.clock.milliseconds / 1000 + 1000;
        game.loadState(new Answer { xml = XmlDocument.fromText($"<answer><doubles_game_data value='{{\"gs\":100,\"lvl\":{largest},\"tta\":{end}}}'/><doubles_game_field value='{field}'/></answer>") });
        double playing = Usual();
        // Without this check a level that didn't begin would give a ratio of two idle frames.
        if (!game.isGameFieldActive) throw new InvalidOperationException("Nobody plays.");
        GameContext.windowsManager.closeAll();
        game.onReload();
        return playing / usual;
    }

    double Usual()
    {
        for (int i = 0; i < Rest; i++) app.Step();
        return Measure.Median(Frames, () => Measure.Milliseconds(frame));
    }
}

/*
 * Measures the processor's time for a frame of two puzzles, divided by that of the farm without
 * them. Both ratios take the same path: Usual measures the farm, Tell loads an invented state,
 * Begin steps until the field is active, the frames are measured, and Leave closes the puzzle so
 * that the other one can follow on the same farm.
 */
using engine.core;
using engine.core.interfaces;
using engine.core.rules.puzzles;
using engine.core.xml;
using larkmoor.businesslogic.bubbles.controllers;
using larkmoor.businesslogic.doubles.controllers;
using larkmoor.ui.windows;

namespace larkmoor.bench;

/// <summary>What puzzles take, next to the farm that one sees otherwise.</summary>
public sealed class PuzzleMeasure : MeasuredFarm
{
    const int Frames = 60, Rest = 120, Bursting = 30, Waiting = 1200;

    /// <summary>The largest level of the game of pairs.</summary>
    public double PairsRatio()
    {
        double usual = Usual();
        var game = DoublesGameManager.instance;
        GameContext.gameManager.userManager.player.level = 40;
        int largest = Enumerable.Range(0, game.maxLevel).MaxBy(level => PairsField.cellsOf(game.levelsConfig[level]["field"]).Count());
        int[] tiles = [.. GameContext.dynamicConfig.allItemsById.Values.Where(item => item.superClass == "mini_game_doubles_object_base").Select(item => item.id)];
        // The fixed seed gives the same random numbers in each run, so that results can be
        // compared.
        var random = new Random(1);
        var field = PairsField.make(game.levelsConfig[largest], tiles, [], (from, to) => random.Next(from, to + 1));
        long end = GameRoot.current.clock.milliseconds / 1000 + 1000;
        Tell(game, "doubles", $"\"gs\":100,\"lvl\":{largest},\"tta\":{end}", field);
        Begin(game);
        double playing = Usual();
        Leave(game);
        return playing / usual;
    }

    /// <summary>Twenty bubbles burst at once, and all others fall.</summary>
    public double BubblesRatio()
    {
        double usual = Usual();
        var game = BubblesGameManager.instance;
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.BubblesWindow);
        var field = new Board(BubblesRules.SIZE, BubblesRules.SIZE);
        for (int id = 0; id < BubblesRules.SIZE * BubblesRules.SIZE; id++)
        {
            // With a SIZE of 10, id 37 stands at x 3, y 7.
            int x = id / BubblesRules.SIZE, y = id % BubblesRules.SIZE;
            // The last two rows are of one kind and form the group that bursts. Elsewhere a step
            // in x changes the sum by 1 and a step in y by 2, so side by side no two of the four
            // other kinds are equal. At x 3, y 7 it is 1 + 17 % 4 = 2 above FIRST_BALL.
            field.add(new BoardPiece(id, BubblesRules.FIRST_BALL + (y >= BubblesRules.SIZE - 2 ? 0 : 1 + (x + y * 2) % 4), x, y));
        }
        Tell(game, "bubbles", "\"gs\":100,\"mxid\":99", field);
        Begin(game);
        for (int i = 0; i < Rest; i++) App.Step();
        // This piece lies in the last row, and so in the group of one kind. The measuring starts
        // right after it, to catch the burst and the fall.
        game.onObjectSelected(game.spriteFieldManager!.getObjectAtPosition(0, BubblesRules.SIZE - 1)!);
        double bursting = Work(Bursting) / Bursting;
        // Fewer or more than 80 left means that the twenty didn't burst, and the time would be
        // worth nothing.
        if (game.spriteFieldManager.worldObjects.Count != 80) throw new InvalidOperationException("Nothing has burst.");
        Leave(game);
        return bursting / usual;
    }

    /// <summary>
    /// The data is wrapped in braces to make a JSON object; its double quotes can stand in the
    /// attribute because that has single ones.
    /// </summary>
    static void Tell(IGameUpdatePipeline game, string name, string data, Board field) => game.loadState(
        new Answer { xml = XmlDocument.fromText($"<answer><{name}_game_data value='{{{data}}}'/><{name}_game_field value='{field.write().toText()}'/></answer>") });

    /// <summary>Whatever else the farm has to say on its first day is closed at once.</summary>
    void Begin(IMiniGameScene game)
    {
        for (int i = 0; i < Waiting && !game.isGameFieldActive; i++)
        {
            App.Step();
            // Other windows are closed at the first step and every 60th after it, but the puzzles'
            // own stay open.
            if (i % Frames == 0) GameContext.windowsManager.closeAll([DoublesGameManager.DOUBLES_WINDOW_NAME, BubblesGameManager.BUBBLES_WINDOW_NAME]);
        }
        if (!game.isGameFieldActive) throw new InvalidOperationException("Nobody plays: " + string.Join(' ', GameContext.windowsManager.openedWindows.Select(static window => window.windowName)));
    }

    static void Leave(IReloadable game)
    {
        GameContext.windowsManager.closeAll();
        game.onReload();
    }

    double Usual()
    {
        for (int i = 0; i < Rest; i++) App.Step();
        return Work(Frames) / Frames;
    }
}

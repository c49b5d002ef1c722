using larkmoor.businesslogic.cheats.controllers;

namespace larkmoor.businesslogic.cheats;

/// <summary>What those have who build the game. Each feature adds its own by <see cref="GameFeatures.cheats"/>.</summary>
public sealed class Cheats : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.cheatManager = LarkmoorCheatManager.instance);
        book.reader(AnswerOrder.cheat, () => LarkmoorCheatManager.instance);
    }
}

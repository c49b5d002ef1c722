using engine.core.managers.cheats;

namespace larkmoor.businesslogic.cheats.controllers;

public sealed class LarkmoorCheatManager : CheatManager
{
    public const string SET_MINI_GAME_LEVEL_COMMAND = "setMiniGameLevel";
    public const string ADD_DOUBLES_PAUSES = "addDoublesPauses";

    private const string QUANTITY = "quantity";

    public static LarkmoorCheatManager instance => GameRoot.single<LarkmoorCheatManager>();

    /// <summary>So many levels of the game of pairs are done.</summary>
    public void setMiniGameLevel(string level) => ask(Command.MINI_GAME_LEVEL, QUANTITY, level);

    public void addDoublesPauses(string quantity) => ask(Command.GIVE_DOUBLES_PAUSES, QUANTITY, quantity);

    /// <summary>What a developer has typed; anything else does nothing.</summary>
    public void performCustomCommand(string command, string argument)
    {
        if (command == SET_MINI_GAME_LEVEL_COMMAND)
            setMiniGameLevel(argument);
        else if (command == ADD_DOUBLES_PAUSES)
            addDoublesPauses(argument);
    }
}

/*
 * Adds two cheats to the engine's manager, each reachable by a typed name or by a direct method
 * call. The constructor registers both commands with the name of their one parameter, and
 * performCustomCommand turns typed text into a call of the matching method.
 */
using engine.core.managers.cheats;

namespace larkmoor.businesslogic.cheats.controllers;

public sealed class LarkmoorCheatManager : CheatManager
{
    public const string SET_MINI_GAME_LEVEL_COMMAND = "setMiniGameLevel";
    public const string ADD_DOUBLES_PAUSES = "addDoublesPauses";

    public LarkmoorCheatManager()
    {
        GameRoot.onlyOne<LarkmoorCheatManager>("Reinitialize LarkmoorCheatManager error!");
        register(new(Command.MINI_GAME_LEVEL, "quantity"), new(Command.GIVE_DOUBLES_PAUSES, "quantity"));
    }

    public static LarkmoorCheatManager instance => GameRoot.single<LarkmoorCheatManager>();

    public void setMiniGameLevel(string level) => ask(Command.MINI_GAME_LEVEL, level);
    public void addDoublesPauses(string quantity) => ask(Command.GIVE_DOUBLES_PAUSES, quantity);

    public override void performCustomCommand(string command, string arg1, string arg2, string arg3, string arg4)
    {
        // Names must match exactly, case included: "setMiniGameLevel" with "7" calls
        // setMiniGameLevel("7") and ignores the other arguments.
        if (command == SET_MINI_GAME_LEVEL_COMMAND)
            setMiniGameLevel(arg1);
        else if (command == ADD_DOUBLES_PAUSES)
            addDoublesPauses(arg1);
        else
            base.performCustomCommand(command, arg1, arg2, arg3, arg4);
    }
}

using engine.core.managers.cheats;

namespace larkmoor.businesslogic.cheats.controllers;

public sealed class LarkmoorCheatManager : CheatManager
{
    public static LarkmoorCheatManager instance => GameRoot.single<LarkmoorCheatManager>();
}

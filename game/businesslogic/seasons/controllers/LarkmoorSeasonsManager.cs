using engine.core.managers.seasons;

namespace larkmoor.businesslogic.seasons.controllers;

/// <summary>The seasons of this farm are those of the framework.</summary>
public sealed class LarkmoorSeasonsManager : SeasonsManager
{
    public static LarkmoorSeasonsManager instance => GameRoot.single<LarkmoorSeasonsManager>();
}

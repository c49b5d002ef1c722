using engine.core.managers.location;

namespace larkmoor.tests.deeds;

/// <summary>To people of whom only a list has told: the best of the coast, other clans, who might be a neighbour.</summary>
public sealed class Visits : TriedFeature
{
    private static readonly string[] Windows =
    [
        LarkmoorWindowProvider.SettingsWindow, LarkmoorWindowProvider.NeighboursWindow, LarkmoorWindowProvider.BuffListWindow, LarkmoorWindowProvider.TimeRewardWindow,
    ];

    public override double Share => 1;

    public override void Act(RandomPlayer player, PlayedFarm farm) => player.Do(
        "visit a stranger", () => Trips.Sail(farm.Game, GameLocations.HOME, GameUser.createNewByFarmId(player.Somebody())));

    /// <summary>A visit to somebody of whose present he didn't know is counted by the server.</summary>
    public override bool Excuses(FarmChange change, Absence absence) => absence.Heard.Any(batch => batch.Contains("view_friend_id")) && Quests.Counts("visit_friend", change, absence);

    /// <summary>On a farm that isn't his own.</summary>
    public static void LookAround(RandomPlayer player, PlayedFarm farm)
    {
        switch (player.Next(9))
        {
            case < 3: player.Do("come home", () => Trips.Sail(farm.Game, null, farm.Game.userManager.player)); break;
            case 3: player.Do("load anew on a visit", farm.Reload); break;
            case 4: player.Do("open a window on a visit", () => LarkmoorWindowProvider.instance.showWindow(player.Pick(Windows)!)); break;
            case 5: GameContext.windowsManager.closeAll(); break;
            case 6 when farm.Game.userManager.sceneOwner is { } host && player.Pick(farm.All<ObjectBase>().Where(obj => farm.Game.hiddenDecorManager.connectedTaskWithObject(obj) != null)) is { } thing
                && farm.Game.neighborsManager.realNeighbours.Contains(host):
                player.Do("find something", () => farm.Game.hiddenDecorManager.clikOnDecor(thing, host.farmID));
                break;
        }
    }
}

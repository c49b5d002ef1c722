using System.Text.RegularExpressions;
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>Who clears the land for the player.</summary>
public sealed class FactoryHelpers : TriedFeature
{
    public override double Share => 5;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        if (player.Pick(farm.Standing<FactoryHelperBase>()) is not { } helper) return;
        switch (player.Next(10))
        {
            case 0: player.Do("call a helper off", helper.resetRemovingObject); break;
            case 1: player.Do("empty a helper's barn", () => helper.takeAllFromBarn([])); break;
            case 2 when player.Pick(helper.barnData) is { } piece: player.Do("take what is alike", () => helper.takeAllOfType(piece.itemID, null)); break;
            case 3: player.Do("take one piece", () => helper.removeFromBarn(player.Next(4), null)); break;
            case 4 when helper.canBuild: player.Do("better a helper's home", helper.completeBuild); break;
            default: player.Do("show a helper a tree", () => helper.startRemoveWildObject(player.Pick(farm.Standing<WildObjectBase>()))); break;
        }
    }

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        foreach (var helper in farm.All<FactoryHelperBase>())
            state.Add($"object {helper.objectDBID:00000} barn", string.Join(' ', helper.barnData.Select(piece => piece.itemID)), helper.timerForNextTick);
    }

    public override void Equip(Turn turn) => Build(turn, "woodman_1");

    /// <summary>What is felled while he is away from home counts when he is back. On a bad line that is already so at the next start, which takes minutes.</summary>
    public override bool Excuses(FarmChange change, Absence absence) =>
        (absence.IsLineBad || absence.Heard.Any(batch => Regex.IsMatch(batch, "command_location_number=[1-9]"))) && Quests.Counts("remove", change, absence);
}

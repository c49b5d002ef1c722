using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>Little helpers and potions.</summary>
public sealed class Buffs : TriedFeature
{
    private const string Helper = "little helper ";

    public override double Share => 1;

    public override IEnumerable<string> News => ["premium_buff_data"];

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        if (player.Pick(farm.Game.storageManager.itemsStored.Values.Where(entry => entry.itemMeta is { isBuff: true })) is { itemMeta: { } potion })
            player.Do("use a little helper", () => farm.Game.buffManager!.tryBuffActivate(potion));
    }

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        foreach (var buff in farm.Game.buffManager!.buffItems.Values)
        {
            // For how long a finished one says so depends on who noticed it first.
            bool isOver = buff.isInactiveState || buff.isCompletedState;
            // One in its last second has none left, and is about to end all the same.
            state.Add(Helper + buff.buffTypeName, $"{buff.buffItemName} {(isOver ? BuffRules.INACTIVE : buff.buffState)} {buff.offerCallbackStep}",
                isOver ? 0 : GameRoot.current.clock.milliseconds + buff.getTimeToFinish * 1000);
        }
    }

    /// <summary>He slept through its end, and the server didn't.</summary>
    public override bool Excuses(FarmChange change, Absence absence) => absence.IsLineBad && change.Name.StartsWith(Helper, StringComparison.Ordinal);

    public override void Equip(Turn turn)
    {
        foreach (string kind in turn.Content.Items.byName.Values.Where(item => item.isBuff).Select(item => item.itemName)) turn.Farm.Part("storage")[kind] = 2;
    }
}

/*
 * Lets a random player plant, tap and hurry what stands on the farm, and describes those objects
 * for comparison. Act rolls once for the kind of deed and then looks for an object that fits; if
 * none does, the roll passes without a deed. Describe and the promises read the state of objects
 * on their own and don't depend on what Act did.
 */
using engine.core.actionProcessor;
using larkmoor.actionprocessor;

namespace larkmoor.tests.deeds;

/// <summary>What grows and stands on the map.</summary>
public sealed class Field : TriedFeature
{
    /// <summary>
    /// Wheat stands here twice, so an even pick takes it in two cases of seven.
    /// </summary>
    private static readonly string[] Plants = ["wheat", "wheat", "carrot", "corn", "tomato", "strawberry", "pumpkin"];

    public static readonly string[] Hurries =
    [
        Command.SPEED_UP_BY_PREMIUM_CURRENCY, Command.SPEED_UP_BY_SPEED_MIXTURE, LarkmoorCommand.SPEED_UP_BY_SPEED_ITEM1, LarkmoorCommand.SPEED_UP_BY_SPEED_ITEM2,
    ];

    public override double Share => 24;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        // Of 24 rolls, 0 to 8 plant, 9 to 21 tap and the last two hurry.
        switch (player.Next(24))
        {
            case < 9:
                if (player.Pick(farm.Standing<GardenBedBase>().Where(bed => bed.isWait)) is { } bed)
                    player.Do("plant", () => bed.seedPlant(ObjectManager.getMetaByName(player.Pick(Plants)!)!));
                break;
            case < 22:
                // Only wild things that a factory is already removing are left out. Other objects
                // pass, and so does a wild one that no helper has begun.
                if (player.Pick(farm.Standing<FarmObjectBase>().Where(obj => obj is not WildObjectBase { isBeingRemovedByFactory: not null })) is { } grown)
                    player.Do("tap " + grown.meta.superClass, () => grown.executeSmartAction(player.Next(4) == 0 ? new() { ["force_all"] = true } : null));
                break;
            default:
                if (player.Pick(farm.Standing<FarmObjectBase>().Where(obj => obj.millisecondsToFinish > 0)) is { } slow)
                    player.Do("hurry", () => RandomPlayer.Order(player.Pick(Hurries)!, slow));
                break;
        }
    }

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        // Objects on their way out, fog and pets are left out. For a wild thing that a factory is
        // clearing, the time is the factory's next tick, otherwise the object's own.
        foreach (var obj in farm.Farm.World.objects.objects.Values.Where(obj => obj is { inProcessRemoving: false, delayDestroyed: false, meta.isFog: false } and not PetAnimalBase))
        {
            // Building places have no number that lasts: every game counts them anew.
            state.Add(obj.objectDBID < 0 ? $"place {obj.itemName}" : $"object {obj.objectDBID:00000}",
                $"{obj.itemName} at {obj.x}:{obj.y} turned {obj.rotation} skin {obj.currentSkinIndex} state {obj.state} extra {obj.extraIntData}",
                (obj as WildObjectBase)?.isBeingRemovedByFactory?.timerForNextTick ?? obj.timerForNextTick);
        }
    }

    /// <summary>What is cleared comes back, and what grows old makes room for others.</summary>
    public override IEnumerable<Promise> Promises =>
    [
        new("something wild to clear", 1, turn => Promise.Today(turn, turn.Farm.Map.On(0).Any(it => it.Item.superClass == "wild_object_base"))),
        kept("animals that give something", "animal_base"), kept("trees that bear fruit", "fruit_tree_base"),
    ];

    /// <summary>
    /// Joins id, state and extra number of the matching objects, such as "12:3:0 15:1:2", so the
    /// text changes as soon as one of them does. With no such object it is null and not an empty
    /// text.
    /// </summary>
    private static Promise kept(string name, string superClass) =>
        new(name, 3, turn => string.Join(' ', turn.Farm.Map.On(0).Where(it => it.Item.superClass == superClass).Select(it => $"{it.Id}:{it.State}:{it.Extra}")) is { Length: > 0 } all ? all : null);
}

/*
 * Plays the winter park with its elves, boxes, dog and houses. Act draws an elf and a box
 * beforehand, then rolls within a range that depends on whether the player is there, and passes
 * the deed to FirClickerManager or to a house. Prepare lowers levels and work so that the park
 * comes within reach, and Equip lays in goods and houses. IsForHim keeps quests of the park from
 * the sensible player.
 */
using engine.core.rules.cycle;
using engine.core.rules.park;
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.managers.location;
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>The winter park: its houses, elves, boxes and the dog.</summary>
public sealed class Park : TriedFeature
{
    private static readonly int[] Boxes = [ParkState.FIR_SMALL_GIFT, ParkState.FIR_BIG_GIFT, ParkState.FIR_TREMENDOUS_GIFT];

    public override double Share => 9;

    /// <summary>What his work there counts in the contests of a season.</summary>
    public override IEnumerable<string> Figures => [@"fir_exp_\w+"];

    private static FirClickerManager park => FirClickerManager.instance;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        // At least one kind must be obtainable, or reading the name fails.
        string elf = player.Pick(ElfKind.all.Where(kind => kind.canBeObtained))!.name;
        int box = player.Pick(Boxes);
        bool isThere = farm.Game.places.inFirLocation;
        // In the park the rolls run from 0 to 23, elsewhere from 5 to 11. Boxes, the dog and the
        // way to the park are therefore open from both places, while elves and houses are not.
        switch (player.Next(isThere ? 0 : 5, isThere ? 24 : 12)) // elves are met in the park only
        {
            case 0: player.Do("send an elf", () => park.elfSearch(elf)); break;
            // The price depends on the seconds left: an INFO_TIME of 1000 at second 940 hands over
            // 60. Both values are in seconds, unlike the milliseconds that play uses for the dog.
            case 1: player.Do("hurry an elf", () => park.elfSpeedUp(elf, park.elfSpeedUpPrice(elf, park.getElfDataFromServer(park.getElfServerNameString(elf)).getLong(ParkState.INFO_TIME) - TimeManager.instance.currentServerTimeInSeconds()))); break;
            // thank hands elfTakeReward the very rewards that elfRewards lists for this elf.
            case 2 or 3: player.Do("thank an elf", () => thank(elf)); break;
            case 4: player.Do("raise an elf", () => park.improveElf(elf)); break;
            case 5 or 6: player.Do("open a box", () => park.openFirBox(box, null)); break;
            case 7: player.Do("improve a box", () => park.upgradeGift(box)); break;
            case 8: player.Do("play with the dog", () => play(player.Pick(ParkState.dogInteractions)!, player.Next(4) == 0)); break;
            case < 12: player.Do("go to the park", () => Trips.Sail(farm.Game, LarkmoorGameLocations.FIR_TREE_LOCATION, farm.Game.userManager.player)); break;
            case 12 when park.isAttractivenessLevelReached(): player.Do("fetch what the park's charm brings", () => RandomPlayer.Order("attractiveness_level_up")); break;
            // Takes rolls 13 to 23, and 12 when the charm hasn't reached its level. Below 16 a
            // house that can be built by chops and isn't at its last stage is raised; otherwise 1
            // to 4 units of work go into it.
            case var next when player.Pick(farm.Standing<ClickerObject>()) is { } house:
                if (next < 16 && house is { canBuildByChops: true, isLastStage: false }) player.Do("raise a house", house.completeBuild);
                else player.Do("work at a house", () => house.executeSmartAction(new() { ["quantityForTick"] = player.Next(4) + 1 }));
                break;
        }
    }

    /// <summary>What he brings is told by whoever shows it.</summary>
    private static void thank(string elf) => park.elfTakeReward(elf, [.. park.elfRewards(elf).Select(reward => new RewardItem(ObjectManager.getMetaByName(reward.item), reward.quantity, 390))]);

    /// <summary>As its card does, once both have agreed to the price.</summary>
    private static void play(string interaction, bool hasPatience)
    {
        // When the dog's next tick has come, he is played with and rests from now on. Before that
        // a patient player does nothing, and an impatient one goes on only if collecting the cost
        // gives no errors.
        long now = TimeManager.instance.currentServerTimeInMilliseconds();
        if (park.dogNextTick(interaction) <= now) park.interactWithDog(interaction, now + park.dogRest(interaction));
        else if (!hasPatience && GameContext.gameManager.rewardManager.collectAllRequirements(park.objectInteraction(interaction)![0]["refresh_interaction"], "cost").errors.Count == 0)
            park.ToInteractWithDog(interaction, 0, -1);
    }

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        // Entries that are objects are cut down to sent or here, count and level. Their time is
        // left out, so that its passing alone makes no difference.
        foreach (var (key, value) in park.write().members)
        {
            // Who is away comes back by himself.
            state.Add("park " + key, value.isObject
                ? $"{(value.getInt(ParkState.INFO_STATE) > ParkState.WAIT_STATE ? "sent" : "here")} {value.getInt(ParkState.INFO_COUNT)} {value.getInt(ParkState.INFO_LEVEL)}" : value);
        }
        foreach (var house in farm.All<ClickerObject>())
            state.Add($"object {house.objectDBID:00000} chops", house.madeChops);
    }

    /// <summary>
    /// Caps the chops at 6: a house that needs 40 gets 6, one that needs 3 keeps 3.
    /// </summary>
    public override void Prepare(Json content)
    {
        var settings = content["game_settings"];
        settings["kelvarn_locations_config"]["location"].objectAt("14").set("required_level", 2);
        settings["fir_clicker_config"].set("required_level", 2);
        foreach (var (_, item) in content["items_by_name"].members.Where(entry => entry.Value.getText("superClass") == ClickerCycle.CLASS))
            item.set("needChops", Math.Min(item.getInt("needChops"), 6));
    }

    /// <summary>He stays on the farm. Whoever plays at random has been to the park.</summary>
    public override bool IsForHim(Content content, TaskRecord quest) => !quest.goal.Any(goal => IsOfPark(goal.getText("action")) || goal.getText("className") == ClickerCycle.CLASS);

    /// <summary>
    /// One goal with such an action is enough for IsForHim to turn the whole quest down.
    /// </summary>
    private static bool IsOfPark(string action) => action is "teleport_to_christmas_park" or "open_fir_gift_box" || action.StartsWith("fir_clicker_", StringComparison.Ordinal);

    public override void Equip(Turn turn)
    {
        foreach (string item in new[] { "santa_staff", "snowball", "fir_candy", "fir_timber", "fir_lights", "fir_small_gift_box", "fir_big_gift_box", "fir_tremendous_gift_box", "hospitable_elf", "merry_elf", "elf_with_bell" })
            turn.Give(turn.Item(item), 60);
        // The houses stand in a row 6 apart, at x 70, 76, 82 and 88, with y 70 throughout.
        foreach (var (i, house) in new[] { "park_ticket_booth_1", "park_cocoa_house_1", "park_cocoa_house_2", "park_wish_office_3" }.Index())
            turn.Lay(turn.Item(house), Conditions.CHRISTMAS_PARK, new(70 + 6 * i, 70));
    }
}

/*
 * Tries chests, bottles, parcels and gift posts with the random player, one deed at most per call.
 * Prepare makes the content quick and cheap enough for a test, and Equip then builds the things
 * that Sold lists along with a second chest and a parcel. Describe records prepared chests and the
 * product in each post. Excuses reads the names and texts of such records again, so their wording
 * and the checks there have to change together.
 */
using larkmoor.server;
using Command = engine.core.actionProcessor.Command;

namespace larkmoor.tests.deeds;

/// <summary>What comes and goes: chests, posts, things that last for a while, and those that spread.</summary>
public sealed class Surprises : TriedFeature
{
    /// <summary>
    /// Describe puts the object's id right after this prefix, and Excuses takes the last word of
    /// the name as the id: "in chest 0012" gives 0012, trimmed to 12 before the heard batches are
    /// searched for it. An id must therefore stay the last word.
    /// </summary>
    private const string Inside = "in chest ";

    public override double Share => 3;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        // A number whose guard fails goes on to the later cases. So 0 tries the film, then a
        // chest, then the post in default; 1 tries the film, then a bottle, then the post. Putting
        // the plain cases before the film would leave it only what they refuse.
        switch (player.Next(6))
        {
            case < 2 when farm.Game.rewardedVideoManager is { nowGtNextViewTime: true } && !farm.IsVisiting && player.Next(2) == 0
                && player.Pick(farm.Standing<BuildingBase>().Where(it => it.itemName is "sea_chest" or "tide_bottle")) is { } thing:
                player.Do("film for a thing", () =>
                {
                    // Only a DecorRewardBase is named by its own id; for other things the order
                    // carries -1 and the item name alone tells what was meant. The order goes out
                    // before the thing is removed.
                    RandomPlayer.Order(Command.REGISTER_AD_VIEW, ("trigger", thing.itemName), ("targetObjectDBID", thing is DecorRewardBase ? $"{thing.objectDBID}" : "-1"), ("success", "1"));
                    thing.removeBuild();
                });
                break;
            case 0 when player.Pick(farm.Standing<DecorRewardBase>()) is { } chest:
                player.Do("open a chest", () => chest.executeSmartAction());
                break;
            case 1 when player.Pick(farm.Standing<TimeLimitedVideoObject>()) is { } bottle:
                player.Do("take a bottle", () => bottle.tryTakeReward([]));
                break;
            case 2 when player.Pick(farm.Standing<TimeLimitedObjectBase>()) is { } parcel:
                player.Do("look into a parcel", () => RandomPlayer.Order(Command.PICK, parcel));
                break;
            case 3 when player.Pick(farm.Standing<PostWithGiftObject>().Where(post => post.isWorking)) is { } busy:
                // The currency is drawn inside the lambda, so when the deed runs and not when the
                // case is chosen.
                player.Do("hurry a post", () => RandomPlayer.Order(player.Next(2) == 0 ? Command.SPEED_UP_BY_PREMIUM_CURRENCY : Command.SPEED_UP_BY_SPEED_MIXTURE, busy));
                break;
            default:
                // Without a post on the farm this call passes with no deed at all.
                if (player.Pick(farm.Standing<PostWithGiftObject>()) is { } post)
                    player.Do("use a post", () => post.clickToolTooltip(player.Pick(post.feedProducts)!.id));
                break;
        }
    }

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        // The filter comes first because preparedRewards is read with ! below; a chest that has
        // nothing prepared gets no entry.
        foreach (var chest in farm.Standing<DecorRewardBase>().Where(chest => chest.checkPreparedRewards))
            state.Add(Inside + chest.objectDBID, string.Join(' ', chest.preparedRewards!.Select(reward => $"{reward.Key} {reward.Value}")));
        foreach (var post in farm.Standing<PostWithGiftObject>()) state.Add($"in post {post.objectDBID}", post.feedCurrentProductId);
    }

    /// <summary>What comes by itself does so also while he loads the game.</summary>
    public override bool Excuses(FarmChange change, Absence absence) =>
        (change.Before.what == null && ObjectManager.getMetaByName(change.After.what?.Split(' ')[0]) is { } item && Spreading.Contains($"{item.id}"))
        || (string.IsNullOrEmpty(change.After.what) && (change.Name.StartsWith("object ", StringComparison.Ordinal) || change.Name.StartsWith(Inside, StringComparison.Ordinal))
            && absence.Heard.Any(batch => batch.Contains($"itemID={change.Name.Split(' ')[^1].TrimStart('0')} no_drop=True"))); // a chest that was still opening

    /// <summary>
    /// Joins the summer and winter pools of the configured kinds with the pools named by the items
    /// themselves, and listOf breaks them into single entries. Excuses compares these with an
    /// item's id as text. It is gathered anew at each use, and Excuses asks for it only once the
    /// new object's item is known.
    /// </summary>
    private static IEnumerable<string> Spreading => GameContext.dynamicConfig.gameSettings["spread_config"].SelectMany(place => place["spread_types"]).Select(RecordReader.make<SpreadRecord>)
        .SelectMany(kind => new[] { kind.pool, kind.winterPool }).Concat(GameContext.dynamicConfig.allItemsByName.Values.Select(item => item.relatedSpreadObjectsPool)).SelectMany(SpreadRecord.listOf);

    public override void Prepare(Json content)
    {
        var items = content["items_by_name"];
        // In minutes what takes hours, and one of each for sale.
        foreach (var kind in SpreadRecord.at(content["game_settings"], 0)["spread_types"].members) kind.Value.set("spread_time", 2.5).set("level", 1);
        // Only the first state's price for creating is replaced, so what follows in later states
        // keeps its own cost.
        foreach (string name in Sold) items[name]["objectStates"][0]["drop"]["create"] = TriedContent.Price("coins", 2);
        foreach (string name in new[] { "swap_shelf", "spring_swap_shelf" }) items[name]["objectStates"][1]["stage_length"] = "4m";
        items["spring_swap_shelf"]["activeOnEvent"] = "";
        items["spring_swap_shelf"]["timeLife"] = 1;
        items["ring_stump"]["requiredLevel"] = 1;
        // The farmer walks there, and has to pay when he arrives.
        items["sea_barrel"]["objectStates"][0]["drop"]["pick"] = Json.parse("""[{ "items": [{ "coins": { "min_quantity": -2 }, "exp": { "min_quantity": 3 } }] }]""");
    }

    /// <summary>Otherwise they only come.</summary>
    private static readonly string[] Sold = ["sea_chest", "captains_chest", "sea_barrel", "tide_bottle", "spring_swap_shelf", "ring_stump"];

    public override void Equip(Turn turn)
    {
        foreach (string name in Sold) Build(turn, name);
        // Sold has this name as well, so two are asked for; the parcel below isn't in Sold and is
        // only built.
        Build(turn, "sea_chest");
        Build(turn, "frozen_parcel");
    }

    /// <summary>
    /// Each entry of "brings" may hold several names parted by commas, so "a,b" and "b,c" give the
    /// set a, b, c. The promise shows the id of the first such item found on map 0, or null when
    /// none lies there.
    /// </summary>
    public override IEnumerable<Promise> Promises => [new("something on the beach", 14, turn => turn.Content.Settings["storms"]["brings"].SelectMany(night => night.asText().Split(',')).ToHashSet() is var things
        && turn.Farm.Map.On(0).FirstOrDefault(it => things.Contains(it.Item.itemName)) is { } found ? $"{found.Id}" : null)];
}

/*
 * Random play draws one deed per turn with objects, shed, storage or shop, while the sensible
 * player moves or stores a decoration only when asked to. Describe writes the purse, unlocks, barn
 * and shed as named lines of state. Excuses reads the purse line back by position and accepts a
 * difference in coins that payments owed by the features can explain, so the two must keep the
 * same format.
 */
using larkmoor.server;
using Command = engine.core.actionProcessor.Command;

namespace larkmoor.tests.deeds;

/// <summary>What is bought, moved, put away and sold.</summary>
public sealed class Belongings : TriedFeature
{
    /// <summary>
    /// Repeating a name raises its odds of being bought.
    /// </summary>
    private static readonly string[] Things =
    [
        "garden_bed", "garden_bed", "chicken", "chicken_baby", "cow_baby", "cow", "apple_tree", "fence_1", "road_1", "flower_bed_1", "bench", "fountain", "pond",
        "kennel", "kennel", "hutch", "dog_shaggy", "dog_short", "cat", "rabbit_lop", "flower_arch", "picnic_table", "deck_chair", "wishing_well", .. TriedContent.Names,
    ];

    private static readonly string[] Goods = ["product_chicken_feed", "product_cow_feed", "water", "speed_mixture", "key_fountain", "key_pond", "product_pet_food", "male_cap", "female_cap", "male_sandals", "found_gem"];

    public override double Share => 13;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        // Of 32 draws, 10 move, 3 sell, 3 store, 9 buy, 3 unpack, 1 opens a box and 3 buy goods.
        // The cases are tried from the top, so each needs only its upper bound. A pick that finds
        // nothing lets the turn pass.
        switch (player.Next(32))
        {
            case < 10:
                if (player.Pick(farm.Standing<ObjectBase>().Where(obj => obj.canBeMovedByTool)) is { } moved)
                    player.Do("move", () => player.Move(farm, moved));
                break;
            case < 13:
                if (player.Pick(farm.Standing<ObjectBase>().Where(obj => obj.canSell)) is { } sold)
                    player.Do("sell", () => RandomPlayer.Order(Command.SELL, sold));
                break;
            case < 16:
                if (player.Pick(farm.Standing<ObjectBase>().Where(obj => obj.canBeSendToShedByTool)) is { } stored)
                    player.Do("store", () => RandomPlayer.Order(Command.ADD_ITEM_TO_SHED, stored));
                break;
            case < 25:
                player.Do("buy", () => player.Place(farm, player.Pick(Things)!));
                break;
            case < 28:
                if (player.Pick(farm.Game.shedManager!.itemsStored.Values) is { } kept)
                    player.Do("unpack", () => player.Place(farm, kept.itemMeta!.itemName));
                break;
            case < 29:
                if (player.Pick(farm.Game.storageManager.itemsStored.Values.Where(entry => entry.itemMeta?.openOnLocations != null)) is { } box)
                    player.Do("open a box", () => farm.Game.storageManager.openResourceBox(box.itemMeta!));
                break;
            default:
                player.Do("buy goods", () => GameContext.gameShopUtils.buyPseudoItem(ObjectManager.getMetaByName(player.Pick(Goods)!)!, player.Next(1, 5)));
                break;
        }
    }

    /// <summary>He leaves things where they are until somebody asks.</summary>
    public override bool Live(SensiblePlayer player)
    {
        if (player.look(turn => turn.Farm.Map.On(0).FirstOrDefault(it => it.Item is { superClass: "decor_object_base", move: true, canPlaceToShed: true })) is not { } thing) return false;
        // Without a request to move, or without room around the spot two columns further, place is
        // null and the request to store gets its chance below.
        if (player.look(turn => SensiblePlayer.isAskedFor(turn, Command.MOVE) ? turn.FindRoom(thing.Item, thing.X + 2, thing.Y, 12) : null) is { } place)
            return player.act(3, Command.MOVE, ("itemID", $"{thing.Id}"), ("x", $"{place.x}"), ("y", $"{place.y}"));
        return player.look(turn => SensiblePlayer.isAskedFor(turn, Command.ADD_ITEM_TO_SHED)) && player.act(3, Command.ADD_ITEM_TO_SHED, ("itemID", $"{thing.Id}"));
    }

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        var owner = farm.Game.userManager.player;
        state.Add(Purse, $"coins {owner.game_coins} gold {owner.premium} exp {owner.exp} level {owner.level}");
        state.Add("keys", farm.Game.unlocksManager.getUnlocksWithTaskTag("unlock"));
        state.Add("barn", farm.Game.storageManager.storageCurrentSize);
        foreach (var entry in farm.Game.storageManager.itemsStored.Values) state.Add("barn " + entry.itemMeta?.itemName, entry.quantity);
        foreach (var entry in farm.Game.shedManager!.itemsStored.Values) state.Add("shed " + entry.itemMeta?.itemName, entry.quantity);
    }

    private const string Purse = "player";

    /// <summary>He has more coins than before, and nothing else: just what others owed him.</summary>
    public override bool Excuses(FarmChange change, Absence absence)
    {
        if (change.Name != Purse) return false;
        // For "coins 120 gold 5 exp 30 level 4" index 1 is 120, and everything from index 2 on
        // must be unchanged.
        string[] before = change.Before.what.Split(' '), after = change.After.what.Split(' ');
        // Holds each total that some of the debts can make. Debts of 10 and 25 turn {0} into {0,
        // 10} and then {0, 10, 25, 35}, so a gain of 35 passes and 20 doesn't. As 0 stays in,
        // unchanged coins pass too.
        var sums = new HashSet<int> { 0 };
        // The new sums are gathered into a list first, because a set can't grow while it is being
        // enumerated.
        foreach (int coins in All.SelectMany(feature => feature.Owes(absence))) sums.UnionWith([.. sums.Select(sum => sum + coins)]);
        return before[2..].SequenceEqual(after[2..]) && sums.Contains(int.Parse(after[1]) - int.Parse(before[1]));
    }

    public override void Equip(Turn turn)
    {
        // These amounts replace what the storage held; they aren't added to it.
        turn.Farm.Part("storage")["product_bread"] = 200;
        foreach (string good in new[] { "product_honey", "wheat", "carrot", "corn", "tomato", "strawberry", "pumpkin" }) turn.Farm.Part("storage")[good] = 5;
    }
}

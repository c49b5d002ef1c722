/*
 * Sends commands for clothes and pets to one farm and reads the outcome back from the farm itself.
 * The helper play tells whether a command was refused, look reads or sets the state, and buy finds
 * a free spot before it sends create. Each test starts from the level and coins that the
 * constructor sets; the pet test moves the clock to let hours pass.
 */
using engine.core.rules.cycle;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Clothes and pets as the server sees them, on the game's own content.</summary>
public sealed class LooksTests : OneFarm
{
    /// <summary>
    /// In milliseconds, as PetCycle.lifeOf counts. _clock.Move takes seconds, hence 5 * HOUR /
    /// 1000.0 = 18,000 below.
    /// </summary>
    private const long HOUR = 3_600_000;

    public LooksTests() => look(turn => (turn.Farm.Purse["level"] = 20, turn.Farm.Purse["coins"] = 20_000));

    private long coins => look(turn => turn.Farm.Amount("coins"));
    private int number(string item) => look(turn => turn.Item(item).id);

    /// <returns>Whether the server took it.</returns>
    private bool play(string command, params (string name, object value)[] fields)
    {
        play(_all[0], command, [.. fields.Select(field => (field.name, $"{field.value}"))]);
        return _refusal == null;
    }

    private bool wear(string piece) => play("set_current_avatar_item", ("itemID", number(piece)));
    private string? worn(string sex, string part) => look(turn => turn.item(turn.Farm.Part("wardrobe")["amp"][sex].getInt(part))?.itemName);

    [Fact]
    public void OneWearsWhatOneHasBoughtAndWhatFits()
    {
        Assert.False(wear("male_cap"));
        long before = coins;
        Assert.True(play("create", ("className", "male_cap")) && wear("male_cap"));
        // The cap costs 250, and putting it on costs nothing more.
        Assert.Equal(("male_cap", before - 250), (worn("MALE", "hats"), coins));
        Assert.False(wear("female_straw_hat"));
        Assert.False(wear("bench"));

        Assert.True(play("set_current_avatar_gender", ("gender", 1)) && wear("female_no_hat"));
        Assert.False(play("set_current_avatar_gender", ("gender", 3)));
        // Each sex keeps its own hat: neither the change to 1 nor the refused 3 has touched the
        // cap.
        Assert.Equal(("male_cap", "female_no_hat"), (worn("MALE", "hats"), worn("FEMALE", "hats")));
    }

    [Fact]
    public void APetEatsHelpsAndFindsItsBowlWhileNobodyIsThere()
    {
        buy("dog_shaggy");
        Assert.Equal(0, count("dog_shaggy")); // nowhere to live
        Assert.True(buy("kennel") && buy("dog_shaggy"));
        // One portion is fed by hand and one is left for the bowl, so the second feeding below
        // must not use it up.
        change(turn => turn.Storage["product_pet_food"] = 2);
        int dog = find("dog_shaggy").Id;
        int wild = look(turn => turn.Farm.Map.All.First(it => it.Item.itemName == "tree_1").Id);

        play("pet_pick", ("itemID", wild), ("pet", dog), ("chops", 1));
        Assert.Equal(0, look(turn => turn.Farm.Map.Find(wild)!.Extra)); // too hungry
        Assert.True(play(PetCycle.FEED, ("itemID", dog)));
        Assert.Equal((PetCycle.WALKING, 5), (find("dog_shaggy").State, find("dog_shaggy").Extra));
        play(PetCycle.FEED, ("itemID", dog)); // it has had enough
        Assert.Equal((5, 1L), (find("dog_shaggy").Extra, look(turn => turn.Storage.getLong("product_pet_food"))));
        Assert.True(play("pet_pick", ("itemID", wild), ("pet", dog), ("chops", 1)));
        Assert.Equal((4, 1), (find("dog_shaggy").Extra, look(turn => turn.Farm.Map.Find(wild)!.Extra)));

        Assert.True(play("add_food_to_bowl", ("itemID", find("kennel").Id)));
        _clock.Move(5 * HOUR / 1000.0);
        play("get_user_data");
        // These are the 4 that were left and 5 more, as many as it had after the feeding by hand.
        Assert.Equal((PetCycle.WALKING, 9), (find("dog_shaggy").State, find("dog_shaggy").Extra));
        _clock.Move(5 * HOUR / 1000.0);
        play("get_user_data");
        Assert.Equal(PetCycle.WAIT, find("dog_shaggy").State);
    }

    /// <summary>
    /// Fractions of a day are dropped: 2.9 gives 2 * 24 * 3,600,000 = 172,800,000 ms, not three
    /// days.
    /// </summary>
    [Fact]
    public void APetStaysForWholeDays() => Assert.Equal(2 * 24 * HOUR, PetCycle.lifeOf(new ItemRecord(Json.obj(("timeLife", 2.9)))));

    /// <summary>
    /// Goes through y from 0 to 39 for each x from 0 to 59 and takes the first spot that fits;
    /// First throws when there is none. A spot is no promise: create can still be refused, as for
    /// the dog without a kennel.
    /// </summary>
    private bool buy(string item)
    {
        (int x, int y) = look(turn => (from x in Enumerable.Range(0, 60) from y in Enumerable.Range(0, 40) let it = new MapObject { Id = 0, Item = turn.Item(item), X = x, Y = y } where turn.CanPlace(it, x, y, 0) select (x, y)).First());
        return play("create", ("className", item), ("x", x), ("y", y));
    }

    private int count(string item) => look(turn => turn.Farm.Map.All.Count(it => it.Item.itemName == item));
    private MapObject find(string item) => look(turn => turn.Farm.Map.All.First(it => it.Item.itemName == item));
}

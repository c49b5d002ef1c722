/*
 * Brings a chicken to one feeding short of needFeeds, picks it, and checks that a present stands
 * on the same spot, which pays coins when picked and is then gone from the map.
 */
namespace larkmoor.tests;

/// <summary>No animal vanishes without a word.</summary>
public sealed class FarewellTests() : OneFarm
{
    [Fact]
    public void AfterItsLastGiftAnAnimalLeavesAPresentThatCanBeTaken()
    {
        var (hen, x, y) = look(turn =>
        {
            var it = turn.Farm.Map.All.First(one => one.Item.itemName == "chicken");
            turn.Farm.Map.Touch(it);
            (it.State, it.Extra, it.Deadline) = (2, it.Item.needFeeds - 1, null);
            return (it.Id, it.X, it.Y);
        });
        pick(hen);
        var present = look(turn => turn.Farm.Map.All.Single(one => one.Item.itemName == "farewell_chicken"));
        Assert.Equal((x, y), (present.X, present.Y));

        long coins = look(turn => turn.Farm.Amount("coins"));
        pick(present.Id);
        Assert.True(look(turn => turn.Farm.Amount("coins")) > coins);
        Assert.Null(look(turn => turn.Farm.Map.Find(present.Id)));
    }

    /// <summary>
    /// Fails at once if the server refuses, so that a refusal doesn't show up later as a missing
    /// present.
    /// </summary>
    private void pick(int id)
    {
        play("pick", ("itemID", $"{id}"), ("chops", "1"));
        Assert.Null(_refusal);
    }
}

namespace larkmoor.tests;

/// <summary>No animal vanishes without a word.</summary>
public sealed class FarewellTests() : SeveralFarms(1)
{
    private string _farm => _all[0];

    [Fact]
    public void AfterItsLastGiftAnAnimalLeavesAPresentThatCanBeTaken()
    {
        var (hen, x, y) = _farms.Work(_farm, turn =>
        {
            var it = turn.Farm.Map.All.First(one => one.Item.itemName == "chicken");
            turn.Farm.Map.Touch(it);
            (it.State, it.Extra, it.Deadline) = (2, it.Item.needFeeds - 1, null);
            return (it.Id, it.X, it.Y);
        });
        pick(hen);
        var present = _farms.Work(_farm, turn => turn.Farm.Map.All.Single(one => one.Item.itemName == "farewell_chicken"));
        Assert.Equal((x, y), (present.X, present.Y));

        long coins = _farms.Work(_farm, turn => turn.Farm.Amount("coins"));
        pick(present.Id);
        Assert.True(_farms.Work(_farm, turn => turn.Farm.Amount("coins")) > coins);
        Assert.Null(_farms.Work(_farm, turn => turn.Farm.Map.Find(present.Id)));
    }

    private void pick(int id)
    {
        play(_farm, "pick", ("itemID", $"{id}"), ("chops", "1"));
        Assert.Null(_refusal);
    }
}

namespace larkmoor.tests;

/// <summary>Small requests of the village.</summary>
public sealed class ErrandTests() : SeveralFarms(1)
{
    [Fact]
    public void WhatIsHalfDoneDoesNotBeginAnew()
    {
        string farm = _all[0];
        var begun = new HashSet<string>();
        _farms.Work(farm, turn => turn.Farm.Purse["level"] = 8);
        for (int i = 0; i < 10; i++)
        {
            _clock.Move(2 * MINUTE);
            play(farm, "get_user_data");
            _farms.Work(farm, turn =>
            {
                foreach (var (id, quest) in turn.Farm.Part("quests").members)
                {
                    Assert.Equal(!begun.Add(id), quest.has("touched"));
                    quest["touched"] = true;
                }
            });
        }
        Assert.True(begun.Count > 1);
    }
}

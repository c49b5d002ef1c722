using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Who sails home has with him what no boat takes. Other goods wait for their hold, and in the park he decides.</summary>
public sealed class HomecomingTests() : OneFarm
{
    private const string GLOVE = "kept_glove", CHEST = "box_builder", WOOD = "product_wood", PRIZE = "lamp_orange", BENCH = "bench";

    [Theory]
    [InlineData(2, WOOD, BENCH)]
    [InlineData(Conditions.CHRISTMAS_PARK, GLOVE, CHEST, WOOD, PRIZE, BENCH)]
    public void WhatWasFoundComesHome(int place, params string[] left)
    {
        (string store, string item)[] all = [("storage", GLOVE), ("storage", CHEST), ("storage", WOOD), ("shed", PRIZE), ("shed", BENCH)];
        change(turn =>
        {
            turn.Farm.Location = place;
            foreach (var (store, item) in all)
                (turn.Store(store, place)[item], turn.Store(store, 0)[item]) = (5, 2);
        });
        play("change_user_field", ("view_location_id", "0"));
        foreach (var (store, item) in all)
            Assert.Equal(left.Contains(item) ? (item, 5, 2) : (item, 0, 7), look(turn => (item, turn.Store(store, place).getLong(item), turn.Store(store, 0).getLong(item))));
    }
}

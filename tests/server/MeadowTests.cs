/*
 * Clears the home land of wild growth, lets days pass and counts what has come back, for farmers
 * who begin at different places. Each command goes through a play that fails the test on an error,
 * and count looks at the home land wherever he is.
 */
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>What was cleared at home comes back, wherever its farmer begins his day.</summary>
public sealed class MeadowTests() : OneFarm
{
    private const int HOME = 0;

    [Theory]
    [InlineData(HOME)]
    [InlineData(2)]
    [InlineData(Conditions.CHRISTMAS_PARK)]
    public void WoodAndStoneGrowBack(int place)
    {
        change(turn =>
        {
            // Wild returns an array, so the map can change while this loop runs.
            foreach (var it in Wild(turn)) turn.Farm.Map.Remove(it);
            int across = 0;
            foreach (string name in turn.Content.Settings["meadow"]["grows"].keys) // he hasn't got that far
                for (int i = 0; i < 8; i++) turn.Lay(turn.Item(name), HOME, new(97 + across % 20, 12 + across++ / 20 * 2));
            turn.Farm.Location = place;
        });
        play("get_user_data");
        play("save_game");
        Assert.Equal(0, count);
        _clock.Move(5 * 24 * 3600);
        play("get_user_data");
        play("save_game");
        _clock.Move(600);
        goHome();
        int grown = count;
        Assert.InRange(grown, 10, 30);

        // Nothing comes up behind his back while he calls on somebody.
        _clock.Move(3 * 3600);
        play("save_game");
        _clock.Move(60);
        goHome();
        Assert.Equal(grown, count);
    }

    private void goHome() => play("change_user_field", ("view_location_id", $"{HOME}"));

    private int count => look(turn => Wild(turn).Length);

    private static MapObject[] Wild(Turn turn) =>
        [.. turn.Farm.Map.On(HOME).Where(it => HomeLand.farm.contains(it.X, it.Y) && turn.Content.Settings["meadow"]["grows"].has(it.Item.itemName))];

    private new void play(string command, params (string name, string value)[] fields) => Assert.DoesNotContain("<error", base.play(command, fields));
}

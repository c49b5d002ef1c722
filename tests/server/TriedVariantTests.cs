/*
 * Puts three puzzle sections of the settings into arrays of one variant each, and checks that the
 * puzzles still start and the hidden search still gets its tasks.
 */
namespace larkmoor.tests;

/// <summary>A host may try out variants of a whole game on his players.</summary>
public sealed class TriedVariantTests() : SeveralFarms(1, static settings =>
{
    foreach (string section in (string[])["doubles_game_settings", "bubbles_game_settings", "hidden_decor_game_settings"])
        settings[section] = Json.array([settings[section].clone()], static variant => variant);
})
{
    [Theory]
    [InlineData("doubles")]
    [InlineData("bubbles")]
    public void APuzzleBegins(string game)
    {
        grow();
        play(_all[0], $"{game}_start_game");
        Assert.Equal((null, 100), (_refusal, _farms.Work(_all[0], turn => turn.Farm.Part(game).getInt("status"))));
    }

    [Fact]
    public void ThereIsSomethingToLookFor()
    {
        grow();
        Assert.Equal(6, _farms.Work(_all[0], turn => turn.Farm.Part("hidden")["tasks"].count));
    }

    private void grow()
    {
        // The level is written straight into the purse, before get_user_data, so that the start
        // already finds a grown farm.
        _farms.Work(_all[0], turn => turn.Farm.Purse["level"] = 20);
        play(_all[0], "get_user_data");
    }
}

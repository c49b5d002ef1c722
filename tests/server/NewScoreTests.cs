/*
 * A score that exists only as settings is added to the server's content, and one reward of 900
 * wheat must then show up in the player's counters, in his data and in the public list.
 */
namespace larkmoor.tests;

/// <summary>A score is a few lines of content: it is counted, told and listed, and its contests have winners.</summary>
public sealed class NewScoreTests() : SeveralFarms(1, settings => settings["rates"]["snowball_points"] = Json.parse("""
    {
      "counts": "wheat", "a_day": 1, "stop": "snowball_record", "contests": {
        "snow_season": { "cka": "snowball_points_season", "is_season": true, "days": 28, "best": "best_of_all_winters", "prizes": [{ "from": 1, "to": 1, "items": { "gold": 5 } }] } }
    }
    """))
{
    [Fact]
    public void ItNeedsNothingButContent()
    {
        string farm = _all[0];
        _farms.Work(farm, turn =>
        {
            // The prize is put down as won but not yet taken; claiming "cup" below brings the 900
            // wheat that the score counts, and the season's and the best value follow with the
            // same 900.
            turn.Farm.Purse["level"] = 9;
            turn.Farm.Part("clan").objectAt("won")["cup"] = Json.obj(("items", Json.obj(("wheat", 900))));
        });
        string answer = play(farm, "receive_union_contest_reward", ("rewardKey", "cup"));
        foreach (string score in new[] { "snowball_points", "snowball_points_season", "best_of_all_winters" }) Assert.Contains($" {score}='900'", answer);
        Assert.Contains("\"stop\":\"snowball_record\"", play(farm, "get_user_data"));
        Assert.Contains("snowball_points='900'", _farms.ReadList("top_snowball_points.xml"));
    }
}

namespace engine.core.rules.traveller;

/// <summary>The traveller's expeditions, as far as game and server have to agree on them.</summary>
public static class TravellerRules
{
    public const string CASUAL = "casual", GRAND = "grand", BONUS = "bonus", PREPARATORY = "preparatory";
    public const string REWARDS = "complete_rewards", FILM_SOURCE = "speed_up_for_video_button";

    /// <summary>Orders at a time.</summary>
    public const int PLACES = 3;

    /// <summary>Milliseconds that the place of an order stays empty that was declined.</summary>
    public const long DECLINED = 3_600_000;

    /// <summary>Milliseconds of the journey that a film is worth.</summary>
    public const long FILM = 60_000;

    /// <summary>How much of the whole journey one call saves.</summary>
    private const float HURRY = 0.0166f;

    public static Json config(IFarmFacts farm) => farm.gameSettings["traveller_config"];

    /// <summary>Of the extra journeys each has a number of its own, and all share one record.</summary>
    public static Json record(Json config, string season, string expedition) =>
        config["seasons_data"][season]["expeditions_config"][expedition.Contains(BONUS, StringComparison.Ordinal) ? BONUS : expedition];

    /// <summary>Seconds from the start until she is back. Where the content doesn't know a journey any more, she is back at once.</summary>
    public static long length(Json record) => record.has("time") ? StageLength.toMilliseconds(record.getText("time")) / 1000 : 0;

    /// <summary>In the second half she is on her way home already.</summary>
    public static bool canHurry(long length, long secondsLeft) => length / 2 < secondsLeft;

    /// <summary>Whole seconds that one call saves.</summary>
    public static long hurry(long length) => (long)MathF.Floor(length * HURRY);

    /// <summary>What the rest of a wait costs in gold. One that is over costs nothing.</summary>
    public static int price(Json config, long secondsLeft) => Prices.byMinute(Math.Max(secondsLeft, 0), config["common_config"].getInt("speed_up_minute_cost"));

    /// <summary>An order that is done makes room for the next one while the others can't fill the basket.</summary>
    /// <param name="offered">The points that the other running orders bring together.</param>
    public static bool isRefilled(long offered, long target) => offered < target;
}

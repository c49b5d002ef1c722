namespace engine.core.rules;

/// <summary>
/// Films that come by themselves, by what they follow. Whoever has bought a quiet time is spared those that his subscription names, and
/// goes on asking for the others. Some are called like the film that one can ask for at the same place, and are spared as
/// <see cref="unasked"/>.
/// </summary>
public static class FilmInBetween
{
    public const string MIDROLL = "midroll_subscription";
    public const string PURCHASE = "buy_product";
    public const string EXCHANGE = "exchange_product";
    public const string FOUND_THING = "complete_hidden_task";
    public const string ACHIEVEMENT = "achievement_complete";
    public const string VIP_LEVEL = "vip_level_up";
    public const string CHEST_OF_THE_DAY = "time_reward_get_reward";
    public const string DAILY_DEED = "daily_deeds_complete";
    public const string WEEKLY_DEED = "weekly_deeds_complete";
    public const string SHOOTING_RANGE = FilmFor.SHOOTING_RANGE;

    public static string beforeStart(string puzzle) => puzzle + "_start_game";
    public static string afterLevel(string puzzle) => puzzle + "_complete_level";

    /// <summary>By which only the one that comes by itself is spared.</summary>
    public static string unasked(string film) => film + "_unasked";
}

namespace engine.core.rules;

/// <summary>
/// What films are watched for, besides things of the shop and the map, which are called by their own names. Each has its list in
/// "view_rewards": the player sees it before the film, and the server pays for nothing else.
/// </summary>
public static class FilmFor
{
    public const string HUD = "hud";
    public const string LEVEL_UP = "level_up";
    public const string TIME_ESSENCE = "time_essence";
    public const string TIME_ESSENCE_INTERSTITIAL = "time_essence_interstitial";
    public const string VIDEO_ITEM = "rewarded_video_item_currency";
    public const string CHECKPOINT = "double_checkpoint_reward";
    public const string DAILY_GIFT = "daily_gift";
    public const string DAILY_DEEDS = "daily_deeds";
    public const string DAILY_DEEDS_FINAL = "daily_deeds_final";
    public const string WEEKLY_DEEDS = "weekly_deeds";
    public const string WEEKLY_DEEDS_FINAL = "weekly_deeds_final";
    public const string SEASON_TASK = "change_sp_task";
    public const string QUEST = "additional_quest_reward";
    public const string OFFER = "rv_monetization";
    public const string SHOP = "shop";
    public const string ENERGY = "energy";
    public const string FIRST_VISIT = "decor_reward";
    public const string DECOR = "decor";
    public const string NEWS = "read_news";
    public const string NEWS_WITH_SHARE = "read_news_with_share";
    public const string PAIRS_LEVEL = "doubles_complete_level";
    public const string SHOOTING_RANGE = "shooting_range_take_reward";
}

/*
 * Gives features typed access to the settings held in _gameSettingsData: whole sections as Json,
 * single flags, numbers and texts as plain values. The getters store nothing, so a read goes to
 * the data as it is at that moment, and code that needs one steady value over several steps should
 * read it once. Some texts fall back to StaticConfig, and the logo comes from there alone.
 * communityPages looks up this game in gameUrls, then the current platform; if either is not
 * found, it builds one entry from groupLink, or an empty list when that link is empty.
 */
namespace engine.core.config;

/// <summary>The sections of the settings, each read by its feature at the moment when it needs it.</summary>
public abstract partial class DynamicConfig
{
    /// <summary>
    /// Turns minutes into milliseconds. Being an int, it keeps the product in requestPostsInterval
    /// an int as well, which has room for 35,791 minutes at most; the default of 60 gives
    /// 3,600,000.
    /// </summary>
    private const int MINUTE = 60_000;
    private const string DEFAULT_LOGO = "gui_loader_pack1/logo.png";

    /// <summary>
    /// The sections from here on are handed out as the index finds them, without the check for an
    /// object that the later group makes through objectOf, so their readers have to cope with a
    /// value of another kind. The key has to match the data, not the property's name:
    /// EventSettings, for example, reads "task_events_config".
    /// </summary>
    public Json EnergyConfigSettings => _gameSettingsData["energy_config"];
    public Json ComboSettings => _gameSettingsData["combo_settings"];
    public Json EveryDailyGameSettings => _gameSettingsData["every_daily_gifts_settings"];
    public Json DailyWeeklyGameSettings => _gameSettingsData["daily_weekly_settings"];
    public Json LevelsSettings => _gameSettingsData["levels"];
    public Json LevelUpBonusSettings => _gameSettingsData["level_up_bonus"];
    public Json BoatSettings => _gameSettingsData["boat_settings"];
    public Json adsSettings => _gameSettingsData["ads_settings"];
    public Json VipSettings => _gameSettingsData["vip_settings"];
    public Json appOfferAction => _gameSettingsData["app_offer_action"];
    public Json BuffSettings => _gameSettingsData["buff_settings"];
    public Json UnionsSettings => _gameSettingsData["unions_settings"];
    public Json UnionsContestRateSettings => _gameSettingsData["unions_contest_rate_settings"];
    public Json PaymentsSettings => _gameSettingsData["payments_settings"];
    public Json ShopSettings => _gameSettingsData["shop_settings"];
    public Json EventSettings => _gameSettingsData["task_events_config"];
    public Json CreditsSettings => _gameSettingsData["credits_settings"];
    public Json ChatSettings => _gameSettingsData["chat_config"];
    public Json SeasonsPassSettings => _gameSettingsData["season_pass_settings"];
    public Json NotificationsSettings => _gameSettingsData["notifications_settings"];
    public Json TimeRewardConfig => _gameSettingsData["time_reward_config"];
    public Json CommonStorageConfig => _gameSettingsData["common_storage_settings"];
    public Json PlayerAvatarSettings => _gameSettingsData["player_avatar_settings"];
    public Json CheatConfig => _gameSettingsData["cheat_config"];
    public Json LocationBonusSettings => _gameSettingsData["location_bonus_settings"];
    public Json GamePromoManagerSettings => _gameSettingsData["game_promo_manager_config"];
    public Json TasksSettings => _gameSettingsData["tasks_settings"];

    // These read as nothing when they are no objects.
    public Json levelConfigs => objectOf(_gameSettingsData, "level_configs");
    /// <summary>
    /// Moving a section between this group and the one above changes what its readers get when the
    /// data holds a list or a text in its place.
    /// </summary>
    public Json NewsConfig => objectOf(_gameSettingsData, "news_manager_config");
    public Json giftsConfig => objectOf(_gameSettingsData, "gifts_config");
    public Json LocationConfig => objectOf(_gameSettingsData, "kelvarn_locations_config");
    public Json imageCacheIds => objectOf(_gameSettingsData, "image_cache_ids");
    public Json Requests => objectOf(_gameSettingsData, "requests");
    public Json seasonsSettings => objectOf(_gameSettingsData, "seasons_settings");
    public Json tutorsSettings => objectOf(_gameSettingsData, "tutors_settings");
    public Json tutorStepRewards => objectOf(_gameSettingsData, "tutor_step_rewards");
    public Json neighboursConfig => objectOf(_gameSettingsData, "neighbours_config");
    public Json MiniGamesOptions => objectOf(_gameSettingsData, "mini_games_options");

    public bool mapGenerationMode => _gameSettingsData.getBool("map_generation_mode");
    public bool fastWildObjectRemove => _gameSettingsData.getBool("fast_wild_object_remove");
    public bool disableInviteeFeature => _gameSettingsData.getBool("disable_invitee_feature");
    public bool helpOptionInTaskEnabled => _gameSettingsData.getBool("help_option_in_task_enabled");
    public bool postOnlyLocalized => _gameSettingsData.getBool("post_only_localized");

    /// <summary>
    /// The link from the settings wins over the one in StaticConfig. The key is looked up as it is
    /// spelled here, so altering it while the data keeps the old one would quietly bring back the
    /// built-in link.
    /// </summary>
    public string privacyPolicyUrl => _gameSettingsData.getText("privacy_police_url", StaticConfig.privacyLink);
    public string useConditionsUrl => _gameSettingsData.getText("uce_conditions_url", StaticConfig.termsLink);

    /// <summary>Where the players of this game meet, on the platform on which it runs.</summary>
    public IReadOnlyList<CommunityUrlConfig> communityPages =>
        gameUrls.GetValueOrDefault(StaticConfig.GAME_NAME)?.communityUrls.GetValueOrDefault(GameContext.apiManager.gamePlatform)
        ?? (StaticConfig.groupLink == "" ? [] : [new(Json.obj(("text", "app_promo_group_task"), ("icon_path", "icon_friends.png"), ("url", StaticConfig.groupLink)))]);

    /// <summary>
    /// Null when the settings name no address, so a caller has to test for it before showing a
    /// contact.
    /// </summary>
    public string? supportEmail => _gameSettingsData.getTextOrNull("support_email");
    /// <summary>
    /// Without the setting this is the text "-1", not null, so a caller that wants to know whether
    /// a group is set has to compare with that string.
    /// </summary>
    public string socialGroupID => _gameSettingsData.getText("social_group_id", "-1");

    /// <summary>The levels from which a player is asked to share.</summary>
    public int wallShareLevel => _gameSettingsData.getInt("wall_share_level");

    public int wallAdsShareLevel => _gameSettingsData.getInt("wall_ads_share_level");

    /// <summary>Milliseconds between two requests to friends; written in minutes.</summary>
    public int requestPostsInterval => _gameSettingsData.getInt("request_posts_interval", 60) * MINUTE;

    /// <summary>
    /// Null and an empty path both lead to the default logo. The settings data is not touched, so
    /// the path can be read before that data is there.
    /// </summary>
    public string logoImagePath => string.IsNullOrEmpty(StaticConfig.logoImagePath) ? DEFAULT_LOGO : StaticConfig.logoImagePath;
}

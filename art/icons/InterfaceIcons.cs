/*
 * Pairs the fixed names under which windows look up their pictures with recipes, and turns each
 * pair into an Asset painted by an Icon. Assets() walks the table in its order, builds an Icon
 * from each recipe and asks it for an Asset at an address under "kelvarn/". The table is the only
 * state, and nothing has to be called first. ItemIcons asks Icon.Fault() before it hands out a
 * picture, but here recipes go straight on and nothing is reported, so each has to be right as it
 * is written. Both classes put pictures under "kelvarn/items/", so their addresses have to differ.
 */
namespace larkmoor.art.icons;

/// <summary>Pictures that windows ask for by name: tabs, helpers, buttons of a feature. A new one is one line, with the recipe of an <see cref="Icon"/>.</summary>
static class InterfaceIcons
{
    /// <summary>
    /// A name is an address without the leading "kelvarn/" and the ending ".png": Assets() adds
    /// both, so neither belongs here. Renaming an entry moves its picture to another address, and
    /// whoever asks for the old one no longer gets it from this table. Names have to be unique,
    /// since one given twice would yield two Assets with the same address. Recipes may repeat: "📦"
    /// stands under "tabs/all", "tabs/icon_storage" and "items/gui_locations_pack1/container_icon",
    /// and each has an Asset of its own, so one can get another picture without touching the rest.
    /// </summary>
    static readonly (string Name, string Recipe)[] all =
    [
        // Tabs of windows
        ("tabs/all", "📦"), ("tabs/decor", "🪴"), ("tabs/icon_box", "🎁"), ("tabs/icon_building", "🏠"), ("tabs/icon_coins_and_diamonds", "@coin +💎"), ("tabs/icon_collections", "📔 +🪶"),
        ("tabs/icon_decor", "⛲"), ("tabs/icon_farm", "@wheat"), ("tabs/icon_harvest", "🧺"), ("tabs/icon_materials", "🪵"),
        ("items/gui_locations_pack1/container_icon", "📦"), ("items/gui_locations_pack1/dock_yellow_hammer_icon", "🔨 #f2b632"),
        ("tabs/icon_new", "✨"), ("tabs/icon_storage", "📦"), ("tabs/recipe", "📖"), ("tabs/santa_staff_tab", "🧤"), ("tabs/snowball_tab", "⚪"), ("tabs/christmas_key_tab", "🗝️"), ("tabs/warm_tab", "🔥"),
        ("tabs/icon_earned_game_coins", "@coin"), ("tabs/icon_crop_points", "🧺"), ("tabs/icon_shipment_points", "⚓"), ("tabs/icon_video_ticket", "🎟️"), ("tabs/icon_shooting_range_score", "🎯"), ("tabs/icon_hidden_decor_points", "🔍"), ("tabs/icon_mini_game_double_points", "🧩"), ("tabs/icon_mini_game_bubble_points", "🫧"), ("tabs/icon_expedition_coins", "🧭"), ("tabs/icon_fir_exp", "🎄"),
        ("gui/achievements_tab_icon", "🏅"), ("gui/tasks_tab_icon", "📖"), ("gui/traveller_tab_icon", "🎈"),

        ("gui/gui_textures_pack_hud/icon_daily", "☀️"), ("gui/gui_textures_pack_hud/icon_hidden_game", "🔍"), ("gui/gui_textures_pack_hud/icon_weekly", "📅"),
        ("gui/icon_key", "🗝️"),

        // What the bars over the farm show
        ("gui/icon_buffs", "🍀"), ("gui/icon_chat", "💬"), ("gui/icon_sticker", "😊"), ("gui/icon_clan", "🏕️"), ("gui/icon_clock", "⏱️"), ("gui/icon_deeds", "☀️"), ("gui/icon_energy", "@bolt"), ("gui/icon_friends", "female&blond_hair +male&brown_hair&straw_hat"), ("gui/icon_gift", "🎁"), ("gui/icon_heart", "❤️"), ("gui/icon_help", "💡"), ("gui/icon_language", "🌍"), ("gui/icon_name", "male&brown_hair&straw_hat"), ("gui/icon_invite", "💌"),
        ("gui/icon_link", "🔗"), ("gui/icon_network_fb", "👋"), ("gui/icon_network_gp", "🎮"), ("gui/icon_network_mb", "📱"), ("gui/icon_lock", "🔒"), ("gui/icon_bell", "🔔"), ("gui/icon_support", "🛟"), ("gui/icon_rate", "⭐"), ("gui/icon_mail", "💌"), ("gui/icon_menu", "🧰"), ("gui/icon_minigames", "🧩"), ("gui/icon_map", "🗺️"), ("gui/icon_boat", "⛵"), ("gui/icon_weight", "⚖️"), ("gui/icon_food", "🍞"), ("gui/icon_music", "🎵"), ("gui/icon_news", "📰"), ("gui/icon_order", "📋"), ("gui/icon_quests", "📖"), ("gui/icon_relics", "🏺"), ("gui/icon_season", "🏵️"), ("gui/icon_wardrobe", "👒"),
        ("gui/icon_search", "🔍"), ("gui/icon_settings", "@gear"), ("gui/icon_shop", "@stall"), ("gui/icon_sound", "🔊"), ("gui/icon_barn", "buildings/barn/barn"), ("gui/icon_workshop", "🛠️"), ("gui/icon_trophy", "🏆"), ("gui/icon_video", "🎬"), ("gui/icon_video_winter", "🎬 +❄️"), ("gui/icon_video_valentines", "🎬 +❤️"), ("gui/icon_video_spring", "🎬 +🌸"), ("gui/icon_warm", "🔥"),
        ("gui/icon_ship", "buildings/lantern_ship/lantern_ship"), ("gui/icon_swap", "🔄"), ("gui/icon_airship", "objects/airship/airship"),

        // The wardrobe
        ("gui/farmer_female_sign", "female&ponytail&ear_flower"), ("gui/farmer_male_sign", "male&windswept"), ("tabs/icon_hats", "👒"), ("tabs/icon_hair", "💇"), ("tabs/icon_clothes", "👕"), ("tabs/icon_trousers", "👖"), ("tabs/icon_shoes", "🥾"), ("tabs/icon_extras", "👓"),

        // Medals: not begun, in work, won
        ("gui/achievements/medal_1", "🥉 #c4b8a8"), ("gui/achievements/brown_medal_1", "🥉 #a86a3c"), ("gui/achievements/gold_medal_1", "🥉"),
        ("gui/achievements/medal_2", "🥈 #c4b8a8"), ("gui/achievements/brown_medal_2", "🥈 #a86a3c"), ("gui/achievements/gold_medal_2", "🥈"),
        ("gui/achievements/medal_3", "🥇 #c4b8a8"), ("gui/achievements/brown_medal_3", "🥇 #a86a3c"), ("gui/achievements/gold_medal_3", "🥇"),

        // Neighbours
        ("tabs/tab_bar_icon_neighbor", "female&blond_hair +male&brown_hair&straw_hat"), ("tabs/tab_bar_icon_neighbor_notification", "💌"), ("tabs/tab_bar_icon_search_neighbor", "🔍"), ("gui/icon_home", "🏡"),

        // What the dog of the park sees coming
        ("park/dog_bowl", "🥣"), ("park/dog_tub", "🛁"),

        // What stands where there is nothing yet
        ("gui/nothing_mail", "📭"), ("gui/nothing_news", "☕"), ("gui/nothing_neighbours", "🪑"), ("gui/nothing_requests", "🚪"), ("gui/nothing_search", "🔭"), ("gui/nothing_keepsakes", "🗃️"),

        // The mail
        ("gui/gui_items_pack2/tab_bar_icon_red_star", "📰"), ("gui/gui_items_pack2/tab_bar_icon_gift", "🎁"), ("gui/gui_items_pack2/tab_bar_icon_archive", "🗃️"),

        // Clans
        ("gui/unions_tabs/create_union_tab_icon", "🏕️"), ("gui/unions_tabs/my_union_tab_icon", "🏡"), ("gui/unions_tabs/union_skills_tab_icon", "💡"), ("gui/unions_tabs/union_help_tab_icon", "🤝"),
        ("gui/unions_tabs/union_candidate_enter_tab_icon", "🗳️"), ("gui/unions_tabs/union_chat_tab_icon", "💬"), ("gui/unions_tabs/search_union_tab_icon", "🔍"), ("gui/unions_tabs/union_mail_tab_icon", "📬"),
        ("gui/unions_tabs/union_top_tab_icon", "🏅"), ("gui/unions_tabs/union_settings_tab_icon", "@gear"), ("gui/unions_tabs/win_cup", "🏆"),
        ("gui/unions_tabs/season_tasks", "📋"), ("gui/unions_tabs/season_ladder", "🪜"), ("gui/unions_tabs/season_gold", "👑"), ("gui/unions_tabs/season_packs", "🧺"),
        ("gui/unions/owner", "👑"), ("gui/unions/ceo", "🎩"), ("gui/unions/member", "male&blond_hair&straw_hat"), ("gui/unions/beginner", "🌱"), ("gui/unions/icon_open_union", "🔓"), ("gui/unions/icon_close_union", "🔒"),
        ("gui/unions/place_1", "🥇"), ("gui/unions/place_2", "🥈"), ("gui/unions/place_3", "🥉"), ("gui/unions/icon_like", "👍"), ("gui/unions/icon_dislike", "👎"), ("gui/unions/icon_clan_points", "🎖️"), ("gui/unions/icon_members", "female&blond_hair +male&brown_hair&straw_hat"), ("gui/unions/icon_edit", "✏️"),
        ("items/unions/coins_union_buff", "@coin +📋"), ("items/unions/animals_limit_union_buff", "🐄 +➕"), ("items/unions/fruit_trees_limit_union_buff", "🌳 +🍎"), ("items/unions/friendly_team_buff", "🏘️ +🧑‍🤝‍🧑"), ("items/unions/mini_games_union_buff", "🧩 +🔥"),

        // In shops
        ("gui/icon_gem", "💎"), ("gui/icon_good", "👍"), ("gui/icon_once", "☝️"), ("gui/icon_sparkle", "✨"), ("gui/icon_animals", "🐄"), ("gui/icon_trees", "🌳"), ("gui/icon_beds", "🌱"), ("network_icons/premium_vk_icon", "🗳️"), ("network_icons/premium_ok_icon", "🟠"), ("network_icons/premium_euro_icon", "💶"), ("network_icons/premium_mixi_icon", "🔶"),

        // Helpers
        ("gui/hand_help_tool", "👆"), ("items/characters/unknown", "❔"), ("gui/logo_progress", "🐥"), ("items/payment_sets/base", "🧺"), ("items/app_offer", "🤝"), ("gui/icon_garland", "🌼"), ("items/vip_level_0", "👒"), ("items/vip_level_1", "👒 +🌼"), ("items/vip_level_2", "👒 +☘️"), ("items/vip_level_3", "👒 +🌺"), ("items/vip_level_4", "👒 +🌻"), ("items/vip_level_5", "👒 +👑"), ("items/events_base", "🌻"),
    ];

    /// <summary>
    /// Names that begin with "tabs/" are put under "items/", and all others keep their path:
    /// "tabs/all" becomes "kelvarn/items/tabs/all.png", while "gui/icon_key" becomes
    /// "kelvarn/gui/icon_key.png". Only the beginning counts, so "gui/unions_tabs/win_cup" gets
    /// nothing extra, and "items/vip_level_0" already has its folder and doesn't get it twice. A
    /// tab written as "items/tabs/..." would end at the same address as one written "tabs/...".
    /// Select is lazy: an Icon is built when the sequence is walked, and walking it again builds
    /// new Icons and Assets.
    /// </summary>
    public static IEnumerable<Asset> Assets() => all.Select(icon => new Icon(icon.Recipe).Asset($"kelvarn/{(icon.Name.StartsWith("tabs/") ? "items/" : "")}{icon.Name}.png"));
}

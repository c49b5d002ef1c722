/*
 * Gives the farm's code its sections of the configuration as Json. The settings properties look
 * their section up in _gameSettingsData at every read and keep nothing themselves, while
 * collectionItems and giftForHidden are filled by loadSpecificData and stay empty until it has
 * run.
 */
using engine.core.config;

namespace larkmoor.configs;

/// <summary>The sections of the configuration that only the farm reads.</summary>
public class LarkmoorDynamicConfig : DynamicConfig
{
    public static LarkmoorDynamicConfig instance => GameRoot.single<LarkmoorDynamicConfig>();

    public Json collectionItems { get; private set; } = Json.empty;
    public Json giftForHidden { get; private set; } = Json.empty;

    /// <summary>
    /// The key is what ties a property to the configuration, and it often differs from the
    /// property's name: renaming the property is a matter of code alone, changing the key is not.
    /// </summary>
    public Json ShipmentSettings => _gameSettingsData["shipment_manager_config"];
    public Json FactionLoyaltySettings => _gameSettingsData["shipment_factions_loyalty_config"];
    public Json CollectionsSettings => _gameSettingsData["collections_settings"];
    public Json SpeedrunSettings => _gameSettingsData["speedrun_config"];
    public Json WarmManagerSettings => _gameSettingsData["warm_config"];
    public Json RelicBonusesConfig => _gameSettingsData["relic_bonuses"];
    public Json SpreadConfig => _gameSettingsData["spread_config"];
    public Json OrderBoardConfig => _gameSettingsData["order_board_config"];
    public Json FirClickerGameSettings => _gameSettingsData["fir_clicker_config"];
    public Json FirClickerOrderGameSettings => _gameSettingsData["fir_clicker_order_config"];
    public Json DoublesGameSettings => _gameSettingsData["doubles_game_settings"];
    public Json BubblesGameSettings => _gameSettingsData["bubbles_game_settings"];
    public Json avatarCustomizationSettings => _gameSettingsData["avatar_customization_settings"];
    public Json HiddenDecorGameSettings => _gameSettingsData["hidden_decor_game_settings"];
    public Json BuffsSettings => _gameSettingsData["buff_settings"];

    // These read as nothing when they are of another kind.
    public Json TravellerConfig => objectOf(_gameSettingsData, "traveller_config");
    public Json RelicLogoByLocale => objectOf(_gameSettingsData, "relic_logo_by_locale");
    /// <summary>
    /// Read as a list, unlike the two above, which are read as objects.
    /// </summary>
    public Json RelicsSetsOptions => arrayOf(_gameSettingsData, "relics_sets_options");

    /// <summary>
    /// Both are taken directly from parsedData and not from _gameSettingsData, and each call
    /// replaces both.
    /// </summary>
    protected override void loadSpecificData(Json parsedData) =>
        (collectionItems, giftForHidden) = (arrayOf(parsedData, "collection_items"), arrayOf(parsedData, "gift_for_hidden"));
}

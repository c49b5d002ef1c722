/*
 * Turns the configuration of a VIP level into values that the views can read. Numbers come out of
 * the "mastery" object through getMasteryValue, and the named bonuses are typed shortcuts to it.
 * Whether the level is reached or current is compared with the player's level on each read, so an
 * instance needs no update when the player advances.
 */
using larkmoor.businesslogic.vip.controllers;

namespace larkmoor.businesslogic.vip.models;

/// <summary>One of the levels: its name, its badge, and what it is good for.</summary>
public sealed class VipLevelItem(long level, Json data)
{
    /// <summary>In the order in which a card lists them.</summary>
    private static readonly string[] ALL_MASTERY =
    [
        "vip_additional_energy", "vip_additional_world_energy", "vip_additional_alliance_energy", "vip_additional_arena_energy", "vip_additional_post_limit",
        "vip_additional_neighbours_limit", "shipment_prolongates", "shipment_coins", "shipment_exp", "exchanges",
    ];

    /// <summary>A line of the card.</summary>
    public sealed record VipMastery(int itemID, string text, float value, bool active);

    private static VipManager vip => VipManager.instance;

    public long level { get; } = level;
    /// <summary>
    /// Lower levels count too: at player level 3, levels 1 to 3 are reached.
    /// </summary>
    public bool isReached => vip.player.vipLevel >= level;
    public bool isCurrentLevel => vip.player.vipLevel == level;

    public string titleText => LanguageHelper.replaceSelectorForGender(
        GameContext.text[$"vip_{level}_title"], GameContext.gameManager.userManager.player.profile.sex);

    public string iconName => $"vip_level_{level}.png";
    public string? iconPath => ResourcePaths.getItemUrl(iconName, nameof(VipLevelItem));

    // ---- what it sets ----

    public float additionalEnergy => whole("vip_additional_energy");
    public float additionalWorldEnergy => whole("vip_additional_world_energy");
    public float additionalAllianceEnergy => whole("vip_additional_alliance_energy");
    public float additionalArenaEnergy => whole("vip_additional_arena_energy");
    public float additionalPostLimit => whole("vip_additional_post_limit");
    public float additionalNeighboursLimit => getMasteryValue("vip_additional_neighbours_limit");
    public int shipmentProlongates => whole("shipment_prolongates");
    public int additionalShipmentCoins => whole("shipment_coins");
    public int additionalShipmentExp => whole("shipment_exp");
    public int additionalExchanges => whole("exchanges");

    /// <summary>
    /// The cast drops the fraction, so 2.9 gives 2; it does not round.
    /// </summary>
    private int whole(string mastery) => (int)getMasteryValue(mastery);

    public float getMasteryValue(string mastery) => data["mastery"].getFloat(mastery);

    /// <summary>
    /// Built anew on each read, with bonuses of zero or below left out. A mastery "exchanges" of 2
    /// becomes a line with the text key "exchanges_text_key", the value 2 and active set from
    /// isReached at that moment.
    /// </summary>
    public List<VipMastery> masteryAdvantagesData =>
        [.. ALL_MASTERY.Where(mastery => getMasteryValue(mastery) > 0).Select(mastery => new VipMastery(0, mastery + "_text_key", getMasteryValue(mastery), isReached))];
}

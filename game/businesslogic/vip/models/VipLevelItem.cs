using engine.core.localization;

namespace larkmoor.businesslogic.vip.models;

/// <summary>One level of the club of those who buy: its name, its badge, and how far it is from the one before.</summary>
public sealed class VipLevelItem(long level, Json data)
{
    public long level { get; } = level;
    public int needExp => data.getInt("need_exp");

    public string titleText => LanguageHelper.replaceSelectorForGender(
        GameContext.text[$"vip_{level}_title"], GameContext.gameManager.userManager.player.profile.sex);

    public string? iconPath => ResourcePaths.getItemUrl($"vip_level_{level}.png", nameof(VipLevelItem));
}

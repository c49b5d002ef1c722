/*
 * Turns the configuration of one clan improvement and the points put into it into levels, effects
 * and prices. loadBuffConfig has to come first, because until then a ClanSkill over empty JSON
 * answers; loadBuffData replaces only the points. Levels and effects are worked out from
 * currentPoints at each read, so setting the points is enough to move them. The prices and rewards
 * don't depend on the improvement at all: they come from the player's count of spent points, used
 * as an index into the manager's pointsConfig.
 */
using engine.core.rules.clans;

namespace engine.core.managers.unions;

/// <summary>An improvement of the player's clan: what it brings at each level, and how far the members have come with it.</summary>
public sealed class UnionBuffBase
{
    public const string POINTS_DATA_ATTR = "p";

    private ClanSkill _skill = new(Json.empty);

    public string name { get; private set; } = "";
    public string description { get; private set; } = "";
    public string descriptionText { get; private set; } = "";
    public string? improvementIconUrl { get; private set; }
    public string? improvementBonusIconUrl { get; private set; }

    /// <summary>It multiplies; otherwise it adds.</summary>
    public bool isMultiplyBuff { get; private set; }
    public int currentPoints { get; set; }

    public IReadOnlyList<int> pointsToLevel => _skill.pointsToLevel;
    public IReadOnlyList<float> effects => _skill.effects;
    public IReadOnlyList<int> unionMembersRequirements => _skill.members;

    private static UnionManager manager => GameContext.gameManager.unionManager!;

    public void loadBuffConfig(string name, Json config)
    {
        this.name = name;
        description = GameContext.text[config.getText("improve_name_key")];
        descriptionText = GameContext.text[config.getText("improve_name_desk_key")];
        improvementIconUrl = ResourcePaths.getItemBundleSpecificUrl(config.getText("improvement_icon"));
        improvementBonusIconUrl = ResourcePaths.getItemBundleSpecificUrl(config.getText("improvement_bonus_icon"));
        isMultiplyBuff = config.getBool("multiply_buff");
        _skill = new ClanSkill(config);
    }

    public void loadBuffData(Json data) => currentPoints = data.getInt(POINTS_DATA_ATTR);

    // ---- levels, from 0 ----

    public int currentLevel => _skill.levelOf(currentPoints);
    public bool isMaxLevel => currentLevel >= _skill.lastLevel;
    public int pointsForCurrentLevel => pointsToLevel.ElementAtOrDefault(currentLevel);
    /// <summary>
    /// The last level has no successor to index, so its own threshold is repeated: with thresholds
    /// 0, 10, 30 and 2 as the last level, both level 1 and level 2 give 30.
    /// </summary>
    public int pointsForNextLevel => isMaxLevel ? pointsToLevel.LastOrDefault() : pointsToLevel[currentLevel + 1];
    public int unionMembersForNextLevel => _skill.membersForNext(currentPoints);

    public bool hasEnoughUnionMembers =>
        GameContext.gameManager.userManager.player is { hasUnion: true, union: { } union } && union.membersCount >= unionMembersForNextLevel;

    /// <summary>
    /// The cast drops the fraction, so an effect of 1.5 reads as 1; a factor has to be taken from
    /// currentLevelAsFloatEffect.
    /// </summary>
    public int currentLevelEffect => (int)currentLevelAsFloatEffect;
    public float currentLevelAsFloatEffect => _skill.effectOf(currentPoints);
    public float nextLevelEffect => currentLevel + 1 < effects.Count ? effects[currentLevel + 1] : effects.LastOrDefault();

    // ---- the player's next point ----

    public int spentPoints => GameContext.gameManager.userManager.player.unionSpendImprovePoint;
    public bool hasPoints => manager.hasUnionBuffPoints;
    public List<ui.icons.bases.RewardData> pointRewards => hasPoints ? manager.pointsConfig[spentPoints].rewardsData : [];
    public int goldCost => (hasPoints ? manager.pointsConfig[spentPoints] : manager.pointsConfig[^1]).goldCost;
    /// <summary>
    /// Once the points are used up, the index is the number of coin points less one: with 3 of them
    /// among 5 it is 2, which is the last coin price as long as they stand first in the table.
    /// </summary>
    public int coinsCost => (hasPoints ? manager.pointsConfig[spentPoints] : manager.pointsConfig[manager.coinPointsCount - 1]).coinsCost;
    public bool withoutCoinsCost => hasPoints && manager.pointsConfig[spentPoints].coinsCost == 0;
}

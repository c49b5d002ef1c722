namespace engine.core.managers.unions;

// Limits, prices and intervals, always as the configuration has them now.
public abstract partial class UnionManager
{
    private static Json settings => GameContext.dynamicConfig.UnionsSettings;

    public int unionAccessLevel => settings.getInt("level");
    public int unionSkillUpgradeBlockingLevel => settings.getInt("skill_upgrade_blocking_level");
    public int unionPrice => settings.getInt("coins_cost");
    public int unionNameMaxLength => settings.getInt("name_length");
    public int unionDescriptionMaxLength => settings.getInt("description_length");

    /// <summary>In milliseconds, as the one below.</summary>
    public long timeUntilNextRequestForPreferredUnions => settings.getLong("time_until_next_request_for_preferred_unions") * 1000;
    public long timeUntilNextTopUnionsRefresh => settings.getLong("time_until_next_top_unions_refresh") * 1000;

    /// <summary>The item that a clan's score is counted in.</summary>
    public string unionScoreItem => settings.getText("union_score_item");
    public int unionCandidateVoteReward => settings.getInt("union_candidate_vote_reward");

    /// <summary>How much of it a present for a member earns.</summary>
    public int giveUnionPresentReward => settings.getInt("give_union_present_reward");

    public int unionEmblemBorderMaxIndex => settings.getInt("emblem_border_last_number");
    public int unionEmblemBackgroundMaxIndex => settings.getInt("emblem_background_last_number");
    public int unionEmblemImageMaxIndex => settings.getInt("emblem_image_last_number");
    public List<UnionEmblemPartData> unionEmblemBorderData => partsTo(unionEmblemBorderMaxIndex);
    public List<UnionEmblemPartData> unionEmblemBackgroundData => partsTo(unionEmblemBackgroundMaxIndex);
    public List<UnionEmblemPartData> unionEmblemImageData => partsTo(unionEmblemImageMaxIndex);

    /// <summary>A clan's language is a place in this list.</summary>
    public List<string> unionSupportedLanguages => [.. settings["union_supported_languages"].Select(language => language.asText())];
    public List<UnionPriorityLanguageData> unionSupportedLanguagesData => unionSupportedLanguages.ConvertAll(language => new UnionPriorityLanguageData(language));

    public bool unionsAvailable => player.level >= unionAccessLevel;
    public bool isEnoughCoinsToUnionCreate => GameContext.gameShopUtils.isEnoughCoins(unionPrice, false);

    /// <summary>Some networks allow no texts that nobody has read before.</summary>
    public bool isAvailableToEditUnionDescription => !GameContext.apiManager.isJapanNetwork;

    private static List<UnionEmblemPartData> partsTo(int last) => [.. Enumerable.Range(0, Math.Max(last + 1, 0)).Select(number => new UnionEmblemPartData(number))];
}

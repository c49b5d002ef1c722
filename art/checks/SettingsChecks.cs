using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>Settings against the code that reads them: a misspelled key would leave the game with its default.</summary>
static class SettingsChecks
{
    /// <summary>Settings whose entries have names that nobody else knows.</summary>
    static readonly HashSet<string> lists =
    [
        "checkpoints", "click_on_link",
        "requests", "reward_items", "roles", "persons", "notifications_types", "signs", "available_locales", "many_costs", "contests", "expedition_complexity_info", "deeds", "all_combinations", "spread_config", "spread_types", "tir_first_awards", "tir_last_awards", "rewards_of_tiers", "tried_variants"
    ];

    public static IEnumerable<Fault> Keys(Known known) =>
        from file in known.Content.Configuration.Files
        from fault in Unknown(known, file, file.Root["settings"], "settings")
        select fault;

    /// <summary>Prices are written under the names of those who take the money: "_AN_".</summary>
    static bool IsPlatform(string key) => key.StartsWith('_');

    static IEnumerable<Fault> Unknown(Known known, ContentFile file, Json settings, string name)
    {
        foreach (var (key, value) in settings.members)
        {
            if (!lists.Contains(name) && !int.TryParse(key, out _) && !IsPlatform(key) && !known.Has(Named.Word, key) && !known.Has(Named.Item, key))
                yield return new(file.Path, file.Line(name, key), $"Nothing reads \"{key}\" in \"{name}\".");
            foreach (var fault in value.isArray ? value.SelectMany(entry => Unknown(known, file, entry, key)) : Unknown(known, file, value, key)) yield return fault;
        }
    }
}

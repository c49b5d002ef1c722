namespace engine.core.rules;

/// <summary>The seasons that the settings have switched on. Several may run at once; the drops of one count.</summary>
public static class Seasons
{
    private static readonly (string flag, string key)[] BY_RANK =
    [
        ("is_winter", "winter_season"), ("is_spring", "spring_season"), ("is_autumn", "autumn_season"), ("is_summer", "summer_season"),
        ("is_valentines_season", "valentines_season"),
    ];

    /// <summary>The season whose drops count, as drop keys name it; an empty text outside of seasons.</summary>
    public static string current(Json settings, string gamePlatform)
    {
        foreach (var (flag, key) in BY_RANK)
        {
            if (isOn(settings, flag, gamePlatform))
                return key;
        }
        return "";
    }

    public static bool isOn(Json settings, string flag, string gamePlatform) => settings.getBool(flag) && !isDisabledOn(settings, gamePlatform);

    /// <summary>Without settings there are no seasons anywhere.</summary>
    public static bool isDisabledOn(Json settings, string gamePlatform) =>
        !settings.exists || settings.getText("disabled_on_networks").Split(',', StringSplitOptions.RemoveEmptyEntries).Any(name => name == "all" || name == gamePlatform);

    /// <summary>The settings as they are on a day: their calendar says from when to when a season runs, such as "12-01 02-09", both days included.</summary>
    public static Json on(Json settings, DateTimeOffset day)
    {
        if (settings["calendar"] is not { isObject: true } calendar)
            return settings;
        string today = day.ToString("MM-dd", System.Globalization.CultureInfo.InvariantCulture);
        var dressed = settings.clone();
        foreach (var (flag, days) in calendar.members)
        {
            if (days.asText().Split(' ') is not [var from, var to])
                continue;
            bool hasBegun = string.CompareOrdinal(today, from) >= 0, hasNotEnded = string.CompareOrdinal(today, to) <= 0;
            dressed.set(flag, string.CompareOrdinal(from, to) <= 0 ? hasBegun && hasNotEnded : hasBegun || hasNotEnded); // winter goes over the turn of the year
        }
        return dressed;
    }
}

/*
 * Holds one difficulty band read from the settings: loadConfig fills it after construction, and an
 * expedition takes the band whose range from minPoints to maxPoints, both ends included, holds its
 * total preparation points.
 */
namespace larkmoor.businesslogic.traveller.models;

/// <summary>How hard an expedition is to prepare, by the points that it takes.</summary>
public sealed class ExpeditionComplexity
{
    public const string COLOR_FIELD_NAME = "color";
    public const string TEXT_KEY_FIELD_NAME = "text_key";
    public const string POINTS_MIN_FIELD_NAME = "points_min";
    public const string POINTS_MAX_FIELD_NAME = "points_max";

    public string color { get; private set; } = "";
    public int minPoints { get; private set; }
    public int maxPoints { get; private set; }
    public string textKey { get; private set; } = "";

    /// <summary>
    /// The two tuples are matched by position, so a new field must stand at the same place in both.
    /// </summary>
    public void loadConfig(Json config) => (color, textKey, minPoints, maxPoints) =
        (config.getText(COLOR_FIELD_NAME), config.getText(TEXT_KEY_FIELD_NAME), config.getInt(POINTS_MIN_FIELD_NAME), config.getInt(POINTS_MAX_FIELD_NAME));
}

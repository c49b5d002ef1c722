/*
 * Picks effect entries out of the JSON that describes a model. Under effects stands one key for
 * each moment, holding one entry or an array; doActionForEffectsByName hands them on one at a
 * time, and the small readers below then take chance, stickiness, name, places and sound from an
 * entry.
 */
using engine.core.managers.random;

namespace engine.core.world.display.visualEffects;

/// <summary>Reads the effects in a model's description.</summary>
public static class VisualEffectMetaHelper
{
    public static Json? getEffects(Json? modelMeta) => modelMeta?["effects"] is { isNull: false } effects ? effects : null;

    public static Json? getEffectsByName(string name, Json? modelMeta) => getEffects(modelMeta)?[name] is { isNull: false } effects ? effects : null;

    /// <summary>A moment has one effect or several.</summary>
    public static void doActionForEffectsByName(string name, Json? modelMeta, Action<Json> action)
    {
        if (getEffectsByName(name, modelMeta) is not { } effects)
            return;
        if (!effects.isArray)
        {
            action(effects);
            return;
        }
        foreach (var effect in effects)
            action(effect);
    }

    /// <summary>
    /// An entry without a chance passes. With 0.25 it passes when the number drawn is at most 0.25.
    /// </summary>
    public static bool isChance(Json? effect) =>
        effect == null || !effect.has("chance") || RandomManager.instance.getUnsafeRandom() <= effect.getDouble("chance");

    /// <summary>
    /// Sticky unless the entry says otherwise.
    /// </summary>
    public static bool isSticky(Json effect) => effect.getBool("sticky", true);

    public static string getName(Json effect) => effect.getText("path");

    /// <summary>
    /// Null when anchor is missing or isn't an object.
    /// </summary>
    public static Vec3? getOffset(Json effect) => effect["anchor"] is { isObject: true } anchor ? place(anchor) : null;

    /// <summary>Some effects play in several places at once.</summary>
    public static List<Vec3> getOffsets(Json effect) => [.. effect["anchors"].Select(place)];

    private static Vec3 place(Json anchor) => new(anchor.getFloat("x"), anchor.getFloat("y"), anchor.getFloat("z"));

    public static string getSound(Json effect) => effect.getText("sound");
}

/*
 * Registers the effect templates and finds them by name. The static fields fill EFFECTS through
 * add and addByType as the class is initialised, and getByName then looks there. A field and its
 * entry are the same object, so VisualEffectManager can take either and make its copies by clone.
 * The string is key, effect name and part of the file path in one, so changing it means renaming
 * the file too.
 */
namespace engine.core.world.display.visualEffects;

/// <summary>Every effect there is, by name. What stands here is never played itself; the manager plays copies.</summary>
public static class VisualEffects
{
    /// <summary>
    /// Has to stand above the effects: static fields are initialised in the order of the text, and
    /// add would meet a null dictionary if this came later.
    /// </summary>
    public static readonly Dictionary<string, VisualEffectBase> EFFECTS = [];

    /// <summary>
    /// A ScalableVisualEffect, whose init fits area and particle count to a target object larger
    /// than 2 in width or height; add would make a plain VisualEffect, without that step.
    /// </summary>
    public static readonly VisualEffectBase DUST = addByType<ScalableVisualEffect>("dust");
    public static readonly VisualEffectBase FALLING_DIRT = addByType<ScalableVisualEffect>("falling_dirt");
    /// <summary>
    /// The true is alwaysOnTop, which clone passes on to each copy.
    /// </summary>
    public static readonly VisualEffectBase CLICK = add("click", true);
    public static readonly VisualEffectBase LEAFS = add("leafs");
    public static readonly VisualEffectBase SMOKE = add("smoke");
    public static readonly VisualEffectBase DUST_CONSTRUCTION = add("dust_construction");
    public static readonly VisualEffectBase LEAFS_RAND = add("leafs_rand");
    public static readonly VisualEffectBase LEAFS_KICK = add("leafs_kick");
    public static readonly VisualEffectBase EXTENSION_EFFECT = add("extension_effect");
    public static readonly VisualEffectBase LEVEL_UP_EFFECT = add("level_up_effect");
    /// <summary>
    /// Scaled to its target like dust, though it stands among plain effects.
    /// </summary>
    public static readonly VisualEffectBase ITEM_READY = addByType<ScalableVisualEffect>("item_ready");
    public static readonly VisualEffectBase PET_FEED = add("pet_feed");
    public static readonly VisualEffectBase SPARKS = add("sparks");
    public static readonly VisualEffectBase WATERING = add("watering");
    public static readonly VisualEffectBase BOX_OPEN = add("box_open");
    public static readonly VisualEffectBase LEAFS_XL = add("leafs_xl");
    public static readonly VisualEffectBase HEARTS = add("hearts");
    /// <summary>
    /// Also always on top, as are click and fire1; the rest take the default, false.
    /// </summary>
    public static readonly VisualEffectBase LIGHT_1 = add("light_1", true);
    public static readonly VisualEffectBase EXPANSION_OPEN = add("expansion_open");
    public static readonly VisualEffectBase LAMPLIGHT = add("lamplight");
    public static readonly VisualEffectBase PARK_LAMPLIGHT = add("park_lamplight");
    public static readonly VisualEffectBase HOUSE_LIGHTS = add("house_lights");
    public static readonly VisualEffectBase BUILDING_CHIPS = add("building_chips");
    public static readonly VisualEffectBase BUILDING_SNOW = add("building_snow");
    public static readonly VisualEffectBase RAIN_LIGHT = add("rain_light");
    public static readonly VisualEffectBase RAIN_HEAVY = add("rain_heavy");
    public static readonly VisualEffectBase BUTTERFLIES = add("butterflies");
    public static readonly VisualEffectBase FIRE1 = add("fire1", true);
    public static readonly VisualEffectBase FIRE2 = add("fire2");
    public static readonly VisualEffectBase EXPLOSION1 = add("explosion1");
    public static readonly VisualEffectBase SNOW = add("snow");
    public static readonly VisualEffectBase MAGIC_GREEN = add("magic_green");
    public static readonly VisualEffectBase VOLCANO_SMOKE = add("volcano_smoke");
    public static readonly VisualEffectBase STEAM = add("steam");
    public static readonly VisualEffectBase VOLCANO_FIRE_1 = add("volcano_fire_1");
    public static readonly VisualEffectBase VOLCANO_FIRE_2 = add("volcano_fire_2");
    public static readonly VisualEffectBase CHEST_OPEN_EFFECT = add("chest_open_effect");
    public static readonly VisualEffectBase CHEST_OPEN_EFFECT_BIG = add("chest_open_effect_big");
    public static readonly VisualEffectBase WILD_OBJECTS_DUST = add("wild_objects_dust");
    public static readonly VisualEffectBase GRASS_DUST = add("grass_dust");
    public static readonly VisualEffectBase GRASS_PARTICLES = add("grass_particles");
    public static readonly VisualEffectBase STONE_PARTICLES = add("stone_particles");
    public static readonly VisualEffectBase WOOD_PARTICLES = add("wood_particles");
    public static readonly VisualEffectBase FIREFLIES_1 = add("fireflies_1");
    public static readonly VisualEffectBase FIREFLIES_2 = add("fireflies_2");
    public static readonly VisualEffectBase FIREFLIES_3 = add("fireflies_3");
    public static readonly VisualEffectBase FIREFLIES_4 = add("fireflies_4");
    /// <summary>
    /// Each size is an effect of its own with its own file. Nothing here picks one by the size of a
    /// location, so the caller has to.
    /// </summary>
    public static readonly VisualEffectBase FIREFLIES_LOCATION_100X100 = add("fireflies_location_100x100");
    public static readonly VisualEffectBase FIREFLIES_LOCATION_80X60 = add("fireflies_location_80x60");
    public static readonly VisualEffectBase FIREFLIES_LOCATION_60X60 = add("fireflies_location_60x60");
    /// <summary>
    /// The field has a small x where the three above have a capital one. The keys all have the
    /// small one.
    /// </summary>
    public static readonly VisualEffectBase FIREFLIES_LOCATION_50x50 = add("fireflies_location_50x50");
    public static readonly VisualEffectBase SPLASH = add("splash");
    /// <summary>
    /// The confetti keys are written without underscores, unlike the field names. getByName
    /// compares exactly, so confetti_explosion_rainbow isn't found.
    /// </summary>
    public static readonly VisualEffectBase CONFETTI_EXPLOSION_RAINBOW = addByType<ScalableVisualEffect>("confettiexplosionrainbow");
    public static readonly VisualEffectBase CONFETTI_DIRECTIONAL_GREEN = add("confettidirectionalgreen");
    public static readonly VisualEffectBase CONFETTI_DIRECTIONAL_MAGIC = add("confettidirectionalmagic");
    public static readonly VisualEffectBase CONFETTI_DIRECTIONAL_HALLOWEEN = add("confettidirectionalhalloween");
    public static readonly VisualEffectBase CONFETTI_DIRECTIONAL_PURPLE = add("confettidirectionalpurple");
    public static readonly VisualEffectBase CONFETTI_DIRECTIONAL_ROMANTIC = add("confettidirectionalromantic");
    public static readonly VisualEffectBase CONFETTI_DIRECTIONAL_RAINBOW = add("confettidirectionalrainbow");
    public static readonly VisualEffectBase BATTLE_ANIMAL_ZONE = add("battle_animal_zone");
    public static readonly VisualEffectBase FIRE_BOTTOM = add("fire_bottom");
    public static readonly VisualEffectBase FIRE_LIGHT = add("fire_light");
    public static readonly VisualEffectBase FIRE_DARK = add("fire_dark");
    public static readonly VisualEffectBase FIRE_SPARKS = add("fire_sparks");
    public static readonly VisualEffectBase FIRE_SMOKE = add("fire_smoke");
    public static readonly VisualEffectBase FIRE_THICK_SMOKE = add("fire_thick_smoke");
    public static readonly VisualEffectBase FIRE_SPARKS_BURST = add("fire_sparks_burst");
    public static readonly VisualEffectBase FIRE_SMOKE_WHITE = add("fire_smoke_white");

    /// <summary>
    /// The indexer replaces: a second add under one name wins in EFFECTS, while a field set by the
    /// first keeps the older template.
    /// </summary>
    public static VisualEffectBase add(string name, bool alwaysOnTop = false) => EFFECTS[name] = new VisualEffect(name, alwaysOnTop);

    /// <summary>
    /// Reflection looks for a constructor that takes a string and a bool, so both are passed
    /// although the second is optional. A T without one compiles but throws at run time, and from a
    /// field above that makes the whole class unusable.
    /// </summary>
    public static VisualEffectBase addByType<T>(string name, bool alwaysOnTop = false) where T : VisualEffectBase =>
        EFFECTS[name] = (VisualEffectBase)Activator.CreateInstance(typeof(T), name, alwaysOnTop)!;

    /// <summary>By its name, or by the path of its file.</summary>
    public static VisualEffectBase? getByName(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        // Reduces a path such as effects/dust/dust.fbx to dust, the key.
        string known = UrlHelper.getFileNameWithoutExtension(name);
        if (EFFECTS.TryGetValue(known, out var effect))
            return effect;
        // An unknown name is logged and not thrown; the manager's ByName methods do nothing when
        // they get the null.
        Log.i($"Does't exist effect '{name}'", LogTag.WORLD);
        return null;
    }
}

/*
 * Turns a table of cursor names and picture recipes into image assets. Assets hands each recipe to
 * Icon, which looks up its pictures at once but draws them when the asset's function runs, and
 * puts the name into the file path.
 */
namespace larkmoor.art.icons;

/// <summary>What a click on the farm will do: pictures that follow the pointer, and stand on the buttons over an object.</summary>
static class CursorIcons
{
    /// <summary>
    /// A word for which Icon finds no picture, such as an "@" name that is no key of Drawings.All,
    /// throws an ArgumentException while Assets is being enumerated, before anything is drawn.
    /// </summary>
    static readonly (string Name, string Recipe)[] all =
    [
        ("ax_game", "🪓"), ("ax_multi_game", "🪓 +🪓"), ("animal_food", "@wheat +🐔"), ("bucket", "🧺"), ("butterfly_net", "@net"),
        ("carrot", "🥕"), ("christmas_key", "🗝️ #e84e3e"), ("christmas_present", "🎁"), ("empty", "❔"), ("fir_candy", "🍬"), ("gold", "💎"), ("gold_key", "🔑"),
        ("hammer", "🔨"), ("hand", "👆"), ("inventory", "📦"), ("linen", "🪻"), ("material_picker", "⛏️"), ("material_shovel", "@shovel"), ("move", "@move"),
        ("pet_food", "🍪 +🐾"), ("pet_paw", "🐾"), ("pet_whistle", "📣"), ("potato", "🥔"), ("product_chicken_egg", "🥚"), ("product_chicken_feed", "🌽 +🐔"), ("product_cow_feed", "🌿 +🐮"), ("product_cow_milk", "🥛"),
        ("product_grain_mixture", "🥣"), ("product_hairbrush", "🪮"), ("product_pig_feed", "🥔 +🐷"), ("product_turkey_feed", "@wheat +🦃"), ("rotate", "@rotate"),
        ("santa_staff", "🧤"), ("sell", "@coin"), ("sickle", "@sickle"), ("snowball", "❄️"), ("spare_hour", "🕰️"), ("spare_minute", "⏱️"), ("speed_mixture", "@tonic"), ("sweet_pepper", "🫑"), ("tomato", "🍅"),
        ("water", "@watering_can"), ("wheat", "@wheat"), ("white_grapes", "🍇 #9cc63c"),
    ];

    public static IEnumerable<Asset> Assets() => all.Select(cursor => new Icon(cursor.Recipe).Asset($"kelvarn/items/cursor_icons_pack/cursor_{cursor.Name}.png"));
}

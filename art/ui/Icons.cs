using larkmoor.art.icons;
using SkiaSharp;

namespace larkmoor.art.ui;

/// <summary>The item pictures that the example screens show.</summary>
static class Icons
{
    private static readonly Dictionary<string, string> Recipes = new()
    {
        ["gem"] = "💎", ["energy"] = "⚡", ["lock"] = "🔒", ["clock"] = "⏱️",
        ["shop"] = "🛒", ["quests"] = "📜", ["storage"] = "📦", ["map"] = "🗺️", ["mail"] = "💌", ["settings"] = "⚙️",
        ["wheat"] = "@wheat", ["corn"] = "🌽", ["carrot"] = "🥕", ["tomato"] = "🍅", ["potato"] = "🥔", ["strawberry"] = "🍓",
        ["cabbage"] = "🥬", ["sunflower"] = "🌻", ["pepper"] = "🫑", ["grapes"] = "🍇", ["pumpkin"] = "@pumpkin",
        ["egg"] = "🥚", ["milk"] = "🥛", ["butter"] = "🧈", ["bread"] = "🍞", ["pie"] = "🥧",
        ["tree"] = "🌳", ["tulip"] = "🌷", ["cow"] = "🐄", ["house"] = "🏡", ["boat"] = "⛵",
        ["farmer"] = "👩‍🌾", ["anna"] = "👧🏼", ["ben"] = "👦🏽", ["carl"] = "👴", ["dora"] = "👩🏻‍🦰",
    };

    public static IEnumerable<Picture> Pictures() => Recipes.Select(icon => new Picture(icon.Key, 128, 128, 0, brush =>
    {
        using var image = SKImage.FromEncodedData(new Icon(icon.Value).Asset(icon.Key).Make());
        brush.Icon(image, Shape.Area(-6, -6, 140, 140));
    }));
}

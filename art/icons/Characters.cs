using System.Collections.Concurrent;
using larkmoor.art.world;
using SkiaSharp;

namespace larkmoor.art.icons;

/// <summary>Who speaks in the game: each with a picture of the face, one to the belt and one from head to foot, all taken of the figure that walks over the farm.</summary>
static class Characters
{
    /// <summary>How high above the ground a face ends.</summary>
    const float Collar = .56f;

    /// <summary>By how much skin is more red than blue, unlike eyes.</summary>
    const float Warmth = .15f;

    const int FaceSize = 256, BigWidth = 620, BigHeight = 712, FullWidth = 580, FullHeight = 1256;

    /// <summary>What each of them wears, of the wardrobe of their sex; the tool in their hand comes last.</summary>
    static readonly (string Name, string Sex, string Wears, string Clip, float Moment)[] all =
    [
        ("guide", "male", "silver_hair felt_hat waistcoat garden_dungarees work_boots grain_bag", "idle", .2f),
        ("farmer_female", "female", "brown_hair straw_hat work_shirt dungarees work_boots watering_can", "idle", .4f),
        ("farmer_male", "male", "brown_hair straw_hat work_shirt dungarees work_boots shovel", "idle", .4f),
        ("archeologist", "female", "black_hair captain_hat patched_jumper shorts work_boots round_glasses neckerchief pickax", "idle", .6f),
        ("tinkerer", "male", "ginger_hair patched_jumper patched_trousers running_shoes tool_belt hammer", "idle", .3f),
        ("traveller", "female", "ponytail poncho rolled_jeans sandals winter_scarf", "idle", .1f),
        ("host", "male", "black_hair top_hat tail_coat violet_trousers dancing_shoes", "idle", .7f),
        ("winter_friend", "male", "silver_hair bobble_hat star_jumper violet_trousers fur_boots winter_scarf broom", "idle", .5f),
        ("baker", "female", "blond_hair apron brown_trousers clogs grain_bag", "idle", .6f),
        ("skipper", "female", "braid captain_hat striped_shirt rolled_jeans rubber_boots", "idle", .3f),
        ("cousin", "male", "ginger_hair straw_hat checked_shirt brown_trousers work_boots grain_bag", "idle", .7f),

        // The village, as it signs its orders.
        ("rosalind", "female", "bob cap sunday_shirt violet_trousers running_shoes backpack", "idle", .3f),
        ("doctor_plum", "male", "windswept top_hat waistcoat brown_trousers dancing_shoes round_glasses", "idle", .4f),
        ("ambrose", "male", "curls checked_shirt brown_trousers work_boots round_glasses", "idle", .5f),
        ("kit", "male", "blond_hair cap bee_jumper shorts running_shoes", "idle", .6f),
        ("kat", "female", "candy_hair frog_hat star_jumper striped_leggings frog_boots", "idle", .7f),
        ("wenzel", "male", "silver_hair acorn_cap patched_jumper patched_trousers bunny_slippers", "idle", .3f),
        ("nora", "female", "ginger_hair headscarf apron swinging_skirt clogs", "idle", .4f),
        ("bramble", "male", "brown_hair captain_hat tail_coat brown_trousers work_boots medal", "idle", .5f),
        ("pauline", "female", "silver_hair flower_crown sunday_shirt petal_skirt dancing_shoes ear_flower", "idle", .6f),
        ("bandmaster", "male", "curls captain_hat tail_coat golden_trousers dancing_shoes fiddle", "idle", .7f),

        // Who comes by ship, in the clothes of his people.
        ("lantern_captain", "male", "silver_hair work_shirt violet_trousers dancing_shoes costume_lantern", "idle", .3f),
        ("lantern_keeper", "female", "black_hair work_shirt violet_trousers dancing_shoes costume_lantern", "idle", .6f),
        ("belmare_captain", "male", "windswept sunday_shirt brown_trousers dancing_shoes costume_belmare", "idle", .5f),
        ("belmare_madame", "female", "curls sunday_shirt petal_skirt dancing_shoes costume_belmare", "idle", .2f),
        ("skerry_skipper", "female", "braid patched_jumper rolled_jeans rubber_boots costume_skerry", "idle", .4f),
        ("skerry_elder", "male", "silver_hair patched_jumper brown_trousers rubber_boots costume_skerry", "idle", .7f),
        ("captain_crumb", "male", "ginger_hair striped_shirt patched_trousers work_boots costume_pirate", "idle", .4f),

        // Who shows films in the barn: before one, when it has torn, and after it.
        ("cinema_ready", "female", "bob cap waistcoat violet_trousers dancing_shoes", "idle_look", .5f),
        ("cinema_sorry", "female", "bob cap waistcoat violet_trousers dancing_shoes", "search", 1.1f),
        ("cinema_glad", "female", "bob cap waistcoat violet_trousers dancing_shoes", "like", .6f),
    ];

    /// <summary>Many wear the same things, and their light takes time.</summary>
    static readonly ConcurrentDictionary<string, Lazy<Shapes>> sewn = [];

    public static IEnumerable<Asset> Assets() => all.Concat(all.Where(HasWinterClothes).Select(who => who with { Name = who.Name + Winter, Wears = WinterClothes.For(who.Wears) })).SelectMany(who => new Asset[]
    {
        new($"kelvarn/items/characters/{who.Name}.png", () => Cut(Figure(who), 1100, .24f, .02f, .52f, FaceSize, FaceSize)),
        new($"kelvarn/items/characters/{who.Name}_big.png", () => Cut(Figure(who), 1100, .187f, .005f, .72f, BigWidth, BigHeight)),
        new($"kelvarn/items/characters/{who.Name}_full.png", () => Cut(Figure(who), 900, .17f, -.43f, 1.43f, FullWidth, FullHeight)),
    });

    const string Winter = "_winter";

    /// <summary>Whoever shows films sits in a warm barn.</summary>
    static bool HasWinterClothes((string Name, string Sex, string Wears, string Clip, float Moment) who) => !who.Name.StartsWith("cinema_") && WinterClothes.For(who.Wears) != who.Wears;

    /// <summary>"dressedAs": who walks about on the farm wears what he wears in his portrait.</summary>
    public static void Dress(Json item)
    {
        var (name, sex, wears, _, _) = Array.Find(all, who => who.Name == item.getText("dressedAs"));
        item.set("skin", Pieces(wears)).set("skinFWinter", Pieces(WinterClothes.For(wears))).set("sex", sex == "male" ? 2 : 1).set("portrait", name).remove("dressedAs");

        string Pieces(string worn) => string.Join(", ", worn.Split(' ').Where(IsWorn).Prepend("body").Select(piece => $"{sex}_{piece}"));
    }

    /// <summary>"portrait": the pictures of a character for every place in which he speaks, those for the winter included.</summary>
    public static void Portray(Json item)
    {
        string name = item.getText("portrait");
        item.remove("portrait");
        Show(name, "", "");
        if (all.Any(who => who.Name == name && HasWinterClothes(who))) Show(name + Winter, "Winter", "Season");

        void Show(string picture, string season, string end)
        {
            foreach (string place in new[] { "iconTutorName", "iconTaskWindowName", "iconTaskpanelName" }) item.set(place + season, $"characters/{picture}.png");
            item.set("iconName" + season + end, $"characters/{picture}.png").set("iconBigName" + season, $"characters/{picture}_big.png").set("iconFullCharacter" + season, $"characters/{picture}_full.png");
        }
    }

    static bool IsWorn(string piece) => People.Wardrobe.Any(tab => tab.Pieces.ContainsKey(piece));

    /// <summary>Somebody from head to foot, as in his portrait.</summary>
    public static Shapes Of(string name) => Figure(Array.Find(all, who => who.Name == name));

    static Shapes Figure((string Name, string Sex, string Wears, string Clip, float Moment) who) =>
        Person(who.Wears.Split(' ').Select(piece => IsWorn(piece) ? $"{who.Sex}_{piece}" : piece).Prepend(who.Sex + "_body")).At(who.Clip, who.Moment);

    /// <summary>A whole person out of the parts that are named.</summary>
    public static Shapes Person(params IEnumerable<string> parts) => Dress(PeopleMoves.Body(), parts).WithMoves();

    static Shapes Dress(Shapes person, params IEnumerable<string> parts)
    {
        foreach (string part in parts) person.Join(sewn.GetOrAdd(part, name => new(() => Shapes.Finely(() => Part(name)))).Value);
        return person;
    }

    /// <summary>Looks only among what people are made of, so that a new cow takes no new portraits.</summary>
    static Shapes Part(string name) => People.Models().Concat(Tools.Models()).Concat(Seafarers.Models()).First(model => Path.GetFileName(model.Path) == name).Make();

    /// <summary>The head of a farmer in what everybody has on the first day, but for the hat and the hair.</summary>
    public static SKImage Face(string sex, string hat, string hair, int size) =>
        Head(Person(new[] { "body", hair, hat, "work_shirt", "dungarees" }.Select(piece => $"{sex}_{piece}")), size);

    /// <summary>The head of somebody who lives on another farm.</summary>
    /// <param name="skin">How much of each colour the sun has left in it.</param>
    public static SKImage Neighbour(string sex, string hat, string hair, string top, Vector3 skin, int size)
    {
        var body = Dress(PeopleMoves.Body(), $"{sex}_body");
        for (int i = 0; i < body.Corners.Count; i++)
        {
            var colour = body.Corners[i].Color;
            if (colour.X - colour.Z > Warmth) body.Corners[i] = body.Corners[i] with { Color = colour * skin };
        }
        return Head(Dress(body, $"{sex}_{hair}", $"{sex}_{hat}", $"{sex}_{top}", $"{sex}_dungarees").WithMoves(), size);
    }

    static SKImage Head(Shapes person, int size) =>
        SKImage.FromEncodedData(Cut(person.At("idle", .3f), size * 9 / 4, .235f, 0, .53f, size, size));

    /// <summary>Takes a piece out of a large portrait: its left and upper edge and its height are parts of the whole.</summary>
    static byte[] Cut(Shapes figure, int size, float left, float top, float high, int width, int height)
    {
        using var portrait = SKImage.FromEncodedData(Portrait.Of(figure, size, 288));
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        // Whoever wears a large hat stands further away, on the same ground.
        float chin = 1 - Collar / figure.Corners.Max(corner => corner.Position.Y);
        float room = MathF.Max(1, MathF.Max(chin, Hat(portrait) * height / width) / high);
        if (top < 0) top = top + high - high * room;
        (left, high) = (left - high * (room - 1) * width / height / 2, high * room);
        float scale = height / (high * size);
        surface.Canvas.DrawImage(portrait, SKRect.Create(-left * size * scale, -top * size * scale, size * scale, size * scale), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Webp, 92).ToArray();
    }

    /// <summary>The part of a portrait's width that a head takes, with all that is on it.</summary>
    static float Hat(SKImage portrait)
    {
        const float Eyes = .3f;
        using var pixels = SKBitmap.FromImage(portrait);
        bool IsHat(int x) => Enumerable.Range(0, (int)(Eyes * pixels.Height)).Any(y => pixels.GetPixel(x, y).Alpha > 20);
        int left = 0, right = pixels.Width - 1;
        while (left < right && !IsHat(left)) left++;
        while (right > left && !IsHat(right)) right--;
        return (right - left) / (float)pixels.Width;
    }
}

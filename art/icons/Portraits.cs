using larkmoor.art.ui;
using larkmoor.art.world;
using SkiaSharp;

namespace larkmoor.art.icons;

/// <summary>
/// Faces for everybody who lives on another farm: people_1.png and so on, each on a colour of its own. Skin, hair and age change from one to
/// the next, so that neighbours in a list never look alike. Players are seen as their farmers, with every hat on every hair.
/// </summary>
static class Portraits
{
    public const int Count = 80;

    const int Size = 160;

    // Sixteen kinds of people, and in each round they have another skin and other clothes.
    static readonly (string Sex, string Hair)[] people =
    [
        ("female", "brown_hair"), ("male", "black_hair"), ("female", "ponytail"), ("male", "windswept"),
        ("female", "curls"), ("male", "curls"), ("female", "blond_hair"), ("male", "brown_hair"),
        ("female", "silver_hair"), ("male", "silver_hair"), ("female", "ginger_hair"), ("male", "ginger_hair"),
        ("male", "windswept"), ("male", "blond_hair"), ("female", "bob"), ("female", "braid"),
    ];

    static readonly string[] hats = ["no_hat", "straw_hat", "no_hat", "headscarf", "cap", "no_hat", "felt_hat", "bobble_hat", "no_hat", "rain_hat", "no_hat"];
    static readonly string[] tops = ["checked_shirt", "sunday_shirt", "patched_jumper", "striped_shirt", "waistcoat", "star_jumper", "work_shirt"];
    static readonly Vector3[] skins = [Vector3.One, new(.72f, .58f, .5f), new(.93f, .84f, .76f), new(.5f, .37f, .32f), new(.84f, .71f, .61f)];
    static readonly uint[] colours = [0xF9D27A, 0xA8DD7B, 0x9AD8F5, 0xF7B2A0, 0xD9C0F5, 0xFFE9A8, 0x9EE3C8];

    public static IEnumerable<Asset> Assets() =>
    [
        new("kelvarn/users/nouser.png", () => Draw(Sign("👤"), 0xE6D3B0)),
        new("kelvarn/items/offers/base_offers/base_offer.png", () => Draw(Sign("🧺"), 0xF9D27A)), // what portals show at their tills
        .. from sex in new[] { "male", "female" }
           from hat in Hats.All.Keys
           from hair in Hairstyles.All.Keys
           select new Asset($"kelvarn/users/{FarmerFace.fileOf($"{sex}_{hat}", $"{sex}_{hair}")}", () => Draw(Characters.Face(sex, hat, hair, Size), ColourBehind(hat))),
        .. Enumerable.Range(0, Count).Select(i => new Asset($"kelvarn/users/people_{i + 1}.png", () => Draw(Neighbour(i), colours[i * 5 % colours.Length])) { Bundle = "users/atlas1_89" }),
    ];

    static SKImage Neighbour(int i)
    {
        var (sex, hair) = people[i % people.Length];
        var skin = skins[(i * 3 + i / people.Length) % skins.Length];
        return Characters.Neighbour(sex, hats[i * 3 % hats.Length], hair, tops[i % tops.Length], skin, Size);
    }

    static uint ColourBehind(string hat) => colours[hat.Sum(letter => letter) % colours.Length];

    static SKImage Sign(string sign) => Emoji.Read(Emoji.File(sign) ?? throw new InvalidOperationException($"There is no picture of {sign}."));

    static byte[] Draw(SKImage face, uint colour)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Size, Size));
        var brush = new Brush(surface.Canvas);
        var ground = Shape.Box(Shape.Area(0, 0, Size, Size));
        brush.Fill(ground, Palette.Rgb(colour).Mix(Palette.White, .35f), Palette.Rgb(colour));
        brush.Icon(face, Shape.Area(12, 16, Size - 24, Size - 24));
        face.Dispose();
        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Webp, 90).ToArray();
    }
}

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

    static readonly string[] people = ["👩{0}", "👨{0}", "👧{0}", "👦{0}", "👩{0}‍🦱", "👨{0}‍🦱", "👱{0}‍♀️", "🧔{0}", "👵{0}", "👴{0}", "👩{0}‍🦰", "👨{0}‍🦰", "🧑{0}", "👱{0}‍♂️", "👩{0}‍🦳", "👩{0}‍🌾"];
    static readonly string[] skins = ["🏻", "🏽", "🏼", "🏿", "🏾"];
    static readonly uint[] colours = [0xF9D27A, 0xA8DD7B, 0x9AD8F5, 0xF7B2A0, 0xD9C0F5, 0xFFE9A8, 0x9EE3C8];

    public static IEnumerable<Asset> Assets() =>
    [
        new("kelvarn/users/nouser.png", () => Draw(Sign("👤"), 0xE6D3B0)),
        .. from sex in new[] { "male", "female" }
           from hat in Hats.All.Keys
           from hair in Hairstyles.All.Keys
           select new Asset($"kelvarn/users/{FarmerFace.fileOf($"{sex}_{hat}", $"{sex}_{hair}")}", () => Draw(Characters.Face(sex, hat, hair, Size), ColourBehind(hat))),
        .. Enumerable.Range(0, Count).Select(i =>
        {
            var (face, colour) = (string.Format(people[i % people.Length], skins[(i * 3 + i / people.Length) % skins.Length]), colours[i * 5 % colours.Length]);
            return new Asset($"kelvarn/users/people_{i + 1}.png", () => Draw(Sign(face), colour)) { Bundle = "users/atlas1_89" };
        }),
    ];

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

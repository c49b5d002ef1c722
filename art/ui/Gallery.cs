using larkmoor.art.checks;
using larkmoor.art.content;
using larkmoor.art.sounds;
using SkiaSharp;

namespace larkmoor.art.ui;

/// <summary>Pictures to judge the interface by.</summary>
static class Gallery
{
    public static int Run(string folder)
    {
        if (Npm.Fetch() is { } trouble)
        {
            Console.Error.WriteLine(trouble);
            return 1;
        }
        Directory.CreateDirectory(folder);
        Overview.Save([.. Skin.Pictures()], Path.Combine(folder, "kit.png"));
        SaveTexts(Path.Combine(folder, "texts.png"));
        using (var splash = Splash.Picture()) File.WriteAllBytes(Path.Combine(folder, "splash.png"), splash.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        var content = new Content();
        var assets = Makers.Assets(content).ToList();
        Checker.Run(content, assets);
        SaveIcons(assets.Where(asset => asset.Name.Contains("/items/") || asset.Name.Contains("/users/") || asset.Name.Contains("/icon_")), Path.Combine(folder, "icons.png"));
        Scope.Save([.. Effects.Tapes().Concat(Music.Pieces).AsParallel().AsOrdered().Select(sound => (sound.Name, sound.Play()))], Path.Combine(folder, "sounds.png"));
        return 0;
    }

    /// <summary>A window over the farm, in a language, as it will stand on the screen.</summary>
    public static int Show(string name, string file, string locale)
    {
        Npm.Fetch();
        var content = new Content();
        var assets = Makers.Assets(content).ToList();
        if (content.Layouts.FirstOrDefault(layout => layout.Name == name) is not { } layout || Checker.Run(content, assets) > 0)
        {
            Console.Error.WriteLine($"There is no layout \"{name}\" that could be shown.");
            return 1;
        }
        var texts = content.Texts.Table(locale);
        Speak(layout.Root);
        var screen = new Node();
        screen.Add(new() { Picture = "farm" });
        screen.Add(layout.Root);
        List<Picture> kit = [.. Skin.Pictures(), Backdrop.Farm()];
        var others = Names(layout.Root).Distinct().Except(kit.Select(picture => picture.Name)).ToList();
        new Preview([.. kit, .. others.Select(other => Whole(other, assets.First(asset => asset.File == $"{Path.GetFileName(other)}.png")))]).Save(screen, file);
        return 0;

        static IEnumerable<string> Names(Node node) => [.. node.Picture != null ? [node.Picture] : Array.Empty<string>(), .. node.Children.SelectMany(Names)];

        static Picture Whole(string name, Asset asset) => new(name, 128, 128, 0, brush =>
        {
            using var image = SKImage.FromEncodedData(asset.Make());
            brush.Icon(image, Shape.Area(0, 0, 128, 128));
        });

        void Speak(Node node)
        {
            if (node.Picture?.StartsWith("season_") == true) node.Hidden = true; // on most days nothing hangs there
            if (node.Text != null && texts.has(node.Text)) node.Text = texts.getText(node.Text);
            if (node is { Text: not null, Style: not null } && Fonts.InPlace(locale, node.Text) is { } font) node.Style = node.Style with { Font = font };
            foreach (var child in node.Children) Speak(child);
        }
    }

    /// <summary>Every text style, in every script that the game speaks.</summary>
    static void SaveTexts(string file)
    {
        (string Locale, string Text)[] scripts = [("en_US", "Good morning! 1,250"), ("de_DE", "Größe: schöne Äpfel"), ("ru_RU", "Доброе утро, сосед!"), ("ja_JP", "おはよう、農場へ"), ("ar_DZ", "صبح بخیر همسایه")];
        using var surface = SKSurface.Create(new SKImageInfo(1800, TextStyle.All.Count * 64));
        surface.Canvas.Clear(Palette.Floor.Face);
        foreach (var (row, style) in TextStyle.All.Values.Index())
            foreach (var (column, (locale, text)) in scripts.Index())
                Preview.Write(surface.Canvas, text, style with { Font = Fonts.InPlace(locale, text) ?? style.Font }, SKRect.Create(20 + column * 356, row * 64, 336, 64));
        using var sheet = surface.Snapshot();
        File.WriteAllBytes(file, sheet.Encode(SKEncodedImageFormat.Png, 100).ToArray());
    }

    static void SaveIcons(IEnumerable<Asset> assets, string file)
    {
        const int Columns = 16, Cell = 116;
        var icons = assets.AsParallel().AsOrdered().Select(asset => (asset.File, Image: SKImage.FromEncodedData(asset.Make()))).ToList();
        using var surface = SKSurface.Create(new SKImageInfo(Columns * Cell, (icons.Count + Columns - 1) / Columns * (Cell + 16)));
        surface.Canvas.Clear(Palette.Cream.Face);
        using var font = new SKFont(SKTypeface.FromStream(new MemoryStream(Fonts.Read("TAHOMA.ttf"))), 12);
        using var ink = new SKPaint { Color = Palette.Ink, IsAntialias = true };
        foreach (var (i, (name, image)) in icons.Index())
        {
            float x = i % Columns * Cell, y = i / Columns * (Cell + 16);
            float wide = (Cell - 16f) * Math.Min(1, image.Width / (float)image.Height);
            surface.Canvas.DrawImage(image, SKRect.Create(x + (Cell - wide) / 2, y + 4, wide, Cell - 16), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            surface.Canvas.DrawText(Path.GetFileNameWithoutExtension(name), x + Cell / 2, y + Cell + 4, SKTextAlign.Center, font, ink);
        }
        using var sheet = surface.Snapshot();
        File.WriteAllBytes(file, sheet.Encode(SKEncodedImageFormat.Png, 100).ToArray());
    }
}

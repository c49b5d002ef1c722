/*
 * Builds a window of labels, a text field, a button and a scrolling list, and adds it to a canvas.
 * The constructor calls MakeWindow, which calls MakeList, and Place gives most elements their
 * position and size. The handlers hold what they change, such as the greeting and the number of
 * presses, so the panel needs no update call. MakeTypesetter stands apart because a canvas is made
 * with a typesetter before there can be a panel on it.
 */
using SkiaSharp;

namespace larkmoor.desktop;

/// <summary>An interface with plain and rich texts in several scripts, a field to write in, a button and a long list.</summary>
public sealed class DemoPanel
{
    const int Rows = 40;
    /// <summary>
    /// Has to equal the name under which MakeTypesetter adds the font, which is the file's name
    /// without its ending.
    /// </summary>
    const string Font = "TAHOMA";
    static readonly Color ink = new(96, 56, 24);
    static readonly TextStyle title = new() { Font = Font, Size = 30, Outline = 3, OutlineColor = new(44, 110, 30) }, plain = new() { Font = Font, Size = 18, Color = ink, Align = new(0, .5f) };

    readonly Typesetter typesetter;
    readonly SpriteBook pictures;

    public DemoPanel(Package package, Canvas canvas, Typesetter typesetter)
    {
        this.typesetter = typesetter;
        pictures = new(package) { PixelsPerUnit = 2 };
        canvas.Add(MakeWindow());
    }

    public static Typesetter MakeTypesetter(Package package)
    {
        var fonts = new FontBook();
        foreach (string file in (string[])["TAHOMA.ttf", "KosugiMaru-Regular.ttf", "DiodrumArabic-Medium.ttf"])
            fonts.Add(Path.GetFileNameWithoutExtension(file), SKTypeface.FromStream(new MemoryStream(package.Read(file))));
        return new(fonts);
    }

    Element MakeWindow()
    {
        var window = Place(new Picture(pictures["window.png"], "DemoPanel") { TakesPointer = true }, 300, 0, 560, 620);
        window.Add(Place(new Picture(pictures["ribbon_green.png"]), 0, 302, 360, 74));
        window.Add(Place(new Label(typesetter, "Larkmoor", title, "lblTitle"), 0, 306, 300, 50));

        string rich = "Plain, <b>bold</b>, <color=#d04020>red</color> and <size=26>large</size>";
        string[] texts = [rich, "Сорок четыре тыквы на продажу", "かぼちゃの収穫は今日です。", "کدو تنبل تازه از مزرعه"];
        // The four lines lie at 235, 201, 167 and 133: steps of 34 for labels 32 high.
        for (int i = 0; i < texts.Length; i++) window.Add(Place(new Label(typesetter, texts[i], plain, $"lblText{i}"), 0, 235 - i * 34, 460, 32));

        var greeting = new Label(typesetter, "What is your name?", plain, "lblGreeting");
        var field = new TextField(typesetter, "", plain, "fldName") { Placeholder = "Write here" };
        // An emptied field brings the question back instead of greeting nobody.
        field.Changed += text => greeting.Text = text == "" ? "What is your name?" : $"Hello, {text}!";
        // Add returns the child it was given, so the field goes into the picture of the input, and
        // its 0, 0 is counted from there.
        window.Add(Place(new Picture(pictures["input.png"]), 0, 78, 476, 62)).Add(Place(field, 0, 0, 430, 40));
        window.Add(Place(greeting, -80, 28, 300, 32));

        // Lives on in the click handler, which raises it before showing it: the first click reads
        // "1 pressed".
        int presses = 0;
        // The copy made by "with" leaves the title's own style as it was.
        var count = new Label(typesetter, "Press me", title with { Size = 20, Outline = 2 }, "lblButton");
        var button = Place(new Picture(pictures["button_green.png"], "btnCount") { TakesPointer = true }, 150, 28, 170, 66);
        button.Add(Place(count, 0, 2, 150, 40));
        button.Pointer.Enter += _ => button.Sprite = pictures["button_green_hover.png"];
        button.Pointer.Leave += _ => button.Sprite = pictures["button_green.png"];
        button.Pointer.Click += _ => count.Text = $"{++presses} pressed";
        window.Add(button);

        // Shares its centre with the list and is larger, 490 by 274 against 440 by 238, so a rim
        // of 25 and 18 stays around it.
        window.Add(Place(new Picture(pictures["parchment.png"]), 0, -144, 490, 274));
        window.Add(MakeList());
        return window;
    }

    ScrollArea MakeList()
    {
        var list = Place(new ScrollArea("lstGoods"), 0, -144, 440, 238);
        // The content grows with its rows: 40 of 58 with 39 gaps of 6 come to 2554, far more than
        // the 238 in view, so there is something to scroll.
        list.Content.Layout = new(Flow.Column) { Spacing = new(0, 6), FitsHeight = true };
        list.Content.Width = 440;
        string[] signs = ["coin.png", "star_on.png", "check_on.png", "sign_info.png"];
        for (int i = 1; i <= Rows; i++)
        {
            var row = list.Content.Add(new Picture(pictures["slot.png"], $"row{i}") { Size = new(440, 58) });
            // Counting starts at 1, so row 1 has the star and row 4 is the first with the coin.
            row.Add(Place(new Picture(pictures[signs[i % signs.Length]]) { KeepsAspect = true }, -190, 0, 44, 44));
            row.Add(Place(new Label(typesetter, $"Goods no. {i}", plain, $"lblGoods{i}"), 30, 0, 340, 30));
        }
        return list;
    }

    /// <summary>
    /// Hands back the element in its own type, so that a call can stand inside Add and still serve
    /// where a Label or a ScrollArea is wanted.
    /// </summary>
    static T Place<T>(T element, float x, float y, float width, float height) where T : Element
    {
        element.Position = new(x, y, 0);
        element.Size = new Vector2(width, height);
        return element;
    }
}

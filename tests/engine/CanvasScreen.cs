using larkmoor.art;
using SkiaSharp;
using tamvik;

namespace larkmoor.tests;

/// <summary>A canvas without a window, and hands to use it with. Places are canvas units from the middle, y up.</summary>
sealed class CanvasScreen
{
    static readonly Lazy<bool> hasFonts = new(() => Npm.Fetch() == null);
    static readonly ThreadLocal<FontBook?> fonts = new(LoadFonts); // a book is for one thread, and tests run on many

    /// <summary>The fonts of the game. They need what the build fetches; where it could not, the test is skipped.</summary>
    public static FontBook Fonts
    {
        get
        {
            Assert.SkipWhen(fonts.Value == null, "There are no fonts.");
            return fonts.Value!;
        }
    }

    public readonly Canvas Canvas;
    public readonly EventRouter Router;
    public readonly App Host = new();
    public readonly List<string> Log = [];

    public CanvasScreen(Typesetter? typesetter = null, int width = 1280, int height = 720)
    {
        Canvas = new(typesetter ?? new(new()), new(1280, 720)) { Pixels = new(width, height) };
        Router = new(Canvas, Host);
    }

    public static Typesetter Typesetter => new(Fonts);

    /// <summary>A box that takes the pointer and writes down what it hears.</summary>
    public Element Box(string name, float x, float y, float width, float height, Element? parent = null, params string[] heard)
    {
        var box = (parent ?? Canvas).Add(new Element(name) { Position = new(x, y, 0), Size = new(width, height), TakesPointer = true });
        foreach (string deed in heard)
        {
            Action<PointerEvent> listen = _ => Log.Add($"{name} {deed}");
            if (deed == "enter") box.Pointer.Enter += listen;
            if (deed == "leave") box.Pointer.Leave += listen;
            if (deed == "press") box.Pointer.Press += listen;
            if (deed == "release") box.Pointer.Release += listen;
            if (deed == "click") box.Pointer.Click += listen;
            if (deed == "drag") box.Pointer.Drag += listen;
            if (deed == "wheel") box.Pointer.Wheel += listen;
        }
        return box;
    }

    public bool Do(InputKind kind, float x, float y, ulong pointer = 0, Vector2 wheel = default)
    {
        var place = Vector2.Transform(new(x, y), Canvas.World);
        return Router.Take(new(kind) { Position = new(place.X, Canvas.Pixels.Y - place.Y), Pointer = pointer, Wheel = wheel });
    }

    public void Click(float x, float y)
    {
        Do(InputKind.PointerMove, x, y);
        Do(InputKind.PointerDown, x, y);
        Do(InputKind.PointerUp, x, y);
    }

    public void Key(Key key, bool shift = false, bool control = false)
    {
        if (shift) Router.Take(new(InputKind.KeyDown) { Key = tamvik.Key.LeftShift });
        if (control) Router.Take(new(InputKind.KeyDown) { Key = tamvik.Key.LeftControl });
        Router.Take(new(InputKind.KeyDown) { Key = key });
        Router.Take(new(InputKind.KeyUp) { Key = key });
        if (shift) Router.Take(new(InputKind.KeyUp) { Key = tamvik.Key.LeftShift });
        if (control) Router.Take(new(InputKind.KeyUp) { Key = tamvik.Key.LeftControl });
    }

    public void Type(string text) => Router.Take(new(InputKind.Text) { Text = text });

    public void Run(float seconds)
    {
        for (float time = 0; time < seconds; time += 1 / 60f) Router.Update(1 / 60f);
    }

    /// <summary>What was written down since the last time.</summary>
    public string Heard()
    {
        string heard = string.Join(", ", Log);
        Log.Clear();
        return heard;
    }

    static FontBook? LoadFonts()
    {
        if (!hasFonts.Value) return null;
        var book = new FontBook();
        foreach (string font in new[] { "TAHOMA.ttf", "Tahoma-Bold-Ex.otf", "KosugiMaru-Regular.ttf", "DiodrumArabic-Medium.ttf" })
            book.Add(font, SKTypeface.FromStream(new MemoryStream(larkmoor.art.ui.Fonts.Read(font))));
        return book;
    }
}

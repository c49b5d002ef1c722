using engine.core.ui.managers;
using engine.core.ui.windows.bases;
using tamvik;

namespace larkmoor.tests;

/// <summary>The game's own windows over a farm that nobody sees, used by the names of their elements.</summary>
public sealed class FarmWindows : IDisposable
{
    private readonly EventRouter router;

    /// <param name="farm">Another one than an empty farm without a server.</param>
    public FarmWindows(FarmGame? farm = null)
    {
        Farm = farm ?? new();
        router = new(TamvikContext.canvas, new App());
    }

    public FarmGame Farm { get; }
    public WindowsManager Manager => WindowsManager.instance;
    public UIWindow Top => Manager.activeWindow ?? throw new InvalidOperationException("No window is open.");

    public UIWindow Open(string name, ParametersCollection? parameters = null)
    {
        LarkmoorWindowProvider.instance.showWindow(name, parameters);
        Farm.Settle(() => Manager.activeWindow?.windowName == name && Manager.isStill);
        return Top;
    }

    /// <summary>Until every window has come or gone.</summary>
    public void Rest() => Farm.Settle(() => Manager.isStill);

    /// <summary>Icons come a little later than their window.</summary>
    public IZephObject Find(string path)
    {
        IZephObject? found = null;
        Farm.Settle(() => (found = path.Split('/').Aggregate(Manager.activeWindow?.loadedView, (element, name) => element?.findChildByName(name))) != null);
        return found!;
    }

    public string Text(string path) => ((ITextFieldZephObject)Find(path)).text;

    /// <summary>Until that stands there: some cells lie in others, and are filled one after the other.</summary>
    public void Reads(string path, string text) => Farm.Settle(() => Text(path) == text);

    /// <summary>With the mouse, so that it has to be there and free.</summary>
    public void Click(string path)
    {
        Click(Find(path));
        Rest();
    }

    /// <summary>In place of what stands in the box.</summary>
    public void Type(string box, string text)
    {
        Click(box + "/ButtonClear");
        Click(box + "/TextInput");
        router.Take(new(InputKind.Text) { Text = text });
    }

    public void Click(IZephObject element) => Use(element, InputKind.PointerMove, InputKind.PointerDown, InputKind.PointerUp);

    public void PointAt(IZephObject element) => Use(element, InputKind.PointerMove);

    /// <summary>By the wheel, until the list stands still again.</summary>
    public void Turn(IZephObject list, float notches)
    {
        PointAt(list);
        var middle = list.getWorldPosition();
        router.Take(new(InputKind.Wheel) { Position = new(middle.x, TamvikContext.canvas.Pixels.Y - middle.y), Wheel = new(0, notches) });
        for (int frame = 0; frame < 60; frame++) router.Update(1 / 60f);
    }

    private void Use(IZephObject element, params ReadOnlySpan<InputKind> kinds)
    {
        var middle = element.getWorldPosition();
        foreach (var kind in kinds) router.Take(new(kind) { Position = new(middle.x, TamvikContext.canvas.Pixels.Y - middle.y) });
    }

    public void Dispose() => Farm.Dispose();
}

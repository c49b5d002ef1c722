using System.Diagnostics;
using engine.core.interfaces;
using engine.core.rules;
using engine.core.ui.managers;

namespace larkmoor.desktop;

/// <summary>Takes layouts from resources/layouts where the program runs in its repository, as they are saved.</summary>
sealed class LayoutFolder : GuiBuildManager
{
    readonly string? sources = Up(AppContext.BaseDirectory, Path.Combine("resources", "layouts"));
    readonly string writer = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "..", "..", "art", "debug", "larkmoor.art.dll"));
    string? watched;
    DateTime seen;

    /// <summary>The watched layout was saved since it was built.</summary>
    public bool HasChanged => watched != null && File.GetLastWriteTimeUtc(watched) is var saved && saved != seen && (seen = saved) != default;

    public bool Has(string name) => Source(name) != null;

    public void Watch(string name)
    {
        watched = Source(name);
        if (watched != null) seen = File.GetLastWriteTimeUtc(watched);
    }

    public override void loadGuiView(string name, string guiPath, Action<IZephObject>? onSuccess, Action? onError = null)
    {
        if (Read(Path.GetFileNameWithoutExtension(guiPath)) is { } layout) loadGuiView(name, layout, false, false, onSuccess, onError, true);
        else base.loadGuiView(name, guiPath, onSuccess, onError);
    }

    /// <summary>With the texts that stand in the layout, and without what it hides.</summary>
    public void LoadAsDesigned(string name, Action<IZephObject> onSuccess)
    {
        if (Read(name) is { } layout) loadGuiView(name, layout, true, true, onSuccess, null, false);
    }

    string? Source(string name) => sources != null && Path.Combine(sources, name + ".json") is var file && File.Exists(file) ? file : null;

    /// <summary>The layout in the game's own form; none when it can't be read, which is then said on the console.</summary>
    Json? Read(string name)
    {
        if (Source(name) == null || !File.Exists(writer)) return null;
        using var art = Process.Start(new ProcessStartInfo("dotnet", [writer, "layout", name]) { RedirectStandardOutput = true })!;
        string text = art.StandardOutput.ReadToEnd();
        art.WaitForExit();
        return Json.tryParse(text, out var layout) ? layout : null;
    }

    static string? Up(string? folder, string wanted)
    {
        for (; folder != null; folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(Path.Combine(folder, wanted))) return Path.Combine(folder, wanted);
        return null;
    }
}

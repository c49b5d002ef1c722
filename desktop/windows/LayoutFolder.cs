using System.Diagnostics;
using engine.core.interfaces;
using engine.core.rules;
using engine.core.ui.managers;

namespace larkmoor.desktop;

/// <summary>Layouts of windows and icons as they are saved in resources/layouts, where the program runs in its repository.</summary>
sealed class LayoutFolder : GuiBuildManager
{
    readonly string? sources = Up(AppContext.BaseDirectory, Path.Combine("resources", "layouts"));
    readonly string writer = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "..", "..", "art", "debug", "larkmoor.art.dll"));
    readonly DateTime built = File.GetLastWriteTimeUtc(Path.Combine(AppContext.BaseDirectory, "assets", "larkmoor.package"));
    readonly Dictionary<string, (DateTime Saved, Json? Layout)> written = [];
    DateTime newest, looked;

    public LayoutFolder() => newest = Newest();

    /// <summary>Something was saved since the last call.</summary>
    public bool HasChanged()
    {
        if (DateTime.UtcNow - looked < TimeSpan.FromSeconds(.5)) return false;
        looked = DateTime.UtcNow;
        var now = Newest();
        if (now <= newest) return false;
        newest = now;
        return true;
    }

    public bool Has(string name) => Source(name) != null;

    public override void loadGuiView(string name, string guiPath, Action<IZephObject>? onSuccess, Action? onError = null)
    {
        if (Fresh(Path.GetFileNameWithoutExtension(guiPath)) is { } layout) base.loadGuiView(name, layout, false, false, onSuccess, onError, true);
        else base.loadGuiView(name, guiPath, onSuccess, onError);
    }

    public override void loadGuiView(
        string name, Json guiJson, bool needRestoreText, bool needRestoreVisibility, Action<IZephObject>? onSuccess, Action? onError, bool gameIsActive) =>
        base.loadGuiView(name, Fresh(guiJson.getText("resourceName")) ?? guiJson, needRestoreText, needRestoreVisibility, onSuccess, onError, gameIsActive);

    /// <summary>With the texts that stand in the layout, and without what it hides.</summary>
    public void LoadAsDesigned(string name, Action<IZephObject> onSuccess)
    {
        if (Write(name) is { } layout) base.loadGuiView(name, layout, true, true, onSuccess, null, false);
    }

    string? Source(string name) => sources != null && Path.Combine(sources, name + ".json") is var file && File.Exists(file) ? file : null;

    DateTime Newest() => sources == null ? default : new DirectoryInfo(sources).EnumerateFiles("*.json").Max(file => file.LastWriteTimeUtc);

    /// <summary>A layout that was saved after the package was built.</summary>
    Json? Fresh(string name) => Source(name) is { } source && File.GetLastWriteTimeUtc(source) > built ? Write(name) : null;

    /// <summary>In the game's own form; none when it has a fault, which then stands on the console.</summary>
    Json? Write(string name)
    {
        if (Source(name) is not { } source || !File.Exists(writer)) return null;
        var saved = File.GetLastWriteTimeUtc(source);
        if (written.TryGetValue(name, out var known) && known.Saved == saved) return known.Layout;
        using var art = Process.Start(new ProcessStartInfo("dotnet", [writer, "layout", name]) { RedirectStandardOutput = true })!;
        string text = art.StandardOutput.ReadToEnd();
        art.WaitForExit();
        var layout = Json.tryParse(text, out var read) ? read : known.Layout;
        written[name] = (saved, layout);
        return layout;
    }

    static string? Up(string? folder, string wanted)
    {
        for (; folder != null; folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(Path.Combine(folder, wanted))) return Path.Combine(folder, wanted);
        return null;
    }
}

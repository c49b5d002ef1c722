using engine.core;
using System.Globalization;
using engine.core.ui.utils;
using larkmoor.server;
using tamvikwrapper;

namespace larkmoor.desktop;

/// <summary>What the player sees instead of his farm when it can't be opened: what happened, and what he can do about it.</summary>
public sealed class TroubleScene : WindowHooks, IDisposable
{
    readonly App app;
    readonly Action again;

    /// <summary>Where the message keeps its own few things, when it may not do so beside the farm.</summary>
    readonly string? shelter;

    /// <param name="again">Starts the game anew.</param>
    public TroubleScene(App app, string home, FolderTrouble trouble, Action again)
    {
        (this.app, this.again) = (app, again);
        if (trouble.Fault == FolderFault.InUse || Claim(home) != null) shelter = CopyOf(home); // who plays there must not notice
        PlainLoader.Start(app, shelter ?? home);
        app.Draw += () =>
        {
            app.Graphics.Clear(null, new(.45f, .66f, .33f, 1));
            TamvikContext.canvas.Draw(app.Graphics);
        };
        Windows.showWindow(LarkmoorWindowProvider.LoaderWindow);
        Tell(trouble);
    }

    /// <summary>Takes the home for this game. Another program may play with it as a guest elsewhere, of which no server here knows.</summary>
    public static FolderTrouble? Claim(string home)
    {
        try
        {
            TamvikServices.claim(home);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return new(FolderFault.InUse, home);
        }
    }

    /// <summary>The player's settings can be read all the same, his language among them.</summary>
    static string CopyOf(string home)
    {
        string copy = Directory.CreateTempSubdirectory("larkmoor").FullName, store = Path.Combine(home, "store");
        try
        {
            Directory.CreateDirectory(Path.Combine(copy, "store"));
            foreach (string file in Directory.GetFiles(store).Where(file => Path.GetFileName(file) != "lock"))
                File.Copy(file, Path.Combine(copy, "store", Path.GetFileName(file)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Then it speaks the language of the system.
        }
        return copy;
    }

    public void Dispose()
    {
        if (shelter != null) Directory.Delete(shelter, true);
    }

    void Tell(FolderTrouble trouble)
    {
        Console.Error.WriteLine(trouble.Message);
        switch (trouble.Fault)
        {
            case FolderFault.InUse:
                MessageBoxUtil.showMessage(Text("farm_is_open"), Text("btnOk"), app.RequestClose);
                break;
            case FolderFault.Damaged when FarmFolder.BestCopyOf(trouble.Folder) is { } newest:
                string day = newest.Made.ToLocalTime().ToString(Text("day_format"), CultureInfo.InvariantCulture);
                Ask("farm_is_damaged", day, "btn_use_copy", () => GoBackTo(trouble.Folder, newest.File));
                break;
            case FolderFault.Damaged:
                Ask("farm_is_lost", trouble.Folder, "btn_new_farm", () => GoBackTo(trouble.Folder, null));
                break;
            default:
                Ask(trouble.Fault == FolderFault.Full ? "farm_has_no_room" : "farm_is_closed", trouble.Folder, "btn_try_again", again);
                break;
        }
    }

    void GoBackTo(string folder, string? copy)
    {
        try
        {
            FarmFolder.GoBackTo(folder, copy);
            again();
        }
        catch (FolderTrouble next)
        {
            Tell(next);
        }
    }

    void Ask(string text, string detail, string button, Action act) =>
        MessageBoxUtil.showAsk(StringHelper.TryFormat(Text(text), detail), Text(button), act, Text("btnClose"), app.RequestClose);

    static string Text(string key) => GameContext.text[key];
}

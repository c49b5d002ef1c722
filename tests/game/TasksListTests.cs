/*
 * Opens the quest list with different tabs asked for and checks which page is really active. Shown
 * does one whole visit, from opening to closing, so each call starts with a new opening. A page
 * added by another feature is registered in LarkmoorTaskManager with a condition, and the window
 * falls back to the quests when it can't show what was asked.
 */
using engine.core.ui.windows.bases;
using larkmoor.businesslogic.tasks.controllers;

namespace larkmoor.tests;

/// <summary>The list of quests, and what other features put beside it.</summary>
public sealed class TasksListTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public void Dispose() => windows.Dispose();

    private string Shown(string? tab)
    {
        windows.Open(LarkmoorWindowProvider.TasksListWindow, tab == null ? null : new ParametersCollection { ["tab"] = tab });
        // The names of all active pages are joined, so two pages open at once would give "Tasks
        // Traveller" and fail the comparison.
        string shown = string.Join(' ', from name in (string[])["Tasks", "Traveller", "Achievements"] where windows.Find(name + "ContainerView").active select name);
        windows.Top.closeWindow();
        windows.Rest();
        return shown;
    }

    [Fact]
    public void APageThatMayNotBeSeenLeadsToTheQuests()
    {
        bool isOpen = true;
        // The condition is a delegate, so changing isOpen later counts at the next opening without
        // registering again.
        LarkmoorTaskManager.instance.pages["traveller"] = new((window, view) => new Page(window, view), () => 3, () => isOpen);
        windows.Farm.GoHome();
        Assert.Equal(("Tasks", "Traveller", "Tasks"), (Shown(null), Shown("traveller"), Shown("achievements")));
        isOpen = false;
        Assert.Equal("Tasks", Shown("traveller"));
        isOpen = true;
        // The page's own condition is true again here, so it is this answer that keeps the page
        // shut.
        windows.Farm.Answer("""<location_data value='{"cla":2}'/>""");
        Assert.Equal("Tasks", Shown("traveller"));
    }

    private sealed class Page(UIWindow window, IZephObject view) : WindowPart(window, view);
}

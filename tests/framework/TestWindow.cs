using engine.core.ui.windows.bases;

namespace larkmoor.tests;

/// <summary>A window that tells what happens to it, and does on closing what the test says.</summary>
public sealed class TestWindow(WindowGame game, string name, int priority, bool isShared) : UIWindow
{
    public override string windowName => name;
    public override int windowDisplayPriority => priority;
    public override bool cacheable => isShared;

    public Action? Closing { get; set; }
    public Action? Gone { get; set; }
    public Action? Refreshing { get; set; }

    /// <summary>What it shows.</summary>
    public string? Content { get; private set; }

    /// <summary>What it dims the place with, and whether it stands before that.</summary>
    public (string? Picture, bool IsBehind) Shadow => (Path.GetFileName(shadow?.url), windowRoot.children[^1] == view);

    protected override void preinitWindowResources() => Tell("preinit");
    protected override void initWindowResources() => Tell("init");

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        Tell("before");
    }

    protected override void onRefreshWindow()
    {
        Content = parameters?.Get<string?>("content", null);
        Tell("refresh");
        Refreshing?.Invoke();
    }

    protected override void onNeverShown() => Tell("never shown");

    protected override void onWindowClosing()
    {
        Tell("closing");
        Closing?.Invoke();
    }

    protected override void onWindowRemoveFromScene()
    {
        Tell("gone");
        Gone?.Invoke();
    }

    private void Tell(string what) => game.Heard.Add($"{windowName} {what}");
}

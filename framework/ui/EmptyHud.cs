namespace engine.core.ui;

/// <summary>A panel that shows nothing, where a place has none.</summary>
public class EmptyHud() : HUDPanel($"EmptyHud_{GameRoot.current.clock.milliseconds % 1000}")
{
    public override string? guiPath => "windows/Empty.json";

    public override void load() => initPanel();

    protected override void initPanel() => isInitialized = true;
}

namespace engine.core.ui.panel.bases;

/// <summary>The counters that flying icons land on.</summary>
public interface ITopPanelResourceDropTarget
{
    IZephObject coinsMovie { get; }
    IZephObject goldMovie { get; }
    IZephObject expMovie { get; }
    IZephObject energyMovie { get; }
    IZephObject vipMovie { get; }
}

namespace engine.core.ui.panel.bases;

/// <summary>Where flying goods land.</summary>
public interface IBottomPanelResourceDropTarget
{
    IZephObject storageMovie { get; }
}

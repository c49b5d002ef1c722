namespace engine.core.ui.panel.bases;

/// <summary>What hosts lists and icons: a window, a part of one, another icon.</summary>
public interface IParentPanel
{
    event Action? executeWhenRemoveFromScene;
    event Action? executeWhenAddToScene;
    bool isActive { get; }
    IZephObject? resourceView { get; }
}

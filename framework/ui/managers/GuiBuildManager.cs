using engine.core.resources;

namespace engine.core.ui.managers;

/// <summary>Builds views from layout files.</summary>
public class GuiBuildManager
{
    public virtual void loadGuiView(string name, string guiPath, Action<IZephObject>? onSuccess, Action? onError = null)
    {
    }

    public virtual void loadGuiView(
        string name, Json guiJson, bool needRestoreText, bool needRestoreVisibility, Action<IZephObject>? onSuccess, Action? onError,
        bool gameIsActive)
    {
    }

    public virtual IZephObject? generateGui(Json node, bool needRestoreText, bool needRestoreVisibility, bool gameIsActive) => null;
}

/*
 * Gives each interface object a view that is made inactive and lives until destroy.
 */
namespace engine.core.ui;

/// <summary>Anything of the interface that owns one view.</summary>
public abstract class UIEntity
{
    protected UIEntity(string name, bool masked = false)
    {
        view = createUIObject(name + "Root", masked);
        view.active = false;
    }

    public IZephObject view { get; private set; }

    /// <summary>
    /// Called from the constructor, so an override runs before its own class's constructor body.
    /// </summary>
    protected virtual IZephObject createUIObject(string name, bool masked) => GameContext.gameObjectProvider.createUIEmpty(name, false);

    public virtual void destroy()
    {
        view?.destroy();
        view = null!;
    }
}

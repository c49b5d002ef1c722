namespace engine.core.managers.tutor.tools;

/// <summary>Leaves one control of a window or panel to the pointer, with all that lies in it, and takes every other away.</summary>
public sealed class PickTool
{
    private readonly List<IZephObject> disabledObjects = [];

    private IZephObject? _element;

    public IZephObject? root { get; private set; }

    /// <summary>May be called again for what has come since.</summary>
    public void activate(IZephObject root, IZephObject element)
    {
        if (this.root != root || _element != element)
            deactivate();
        (this.root, _element) = (root, element);
        forAll(root, element);
    }

    private void forAll(IZephObject parent, IZephObject element)
    {
        if (parent == element)
            return;
        foreach (var child in parent.children)
        {
            if (child == element)
                continue;
            if (child.mouseEnabled)
            {
                disabledObjects.Add(child);
                child.mouseEnabled = false;
            }
            forAll(child, element);
        }
    }

    public void deactivate()
    {
        foreach (var element in disabledObjects)
        {
            if (!element.destroyed)
                element.mouseEnabled = true;
        }
        disabledObjects.Clear();
        (root, _element) = (null, null);
    }
}

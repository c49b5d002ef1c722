/*
 * Keeps the game's own tree of display objects in step with the engine's, which subclasses handle
 * through the abstract members. Each object knows its parent and lists its children; addChild
 * first takes a child from its former parent, then joins it in the engine, then records it here.
 * Searches by name walk the child lists. destroy() detaches the object and then has
 * cleanUpReference release what the engine holds.
 */
namespace engine.core;

/// <summary>The tree of what is on screen: who stands under whom, how children are found, and how all of it ends.</summary>
public abstract class BaseZephObject : IZephObject
{
    protected readonly List<IZephObject> childs = [];
    protected IZephObject? _parent;

    /// <summary>The pointer was told to be over the object and not yet to have left.</summary>
    protected internal bool currentInMouseOver;

    /// <summary>
    /// Makes parent answer null while _parent and the parent's child list stay unchanged. Code that
    /// needs the true place in the tree reads _parent.
    /// </summary>
    private bool _useVirtualNullParent;
    private bool _destroyed;

    public virtual IZephObject? parent
    {
        get => _useVirtualNullParent ? null : _parent;
        // Changes only this side of the link; the child lists are the business of addChild and
        // removeChild.
        set => _parent = value;
    }

    /// <summary>
    /// The live list, not a copy: adding or removing children while looping over it throws.
    /// </summary>
    public IReadOnlyList<IZephObject> children => childs;
    public AnimationPlayer? animationPlayer { get; protected set; }
    public bool mouseEnabled { get; set; } = true;

    /// <summary>By itself, or with what it stood in.</summary>
    public bool destroyed => _destroyed || rawData is null;

    // ---- attaching and finding ----

    public virtual bool addChild(IZephObject? child)
    {
        // Null and foreign implementations of IZephObject are refused with false, whereas adding
        // an object to itself does nothing and answers true.
        if (child == null)
            return false;
        if (child == this)
            return true;
        if (child is not BaseZephObject newChild)
            return false;
        if (newChild._parent == this && childs.Contains(child)) // a world has thousands, and most come from elsewhere
            return true;
        // Tests _parent rather than parent, so a child hidden in place is also taken out of its
        // real parent's list.
        if (newChild._parent is { } former)
        {
            former.removeChild(child, true);
            if (newChild._parent != null)
            {
                // It was parked on its way; the second attempt takes it from there.
                addChild(child);
                return false;
            }
        }
        // The engine joins the child while its _parent is still null and it isn't listed yet, so
        // an implementation can't rely on either.
        addChildInternal(child);
        newChild.parent = this;
        childs.Add(child);
        return true;
    }

    public bool isContainsChild(IZephObject child) => childs.Contains(child);

    /// <summary>
    /// Depth first: a match deep below the first child wins over a direct second child. With
    /// children A, which holds an "icon", and another "icon", the one inside A is returned.
    /// </summary>
    public IZephObject? findChildByName(string name)
    {
        foreach (var child in childs)
        {
            if (child.name == name)
                return child;
            if (child.findChildByName(name) is { } deeper)
                return deeper;
        }
        return null;
    }

    /// <summary>
    /// Runs lazily while the caller loops. Copy the result to a list before removing or adding
    /// children, or the enumeration throws.
    /// </summary>
    public IEnumerable<IZephObject> findAllChildsByName(string name)
    {
        foreach (var child in childs)
        {
            if (child.name == name)
                yield return child;
            foreach (var deeper in child.findAllChildsByName(name))
                yield return deeper;
        }
    }

    public T? getChild<T>(string name) where T : class, IZephObject
    {
        // Only the first object of that name is tested for the type; a later namesake of the right
        // type isn't looked for.
        if (findChildByName(name) is T found)
            return found;
        string message = $"Unable to find child with name '{name}' and type '{typeof(T).Name}' for parent '{this.name}'.";
        Log.e(message, LogTag._);
        // Developers get an exception, while other players, or a game whose managers aren't up
        // yet, get null. Callers therefore have to cope with null.
        return GameContext.gameManager?.userManager?.player is { isDeveloper: true } ? throw new InvalidOperationException(message) : null;
    }

    public IZephObject? getChild(string name) => getChild<IZephObject>(name);

    // ---- hiding in place, and the end ----

    public virtual void hideAndUseVirtualNullParent()
    {
        // The object stays in its parent's list, so showAndRemoveVirtualNullParent can bring it
        // back without attaching it again.
        active = false;
        activeInHierarchy = false;
        _useVirtualNullParent = true;
    }

    public virtual void showAndRemoveVirtualNullParent()
    {
        active = true;
        activeInHierarchy = true;
        _useVirtualNullParent = false;
    }

    public void destroy()
    {
        // Checks _destroyed, not destroyed: when the engine's object has already gone, the
        // detaching and cleaning below still have to run once.
        if (_destroyed)
            return;
        // Set before anything else, so that a call leading back here from removeChild or
        // cleanUpReference returns at once.
        _destroyed = true;
        // Goes by _parent so that a hidden object leaves its list too, and comes before the
        // clean-up, while the engine's object is still held.
        _parent?.removeChild(this);
        animationPlayer = null;
        cleanUpReference();
    }

    /// <summary>
    /// If destroy() is called before the time is up, the late call finds _destroyed set and does
    /// nothing.
    /// </summary>
    public void delayDestroy(float time) => TimerHelper.setTimeout(destroy, time, 1);

    /// <summary>Gives back what the engine holds for the object and for all below it.</summary>
    public abstract void cleanUpReference();

    /// <summary>Joins the engine's own objects.</summary>
    protected abstract void addChildInternal(IZephObject child);

    // ---- what each family does its own way ----

    public abstract float x { get; set; }
    public abstract float y { get; set; }
    public abstract float z { get; set; }
    public abstract float rotationX { get; set; }
    public abstract float rotationY { get; set; }
    public abstract float rotationZ { get; set; }
    public abstract float scaleX { get; set; }
    public abstract float scaleY { get; set; }
    public abstract float scaleZ { get; set; }
    public abstract Vec3 boundsMaxSize { get; set; }
    public abstract Vec3 boundsMinSize { get; set; }
    public abstract Vec3 boundsCenter { get; set; }
    public abstract void recalculateBounds();
    public abstract bool active { get; set; }
    public abstract bool activeInHierarchy { get; set; }
    public abstract bool enable { get; set; }
    public abstract float alpha { get; set; }
    public abstract void lookAt(Vec3 worldPosition);
    public abstract void highlight(uint color = 0xA4A4A4C8);
    public abstract void shake(float strength, float duration, IZephObject? rootTarget, float outOfSyncTimeshift, bool isKeepAsSource = false);
    public abstract void bounce(float strength, float duration, IZephObject? rootTarget);
    public abstract void clearHighlight(uint color = 0xA4A4A4C8);
    public abstract void setLayer(int value);
    public abstract int getLayer();
    public virtual void moveToLayer(int layer) => setLayer(layer);
    public abstract string name { get; set; }
    public abstract float width { get; set; }
    public abstract float height { get; set; }
    public abstract float pivotX { get; set; }
    public abstract float pivotY { get; set; }
    public abstract void setPivot(Vec2 pivot);
    public abstract void setAnchor(Vec2 anchorMin, Vec2 anchorMax);
    public abstract Vec3 localToGlobal(Vec3 point);
    public abstract Vec3 globalToLocal(Vec3 point);
    /// <summary>
    /// Null counts as destroyed, so an implementation must answer null only once the engine's
    /// object is gone.
    /// </summary>
    public abstract object? rawData { get; }
    public abstract bool addChildAtTop(IZephObject? child);
    public abstract void removeAllChilds();
    /// <summary>
    /// Must change the child's _parent, to null or to a parking place. addChild tries again while
    /// _parent is set, and would recurse without end if it still named the former parent.
    /// fromAddChild is true when the child is only moving, and false when destroy() calls.
    /// </summary>
    public abstract void removeChild(IZephObject? child, bool fromAddChild = false);
    public abstract void setRotation(float x, float y, float z);
    public abstract void setRotation(Vec3 vector);
    public abstract Vec3 getEulerRotation();
    public abstract void setPosition(float x, float y, float z);
    public abstract void setPosition(Vec3 vector);
    public abstract Vec3 getPosition();
    public abstract Vec3 getWorldPosition(Vec3? outParam = null);
    public abstract void setWorldPosition(float x, float y, float z);
    public abstract void setEulerWorldRotation(float x, float y, float z);
    public abstract void setEulerWorldRotation(Vec3 vector);
    public abstract Vec3 getScreenCoords();
    public abstract Vec3 getUIScreenCoords();
    public abstract void setScale(float x, float y, float z);
    public abstract void setScale(Vec3 vector);
    public abstract Vec3 getScale();
    public abstract IZephObject clone();
    public abstract event Action<IZephObject, float, float>? onMouseClick;
    public abstract event Action<IZephObject>? onMouseOver;
    public abstract event Action<IZephObject>? onMouseOut;
    public abstract event Action<IZephObject, float, float>? onMouseDown;
    public abstract event Action<IZephObject, float, float>? onMouseUp;
    public abstract event Action<float>? onScroll;
    public abstract void initColliders();
    public abstract void applyColorFilter(uint color, bool isOutline = false);
    public abstract void removeColorFilter();
}

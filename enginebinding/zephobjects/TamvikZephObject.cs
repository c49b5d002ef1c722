/*
 * Keeps a tree of display objects and the engine's node tree in step: adding a child hangs its
 * node below this one, and removing it takes the node off. Position, rotation and scale are not
 * stored here but read from and written to the node through place, turn and size, of which
 * subclasses can replace only place. cleanUpReference destroys the node and ends the object; after
 * that node throws, while rawData, name and active still answer with null, an empty text and
 * false.
 */
using engine.core.ui;
using engine.core.world;

namespace tamvikwrapper.zephobjects;

/// <summary>
/// A display object bound to one node of the engine: its tree is mirrored there, its place is the node's, and the node
/// ends with it.
/// </summary>
public abstract partial class TamvikZephObject(Node gameObject) : BaseZephObject
{
    private Node? _gameObject = gameObject;

    /// <summary>
    /// For work that needs a living node. Members that must still answer after the end read
    /// _gameObject instead.
    /// </summary>
    protected Node node => _gameObject ?? throw new ObjectDisposedException(name);

    public override object? rawData => _gameObject;

    public override string name
    {
        get => _gameObject?.Name ?? "";
        set => node.Name = value;
    }

    /// <summary>What is parked stands nowhere, though its root keeps it.</summary>
    public override IZephObject? parent
    {
        // Compares the stored parent with the three parking roots, so a parked object reports null
        // although _parent is set.
        get => _parent != null && (_parent == UIContext.tmpInactiveUIRoot || _parent == World3DLayers.tmpInactive3DRoot || _parent == World2DLayers.tmpInactive2DRoot) ? null : base.parent;
        set => base.parent = value;
    }

    /// <summary>Where children wait that were taken off and stand nowhere yet.</summary>
    protected abstract IZephObject? parkingRoot { get; }

    // ---- showing ----

    public override bool active
    {
        get => _gameObject?.Active == true;
        set
        {
            node.Active = value;
            activeChanged(value);
        }
    }

    public override bool activeInHierarchy
    {
        get => _gameObject?.Active == true;
        // Unlike active, this does not call activeChanged, so the pointer state is left as it is.
        set => node.Active = value;
    }

    /// <summary>What disappears under the pointer is left by it; what comes back can be left again.</summary>
    protected void activeChanged(bool value)
    {
        if (value)
            _outDispatchedOnDeactivate = false;
        else
            fixOnMouseOut();
    }

    // ---- the tree ----

    protected override void addChildInternal(IZephObject child)
    {
        // A child that is not bound to a node is left out of the engine's tree.
        if (child.rawData is Node below)
            below.SetParent(node);
    }

    public override bool addChildAtTop(IZephObject? child)
    {
        if (!addChild(child))
            return false;
        // Only after addChild does the node have its new siblings, among which this asks for the
        // last place.
        if (child!.rawData is Node below)
            below.Index = int.MaxValue;
        return true;
    }

    public override void removeChild(IZephObject? child, bool fromAddChild = false)
    {
        // Remove also serves as the test: an object that is not a child here is left untouched.
        if (child is not TamvikZephObject former || !childs.Remove(child))
            return;
        // When another parent is about to take the child, its node is not detached first, as
        // addChildInternal sets the new parent anyway. Otherwise it keeps its place in the world.
        if (!fromAddChild)
            former._gameObject?.SetParent(null, keepWorld: true);
        former.parent = null;
    }

    public override void removeAllChilds()
    {
        // Does not go through removeChild, which would change the list during the loop. Overrides
        // of removeChild therefore do not run, and the children are not parked.
        foreach (var child in childs)
        {
            (child.rawData as Node)?.SetParent(null, keepWorld: true);
            if (child is BaseZephObject former)
                former.parent = null;
        }
        childs.Clear();
    }

    public override void cleanUpReference()
    {
        // The branch ends from the bottom up, while this node still exists. A child does not take
        // itself off this list, so the loop is not disturbed.
        foreach (var child in childs)
            (child as BaseZephObject)?.cleanUpReference();
        childs.Clear();
        // Comes before the node is destroyed and let go, since the pointer events belong to it.
        unsubscribeFromPointerEvents();
        _gameObject?.Destroy();
        _gameObject = null;
        _parent = null;
    }

    // ---- place, turn and size ----

    public override float x { get => place.X; set => place = place with { X = value }; }
    /// <summary>
    /// Setting one axis reads the whole vector, changes one part and writes it back, so the other
    /// two stay as they are.
    /// </summary>
    public override float y { get => place.Y; set => place = place with { Y = value }; }
    public override float z { get => place.Z; set => place = place with { Z = value }; }

    public override float rotationX { get => turn.X; set => turn = turn with { X = value }; }
    public override float rotationY { get => turn.Y; set => turn = turn with { Y = value }; }
    public override float rotationZ { get => turn.Z; set => turn = turn with { Z = value }; }

    public override float scaleX { get => size.X; set => size = size with { X = value }; }
    public override float scaleY { get => size.Y; set => size = size with { Y = value }; }
    public override float scaleZ { get => size.Z; set => size = size with { Z = value }; }

    public override void setPosition(float x, float y, float z) => place = new(x, y, z);
    public override void setPosition(Vec3 vector) => place = vector.toTamvikVector3();
    public override Vec3 getPosition() => place.toVec3();

    public override void setRotation(float x, float y, float z) => turn = new(x, y, z);
    public override void setRotation(Vec3 vector) => turn = vector.toTamvikVector3();
    public override Vec3 getEulerRotation() => turn.toVec3();

    public override void setScale(float x, float y, float z) => size = new(x, y, z);
    public override void setScale(Vec3 vector) => size = vector.toTamvikVector3();
    public override Vec3 getScale() => size.toVec3();

    public override Vec3 getWorldPosition(Vec3? outParam = null) => node.WorldPosition.toVec3();
    public override void setWorldPosition(float x, float y, float z) => node.WorldPosition = new(x, y, z);

    public override void setEulerWorldRotation(float x, float y, float z)
    {
        // Without a parent, or when its matrix cannot be decomposed, the parent counts as not
        // turned.
        var above = node.Parent != null && Matrix4x4.Decompose(node.Parent.World, out _, out var turned, out _) ? turned : Quaternion.Identity;
        // Takes the parent's turn out of the wanted one: below a parent turned by 90 degrees about
        // y, a wanted 90 about y becomes a local 0.
        node.Rotation = Quaternion.Inverse(above) * Extensions.toRotation(x, y, z);
    }

    public override void setEulerWorldRotation(Vec3 vector)
    {
        var (x, y, z) = vector;
        setEulerWorldRotation(x, y, z);
    }

    public override Vec3 localToGlobal(Vec3 point) => Vector3.Transform(point.toTamvikVector3(), node.World).toVec3();

    /// <summary>
    /// A matrix without an inverse, as with a scale of 0 on one axis, gives the zero point.
    /// </summary>
    public override Vec3 globalToLocal(Vec3 point) =>
        (Matrix4x4.Invert(node.World, out var back) ? Vector3.Transform(point.toTamvikVector3(), back) : default).toVec3();

    /// <summary>In the parent's space.</summary>
    protected virtual Vector3 place { get => _gameObject?.Position ?? default; set => node.Position = value; }

    private Vector3 turn
    {
        // The node holds a quaternion, so angles are worked out on each read and may differ from
        // those set while meaning the same turn, as 370 and 10 degrees do.
        get => node.Rotation.toEuler();
        set => node.Rotation = Extensions.toRotation(value.X, value.Y, value.Z);
    }

    private Vector3 size { get => node.Scale; set => node.Scale = value; }

    // ---- looks that only some families have ----

    public override void applyColorFilter(uint color, bool isOutline = false)
    {
    }

    public override void removeColorFilter()
    {
    }
}

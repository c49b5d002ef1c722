using System.Numerics;

namespace tamvik;

/// <summary>
/// One thing in the scene, in the world or on the canvas: a name, a place relative to its parent, and children in order.
/// Whatever can be seen or heard derives from it.
/// </summary>
public class Node(string name = "")
{
    /// <summary>So many children are everywhere: looking for their edges would take as long as looking at each.</summary>
    const int Crowd = 32;

    readonly List<Node> children = [];
    Vector3 position, scale = Vector3.One;
    Quaternion rotation = Quaternion.Identity;
    Matrix4x4 world;
    bool worldKnown, surroundKnown, reachKnown, active = true;
    Ball surround, reach;
    HitShape? hitShape;
    PointerEvents? pointerEvents;

    public string Name { get; set; } = name;
    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => children;
    internal List<Node> ChildList => children; // whose loops allocate nothing
    public bool Destroyed { get; private set; }

    /// <summary>Where to listen for the mouse and for fingers.</summary>
    public PointerEvents Pointer => pointerEvents ??= new();
    internal PointerEvents? PointerEvents => pointerEvents;

    /// <summary>What rays meet here; nothing when there is none. Copies of the node share it.</summary>
    public HitShape? HitShape { get => hitShape; set { hitShape = value; Outgrown(); } }

    /// <summary>What the program knows the node by. A copy begins with that of its original.</summary>
    public object? Tag { get; set; }

    /// <summary>The node's own switch; it is seen only when all of its ancestors are active too.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            OnActiveChanged();
        }
    }

    public bool ActiveInTree
    {
        get
        {
            for (var node = this; node != null; node = node.Parent)
                if (!node.active) return false;
            return true;
        }
    }

    public Vector3 Position { get => position; set { position = value; Moved(); } }
    public Quaternion Rotation { get => rotation; set { rotation = value; Moved(); } }
    public Vector3 Scale { get => scale; set { scale = value; Moved(); } }

    /// <summary>From the node's own space to the world's. Worked out only when something above has moved.</summary>
    public Matrix4x4 World
    {
        get
        {
            if (worldKnown) return world;
            world = Parent == null ? Local : Local * Parent.World;
            worldKnown = true;
            return world;
        }
    }

    /// <summary>From the node's own space to its parent's.</summary>
    protected virtual Matrix4x4 Local =>
        Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(position + Origin);

    /// <summary>The place in the parent's space that a position is counted from.</summary>
    protected virtual Vector3 Origin => Vector3.Zero;

    public Vector3 WorldPosition
    {
        get => World.Translation;
        set => Position = (Parent != null && Matrix4x4.Invert(Parent.World, out var back) ? Vector3.Transform(value, back) : value) - Origin;
    }

    /// <summary>The place among the siblings; later ones are drawn on top.</summary>
    public int Index
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent == null) return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Parent.OnChildrenChanged();
        }
    }

    /// <summary>Holds all that can be seen of the node and of those below it, so that one look passes over what is out of sight.</summary>
    internal Ball Surround
    {
        get
        {
            if (surroundKnown) return surround;
            surroundKnown = true;
            if (children.Count > Crowd) return surround = Ball.Everywhere;
            surround = Seen;
            foreach (var child in children) surround = surround.With(child.Surround);
            return surround;
        }
    }

    /// <summary>The same of the node alone. Whoever has one calls <see cref="Outgrown"/> when it changes by itself.</summary>
    private protected virtual Ball Seen => Ball.Nothing;

    /// <summary>Holds all that a ray can meet at the node and at those below it.</summary>
    internal Ball Reach
    {
        get
        {
            if (reachKnown) return reach;
            reachKnown = true;
            if (children.Count > Crowd) return reach = Ball.Everywhere;
            reach = hitShape is { } shape ? Ball.Around(shape.Bounds.In(World)) : Ball.Nothing;
            foreach (var child in children) reach = reach.With(child.Reach);
            return reach;
        }
    }

    public T Add<T>(T child) where T : Node
    {
        child.SetParent(this);
        return child;
    }

    /// <summary>Moves the node under another one, or out of the tree. It keeps its local placement, or on request its place in the world.</summary>
    public void SetParent(Node? parent, bool keepWorld = false)
    {
        if (parent == Parent) return;
        for (var above = parent; above != null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"\"{Name}\" cannot stand under itself.");

        var before = keepWorld ? World : default;
        var left = Parent;
        left?.children.Remove(this);
        left?.Outgrown();
        Parent = parent;
        parent?.children.Add(this);
        parent?.Outgrown();
        if (keepWorld) Place(parent == null ? before : Matrix4x4.Invert(parent.World, out var back) ? before * back : before);
        Moved();
        left?.OnChildrenChanged();
        parent?.OnChildrenChanged();
    }

    /// <summary>The first node of that name below this one, depth first.</summary>
    public Node? Find(string name)
    {
        foreach (var child in children)
        {
            if (child.Name == name) return child;
            if (child.Find(name) is { } deeper) return deeper;
        }
        return null;
    }

    /// <summary>The first node of a kind, this one or one below it, depth first.</summary>
    public T? First<T>() where T : Node
    {
        if (this is T found) return found;
        foreach (var child in children)
            if (child.First<T>() is { } deeper) return deeper;
        return null;
    }

    /// <summary>A copy of the node and of all below it, outside the tree. What may be shared (meshes, pictures) is shared.</summary>
    public Node Clone()
    {
        var copy = Copy();
        copy.Name = Name;
        copy.active = active;
        copy.hitShape = hitShape;
        copy.Tag = Tag;
        (copy.position, copy.rotation, copy.scale) = (position, rotation, scale);
        foreach (var child in children) copy.Add(child.Clone());
        return copy;
    }

    /// <summary>Leaves the tree now; what it holds is released when the frame has been drawn.</summary>
    public void Destroy()
    {
        if (Destroyed) return;
        SetParent(null);
        Mark(this);
        Graveyard.Add(this);
    }

    /// <summary>A new node of the same kind with the same own properties; name, placement and children are copied by <see cref="Clone"/>.</summary>
    protected virtual Node Copy() => new();

    /// <summary>Gives back what only this node owns. Called once, after the last frame that could show it.</summary>
    protected internal virtual void Release() { }

    protected virtual void OnActiveChanged() { }
    protected virtual void OnChildrenChanged() { }

    /// <summary>The node or one above it was moved: whatever was worked out from <see cref="World"/> is out of date.
    /// Called once until somebody asks for <see cref="World"/> again.</summary>
    protected virtual void OnMoved() { }

    /// <summary>To be called by derived classes when something that <see cref="Local"/> depends on has changed.</summary>
    protected void Moved()
    {
        if (!worldKnown) return; // nobody has asked since the last move, here or below
        worldKnown = false;
        Outgrown();
        OnMoved();
        foreach (var child in children) child.Moved();
    }

    /// <summary>What is seen or met here is no longer where it was.</summary>
    private protected void Outgrown()
    {
        for (var node = this; node is { surroundKnown: true } or { reachKnown: true }; node = node.Parent) node.surroundKnown = node.reachKnown = false;
    }

    void Place(Matrix4x4 local)
    {
        if (Matrix4x4.Decompose(local, out var size, out var turn, out var place)) (scale, rotation, position) = (size, turn, place - Origin);
        else position = local.Translation - Origin;
    }

    static void Mark(Node node)
    {
        node.Destroyed = true;
        foreach (var child in node.children) Mark(child);
    }
}

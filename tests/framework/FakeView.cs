/*
 * Stands in for display objects by way of DispatchProxy: a call on an object from Make arrives in
 * Invoke, which works on a dictionary of values, a list of children and a dictionary of event
 * handlers. Invoke tries the methods it knows by name first, then the add_, remove_, set_ and get_
 * accessors, and throws for the rest. Raise and Click call the handlers that were subscribed this
 * way. Children are cast to FakeView, so only objects made here can be added.
 */
using System.Reflection;

namespace larkmoor.tests;

/// <summary>A display object that remembers what was written to it, has children, and is clicked with <see cref="Click"/>.</summary>
public class FakeView : DispatchProxy
{
    private readonly List<IZephObject> children = [];
    private readonly Dictionary<string, Delegate?> events = [];

    /// <summary>
    /// A property that was never written reads as its type's default. These would then be 0 or
    /// false, so they start with the values of a visible object of normal size.
    /// </summary>
    private readonly Dictionary<string, object?> values = new()
    {
        ["scaleX"] = 1f, ["scaleY"] = 1f, ["scaleZ"] = 1f, ["alpha"] = 1f, ["active"] = true, ["enable"] = true,
    };

    public static T Make<T>(float x = 0, float y = 0) where T : class, IZephObject
    {
        var view = Create<T, FakeView>();
        (view.x, view.y) = (x, y);
        return view;
    }

    public static IZephObject Make(float x = 0, float y = 0) => Make<IZephObject>(x, y);

    public static IZephObject Named(string name)
    {
        var view = Make();
        view.name = name;
        return view;
    }

    /// <summary>Raises a pointer event.</summary>
    public static void Raise(IZephObject view, string name, params object[] args) =>
        ((FakeView)view).events.GetValueOrDefault(name)?.DynamicInvoke([view, .. args]);

    /// <summary>As a player does it: the pointer arrives, presses and lets go.</summary>
    public static void Click(IZephObject view)
    {
        // Handlers of onMouseOver take only the view, the others two floats as well. DynamicInvoke
        // throws if the arguments do not fit the handler.
        Raise(view, "onMouseOver");
        Raise(view, "onMouseDown", 0f, 0f);
        Raise(view, "onMouseUp", 0f, 0f);
        Raise(view, "onMouseClick", 0f, 0f);
    }

    protected override object? Invoke(MethodInfo? method, object?[]? args)
    {
        string name = method!.Name;
        switch (name)
        {
            case "clone":
                return this;
            case "addChild" or "addChildAtTop":
                var child = (IZephObject)args![0]!;
                // The child leaves its former parent first, or it would be listed under both.
                // Added again to the same parent, it moves to the end.
                if (child.parent is FakeView former)
                    former.children.Remove(child);
                ((FakeView)child).values["parent"] = this;
                children.Add(child);
                return true;
            case "removeChild":
                ((FakeView)args![0]!).values["parent"] = null;
                children.Remove((IZephObject)args[0]!);
                return null;
            case "findChildByName" or "getChild":
                return Find((string)args![0]!);
            case "get_children":
                // This is the live list, so adding or removing children while looping over it
                // breaks the loop.
                return children;
            case "hideAndUseVirtualNullParent" or "showAndRemoveVirtualNullParent":
                // The first letter tells the two apart: "show..." gives true, "hide..." gives
                // false.
                values["active"] = name[0] == 's';
                return null;
            case "setPivot":
                (values["pivotX"], values["pivotY"]) = (((Vec2)args![0]!).x, ((Vec2)args[0]!).y);
                return null;
            case "setScale":
                // Callers pass either one Vec3 or three floats.
                var (scaleX, scaleY, scaleZ) = args is [Vec3 scale] ? scale : new Vec3((float)args![0]!, (float)args[1]!, (float)args[2]!);
                (values["scaleX"], values["scaleY"], values["scaleZ"]) = (scaleX, scaleY, scaleZ);
                return null;
            case "getScale":
                return new Vec3(Number("scaleX"), Number("scaleY"), Number("scaleZ"));
            case "destroy":
                values["destroyed"] = true;
                return null;
            case "setPosition" or "setRotation" or "setEulerWorldRotation":
                var (x, y, z) = args is [Vec3 vector] ? vector : new Vec3((float)args![0]!, (float)args[1]!, (float)args[2]!);
                // Positions share their keys with the properties x, y and z, so setPosition
                // changes what get_x returns. Rotations go to rotationX, rotationY and rotationZ.
                string prefix = name == "setPosition" ? "" : "rotation";
                values[Axis(prefix, 'x')] = x;
                values[Axis(prefix, 'y')] = y;
                values[Axis(prefix, 'z')] = z;
                return null;
            case "getPosition" or "getEulerRotation":
                string of = name == "getPosition" ? "" : "rotation";
                return new Vec3(Number(Axis(of, 'x')), Number(Axis(of, 'y')), Number(Axis(of, 'z')));
        }
        if (name.StartsWith("add_"))
        {
            // "add_onMouseClick" is kept as "onMouseClick", the name that Raise looks up.
            events[name[4..]] = Delegate.Combine(events.GetValueOrDefault(name[4..]), (Delegate?)args![0]);
            return null;
        }
        if (name.StartsWith("remove_"))
        {
            events[name[7..]] = Delegate.Remove(events.GetValueOrDefault(name[7..]), (Delegate?)args![0]);
            return null;
        }
        if (name.StartsWith("set_"))
        {
            values[name[4..]] = args![0];
            return null;
        }
        if (!name.StartsWith("get_"))
            throw new NotSupportedException(name);
        if (values.TryGetValue(name[4..], out object? value))
            return value;
        // A value type needs a boxed default here, since the proxy cannot unbox null into it.
        return method.ReturnType.IsValueType ? Activator.CreateInstance(method.ReturnType) : null;
    }

    /// <summary>
    /// Searches depth first: a child's whole subtree comes before its next sibling. The object
    /// itself is not compared.
    /// </summary>
    private IZephObject? Find(string name)
    {
        foreach (var child in children)
        {
            if (child.name == name)
                return child;
            if (((FakeView)child).Find(name) is { } deeper)
                return deeper;
        }
        return null;
    }

    /// <summary>
    /// Missing values count as 0. A stored one must be a boxed float, because unboxing does not
    /// convert an int or a double.
    /// </summary>
    private float Number(string name) => (float)(values.GetValueOrDefault(name) ?? 0f);

    private static string Axis(string prefix, char axis) => prefix.Length == 0 ? $"{axis}" : prefix + char.ToUpperInvariant(axis);
}

using System.Reflection;
using engine.core.interfaces;
using engine.core.utils;

namespace larkmoor.tests;

/// <summary>A display object that only remembers what was written to it.</summary>
public class FakeView : DispatchProxy
{
    private readonly Dictionary<string, object?> values = new() { ["scaleX"] = 1f, ["scaleY"] = 1f, ["alpha"] = 1f, ["active"] = true };

    public static T Make<T>(float x = 0, float y = 0) where T : class, IZephObject
    {
        var view = Create<T, FakeView>();
        (view.x, view.y) = (x, y);
        return view;
    }

    public static IZephObject Make(float x = 0, float y = 0) => Make<IZephObject>(x, y);

    protected override object? Invoke(MethodInfo? method, object?[]? args)
    {
        string name = method!.Name;
        switch (name)
        {
            case "clone":
                return this;
            case "addChild":
                return true;
            case "destroy":
                values["destroyed"] = true;
                return null;
            case "setPosition" or "setRotation" or "setEulerWorldRotation":
                var (x, y, z) = args is [Vec3 vector] ? vector : new Vec3((float)args![0]!, (float)args[1]!, (float)args[2]!);
                string prefix = name == "setPosition" ? "" : "rotation";
                values[Axis(prefix, 'x')] = x;
                values[Axis(prefix, 'y')] = y;
                values[Axis(prefix, 'z')] = z;
                return null;
            case "getPosition" or "getEulerRotation":
                string of = name == "getPosition" ? "" : "rotation";
                return new Vec3(Number(Axis(of, 'x')), Number(Axis(of, 'y')), Number(Axis(of, 'z')));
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
        return method.ReturnType.IsValueType ? Activator.CreateInstance(method.ReturnType) : null;
    }

    private float Number(string name) => (float)(values.GetValueOrDefault(name) ?? 0f);

    private static string Axis(string prefix, char axis) => prefix.Length == 0 ? $"{axis}" : prefix + char.ToUpperInvariant(axis);
}

using System.Reflection;

namespace larkmoor.tests;

/// <summary>Answers an interface with the few values that a test is about, by the names of its members.</summary>
public class Stub : DispatchProxy
{
    private Dictionary<string, object?> values = [];

    public static T Make<T>(params (string name, object? value)[] members) where T : class
    {
        var stub = Create<T, Stub>();
        ((Stub)(object)stub).values = members.ToDictionary(member => member.name, member => member.value);
        return stub;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? args)
    {
        string name = method!.Name.StartsWith("get_") ? method.Name[4..] : method.Name;
        object? value = values.GetValueOrDefault(name);
        if (value is Delegate answer)
            return answer.DynamicInvoke(args);
        return value ?? (method.ReturnType.IsValueType && method.ReturnType != typeof(void) ? Activator.CreateInstance(method.ReturnType) : null);
    }
}

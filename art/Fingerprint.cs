using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Reflection.Emit;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace larkmoor.art;

/// <summary>
/// Tells whether a function would still give the same result as in an earlier build: a hash of its code, of all code of ours that
/// it can reach, and of the values it captured. So a changed colour repaints the whole kit, but a new cow leaves the sounds alone.
/// </summary>
static partial class Fingerprint
{
    const BindingFlags Everything = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    static readonly Dictionary<short, OpCode> codes = typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);
    static readonly ConcurrentDictionary<Assembly, bool> ours = new();
    static readonly ConcurrentDictionary<Type, MethodBase[]> touched = new();
    static readonly ConcurrentDictionary<MethodBase, Body> bodies = new();
    static readonly ConcurrentDictionary<MethodBase, string> reachable = new();

    /// <summary>What one method says, and which other code of ours it leads to.</summary>
    sealed record Body(byte[] Hash, IReadOnlyList<MethodBase> Leads);

    public static string Of(Delegate function)
    {
        var text = new StringBuilder();
        Describe(function, text, 0, method => text.Append(Reachable(method)));
        return Hash(text.ToString());
    }

    /// <summary>All code of ours whose change would change the fingerprint.</summary>
    public static IReadOnlySet<MethodBase> Reach(Delegate function)
    {
        var starts = new HashSet<MethodBase>();
        Describe(function, new(), 0, method => starts.Add(method));
        Walk(starts, _ => { });
        return starts;
    }

    public static string Hash(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)), 0, 16);

    /// <summary>Libraries carry a signature, our own assemblies none.</summary>
    static bool IsOurs(Type type) => ours.GetOrAdd(type.Assembly, assembly => assembly.GetName().GetPublicKeyToken() is null or []);

    /// <summary>Writes down a captured value. Only plain data can be compared from one build to the next.</summary>
    /// <param name="runs">Is told each method that the value can be asked to run.</param>
    static void Describe(object? value, StringBuilder text, int depth, Action<MethodBase> runs)
    {
        if (depth > 20) throw new InvalidOperationException($"The values that an asset captures must be plain data; {value?.GetType()} goes round in circles.");
        switch (value)
        {
            case null or string or Type:
                text.Append(value).Append('\0');
                return;
            case IFormattable formattable when value.GetType() is { IsPrimitive: true } or { IsEnum: true }:
                text.Append(formattable.ToString(null, CultureInfo.InvariantCulture)).Append('\0');
                return;
            case bool or char:
                text.Append(value).Append('\0');
                return;
            case Delegate function:
                runs(function.Method);
                Describe(function.Target, text, depth + 1, runs);
                return;
            case IEnumerable list when !IsOurs(value.GetType()):
                foreach (var item in list) Describe(item, text, depth + 1, runs);
                text.Append(']');
                return;
        }
        var type = value.GetType();
        if (!IsOurs(type) && !type.IsValueType)
            throw new InvalidOperationException($"An asset captures a {type}, which can't be compared from one build to the next. Let it capture what that was made from.");
        for (var level = type; level != null && level != typeof(object); level = level.BaseType)
        {
            foreach (var method in Touched(level)) runs(method);
            foreach (var field in level.GetFields(Everything))
                if (!field.IsStatic) Describe(field.GetValue(value), text, depth + 1, runs);
        }
    }

    /// <summary>The hash of a method together with all code that it leads to.</summary>
    static string Reachable(MethodBase start) => reachable.GetOrAdd(start, _ =>
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        Walk([start], body => hash.AppendData(body.Hash));
        return Convert.ToHexString(hash.GetHashAndReset(), 0, 16);
    });

    /// <summary>Adds to some methods all that they lead to.</summary>
    static void Walk(HashSet<MethodBase> seen, Action<Body> visit)
    {
        var queue = new Queue<MethodBase>(seen);
        while (queue.TryDequeue(out var method))
        {
            var body = bodies.GetOrAdd(method, Read);
            visit(body);
            foreach (var next in body.Leads)
                if (seen.Add(next)) queue.Enqueue(next);
        }
    }

    static Body Read(MethodBase method)
    {
        var text = new StringBuilder(Plain(method.ToString()!));
        var leads = new List<MethodBase>();
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        var ofType = method.DeclaringType is { IsGenericType: true } generic ? generic.GetGenericArguments() : null;
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (int at = 0; at < code.Length;)
        {
            short value = code[at++];
            if (value == 0xFE) value = (short)(0xFE00 | code[at++]);
            text.Append(value).Append(' ');
            int size = 4;
            switch (codes[value].OperandType)
            {
                case OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType:
                    var member = method.Module.ResolveMember(BitConverter.ToInt32(code, at), ofType, ofMethod)!;
                    text.Append(Plain(member is Type type ? type.AssemblyQualifiedName ?? type.Name : member.DeclaringType?.AssemblyQualifiedName + member));
                    leads.AddRange(Led(member));
                    break;
                case OperandType.InlineString:
                    text.Append(method.Module.ResolveString(BitConverter.ToInt32(code, at)));
                    break;
                default:
                    size = SizeOf(codes[value].OperandType, code, at);
                    text.Append(Convert.ToHexString(code, at, size));
                    break;
            }
            at += size;
        }
        return new(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())), leads);
    }

    /// <summary>Numbers in the names that the compiler gives to lambdas change with every lambda above them.</summary>
    static string Plain(string name) => name.Contains('<') ? GivenNumber().Replace(name, "") : name;

    static int SizeOf(OperandType operand, byte[] code, int at) => operand switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
        _ => 4,
    };

    static IEnumerable<MethodBase> Led(MemberInfo member)
    {
        var type = member as Type ?? member.DeclaringType;
        if (type == null || !IsOurs(type)) return [];
        return member is MethodBase method ? [method, .. Touched(type)] : Touched(type);
    }

    /// <summary>What runs without being named by whoever uses a type: what sets up its fields, and what is called through a base or an interface.</summary>
    static MethodBase[] Touched(Type type) => touched.GetOrAdd(type, _ =>
    {
        if (!IsOurs(type) || type.ContainsGenericParameters) return [];
        var virtuals = type.GetMethods(Everything).Where(method => method.IsVirtual && !method.IsAbstract);
        return type.TypeInitializer is { } start ? [start, .. virtuals] : [.. virtuals];
    });

    [GeneratedRegex(@"(?<=>[A-Za-z_|]*)\d+(_\d+)?")]
    private static partial Regex GivenNumber();
}

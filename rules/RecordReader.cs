using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace engine.core.rules;

/// <summary>
/// Fills the members of a record from a document, each under its key (<see cref="KeyAttribute"/>). Members whose key is
/// missing keep what they have, so a default is simply what the field starts with, and a partial document never wipes
/// a full record. Lists, nested records and dictionaries by name are read the same way; a member of type
/// <see cref="Json"/> takes an object or an array, and stays empty for everything else.
/// Properties are set in the order of their declaration, for those where one setter looks at another's value.
/// </summary>
public static class RecordReader
{
    // Knowledge about types, not about the game: the same for every farm and every test.
    private static readonly ConcurrentDictionary<Type, Table> TABLES = new();

    public static T make<T>(Json source) where T : new()
    {
        object made = new T();
        read(made, source);
        return (T)made;
    }

    public static void read(object target, Json source)
    {
        var table = tableOf(target.GetType());
        if (table.ordered)
        {
            foreach (var row in table.rows)
                row.read(target, source[row.key]);
            return;
        }
        // A record has hundreds of rows and a document a few dozen members.
        foreach (var (key, value) in source.members)
        {
            if (table.byKey.TryGetValue(key, out var row))
                row.read(target, value);
        }
    }

    /// <summary>The same for documents whose values are all texts, such as the attributes of an element.</summary>
    /// <param name="target">The record.</param>
    /// <param name="source">Keys and values.</param>
    /// <param name="onNonsense">Hears of texts where a number belongs. Nothing is read from them.</param>
    public static void readTexts(object target, IEnumerable<KeyValuePair<string, string>> source, Action<string, string>? onNonsense = null)
    {
        var byKey = tableOf(target.GetType()).byKey;
        var document = Json.obj();
        foreach (var (key, value) in source)
        {
            if (!byKey.TryGetValue(key, out var row))
                continue;
            if (row.takes(value))
                document.set(key, value);
            else
                onNonsense?.Invoke(key, value);
        }
        read(target, document);
    }

    /// <summary>The record as a document again: every member under its key, null for what is missing. Documents inside are shared.</summary>
    public static Json write(object record)
    {
        var document = Json.obj();
        foreach (var row in tableOf(record.GetType()).rows)
        {
            document.set(row.key, row.get(record) switch
            {
                Json { exists: true } node => node,
                string text => text,
                bool flag => flag,
                int whole => whole,
                long whole => whole,
                float broken => broken,
                double broken => broken,
                null or Json => (string?)null,
                var other => throw new NotSupportedException($"'{row.key}' is a {other.GetType().Name}, which no document holds"),
            });
        }
        return document;
    }

    /// <summary>The keys that a record of this type reads, for checks of content files.</summary>
    public static IReadOnlyCollection<string> keysOf(Type type) => tableOf(type).byKey.Keys;

    private static Table tableOf(Type type) => TABLES.GetOrAdd(type, static key => new Table(key));

    /// <summary>The value of a node as the given type, or null when this type has no reading.</summary>
    private static object? convert(Json value, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return value.asText();
        if (type == typeof(Json))
            return value.isObject || value.isArray ? value : Json.empty;
        if (type == typeof(int))
            return value.asInt();
        if (type == typeof(bool))
            return value.asBool() ? TRUE : FALSE;
        if (type == typeof(float))
            return value.asFloat();
        if (type == typeof(long))
            return value.asLong();
        if (type == typeof(double))
            return value.asDouble();
        if (type.IsEnum)
            return value.isText && Enum.TryParse(type, value.asText(), true, out object? named) ? named : Enum.ToObject(type, value.asInt());
        if (type.IsArray)
        {
            var element = type.GetElementType()!;
            var array = Array.CreateInstance(element, value.count);
            for (int i = 0; i < array.Length; i++)
                array.SetValue(convert(value[i], element), i);
            return array;
        }
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (var item in value)
                list.Add(convert(item, type.GenericTypeArguments[0]));
            return list;
        }
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
        {
            var map = (IDictionary)Activator.CreateInstance(type)!;
            foreach (var (key, item) in value.members)
                map[Convert.ChangeType(key, type.GenericTypeArguments[0], CultureInfo.InvariantCulture)] = convert(item, type.GenericTypeArguments[1]);
            return map;
        }
        object record = Activator.CreateInstance(type)!;
        read(record, value);
        return record;
    }

    private static readonly object TRUE = true;
    private static readonly object FALSE = false;

    private sealed class Table
    {
        public readonly List<Row> rows = [];
        public readonly Dictionary<string, Row> byKey = [];
        public readonly bool ordered;

        public Table(Type type)
        {
            // Bases first: what they declare stands before what builds on it.
            var line = new Stack<Type>();
            for (var at = type; at != null && at != typeof(object); at = at.BaseType)
                line.Push(at);
            const BindingFlags OWN = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            foreach (var member in line.SelectMany(at => at.GetMembers(OWN).OrderBy(member => member.MetadataToken)))
            {
                string? key = member.GetCustomAttribute<KeyAttribute>()?.key;
                if (member is FieldInfo field && (key != null || (field.IsPublic && !field.IsInitOnly && !field.IsDefined(typeof(NotReadAttribute)))))
                {
                    add(new Row(key ?? field.Name, field.FieldType, field.GetValue, field.SetValue));
                }
                else if (member is PropertyInfo property && key != null)
                {
                    ordered |= property.SetMethod?.IsDefined(typeof(CompilerGeneratedAttribute)) != true; // one that was written out may look at another's value
                    add(new Row(key, property.PropertyType, property.GetValue, property.SetValue));
                }
            }
        }

        private void add(Row row)
        {
            rows.Add(row);
            if (!byKey.TryAdd(row.key, row))
                throw new InvalidOperationException($"two members are read from the key '{row.key}'");
        }
    }

    private sealed class Row(string key, Type type, Func<object, object?> get, Action<object, object?> set)
    {
        private readonly Type _type = Nullable.GetUnderlyingType(type) ?? type;

        public string key { get; } = key;
        public Func<object, object?> get { get; } = get;

        public bool takes(string text) =>
            _type == typeof(int) ? int.TryParse(text, CultureInfo.InvariantCulture, out _)
            : _type != typeof(long) || long.TryParse(text, CultureInfo.InvariantCulture, out _);

        public void read(object target, Json value)
        {
            if (!value.isNull)
                set(target, convert(value, _type));
        }
    }
}

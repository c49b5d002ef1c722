using System.Collections;
using System.Globalization;

namespace engine.core.rules;

/// <summary>
/// A JSON document or a piece of one. What is missing reads as an empty node (no text, 0, false), so that a long
/// path can be read without a check at each step: <c>record["drop"]["items"][0].getInt("count", 1)</c>.
/// Members keep their order. A node that is put in two places is shared by both; <see cref="clone"/> parts them.
/// </summary>
public sealed partial class Json : IEnumerable<Json>
{
    /// <summary>What every missing key and index reads as. Nothing can be written into it.</summary>
    public static readonly Json empty = new(JsonKind.Missing);

    /// <summary>Below this size a walk over the members is quicker than a look into an index.</summary>
    private const int INDEX_FROM = 10;

    /// <summary>Whole numbers up to here have the same digits as a float, as a double and as an integer.</summary>
    private const int EXACT = 1_000_000;

    private static readonly List<KeyValuePair<string, Json>> NO_MEMBERS = [];

    // Values never change once made, so the frequent ones are made once.
    private static readonly Json TRUE = new(JsonKind.Bool, 1);
    private static readonly Json FALSE = new(JsonKind.Bool);
    private static readonly Json[] SMALL = [.. Enumerable.Range(0, 128).Select(value => new Json(JsonKind.Integer, value))];

    private readonly JsonKind _kind;
    private readonly long _bits;     // Bool, Integer, and the bits of a Float
    private object? _value;          // string, List<Json>, List<KeyValuePair<string, Json>>, or the document of which this is a copy
    private Dictionary<string, int>? _index;

    private Json(JsonKind kind, long bits = 0, object? value = null)
    {
        _kind = kind;
        _bits = bits;
        _value = value;
    }

    // ---- making ----

    /// <summary>A new object: <c>Json.obj(("id", 5), ("name", "Barn"))</c>.</summary>
    public static Json obj(params ReadOnlySpan<(string key, Json value)> members)
    {
        var made = new Json(JsonKind.Object, 0, new List<KeyValuePair<string, Json>>(members.Length));
        foreach (var (key, value) in members)
            made.set(key, value);
        return made;
    }

    public static Json array(params ReadOnlySpan<Json> items)
    {
        var made = new Json(JsonKind.Array, 0, new List<Json>(items.Length));
        foreach (var item in items)
            made.add(item);
        return made;
    }

    public static Json array<T>(IEnumerable<T> items, Func<T, Json> convert)
    {
        var made = array();
        foreach (var item in items)
            made.add(convert(item));
        return made;
    }

    public static implicit operator Json(string? value) =>
        value == null ? new Json(JsonKind.Null) : new Json(JsonKind.Text, 0, value);

    public static implicit operator Json(bool value) => value ? TRUE : FALSE;
    public static implicit operator Json(int value) => (long)value;
    public static implicit operator Json(long value) => value is >= 0 and < 128 ? SMALL[value] : new(JsonKind.Integer, value);
    public static implicit operator Json(double value) => new(JsonKind.Float, BitConverter.DoubleToInt64Bits(value));

    /// <summary>By way of its text, so that 0.1f is written as 0.1 and not with the digits that a double adds.</summary>
    public static implicit operator Json(float value) => value == MathF.Truncate(value) && Math.Abs(value) < EXACT
        ? (double)value
        : double.Parse(value.ToString("R", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    // ---- what it is ----

    public JsonKind kind => _kind;
    public bool exists => _kind != JsonKind.Missing;
    public bool isNull => _kind is JsonKind.Missing or JsonKind.Null;
    public bool isObject => _kind == JsonKind.Object;
    public bool isArray => _kind == JsonKind.Array;
    public bool isText => _kind == JsonKind.Text;
    public bool isBool => _kind == JsonKind.Bool;
    public bool isNumber => _kind is JsonKind.Integer or JsonKind.Float;

    /// <summary>How many items or members it holds; 0 for everything that holds none.</summary>
    public int count => _kind switch
    {
        JsonKind.Object => memberList.Count,
        JsonKind.Array => itemList.Count,
        _ => 0,
    };

    private List<KeyValuePair<string, Json>> memberList => _value as List<KeyValuePair<string, Json>> ?? takeOverMembers();
    private List<Json> itemList => _value as List<Json> ?? takeOverItems();

    private List<KeyValuePair<string, Json>> takeOverMembers() =>
        takeOver(static original => original.memberList.ConvertAll(static member => KeyValuePair.Create(member.Key, member.Value.copyLater())));

    private List<Json> takeOverItems() => takeOver(static original => original.itemList.ConvertAll(static item => item.copyLater()));

    /// <summary>A copy that is made piece by piece, as somebody looks at it. Nobody may change this document any more.</summary>
    private Json copyLater() => _kind is JsonKind.Object or JsonKind.Array ? new Json(_kind, 0, this) : this;

    /// <summary>Several threads may look at once: what the first one made counts for all.</summary>
    private List<T> takeOver<T>(Func<Json, List<T>> copy)
    {
        object? before = _value;
        return before as List<T> ?? Interlocked.CompareExchange(ref _value, copy((Json)before!), before) as List<T> ?? (List<T>)_value!;
    }

    // ---- looking in ----

    public Json this[string key]
    {
        get
        {
            int at = find(key);
            return at < 0 ? empty : memberList[at].Value;
        }
        set => set(key, value);
    }

    public Json this[int index]
    {
        get
        {
            if (index < 0 || index >= count)
                return empty;
            return _kind == JsonKind.Array ? itemList[index] : memberList[index].Value;
        }
        set
        {
            if (_kind != JsonKind.Array)
                throw new InvalidOperationException($"{_kind} has no places to set");
            itemList[index] = value.exists ? value : new Json(JsonKind.Null);
        }
    }

    public bool has(string key) => find(key) >= 0;

    /// <summary>Names and values in the order of the document; empty for everything but an object.</summary>
    public IReadOnlyList<KeyValuePair<string, Json>> members => _kind == JsonKind.Object ? memberList : NO_MEMBERS;

    public IEnumerable<string> keys => members.Select(member => member.Key);

    /// <summary>The items of an array, the values of an object.</summary>
    public Enumerator GetEnumerator() => new(this);

    IEnumerator<Json> IEnumerable<Json>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>A structure, so that a loop over a node leaves nothing behind.</summary>
    public struct Enumerator(Json node) : IEnumerator<Json>
    {
        private int _at = -1;

        public readonly Json Current => node[_at];
        readonly object IEnumerator.Current => Current;

        public bool MoveNext() => ++_at < node.count;
        public void Reset() => _at = -1;
        public readonly void Dispose()
        {
        }
    }

    private int find(string key)
    {
        if (_kind != JsonKind.Object)
            return -1;
        var list = memberList;
        if (list.Count < INDEX_FROM)
        {
            for (int i = 0; i < list.Count; i++)
            {
                if (list[i].Key == key)
                    return i;
            }
            return -1;
        }
        // Built aside and set when whole: several threads may read one document.
        var index = _index ?? makeIndex(list);
        return index.TryGetValue(key, out int at) ? at : -1;
    }

    private Dictionary<string, int> makeIndex(List<KeyValuePair<string, Json>> list)
    {
        var index = new Dictionary<string, int>(list.Count);
        for (int i = 0; i < list.Count; i++)
            index[list[i].Key] = i;
        return _index = index;
    }

    // ---- its own value; numbers, texts and truth values stand in for each other ----

    public string asText(string fallback = "") => _kind switch
    {
        JsonKind.Text => (string)_value!,
        JsonKind.Integer => _bits.ToString(CultureInfo.InvariantCulture),
        JsonKind.Float => number.ToString("R", CultureInfo.InvariantCulture),
        JsonKind.Bool => _bits != 0 ? "true" : "false",
        JsonKind.Array or JsonKind.Object => toText(),
        _ => fallback,
    };

    public int asInt(int fallback = 0) => (int)Math.Clamp(asLong(fallback), int.MinValue, int.MaxValue);

    public long asLong(long fallback = 0)
    {
        switch (_kind)
        {
            case JsonKind.Integer or JsonKind.Bool:
                return _bits;
            case JsonKind.Float:
                return (long)number;
            case JsonKind.Text:
                string text = (string)_value!;
                if (long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out long whole))
                    return whole;
                return tryNumber(text, out double broken) ? (long)broken : fallback;
            default:
                return fallback;
        }
    }

    public double asDouble(double fallback = 0) => _kind switch
    {
        JsonKind.Integer or JsonKind.Bool => _bits,
        JsonKind.Float => number,
        JsonKind.Text => tryNumber((string)_value!, out double parsed) ? parsed : fallback,
        _ => fallback,
    };

    public float asFloat(float fallback = 0) => (float)asDouble(fallback);

    /// <summary>
    /// A flag counts as set as soon as it says anything but no: false are only false, "false" and the empty text, so
    /// the number 0 is true. For values that are written as 0 and 1, ask <see cref="asInt"/>.
    /// </summary>
    public bool asBool(bool fallback = false) => _kind switch
    {
        JsonKind.Bool => _bits != 0,
        JsonKind.Text => !((string)_value! is "" || "false".Equals((string)_value!, StringComparison.OrdinalIgnoreCase)),
        JsonKind.Missing or JsonKind.Null => fallback,
        _ => true,
    };

    // ---- values of members ----

    public string getText(string key, string fallback = "") => this[key].asText(fallback);

    /// <summary>For the places where no text and an empty one are not the same.</summary>
    public string? getTextOrNull(string key) => this[key].isNull ? null : this[key].asText();

    public int getInt(string key, int fallback = 0) => this[key].asInt(fallback);
    public long getLong(string key, long fallback = 0) => this[key].asLong(fallback);
    public double getDouble(string key, double fallback = 0) => this[key].asDouble(fallback);
    public float getFloat(string key, float fallback = 0) => this[key].asFloat(fallback);
    public bool getBool(string key, bool fallback = false) => this[key].asBool(fallback);

    private double number => BitConverter.Int64BitsToDouble(_bits);

    private static bool tryNumber(string text, out double value) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value) && double.IsFinite(value);

    // ---- changing ----

    /// <summary>A known key keeps its place. Setting a missing node removes the key: an optional value stays one.</summary>
    public Json set(string key, Json value)
    {
        if (_kind != JsonKind.Object)
            throw new InvalidOperationException($"{_kind} has no members, so '{key}' cannot be set");
        if (!value.exists)
        {
            remove(key);
            return this;
        }
        int at = find(key);
        if (at >= 0)
        {
            memberList[at] = new(memberList[at].Key, value);
            return this;
        }
        _index?.Add(key, memberList.Count);
        memberList.Add(new(key, value));
        return this;
    }

    public Json add(Json item)
    {
        if (_kind != JsonKind.Array)
            throw new InvalidOperationException($"{_kind} is no array to add to");
        itemList.Add(item.exists ? item : new Json(JsonKind.Null));
        return this;
    }

    public bool remove(string key)
    {
        int at = find(key);
        if (at < 0)
            return false;
        memberList.RemoveAt(at);
        _index = null;
        return true;
    }

    public void removeAt(int index)
    {
        if (_kind == JsonKind.Array)
        {
            itemList.RemoveAt(index);
        }
        else if (_kind == JsonKind.Object)
        {
            memberList.RemoveAt(index);
            _index = null;
        }
    }

    /// <summary>The object under this key, made when there is none yet: for writing along a path.</summary>
    public Json objectAt(string key) => this[key].isObject ? this[key] : set(key, obj())[key];

    /// <summary>The array under this key, made when there is none yet.</summary>
    public Json arrayAt(string key) => this[key].isArray ? this[key] : set(key, array())[key];

    /// <summary>Takes over the members of another object; objects on both sides are merged, all else is replaced.</summary>
    public Json merge(Json other)
    {
        foreach (var (key, value) in other.members)
        {
            if (value.isObject && this[key].isObject)
            {
                this[key].merge(value);
            }
            else
                set(key, value.clone());
        }
        return this;
    }

    public Json clone()
    {
        switch (_kind)
        {
            case JsonKind.Array or JsonKind.Object when _value is Json original:
                return new Json(_kind, 0, original);
            case JsonKind.Array:
                var items = new List<Json>(itemList.Count);
                foreach (var item in itemList)
                    items.Add(item.clone());
                return new Json(_kind, 0, items);
            case JsonKind.Object:
                var list = new List<KeyValuePair<string, Json>>(memberList.Count);
                foreach (var (key, value) in memberList)
                    list.Add(new(key, value.clone()));
                return new Json(_kind, 0, list);
            default:
                return this;
        }
    }

    /// <summary>Whether the texts of both are the same, letter by letter. It is quick for a <see cref="clone"/> and what it was made of: they share all that can't change.</summary>
    public bool isWrittenLike(Json other)
    {
        if (ReferenceEquals(this, other))
            return true;
        if (_kind != other._kind || _bits != other._bits)
            return false;
        switch (_kind)
        {
            case JsonKind.Text:
                return (string)_value! == (string)other._value!;
            case JsonKind.Array:
                var (items, others) = (itemList, other.itemList);
                if (items.Count != others.Count)
                    return false;
                for (int i = 0; i < items.Count; i++)
                {
                    if (!items[i].isWrittenLike(others[i]))
                        return false;
                }
                return true;
            case JsonKind.Object:
                var (members, otherMembers) = (memberList, other.memberList);
                if (members.Count != otherMembers.Count)
                    return false;
                for (int i = 0; i < members.Count; i++)
                {
                    if (members[i].Key != otherMembers[i].Key || !members[i].Value.isWrittenLike(otherMembers[i].Value))
                        return false;
                }
                return true;
            default:
                return true;
        }
    }

    /// <summary>Same content; the order of members and the way a number is written don't matter.</summary>
    public bool sameAs(Json other)
    {
        if (isNumber && other.isNumber)
            return _kind == other._kind ? _bits == other._bits : asDouble() == other.asDouble();
        if (_kind != other._kind || count != other.count)
            return false;
        return _kind switch
        {
            JsonKind.Text => (string)_value! == (string)other._value!,
            JsonKind.Bool => _bits == other._bits,
            JsonKind.Array => itemList.Zip(other.itemList).All(pair => pair.First.sameAs(pair.Second)),
            JsonKind.Object => memberList.All(member => other.has(member.Key) && member.Value.sameAs(other[member.Key])),
            _ => true,
        };
    }
}

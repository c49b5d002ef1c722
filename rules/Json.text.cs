using System.Buffers;
using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace engine.core.rules;

/// <summary>Reading and writing of JSON text.</summary>
public sealed partial class Json
{
    private const int MAX_DEPTH = 256;

    /// <summary>Up to this many members, comparing all with all is quicker than hashing them.</summary>
    private const int MANY = 40;

    private static readonly Json EMPTY_TEXT = new(JsonKind.Text, 0, "");

    private static readonly JsonReaderOptions READING = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
        MaxDepth = MAX_DEPTH,
    };

    /// <summary>From so many characters on a text is worth being remembered, and so many texts at most.</summary>
    private const int LARGE = 50_000, MOST_KNOWN = 100;

    private static readonly ConcurrentDictionary<string, Json> KNOWN = new(EqualityComparer<string>.Create((one, other) => one == other, text => text.Length));

    /// <summary>Who reads a large text that was read before gets a copy of what it said, and pays only for what he looks at. For scripts and tests, which start hundreds of games with the same content.</summary>
    public static bool remembers { get; set; }

    /// <summary>Of who has just read a small document here: the next one, such as another object of the same farm, has the same names.</summary>
    [ThreadStatic]
    private static Scratch? _spare;

    /// <summary>Throws a <see cref="JsonException"/> that names line and place when the text is no JSON.</summary>
    public static Json parse(string text)
    {
        if (!remembers || text.Length < LARGE)
            return parseAnew(text);
        if (!KNOWN.TryGetValue(text, out var known))
        {
            known = parseAnew(text);
            if (KNOWN.Count < MOST_KNOWN)
                KNOWN.TryAdd(text, known);
        }
        return known.copyLater();
    }

    private static Json parseAnew(string text)
    {
        byte[] buffer = ArrayPool<byte>.Shared.Rent(Encoding.UTF8.GetByteCount(text));
        try
        {
            int length = Encoding.UTF8.GetBytes(text, buffer);
            return parse(buffer.AsSpan(0, length));
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }
    }

    public static Json parse(ReadOnlySpan<byte> utf8)
    {
        if (utf8.StartsWith(Encoding.UTF8.Preamble))
            utf8 = utf8[Encoding.UTF8.Preamble.Length..];
        var reader = new Utf8JsonReader(utf8, READING);
        reader.Read();
        var scratch = _spare ?? new Scratch();
        _spare = null; // what breaks off leaves something in it
        Json root;
        try
        {
            root = read(ref reader, scratch);
        }
        catch (InvalidOperationException error) // half an emoji, or bytes that are no letters
        {
            throw new JsonException(error.Message, error);
        }
        if (reader.Read())
            throw new JsonException("more text after the end of the document");
        if (scratch.isSmall)
            _spare = scratch;
        return root;
    }

    /// <summary>For text from outside: false, and an empty node, when it is no JSON.</summary>
    public static bool tryParse([NotNullWhen(true)] string? text, out Json result)
    {
        result = empty;
        if (string.IsNullOrWhiteSpace(text))
            return false;
        try
        {
            result = parse(text);
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    public string toText(bool indented = false)
    {
        using var buffer = new PooledBuffer();
        write(buffer, indented);
        return Encoding.UTF8.GetString(buffer.written);
    }

    public byte[] toBytes(bool indented = false)
    {
        using var buffer = new PooledBuffer();
        write(buffer, indented);
        return buffer.written.ToArray();
    }

    public void write(IBufferWriter<byte> target, bool indented = false)
    {
        using var writer = new Utf8JsonWriter(target, new JsonWriterOptions
        {
            Indented = indented,
            // Texts of all scripts stay readable; nothing of this is ever pasted into a page.
            Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
            MaxDepth = MAX_DEPTH,
            SkipValidation = true,
        });
        write(writer);
    }

    public override string ToString() => toText();

    private static Json read(ref Utf8JsonReader reader, Scratch scratch)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                int firstMember = scratch.members.Count;
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    string name = scratch.name(ref reader);
                    reader.Read();
                    scratch.members.Add(new(name, read(ref reader, scratch)));
                }
                return new Json(JsonKind.Object, 0, withoutRepeats(take(scratch.members, firstMember)));
            case JsonTokenType.StartArray:
                int firstItem = scratch.items.Count;
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    scratch.items.Add(read(ref reader, scratch));
                return new Json(JsonKind.Array, 0, take(scratch.items, firstItem));
            case JsonTokenType.String:
                return reader.ValueSpan.Length == 0 ? EMPTY_TEXT : new Json(JsonKind.Text, 0, reader.GetString()!);
            case JsonTokenType.Number:
                return reader.TryGetInt64(out long whole) ? (Json)whole : (Json)reader.GetDouble();
            case JsonTokenType.True:
                return true;
            case JsonTokenType.False:
                return false;
            default:
                return new Json(JsonKind.Null);
        }
    }

    /// <summary>What was gathered since the given place, in a list of just its size.</summary>
    private static List<T> take<T>(List<T> gathered, int from)
    {
        var own = gathered.GetRange(from, gathered.Count - from);
        gathered.RemoveRange(from, own.Count);
        return own;
    }

    /// <summary>Of a key that stands there twice, the last one counts. Names are pooled, so it is enough to compare references.</summary>
    private static List<KeyValuePair<string, Json>> withoutRepeats(List<KeyValuePair<string, Json>> members)
    {
        if (members.Count <= MANY ? !anyRepeat(members) : members.DistinctBy(member => member.Key).Count() == members.Count)
            return members;
        var cleaned = obj();
        foreach (var (key, value) in members)
            cleaned.set(key, value);
        return cleaned.memberList;

        static bool anyRepeat(List<KeyValuePair<string, Json>> members)
        {
            for (int i = 1; i < members.Count; i++)
            {
                for (int j = 0; j < i; j++)
                {
                    if (ReferenceEquals(members[i].Key, members[j].Key))
                        return true;
                }
            }
            return false;
        }
    }

    private void write(Utf8JsonWriter writer)
    {
        switch (_kind)
        {
            case JsonKind.Object or JsonKind.Array when _value is Json original:
                original.write(writer);
                break;
            case JsonKind.Object:
                writer.WriteStartObject();
                foreach (var (key, value) in memberList)
                {
                    writer.WritePropertyName(key);
                    value.write(writer);
                }
                writer.WriteEndObject();
                break;
            case JsonKind.Array:
                writer.WriteStartArray();
                foreach (var item in itemList)
                    item.write(writer);
                writer.WriteEndArray();
                break;
            case JsonKind.Text:
                writer.WriteStringValue((string)_value!);
                break;
            case JsonKind.Integer:
                writer.WriteNumberValue(_bits);
                break;
            case JsonKind.Float when Math.Abs(number) < EXACT && BitConverter.DoubleToInt64Bits((long)number) == _bits: // the same digits, and sooner
                writer.WriteNumberValue((long)number);
                break;
            case JsonKind.Float when double.IsFinite(number):
                writer.WriteNumberValue(number);
                break;
            case JsonKind.Bool:
                writer.WriteBooleanValue(_bits != 0);
                break;
            default:
                writer.WriteNullValue();
                break;
        }
    }

    /// <summary>What the reading of one document shares: lists to gather in, and one string for each name, since thousands of records have a few hundred.</summary>
    private sealed class Scratch
    {
        public readonly List<KeyValuePair<string, Json>> members = [];
        public readonly List<Json> items = [];

        private readonly HashSet<string> _names = [];
        private readonly HashSet<string>.AlternateLookup<ReadOnlySpan<char>> _lookup;
        private int _letters;

        public Scratch() => _lookup = _names.GetAlternateLookup<ReadOnlySpan<char>>();

        public bool isSmall => _letters < 10_000;

        public string name(ref Utf8JsonReader reader)
        {
            Span<char> buffer = stackalloc char[64];
            ReadOnlySpan<char> name = reader.ValueSpan.Length > buffer.Length ? reader.GetString() : buffer[..reader.CopyString(buffer)];
            if (_lookup.TryGetValue(name, out string? known))
                return known;
            string made = name.ToString();
            _names.Add(made);
            _letters += made.Length;
            return made;
        }
    }
}

using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace engine.core.rules;

/// <summary>Reading and writing of JSON text.</summary>
public sealed partial class Json
{
    private const int MAX_DEPTH = 256;

    private static readonly JsonReaderOptions READING = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
        MaxDepth = MAX_DEPTH,
    };

    /// <summary>Throws a <see cref="JsonException"/> that names line and place when the text is no JSON.</summary>
    public static Json parse(string text)
    {
        byte[] buffer = ArrayPool<byte>.Shared.Rent(Encoding.UTF8.GetMaxByteCount(text.Length));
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
        {
            utf8 = utf8[Encoding.UTF8.Preamble.Length..];
        }
        var reader = new Utf8JsonReader(utf8, READING);
        reader.Read();
        var root = read(ref reader, new NamePool());
        if (reader.Read())
        {
            throw new JsonException("more text after the end of the document");
        }
        return root;
    }

    /// <summary>For text from outside: false, and an empty node, when it is no JSON.</summary>
    public static bool tryParse([NotNullWhen(true)] string? text, out Json result)
    {
        result = empty;
        if (string.IsNullOrWhiteSpace(text))
        {
            return false;
        }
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
        var buffer = new ArrayBufferWriter<byte>(256);
        write(buffer, indented);
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    public byte[] toBytes(bool indented = false)
    {
        var buffer = new ArrayBufferWriter<byte>(256);
        write(buffer, indented);
        return buffer.WrittenSpan.ToArray();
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

    private static Json read(ref Utf8JsonReader reader, NamePool names)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                var members = new List<KeyValuePair<string, Json>>();
                var made = new Json(JsonKind.Object, 0, members);
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    string name = names.take(ref reader);
                    reader.Read();
                    // By way of set: of a key that stands there twice, the last one counts.
                    made.set(name, read(ref reader, names));
                }
                members.TrimExcess();
                return made;
            case JsonTokenType.StartArray:
                var items = new List<Json>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                {
                    items.Add(read(ref reader, names));
                }
                return new Json(JsonKind.Array, 0, items);
            case JsonTokenType.String:
                return new Json(JsonKind.Text, 0, reader.GetString()!);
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

    private void write(Utf8JsonWriter writer)
    {
        switch (_kind)
        {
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
                {
                    item.write(writer);
                }
                writer.WriteEndArray();
                break;
            case JsonKind.Text:
                writer.WriteStringValue((string)_value!);
                break;
            case JsonKind.Integer:
                writer.WriteNumberValue(_bits);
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

    /// <summary>One string for each name of a document: thousands of records share a few hundred names.</summary>
    private sealed class NamePool
    {
        private readonly HashSet<string> _names = [];
        private readonly HashSet<string>.AlternateLookup<ReadOnlySpan<char>> _lookup;

        public NamePool() => _lookup = _names.GetAlternateLookup<ReadOnlySpan<char>>();

        public string take(ref Utf8JsonReader reader)
        {
            Span<char> buffer = stackalloc char[64];
            if (reader.ValueSpan.Length > buffer.Length)
            {
                return reader.GetString()!;
            }
            ReadOnlySpan<char> name = buffer[..reader.CopyString(buffer)];
            if (_lookup.TryGetValue(name, out string? known))
            {
                return known;
            }
            string made = name.ToString();
            _names.Add(made);
            return made;
        }
    }
}

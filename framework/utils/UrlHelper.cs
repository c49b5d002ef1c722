/*
 * Cuts and joins paths as plain text, builds queries for the game server, and encodes and decodes
 * text for addresses. The encoders differ in their output: escapeDataString hands over to Uri,
 * escapeInternal writes upper-case hex and picks its allowed characters by a flag, and the
 * UrlEncode chain writes a space as a plus and its hex in lower case. The class keeps no state of
 * its own, but createRequest takes the current player and location from GameContext before it
 * passes the fields to CreateQueryString.
 */
namespace engine.core.utils;

/// <summary>File names in paths, and the parts of addresses and queries.</summary>
public static class UrlHelper
{
    /// <summary>
    /// The percent sign is in neither list, so a text that is already escaped is escaped again: %20
    /// becomes %2520.
    /// </summary>
    private const string ALLOWED_ENCODED_URL_PUNCTUATION_CHARS = "-._~:/?#[]@!$'&()*+,;=";
    private const string ALLOWED_ENCODED_DATA_PUNCTUATION_CHARS = "-._~";
    private const string _hexChars = "0123456789abcdef";

    private static readonly char[] SEPARATORS = ['/', '\\'];

    // ---- paths ----

    public static string getFileName(string path) => path[(path.LastIndexOfAny(SEPARATORS) + 1)..];

    public static string getFileName(string path, bool withExtension)
    {
        // The point is sought in the name alone, so one in a folder doesn't count: v1.2/readme
        // gives readme, and a/b.tar.gz gives b.tar.
        string name = getFileName(path);
        int dot = withExtension ? -1 : name.LastIndexOf('.');
        return dot < 0 ? name : name[..dot];
    }

    public static string getFileNameWithoutExtension(string path) => getFileName(path, withExtension: false);

    /// <summary>Everything behind the last point, without it.</summary>
    public static string getFileExtension(string? path)
    {
        int dot = path?.LastIndexOf('.') ?? -1;
        return dot < 0 ? "" : path![(dot + 1)..];
    }

    public static string? replaceFileExtension(string? path, string? newExtension)
    {
        if (string.IsNullOrEmpty(path))
            return path;
        int dot = path.LastIndexOf('.');
        string bare = dot < 0 ? path : path[..dot];
        // The new extension comes without its point: img.png with jpg gives img.jpg, and with null
        // or an empty text just img.
        return string.IsNullOrEmpty(newExtension) ? bare : $"{bare}.{newExtension}";
    }

    /// <summary>The path of a resource below the place where all of them lie.</summary>
    public static string getBaseFilePath(string fullUrl)
    {
        string root = ResourcePaths.getRootUrl("");
        return fullUrl.StartsWith(root, StringComparison.Ordinal) ? fullUrl[root.Length..] : fullUrl;
    }

    /// <summary>Joins parts by one slash each, whatever separators they bring; the last part keeps those at its end.</summary>
    public static string combineUrlParts(params string[]? parts)
    {
        if (parts is null || parts.Length == 0)
            return "";
        if (parts.Length == 1)
            return parts[0];
        // The parts a/, /b/ and c/ become a/b/c/. The first keeps the separators it starts with,
        // so a path from the root stays one.
        var trimmed = parts.Select((part, i) => i == 0 ? part.TrimEnd(SEPARATORS)
            : i == parts.Length - 1 ? part.TrimStart(SEPARATORS)
            : part.Trim(SEPARATORS));
        return string.Join('/', trimmed);
    }

    // ---- queries ----

    public static string CreateQueryString(URLVariables variables) =>
        string.Join('&', variables.Select(pair => $"{escapeDataString(pair.Key)}={escapeDataString(pair.Value!)}"));

    /// <summary>The relative address of a controller on the game server, for the player where he is.</summary>
    public static string createRequest(string controller, URLVariables? variables)
    {
        // A collection that the caller passes is itself changed, as both fields are written into
        // it. Without a current location the setter of URLVariables ignores the null: no
        // location_id is added, and one that was there stays.
        variables ??= [];
        variables["server_user_id"] = GameContext.gameManager.userManager.player.farmID;
        variables["location_id"] = GameContext.gameManager.locationManager.currentLocation?.idAsString;
        return $"{controller}?{CreateQueryString(variables)}";
    }

    /// <summary>An address for a log: its query may hold keys.</summary>
    public static string withoutQuery(string url) => url.IndexOf('?') is >= 0 and var at ? url[..at] : url;

    /// <summary>Adds a parameter as it stands.</summary>
    public static string AddParamTooUrl(string url, string name, string value) => $"{url}{(url.Contains('?') ? '&' : '?')}{name}={value}";

    // ---- percent-encoding ----

    public static string escapeDataString(string text) => Uri.EscapeDataString(text);

    /// <summary>Leaves the separators of an address as they are.</summary>
    public static string escapeUrlString(string text) => escapeInternal(text, isUrlData: true);

    public static string escapeInternal(string text, bool isUrlData)
    {
        var escaped = new StringBuilder(text.Length);
        Span<byte> bytes = stackalloc byte[4];
        // Going by runes keeps a surrogate pair together, so an emoji is encoded as one sequence
        // of four bytes, which is the most a rune can take. Half a pair on its own comes out as
        // the replacement character, %EF%BF%BD.
        foreach (var rune in text.EnumerateRunes())
        {
            if (rune.IsBmp && isAllowedUrlChar((char)rune.Value, isUrlData))
            {
                escaped.Append((char)rune.Value);
                continue;
            }
            // The letter é has the UTF-8 bytes C3 and A9 and becomes %C3%A9.
            foreach (byte b in bytes[..rune.EncodeToUtf8(bytes)])
                escaped.Append('%').Append(b.ToString("X2", CultureInfo.InvariantCulture));
        }
        return escaped.ToString();
    }

    public static bool isAllowedUrlChar(char c, bool isUrlChar) =>
        char.IsAsciiLetter(c) || char.IsDigit(c)
        || (isUrlChar ? ALLOWED_ENCODED_URL_PUNCTUATION_CHARS : ALLOWED_ENCODED_DATA_PUNCTUATION_CHARS).Contains(c);

    public static byte[] utf8CharToBytes(char c) => Encoding.UTF8.GetBytes([c]);

    public static string unescapeDataString(string text) => Uri.UnescapeDataString(text);

    /// <summary>As <see cref="unescapeDataString"/>, but a broken sequence is an error.</summary>
    public static string unescapeDataStringInternal(string text)
    {
        // Bytes are gathered first and decoded together at the end, because one character may be
        // spread over several escapes: %C3%A9 is a single é.
        var bytes = new List<byte>(text.Length);
        for (int at = 0; at < text.Length;)
        {
            if (text[at] != '%')
            {
                int end = text.IndexOf('%', at);
                end = end < 0 ? text.Length : end;
                bytes.AddRange(Encoding.UTF8.GetBytes(text[at..end]));
                at = end;
                continue;
            }
            // Two hex digits must follow the percent sign. A text that ends in %4 throws here, and
            // %zz gets the same type of exception from byte.Parse.
            if (at + 2 >= text.Length)
                throw new FormatException($"Invalid escaped HEX sequence at position #{at}: '{text}'");
            bytes.Add(byte.Parse(text.AsSpan(at + 1, 2), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture));
            at += 3;
        }
        return Encoding.UTF8.GetString([.. bytes]);
    }

    // ---- form encoding ----

    public static string? UrlEncode(string? text) => UrlEncode(text, Encoding.UTF8);

    public static string? UrlEncode(string? text, Encoding? encoding)
    {
        // A text with nothing to encode is returned as it is, without a trip through bytes.
        if (string.IsNullOrEmpty(text) || text.All(c => char.IsAsciiLetterOrDigit(c) || notEncoded(c)))
            return text;
        byte[] bytes = (encoding ?? Encoding.UTF8).GetBytes(text);
        return Encoding.ASCII.GetString(InternalUrlEncodeToBytes(bytes, 0, bytes.Length));
    }

    public static bool notEncoded(char c) => c is '!' or '\'' or '(' or ')' or '*' or '-' or '.' or '_';

    /// <summary>
    /// Each byte is passed on as a character from 0 to 255 with isUnicode off, so the %u form can't
    /// arise from here: in UTF-8, é becomes %c3%a9.
    /// </summary>
    public static byte[] InternalUrlEncodeToBytes(byte[] bytes, int offset, int count)
    {
        var result = new MemoryStream(count);
        foreach (byte b in bytes.AsSpan(offset, count))
            urlEncode((char)b, result, isUnicode: false);
        return result.ToArray();
    }

    /// <summary>
    /// Writes one character: € (hex 20AC) as %u20ac, and é (hex E9) as %e9, or as %u00e9 when
    /// isUnicode is set.
    /// </summary>
    public static void urlEncode(char c, Stream result, bool isUnicode)
    {
        if (char.IsAsciiLetterOrDigit(c) || notEncoded(c))
            result.WriteByte((byte)c);
        else if (c == ' ')
            result.WriteByte((byte)'+');
        else if (c > 255 || isUnicode && c > 127)
            result.Write([(byte)'%', (byte)'u', hex(c >> 12), hex(c >> 8), hex(c >> 4), hex(c)]);
        else
            result.Write([(byte)'%', hex(c >> 4), hex(c)]);

        // The mask keeps the lowest four bits, so a caller only has to shift the wanted digit
        // down: 20AC shifted by 4 is 20A, which gives a.
        static byte hex(int digit) => (byte)_hexChars[digit & 15];
    }
}

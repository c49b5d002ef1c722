using System.Globalization;
using System.Text.RegularExpressions;

namespace engine.core.rules;

/// <summary>
/// Stands for everything outside of the program, for those who build it: plug-ins, pages, stores and networks. A file says for each
/// function what comes back, and where one function carries many, for its first argument, too: "vk_api_call users.get".
/// </summary>
/// <param name="read">The file's text, null when there is none. It is read at each call, so that it can be changed while the game runs.</param>
public sealed partial class AnswerBook(Func<string?> read)
{
    public const string FILE = "answers.json";

    /// <summary>Its value becomes a text that holds it as JSON, as receipts do.</summary>
    private const string AS_TEXT = "$text";

    private readonly Lock _lock = new();
    private readonly Dictionary<string, (string text, int calls)> _lists = [];

    /// <summary>The entry for a call, with the call's own values in it; missing for an unknown function.</summary>
    public Json find(string function, Json args)
    {
        var book = Json.parse(read() ?? "{}");
        string exact = $"{function} {args[0].asText()}", name = book.has(exact) ? exact : function;
        return fill(next(name, book[name]), args, Guid.NewGuid().ToString("N"));
    }

    /// <summary>Of a list each call gets the next entry, and the last one stays.</summary>
    private Json next(string name, Json entry)
    {
        if (!entry.isArray)
            return entry;
        lock (_lock)
        {
            string text = entry.toText();
            int calls = _lists.TryGetValue(name, out var known) && known.text == text ? known.calls : 0;
            _lists[name] = (text, calls + 1);
            return entry[Math.Min(calls, entry.count - 1)];
        }
    }

    /// <summary>"{0}" is the call's first argument, "{1.item}" a member of its second one, also where that is JSON in a text, and "{id}" is another text at each call.</summary>
    private static Json fill(Json value, Json args, string id)
    {
        if (value.isArray)
            return Json.array(value, item => fill(item, args, id));
        if (value.isObject)
        {
            return value.count == 1 && value.has(AS_TEXT)
                ? fill(value[AS_TEXT], args, id).toText()
                : Json.obj([.. value.members.Select(member => (member.Key, fill(member.Value, args, id)))]);
        }
        if (!value.isText)
            return value;
        string text = value.asText();
        return places().Match(text) is { Success: true } only && only.Length == text.Length ? at(only) : places().Replace(text, found => at(found).asText());

        Json at(Match found) => found.Groups[1].Value == "id"
            ? id
            : found.Groups[1].Value.Split('.').Aggregate(args, static (inner, step) => into(inner) is var holder
                && int.TryParse(step, NumberStyles.None, CultureInfo.InvariantCulture, out int index) ? holder[index] : holder[step]);

        static Json into(Json value) => value.isText && Json.tryParse(value.asText(), out var written) ? written : value;
    }

    [GeneratedRegex(@"\{(id|\d+(?:\.\w+)*)\}")]
    private static partial Regex places();
}

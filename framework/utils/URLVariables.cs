namespace engine.core.utils;

/// <summary>Named texts: the fields of a command or request, the query of an address. They keep the order in which they came.</summary>
public class URLVariables : OrderedDictionary<string, string?>
{
    public URLVariables()
    {
    }

    /// <summary>Reads a query text. What is no pair in it is passed over; a later value of a key replaces an earlier one.</summary>
    public URLVariables(string s)
    {
        foreach (string piece in s.Split('&'))
        {
            string[] parts = piece.Split('=');
            if (parts.Length == 2)
                this[parts[0]] = UrlHelper.unescapeDataString(parts[1]);
        }
    }

    public URLVariables(string key, string? value) => Add(key, value);

    public URLVariables(IEnumerable<KeyValuePair<string, string?>> dict)
    {
        ArgumentNullException.ThrowIfNull(dict);
        foreach (var (key, value) in dict)
            Add(key, value);
    }

    public URLVariables(Json jsonObject)
    {
        if (jsonObject is null || jsonObject.isNull)
            throw new ArgumentNullException(nameof(jsonObject));
        foreach (var (key, value) in jsonObject.members)
            Add(key, value.asText());
    }

    /// <summary>An absent key reads as none. Writing none changes nothing: a value that is missing never takes one away.</summary>
    public new string? this[string key]
    {
        get => TryGetValue(key, out string? value) ? value : null;
        set
        {
            if (value is not null)
                base[key] = value;
        }
    }

    public bool hasItem(string itemKey) => ContainsKey(itemKey);

    public string? getItemOrDefault(string itemKey, string? defaultValue) => TryGetValue(itemKey, out string? value) ? value : defaultValue;

    /// <param name="otherwise">For a key that is absent or holds no whole number.</param>
    public int getInt(string key, int otherwise = 0) => int.TryParse(this[key], CultureInfo.InvariantCulture, out int value) ? value : otherwise;

    public URLVariables copy()
    {
        var copied = new URLVariables();
        foreach (var (key, value) in this)
            copied[key] = value;
        return copied;
    }

    /// <summary>As a query.</summary>
    public override string ToString() => UrlHelper.CreateQueryString(this);

    public static implicit operator Json?(URLVariables? variables)
    {
        if (variables is null)
            return null;
        var made = Json.obj();
        foreach (var (key, value) in variables)
            made[key] = value;
        return made;
    }
}

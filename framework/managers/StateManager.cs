namespace engine.core.managers;

/// <summary>
/// A manager whose state is the JSON in the "value" of one element of the answers. Without the element, or without its
/// value, the manager keeps what it has; an empty object and 0 are values like any other.
/// </summary>
public abstract class StateManager : IGameUpdatePipeline
{
    protected abstract string elementName { get; }

    public virtual void loadState(GameAction action)
    {
        if (findValue(action, elementName) is { } json)
            read(json);
    }

    protected abstract void read(Json json);

    /// <summary>The JSON in an element's "value", or none when the answer has no such element or the element no value.</summary>
    public static Json? findValue(GameAction action, string element)
    {
        if (findElement(action, element) is not { } found || !found.hasAttribute("value"))
            return null;
        return Json.parse(found.getAttribute("value").value ?? "");
    }

    /// <summary>Reads what an answer lists. An entry that can't be read is logged and passed over, and the others count.</summary>
    /// <param name="list">Whose entries they are, for the log.</param>
    public static void readEach<T>(string list, IEnumerable<T> entries, Action<T> read)
    {
        foreach (var entry in entries)
        {
            try
            {
                read(entry);
            }
            catch (Exception error)
            {
                Log.e($"{list}: {entry} can't be read: {error.Message}", LogTag.COMMANDS);
            }
        }
    }

    public static XmlElement? findElement(GameAction action, string element) =>
        action.xml != null && action.xml.hasElementWithTag(element) ? action.xml.getFirstElementWithTagName(element) : null;
}

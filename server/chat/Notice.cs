namespace larkmoor.server;

/// <summary>
/// What whoever looks after the server tells all programs at once, by a line that he types into the chat. Texts go by their keys, since everybody
/// reads them in his own language.
/// </summary>
static class Notice
{
    /// <summary>Null for a line that only wants to be said.</summary>
    public static (ServiceMessage kind, Json body)? Read(string line) => line.Split(' ', StringSplitOptions.RemoveEmptyEntries) switch
    {
        ["/update", "off"] => (ServiceMessage.UpdateIsOff, Json.obj()),
        ["/update", var text] when int.TryParse(text, CultureInfo.InvariantCulture, out int seconds) && seconds > 0 =>
            (ServiceMessage.UpdateComes, Json.obj(("updateSleepTime", seconds), ("messageKey", "update_comes_text"))),
        ["/dialog", var key] => (ServiceMessage.Dialog, Json.obj(("messageKey", key))),
        ["/line", var key] => (ServiceMessage.Line, Json.obj(("messageKey", key))),
        _ => null,
    };
}

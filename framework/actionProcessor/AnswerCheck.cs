namespace engine.core.actionProcessor;

/// <summary>Looks at an answer before anybody reads it.</summary>
internal static class AnswerCheck
{
    private const string STATE = "game_data";

    /// <summary>An answer of the game server, and all of it. What a proxy says, or half an answer, is none.</summary>
    public static bool isWhole(XmlDocument document)
    {
        foreach (string tag in new[] { STATE, "error", "game_status" })
        {
            if (document.findTags(tag).FirstOrDefault() is { } found)
                return isClosed(document.innerXml, found);
        }
        return false;
    }

    private static bool isClosed(string text, XmlElementNode element) =>
        text.Contains($"</{element.tagName}", StringComparison.OrdinalIgnoreCase) || (!element.hasChildren && text.Contains("/>"));

    /// <summary>
    /// The player went on while the answer was under way. What newer commands may have changed is taken out of it, so
    /// that nothing jumps back, and comes back by name, to be asked for again.
    /// </summary>
    public static List<string> takeOutChanged(XmlDocument document, IEnumerable<GameCommandRequest> newer)
    {
        var taken = new List<string>();
        if (mayHaveChanged(newer) is not { } isChanged || document.findTags(STATE).FirstOrDefault() is not { } state)
            return taken;
        foreach (var attribute in state.attributes.ToArray())
        {
            if (isChanged(attribute.name) && state.attributes.remove(attribute.name))
                taken.Add(attribute.name);
        }
        if (state.hasChildren)
        {
            foreach (var element in state.children.OfType<XmlElementNode>().Where(child => isChanged(child.tagName)).ToArray())
            {
                state.children.remove(element);
                taken.Add(element.tagName);
            }
        }
        return taken;
    }

    private static Func<string, bool>? mayHaveChanged(IEnumerable<GameCommandRequest> newer)
    {
        var game = GameContext.gameManager;
        var names = new HashSet<string>();
        foreach (var request in newer)
        {
            if (request.changes == null)
                return name => game?.isPlayersOwn(name) ?? true;
            names.UnionWith(request.changes);
        }
        // Whatever changes something may have rolled for it.
        return names.Count > 0 ? name => names.Contains(name) || name == "pseudo_counter" : null;
    }
}

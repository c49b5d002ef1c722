namespace tamvik;

/// <summary>Nodes that were destroyed in this frame. They are released together once it has been drawn.</summary>
public static class Graveyard
{
    [ThreadStatic] static List<Node>? waiting; // each thread that runs frames has a world of its own

    internal static void Add(Node node) => (waiting ??= []).Add(node);

    /// <summary>The last step of every frame.</summary>
    public static void Empty()
    {
        if (waiting == null) return;
        for (int i = 0; i < waiting.Count; i++) Release(waiting[i]);
        waiting.Clear();
    }

    static void Release(Node node)
    {
        foreach (var child in node.Children) Release(child);
        node.Release();
    }
}

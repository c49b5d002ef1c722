using System.Numerics;
using tamvik;
using tamvikwrapper.zephobjects;

namespace larkmoor.bench;

/// <summary>What the game's display objects cost over the engine's own nodes.</summary>
static class DisplayMeasures
{
    const int Count = 5000, Runs = 200;

    /// <summary>Everything moves a step and is placed in the world, as for drawing.</summary>
    public static double Display5000Ratio()
    {
        var nodes = Nodes();
        var views = Array.ConvertAll(Nodes(), node => new Tamvik3DZephObject(node, itsParent: false));
        var seen = Array.ConvertAll(views, view => (Node)view.rawData!);
        float step = 0;
        return Measure.Ratio(
            Runs,
            () =>
            {
                step++;
                for (int i = 0; i < views.Length; i++) views[i].setPosition(i + step, 0, i);
                Place(seen);
            },
            () =>
            {
                for (int i = 0; i < nodes.Length; i++) nodes[i].Position = new(i + step, 0, i);
                Place(nodes);
            });
    }

    static Node[] Nodes()
    {
        var root = new Node("World");
        return [.. Enumerable.Range(0, Count).Select(i => root.Add(new Node { Position = new(i, 0, i) }))];
    }

    static void Place(Node[] moved)
    {
        var sum = Vector3.Zero;
        foreach (var node in moved) sum += node.WorldPosition;
        GC.KeepAlive(sum);
    }
}

using engine.core;
using engine.core.interfaces;
using engine.core.ui;
using engine.core.ui.icons.bases;
using engine.core.utils;
using tamvik;
using tamvikwrapper;
using tamvikwrapper.providers;
using tamvikwrapper.zephobjects;

namespace larkmoor.bench;

/// <summary>What the game's own display objects cost beside the nodes of the engine that they stand for.</summary>
public static class DisplayMeasures
{
    const int Objects = 5000, Runs = 41, InView = 10, Steps = 2000;

    /// <summary>One step of all of them, half in the world and half in the interface, next to the same on bare nodes.</summary>
    public static double Display5000Ratio()
    {
        using var root = new GameRoot().enter();
        Node[] bare = Nodes(), dressed = Nodes();
        var views = Array.ConvertAll(dressed, IZephObject (node) => node is Element element
            ? new TamvikUIZephObject(element, withTmpRoot: false)
            : new Tamvik3DZephObject(node, itsParent: false));
        float step = 0;
        return Measure.Ratio(Runs, () =>
        {
            step++;
            foreach (var view in views) view.setPosition(step, 0, 0);
            Place(dressed);
        }, () =>
        {
            step++;
            foreach (var node in bare) node.Position = new(step, 0, 0);
            Place(bare);
        });
    }

    static Node[] Nodes()
    {
        Node world = new("world"), panel = new Element("panel");
        return [.. Enumerable.Range(0, Objects).Select(i => i % 2 == 0 ? world.Add(new Node("tree")) : panel.Add(new Element("icon")))];
    }

    /// <summary>What a frame asks of everything that has moved.</summary>
    static void Place(Node[] nodes)
    {
        foreach (var node in nodes) _ = node.World;
    }

    /// <summary>Scrolling through ten thousand entries, next to scrolling through twenty.</summary>
    public static double List10000Ratio()
    {
        using var root = new GameRoot().enter();
        GameContext.gameObjectProvider = new TamvikGameObjectProvider();
        GameContext.classProvider = new TamvikClassProvider(() => throw new NotSupportedException(), () => throw new NotSupportedException());
        TamvikScrollUIZephObject many = List(10_000), few = List(2 * InView);
        return Measure.Ratio(Runs, () => Scroll(many, 5000), () => Scroll(few, 0));
    }

    static TamvikScrollUIZephObject List(int count)
    {
        var list = new TamvikScrollUIZephObject(new Element("list") { Size = new(200, 50 * InView) }, keepsSize: true, masked: true);
        list.init(null, Orientation.Vertical, new Vec2(200, 50), null, null, 1, () => new Entry(), (index, icon) => icon.setup(index), icon => icon.desetup());
        list.initData(count);
        return list;
    }

    static void Scroll(TamvikScrollUIZephObject list, int from)
    {
        for (int i = 0; i < Steps; i++) list.scrollTo(from + i * 3 % InView);
    }

    sealed class Entry : GameItemIconBase;
}

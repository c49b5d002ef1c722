namespace tamvikwrapper.popups;

/// <summary>What all popup views do first: they hang their layout, once it has come, under a root of their own.</summary>
internal static class PopupLayout
{
    /// <summary>Pictures of the interface have free room for their shadow around what one sees of them.</summary>
    public const float AIR = 8;

    public static IZephObject makeRoot(string name, bool takesPointer = false)
    {
        var root = GameContext.gameObjectProvider.createUIEmpty(name);
        root.active = false;
        root.enable = takesPointer;
        return root;
    }

    /// <param name="built">Finds its parts before anybody sees them.</param>
    public static void load(IZephObject root, string name, string layout, Action<IZephObject> built) =>
        GameContext.windowsManager?.guiBuildManager?.loadGuiView(name, ResourcePaths.getGuiUrl(layout), loaded =>
        {
            if (root.rawData == null)
            {
                loaded.destroy();
                return;
            }
            root.addChild(loaded);
            loaded.active = true;
            built(loaded);
        });

    public static Element elementOf(IZephObject view) => (Element)view.rawData!;

    /// <summary>A background that is as large as its texts and margins.</summary>
    public static Layout around(Flow flow, float left, float top, float right, float bottom) => new(flow)
    {
        Padding = new(left + AIR, top + AIR, right + AIR, bottom + AIR), SizesChildren = true, FillsWidth = flow == Flow.Column, FitsWidth = true, FitsHeight = true,
    };

    /// <summary>How wide a text is when nothing wraps it.</summary>
    public static float naturalWidth(IZephObject text) => elementOf(text).PreferredSize.X;
    public static float naturalHeight(IZephObject text) => elementOf(text).PreferredSize.Y;
}

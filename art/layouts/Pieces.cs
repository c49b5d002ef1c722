/*
 * Turns the short wishes of a layout into trees of nodes. A piece is looked up by name in All and
 * called with a node that already exists: it gives that node its size or picture where it needs
 * one, and hangs named children on it through Box, Picture and Text. Where children are placed
 * from the node's own width and height, these have to be set first. Places count from the middle
 * of the parent, with y growing upwards, and children added later lie in front. The offer, park
 * and route pieces stand in the same table and use helpers from here.
 */
using larkmoor.art.ui;
using SkiaSharp;

namespace larkmoor.art.layouts;

/// <summary>What a layout says about a piece that it uses.</summary>
readonly struct Wishes(Json written)
{
    /// <summary>
    /// A pair or a single number will do: [940, 600] gives 940, a plain 240 gives 240, and without
    /// a size the piece's own default holds.
    /// </summary>
    public float Width(float otherwise) => written["size"].isArray ? written["size"][0].asFloat() : written.getFloat("size", otherwise);
    /// <summary>
    /// Only a pair can set the height. A plain 240 is taken as the width alone, and the height
    /// stays at the default.
    /// </summary>
    public float Height(float otherwise) => written["size"].isArray ? written["size"][1].asFloat() : otherwise;
    /// <summary>
    /// The default is the caller's, so a piece that asks more than once has to name the same one
    /// each time, or its picture and its lettering would differ in colour.
    /// </summary>
    public string Paint(string otherwise) => written.getText("paint", otherwise);
    public string Icon => written.getText("icon");
    public string Say => written.getText("say");
}

/// <summary>Ready-made pieces of windows, under the element names that the code looks for. "size" is that of the visible shape.</summary>
static class Pieces
{
    /// <summary>
    /// The keys are matched exactly, and an unknown one throws when it is looked up with the
    /// indexer, as the offers and the route map do. Twins replaces "window" by "park window", so
    /// both have to stay and take the same wishes.
    /// </summary>
    public static readonly Dictionary<string, Action<Node, Wishes>> All = new()
    {
        ["frame"] = Frame,
        ["window"] = Window,
        ["button"] = (node, wish) => Button(node, wish, "button_", 56, TextStyle.Button),
        ["small button"] = (node, wish) => Button(node, wish, "button_small_", 40, TextStyle.Button with { Size = 17, Outline = 2 }),
        ["price button"] = PriceButton,
        ["round button"] = RoundButton,
        ["counter"] = Counter,
        ["bar"] = Bar,
        ["check box"] = CheckBox,
        ["input"] = Input,
        ["badge"] = Badge,
        ["arrows"] = Arrows,
        ["page dots"] = PageDots,
        ["tab"] = Tab,
        ["scroll bar"] = ScrollBar,
        ["winter"] = (node, _) =>
        {
            Trim(node, "WinterSeasonBottomLeft", "season_snow", -525, -310);
            Picture(node, "WinterSeasonTopPanel", "season_icicles", 0, 329);
            Picture(node, "WinterSeasonBottomItem1", "season_flake", -386, -318);
            Picture(node, "WinterSeasonBottomItem2", "season_flake", 386, -318);
        },
        ["valentines"] = (node, _) =>
        {
            Trim(node, "ValentinesSeasonBottomLeftPanel", "season_hearts", -555, -300);
            Picture(node, "ValentinesSeasonTopPanel", "season_garland", 0, 318);
        },
        ["spring"] = (node, _) =>
        {
            Trim(node, "SpringSeasonBottomLeftPanel", "season_blossom", -535, -285);
            Picture(node, "SpringSeasonTopPanel", "season_ladybird", 330, 343);
        },
        ["friends strip"] = FriendsStrip.Add,
        ["route map"] = RouteMap.Add,
        ["offer"] = OfferPieces.Window,
        ["offer with picture"] = OfferPieces.WindowWithPicture,
        ["price texts"] = OfferPieces.Texts,
        ["winter titles"] = OfferPieces.WinterTitles,
        ["park window"] = ParkPieces.Window,
        ["park button"] = ParkPieces.Button,
        ["clan emblem"] = ClanPieces.Emblem,
        ["clan entry"] = ClanPieces.Entry,
        ["clan signs"] = ClanPieces.Signs,
        ["clan member"] = ClanPieces.Member,
        ["clan form"] = ClanPieces.Form,
        ["deed card"] = DeedPieces.Card,
        ["map trail"] = MapPieces.Trail,
        ["map task"] = MapPieces.Task,
        ["map goal"] = MapPieces.Goal,
        ["map step"] = MapPieces.Step,
        ["view"] = (node, wish) => (node.Picture, node.Tint, node.Mask, node.Width, node.Height) = ("view", SKColors.Transparent, true, wish.Width(100), wish.Height(100)),
        ["switch"] = (node, _) =>
        {
            Picture(node, "SwitchOff", "switch_off", 0, 0);
            Picture(node, "SwitchOn", "switch_on", 0, 0);
        },
    };

    /// <summary>Wood around paper, and a ribbon for a title.</summary>
    static void Frame(Node node, Wishes wish)
    {
        (node.Width, node.Height) = (wish.Width(980), wish.Height(590));
        // The first child, so that ribbon, title and button lie in front of the wood.
        Picture(node, "Frame", "window", 0, 0, node.Width, node.Height);
        Picture(node, "SprigLeft", "sprig", -212, node.Height / 2).Mirrored = true;
        Picture(node, "SprigRight", "sprig", 212, node.Height / 2);
        // The ribbon hangs on the upper edge: with a height of 590 its middle is at 287, while the
        // edge is at 295.
        Picture(node, "Ribbon", "ribbon_" + wish.Paint("green"), 0, node.Height / 2 - 8, 400, 74);
        Picture(node, "WinterSeasonRibbon", "season_ribbon_cap", 0, node.Height / 2 + 24);
        // It stands 84 from the left edge, at -406 in a window 980 wide. In one of 600 it would be
        // at -216, right on the left sprig.
        if (node.Width > 600) Picture(node, "HalloweenSeasonLantern", "season_lantern", 84 - node.Width / 2, node.Height / 2 + 30);
    }

    /// <summary>A frame with its title and the button that closes it.</summary>
    static void Window(Node node, Wishes wish)
    {
        Frame(node, wish);
        // The style follows the ribbon's paint, so the default here must be the one that Frame
        // uses.
        Text(node, "WindowTitle", TextStyle.Title.On(Skin.Paint(wish.Paint("green"))), 0, node.Height / 2, 290, wish.Say);
        Picture(node, "CloseButton", "button_close", node.Width / 2 - 18, node.Height / 2 - 18);
    }

    /// <summary>
    /// The height comes from the table and not from the layout; the second number of a size is
    /// ignored. The prefix and the paint together name the picture, as in "button_small_green".
    /// </summary>
    static void Button(Node node, Wishes wish, string picture, float height, TextStyle style)
    {
        // Shape goes first because the text's width is taken from the node: 180 leaves 144, which
        // is 18 free at each end.
        Shape(node, picture + wish.Paint("green"), wish.Width(180), height);
        Text(node, "TextButton", style.On(Skin.Paint(wish.Paint("green"))), 0, 2.5f, node.Width - 36, wish.Say);
    }

    /// <summary>The icon's place on the left, the amount beside it.</summary>
    static void PriceButton(Node node, Wishes wish)
    {
        Shape(node, "button_" + wish.Paint("green"), wish.Width(150), 56);
        // The anchor is there even without an icon, so that one can be put in later. At a width of
        // 150 it reaches from -53 to -17, and the text, 66 wide around 20, begins at -13.
        var anchor = node.Add(new() { Name = "ImageAnchor", X = -node.Width / 2 + 40, Y = 3, Width = 36, Height = 36 });
        if (wish.Icon != "") Picture(anchor, "Icon", wish.Icon, 0, 0, 36);
        Text(node, "TextButton", TextStyle.Button.On(Skin.Paint(wish.Paint("green"))), 20, 2.5f, node.Width - 84, wish.Say);
    }

    static void RoundButton(Node node, Wishes wish)
    {
        // Its size is fixed; a size in the layout has no effect.
        Shape(node, "round", 80, 80);
        // Either way there is a child called "Icon" at the same place, so code can look for it
        // without knowing whether the layout named a picture.
        if (wish.Icon != "")
            Picture(node, "Icon", wish.Icon, 0, 4, 56);
        else
            node.Add(new() { Name = "Icon", Y = 4, Width = 56, Height = 56 }); // a place for one
        Picture(node, "WinterSeasonCap", "season_cap", 0, 27);
        Picture(node, "Plaque", "plaque", 0, -46, 100, 24);
        // Text makes the label one line high; it is doubled below so that a longer caption can
        // wrap.
        var label = Text(node, "TextButton", TextStyle.Small with { Colour = Palette.Ink }, 0, -45, 88, wish.Say);
        (label.Height, label.Wraps) = (2 * label.Height, true);
    }

    static void Counter(Node node, Wishes wish)
    {
        Shape(node, "counter", wish.Width(180), 44);
        // The icon sticks out on the left: with a width of 180 it spans -106 to -54, and the edge
        // is at -90. The text starts at -50, just beside it.
        Picture(node, "Icon", wish.Icon, -node.Width / 2 + 10, 2, 52);
        Text(node, "Text", TextStyle.Number, 2, 2, node.Width - 76, wish.Say);
        Picture(node, "ButtonAdd", "button_plus", node.Width / 2 - 16, 1);
    }

    /// <summary>It grows from the left, so that its width is all that the code has to set.</summary>
    static void Bar(Node node, Wishes wish)
    {
        Shape(node, "bar_track", wish.Width(240), 30);
        // With the pivot at 0, X is the left end and not the middle. In a track of 240 the filler
        // runs from -116 to 116, which leaves 4 at each end when it is full.
        Picture(node, "Filler", "bar_" + wish.Paint("green"), -node.Width / 2 + 4, 0, node.Width - 8, 22).PivotX = 0;
        Text(node, "TextProgress", TextStyle.World, 0, 0, node.Width - 20, wish.Say);
    }

    /// <summary>Both of its states, of which the code shows one.</summary>
    static void Tab(Node node, Wishes wish)
    {
        float width = wish.Width(140);
        (node.Width, node.Height) = (width, 56);
        foreach (var (name, picture, style, y) in new[] { ("Off", "tab", TextStyle.Tab with { Size = 18 }, 0f), ("On", "tab_selected", TextStyle.Heading with { Size = 18 }, -2f) })
        {
            // Both states have the same size and the same children, so switching is only a matter
            // of hiding one. "Off" is what shows at first.
            var state = node.Add(new() { Name = name, Picture = picture, Y = y, Width = width, Height = 56, Hidden = name == "On" });
            Picture(state, "Icon", wish.Icon, 26 - width / 2, -2, 34);
            Text(state, "TextTab", style, 21, -2, width - 56, wish.Say);
        }
    }

    /// <summary>It lies where its box is, and can be ticked by its text, too.</summary>
    static void CheckBox(Node node, Wishes wish)
    {
        const float box = 40;
        // Here the size is the width of the text alone; box and gap are added to it, so 160 makes
        // a node 210 wide.
        float text = wish.Width(160);
        (node.Width, node.Height) = (box + 10 + text, box);
        // Puts the node's X on the middle of the box, 20 from the left edge, whatever the length
        // of the text. For 210 that is a pivot of about .095.
        node.PivotX = box / 2 / node.Width;
        float left = (box - node.Width) / 2;
        Picture(node, "Off", "check_off", left, 0);
        // The empty box once more, tinted, and behind the mark so that it doesn't cover the tick.
        Picture(node, "Highlight", "check_off", left, 0).Tint = Palette.Green.Light;
        Picture(node, "Mark", "check_on", left, 0);
        Text(node, "TextCheckbox", TextStyle.Body, (node.Width - text) / 2, 0, text, wish.Say).Align = Align.Left;
    }

    static void Input(Node node, Wishes wish)
    {
        Shape(node, "input", wish.Width(260), 48);
        // Text centres by default, so the alignment is changed afterwards.
        Text(node, "Placeholder", TextStyle.Body with { Colour = Palette.InkSoft }, 0, 0, node.Width - 36, wish.Say).Align = Align.Left;
    }

    /// <summary>At both ends of a list of that width.</summary>
    static void Arrows(Node node, Wishes wish)
    {
        // The arrows stand 33 beyond the list's ends: at 413 on either side for 760.
        float end = wish.Width(760) / 2 + 33;
        Picture(node, "LeftArrow", "button_left", -end, 0);
        Picture(node, "RightArrow", "button_right", end, 0);
    }

    /// <summary>As wide as five dots; the code makes it fit the number of pages.</summary>
    static void PageDots(Node node, Wishes wish)
    {
        Picture(node, "paginator_window_wood_bg_center", "plate", 0, 0, 5 * 33, 34);
        // The ends have no picture; they only mark the plate's edges, at 82.5 to either side.
        node.Add(new() { Name = "paginator_window_wood_bg_left", X = -2.5f * 33 });
        node.Add(new() { Name = "paginator_window_wood_bg_right", X = 2.5f * 33 });
    }

    /// <summary>As high as it is told; its slider shows how much of a list is in view.</summary>
    static void ScrollBar(Node node, Wishes wish)
    {
        (node.Width, node.Height) = (24, wish.Height(300));
        Picture(node, "Back", "scroll_track", 0, 0, 16, node.Height);
        // Half the height is only a start. The height needs a pair in the layout, of which the
        // first number is not used.
        Picture(node, "Slider", "scroll_thumb", 0, 0, 24, node.Height / 2);
    }

    static void Badge(Node node, Wishes wish)
    {
        Shape(node, "badge_" + wish.Paint("red"), wish.Width(30), 30);
        Text(node, "Text", TextStyle.Badge, 0, 0, node.Width - 8, wish.Say);
    }

    /// <summary>
    /// Sets the node itself and adds no child. Whatever reads the node's width has to come after
    /// it.
    /// </summary>
    static void Shape(Node node, string picture, float width, float height) => (node.Picture, node.Width, node.Height) = (picture, width, height);

    /// <summary>The same on both sides of the screen.</summary>
    static void Trim(Node parent, string name, string picture, float x, float y)
    {
        Picture(parent, name, picture, x, y);
        // The name must contain "Left", or both sides would be called the same. A left piece at
        // -525 gets its mirrored twin at 525.
        Picture(parent, name.Replace("Left", "Right", StringComparison.Ordinal), picture, -x, y).Mirrored = true;
    }

    /// <summary>A place for what the game puts there.</summary>
    internal static Node Box(Node parent, string name, float x, float y, float width = 0, float height = 0, string? picture = null) =>
        parent.Add(new() { Name = name, Picture = picture, X = x, Y = y, Width = width, Height = height });

    internal static Node Picture(Node parent, string name, string picture, float x, float y, float width = 0, float height = 0) => Box(parent, name, x, y, width, height, picture);

    /// <summary>
    /// The height is that of one line, 1.4 times the letters and rounded up: size 17 gives 24. The
    /// new node is returned so that callers can change its alignment, height or visibility.
    /// </summary>
    internal static Node Text(Node parent, string name, TextStyle style, float x, float y, float width, string say) =>
        parent.Add(new() { Name = name, Style = style, Text = say, X = x, Y = y, Width = width, Height = MathF.Ceiling(style.Size * 1.4f), Align = Align.Centre });
}

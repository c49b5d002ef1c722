/*
 * Fills a node of 1280 by 720 with the route's window, from back to front: background, beams,
 * seasons, the framed picture, then footer, markers, header, buttons and timer. It is entered in
 * Pieces.All and looks up the seasons' pieces there in turn, which works because this happens only
 * when a window is built. Places count from the middle of the screen.
 */
using larkmoor.art.ui;
using static larkmoor.art.layouts.Pieces;

namespace larkmoor.art.layouts;

/// <summary>The traveller's route over the whole screen: the picture, the place for its markers, and what stands around them. Two windows have it.</summary>
static class RouteMap
{
    /// <summary>
    /// The tray is 24 larger than the picture each way, a rim of 12. A beam 28 high at 348 reaches
    /// 362, just past the screen's edge at 360.
    /// </summary>
    const float Wide = 913, High = 629, Beam = 348;

    public static void Add(Node node, Wishes wish)
    {
        (node.Width, node.Height) = (1280, 720);
        Box(node, "BackView", 0, 0, 1280, 720);
        foreach (var (name, x, y) in new[] { ("TopLeft", -400, Beam), ("TopRight", 400, Beam), ("BottomLeft", -400, -Beam), ("BottomRight", 400, -Beam) })
            Box(node, name + "BackgroundView", x, y, 240, 28, "beam").Mirrored = x > 0;
        // The lower-case word is the key in the table, and the node's name is made from it:
        // "winter" becomes "WinterSeason".
        foreach (string season in new[] { "winter", "valentines", "spring" })
            Pieces.All[season](Box(node, char.ToUpperInvariant(season[0]) + season[1..] + "Season", 0, 0), wish);
        Box(node, "Frame", 0, -10, Wide + 24, High + 24, "tray");
        Box(node, "RoutePicture", 0, -10, Wide, High);

        var footer = Box(node, "FooterContainerView", 0, -326, 700, 68);
        Box(footer, "Board", 0, 10, 640, 54, "plaque");
        Text(footer, "ReadyDesc1TextView", TextStyle.Small with { Colour = Palette.Ink }, 0, 21, 600, "expeditions_completed_top");
        var bonus = Box(Box(footer, "BonusExternalContainer", 0, -1, 560, 26), "BonusInternalContainer", 0, 0, 560, 26);
        Text(bonus, "TextFieldPart_1", TextStyle.Body, -60, 0, 300, "expeditions_completed_bottom");
        Text(bonus, "TextFieldPart_2", TextStyle.Number, 120, 0, 60, "3");
        // The other way to show the bonus, in one piece instead of parts; hidden at first.
        Text(bonus, "TextSimpleView", TextStyle.Body, 0, 0, 560, "").Hidden = true;
        // Same place and size as "RoutePicture", so a position on the picture holds here too. It
        // comes after the footer, which overlaps the picture's lower edge, so the markers stay in
        // front.
        Box(node, "IconsAnchor", 0, -10, Wide, High);

        var header = Box(node, "HeaderContainerView", 0, 310, 420, 90);
        Box(header, "SprigLeft", -212, 0, 0, 0, "sprig").Mirrored = true;
        Box(header, "SprigRight", 212, 0, 0, 0, "sprig");
        Box(header, "Ribbon", 0, -8, 400, 74, "ribbon_blue");
        Text(header, "TextHeaderTitleView", TextStyle.Title.On(Skin.Paint("blue")), 0, 0, 290, "map");

        // Its right edge is the screen's: 572 and half of 136 make 640.
        var corner = Box(node, "RightTopContainerView", 572, 318, 136, 68);
        var rates = Box(corner, "RateButtonView", -30, 0, 54, 54, "round");
        Box(rates, "Icon", 0, 2, 34, 34, "icon_trophy");
        Box(corner, "CloseButtonView", 34, 0, 0, 0, "button_close");

        var timer = Box(node, "TimerContainerView", 540, -290, 170, 80, "tray");
        Text(timer, "TimerDescriptionTextView", TextStyle.World, 0, 17, 150, "timeRemaining");
        var back = Box(timer, "TimerBackView", 0, -14, 146, 30, "plaque");
        Text(back, "TimerTextView", TextStyle.Number, 0, 0, 130, "27d 3h");
    }
}

/*
 * Adds the friends to a bar in two states, a folded button and an open tray, of which the tray
 * starts hidden. Add places both, Ask fills the tray's messages for when there is nobody to show,
 * and Use builds ready-made pieces from code as a layout would by "use".
 */
using larkmoor.art.ui;
using static larkmoor.art.layouts.Pieces;

namespace larkmoor.art.layouts;

/// <summary>The friends along the lower edge. Two bars have them, both at the right end.</summary>
static class FriendsStrip
{
    /// <summary>
    /// Edge and Bottom are where the tray's right and lower sides lie, seen from the node.
    /// </summary>
    const float Width = 760, Height = 196, Edge = 154, Bottom = 58;

    public static void Add(Node node, Wishes wish)
    {
        var folded = Box(node, "friendsContracted", -104, 8, 80, 80);
        Badge(Use(folded, "expandFriendsButton", "round button", 0, 0, ("icon", "icon_friends"), ("say", "UIFriendsWord")), 32, 32);

        // A box is placed by its middle, hence the halves: here (-226, 156). What lies in the tray
        // counts from that middle, so a new Width keeps the buttons at their ends, but not the
        // friends between them.
        var open = Box(node, "friendsExpanded", Edge - Width / 2, Bottom + Height / 2, Width, Height, "tray");
        open.Hidden = true;
        Box(open, "anchorTabs", 222 - Width / 2, Height / 2 - 4);
        Box(open, "anchorFriends", -44, -16, 598, 150);
        Box(open, "buttonLeft", 26 - Width / 2, -16, 46, 46, "button_left");
        Box(open, "buttonRight", Width / 2 - 121, -16, 46, 46, "button_right");
        Badge(Use(open, "neighboursButton1", "round button", Width / 2 - 58, -12, ("icon", "icon_invite"), ("say", "nw_title")), 32, 32);
        Box(open, "contractFriendsButton", Width / 2 - 26, Height / 2 - 14, 50, 50, "button_close");

        var instead = Box(open, "manyFriendsBlock", -34, -16, 590, 150);
        Ask(instead, "noFriendsBlock", "txtConnect", "connect_social_network", "connectButton", "btn_connect_social_network");
        Ask(instead, "noNeighboursBlock", "textFindNeighbours", "find_neighbours_text_message", "findNeghboursButton", "app_promo_find_neighbours_task");
    }

    /// <summary>What stands there while there is nobody to show.</summary>
    static void Ask(Node parent, string name, string text, string says, string button, string does)
    {
        var block = Box(parent, name, 0, 0, 560, 140);
        block.Hidden = true;
        // Made by hand to give the text its own height and let it wrap within the block.
        block.Add(new() { Name = text, Style = TextStyle.World, Text = says, Y = 32, Width = 520, Height = 50, Wraps = true, Align = Align.Centre });
        Use(block, button, "button", 0, -34, ("size", 280), ("say", does));
    }

    static Node Use(Node parent, string name, string piece, float x, float y, params ReadOnlySpan<(string, Json)> wishes)
    {
        var node = Box(parent, name, x, y);
        // The piece must be a name in Pieces.All; nothing is reported here as in Layout.Make. The
        // wishes carry the same keys that a layout would write.
        Pieces.All[piece](node, new(Json.obj(wishes)));
        return node;
    }

    /// <summary>
    /// Both buttons get a badge of the same name, so only the parent tells them apart.
    /// </summary>
    static void Badge(Node on, float x, float y) => Use(on, "IncomingFriendRequestsNotificationIcon", "badge", x, y, ("say", "2")).Hidden = true;
}

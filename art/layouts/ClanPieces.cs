/*
 * Builds ready-made groups of elements for clan windows under a node that the caller supplies. The
 * public methods take a node and wishes, the form in which Layout.Make calls a piece; Signs hands
 * its last plaque on to Entry, and Form puts its settings together with Row, Picker and Arrows.
 * Positions count from the middle of the parent, with y upwards, and what is added later lies over
 * what came before. Layout.Add finds elements by these names, so after a renaming here a layout
 * that adjusts the old name adds a new element instead.
 */
using larkmoor.art.ui;
using static larkmoor.art.layouts.Pieces;

namespace larkmoor.art.layouts;

/// <summary>What several windows of clans have alike: the emblem, the few signs that tell what a clan is like, a member, and the form in which one is made.</summary>
static class ClanPieces
{
    /// <summary>Size is the width of the frame. The opening lies under it, and a little of the picture over it.</summary>
    public static void Emblem(Node node, Wishes wish)
    {
        // The parts keep fixed differences to the frame: 158 gives a background of 142 by 147, a
        // border of 158 by 163 and a picture of 153 by 158.
        float frame = wish.Width(158);
        Box(node, "EmblemBackgroundMaskAnchor", 0, 0, frame - 16, frame - 11);
        Box(node, "EmblemBorderAnchor", 0, 0, frame, frame + 5);
        Box(node, "EmblemImageTopLayerAnchor", 0, 0, frame - 5, frame);
    }

    /// <summary>An open or a closed door, and the star of the lowest level.</summary>
    public static void Entry(Node node, Wishes wish)
    {
        Picture(node, "OpenUnionIcon", "icon_open_union", -26, 0, 30);
        // Both doors lie in one spot and the closed one starts hidden; whoever shows one has to
        // hide the other.
        Picture(node, "CloseUnionIcon", "icon_close_union", -26, 0, 30).Hidden = true;
        Text(Picture(node, "Star", "star_on", 14, 0, 36), "UnionMembersMinLevelText", TextStyle.Badge, 0, -1, 28, "8");
    }

    /// <summary>Three signs in a row, each of which explains itself: score, members, who may come.</summary>
    public static void Signs(Node node, Wishes wish)
    {
        // The plaques are 96 wide and stand 102 apart, which leaves 6 between them.
        var score = Picture(node, "UnionTopPlaceContainer", "plaque", -100, 0, 96, 38);
        Picture(score, "Icon", "icon_clan_points", -30, 0, 30);
        Text(score, "UnionTopPlaceText", TextStyle.Number, 12, 0, 52, "1250");
        var members = Picture(node, "UnionMembersCountContainer", "plaque", 2, 0, 96, 38);
        Picture(members, "Icon", "icon_members", -30, 0, 30);
        // The count ends at 12 and the maximum begins at 13, so that they read as one, "12/20",
        // and a longer count grows to the left.
        Text(members, "UnionMembersCountText", TextStyle.Body, 0, 0, 24, "12").Align = Align.Right;
        Text(members, "UnionMaxMembersCountText", TextStyle.Body, 28, 0, 30, "/20").Align = Align.Left;
        Entry(Picture(node, "UnionTypeAndMinLevelMemberContainer", "plaque", 104, 0, 96, 38), wish);
    }

    /// <summary>Somebody in a row. Width and height are those of the card.</summary>
    public static void Member(Node node, Wishes wish)
    {
        // The signs are measured from the left edge, so a wider card leaves them where they are.
        // At 650 by 104 the edge is -325, the face is 74.88 wide and its middle lies at -225.56.
        float width = wish.Width(650), height = wish.Height(104), face = height * .72f, left = -width / 2;
        Picture(node, "Card", "card", 0, 0, width, height);
        var place = Box(node, "MemberPlaceContainer", left + 32, 0, 48, 48);
        // The number counts from 0, so "First" gets place_1 and shows. The other icons and the
        // text share its spot and start hidden.
        foreach (var (number, name) in new[] { "First", "Second", "Third" }.Index()) Picture(place, $"{name}PlaceIcon", $"place_{number + 1}", 0, 0, 44).Hidden = number > 0;
        Text(place, "TopPlaceText", TextStyle.Heading, 0, 0, 44, "4").Hidden = true;
        var photo = Picture(node, "Portrait", "portrait", left + 62 + face / 2, 0, face, face);
        photo.Mask = true;
        Box(photo, "MemberPhotoAnchor", 0, 0, face, face);
        // The frame stands beside the portrait and not in it, so the mask that cuts the photo
        // leaves it whole; added later, it covers the photo's edge.
        Picture(node, "PortraitFrame", "portrait_frame", left + 62 + face / 2, 0, face, face);
        Text(Picture(node, "Star", "star_on", left + 64, height * .27f, 34), "MemberLevelText", TextStyle.Badge, 0, -1, 26, "12");
        Picture(node, "OnlineMemberStatusIcon", "badge_green", left + 58 + face, -height * .27f, 18, 18);
        var away = Picture(node, "OfflineMemberStatusIcon", "badge_wood", left + 58 + face, -height * .27f, 18, 18);
        away.Hidden = true;
        foreach (string since in new[] { "15Minutes", "30Minutes", "60Minutes", "12Hours", "24Hours", "7Days" }) Box(node, since + "OfflineMemberStatusIcon", 0, 0).Hidden = true;
    }

    /// <summary>How a clan is to be. Founding one and changing one look alike.</summary>
    public static void Form(Node node, Wishes wish)
    {
        Picture(node, "EmblemCard", "card", -268, 62, 500, 300);
        Picture(node, "SettingsCard", "card", 268, 62, 500, 300);
        Text(node, "UnionEmblemTitleText", TextStyle.Heading, -268, 186, 460, "unionEmblemTitle");
        Text(node, "UnionSettingTitleText", TextStyle.Heading, 268, 186, 460, "unionParametersTitle");
        // These sizes are set here and not by Emblem: within the same border of 158 by 163 the
        // background is 130 by 135 instead of 142 by 147. A change in one place doesn't reach the
        // other.
        Box(node, "DoneEmblemBackgroundMaskAnchor", -390, 38, 130, 135);
        Box(node, "DoneEmblemBorderAnchor", -390, 38, 158, 163);
        Box(node, "DoneEmblemImageTopLayerAnchor", -390, 38, 145, 150);
        Picker(node, "EmblemBorder", -168, 118, "slot");
        Picker(node, "EmblemBackground", -168, 42, "slot");
        Picker(node, "EmblemImage", -168, -34, "slot");

        // The settings use the same three heights as the pickers of the emblem, 118, 42 and -34,
        // so both cards line up.
        Row(node, "UnionTypeText", "unionTypeText", 118);
        Picture(node, "UnionTypeBackground", "slot", 396, 118, 84, 62);
        Picture(node, "OpenUnionTypeIcon", "icon_open_union", 396, 118, 44);
        Picture(node, "CloseUnionTypeIcon", "icon_close_union", 396, 118, 44).Hidden = true;
        Arrows(node, "UnionType", 396, 118);
        // This is the label; the number is UnionMembersMinimumLevelText below. In Entry the name
        // UnionMembersMinLevelText belongs to the number.
        Row(node, "UnionMembersMinLevelText", "unionMinLevelText", 42);
        Picture(node, "UnionMembersMinLevelBackground", "slot", 396, 42, 84, 62);
        Picture(node, "UnionMembersMinLevelStar", "star_on", 396, 43, 54);
        Text(node, "UnionMembersMinimumLevelText", TextStyle.Badge, 396, 41, 36, "8");
        Arrows(node, "UnionMembersMinimumLevel", 396, 42);
        Row(node, "UnionPriorityLanguageText", "unionPriorityLanguageText", -34);
        Picture(node, "UnionPriorityLanguageBackground", "slot", 396, -34, 84, 62);
        Box(node, "UnionPriorityLanguageAnchor", 396, -34, 42, 44);
        Arrows(node, "UnionPriorityLanguage", 396, -34);
    }

    static void Row(Node node, string name, string says, float y)
    {
        // The label reaches from 35 to 265, and the left arrow begins at 308. A long translation
        // therefore breaks its lines within the 48 of height instead of running into it.
        var text = Text(node, name, TextStyle.Body, 150, y, 230, says);
        (text.Height, text.Wraps, text.Align) = (48, true, Align.Left);
    }

    static void Picker(Node node, string name, float x, float y, string back)
    {
        // The name is a stem: "EmblemBorder" gives EmblemBorderSlot, EmblemBorderAnchor,
        // EmblemBorderLeftArrow and EmblemBorderRightArrow.
        Picture(node, name + "Slot", back, x, y, 84, 66);
        Box(node, name + "Anchor", x, y, 46, 46);
        Arrows(node, name, x, y);
    }

    static void Arrows(Node node, string name, float x, float y)
    {
        // With 68 from the middle and 40 of width, an arrow stays 6 away from a slot 84 wide.
        Picture(node, name + "LeftArrow", "button_left", x - 68, y, 40);
        Picture(node, name + "RightArrow", "button_right", x + 68, y, 40);
    }
}

using larkmoor.art.ui;
using static larkmoor.art.layouts.Pieces;

namespace larkmoor.art.layouts;

/// <summary>A card with something to be done today: a place for its picture, how much of it is done, and what it brings.</summary>
static class DeedPieces
{
    /// <summary>With "paint" the picture lies in a slot.</summary>
    public static void Card(Node node, Wishes wish)
    {
        (node.Width, node.Height) = (wish.Width(307), wish.Height(366));
        Picture(node, "back", "card", 0, 0, 286, 366);
        if (wish.Paint("") is { Length: > 0 } slot) Picture(node, "Spot", slot, 0, 78, 180, 166);
        Box(node, "IconAnchor", 0, 60, 184, 165);
        Picture(Picture(node, "FindButton", "button_blue", 112, 116, 48, 48), "Sign", "icon_search", 0, 2, 34);

        var counters = Picture(node, "CountersPanel", "plaque", 0, -26, 116, 30);
        Text(counters, "CurrentCountLabel", TextStyle.Number, -30, 1, 46, "3").Align = Align.Right;
        Text(counters, "CounterSeparatorLabel", TextStyle.Number, 0, 1, 14, "/");
        Text(counters, "RequiredCountLabel", TextStyle.Number, 30, 1, 46, "10").Align = Align.Left;
        Picture(node, "DoneIconImage", "check_on", 0, -26, 52).Hidden = true;

        var rewards = Box(node, "RewardsPanel", 0, -146, 270, 56);
        Picture(rewards, "LockedRewardsBackground", "slot", 0, 0, 270, 56);
        Picture(rewards, "UnlockedRewardsBackground", "button_green", 0, 0, 270, 56).Hidden = true;
        Box(rewards, "RewardsAnchor", 0, 0, 230, 55);
        Picture(rewards, "LeftArrow", "button_left", -128, 0).Scale = .5f;
        Picture(rewards, "RightArrow", "button_right", 128, 0).Scale = .5f;
    }
}

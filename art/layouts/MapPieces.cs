using larkmoor.art.ui;
using SkiaSharp;
using static larkmoor.art.layouts.Pieces;

namespace larkmoor.art.layouts;

/// <summary>The way through a campaign: its places, and the trail between them.</summary>
static class MapPieces
{
    /// <summary>An arrow, which "turn" points to the next place.</summary>
    public static void Trail(Node node, Wishes wish)
    {
        (node.Width, node.Height) = (92, 34);
        Picture(node, "LockedImage", "map_trail_locked", 0, 0);
        Picture(node, "ActiveImage", "map_trail_active", 0, 0).Hidden = true;
        Picture(node, "PassedImage", "map_trail_done", 0, 0).Hidden = true;
    }

    /// <summary>A place on a map that was drawn for one campaign.</summary>
    public static void Task(Node node, Wishes wish)
    {
        Looks(node, 64, glow: 120, icon: 40, sign: 32);
        Reward(node, 34, 30, 35, 44);
    }

    /// <summary>The last one there, with all that the way brings.</summary>
    public static void Goal(Node node, Wishes wish)
    {
        Picture(node, "Board", "tray", 178, 106, 218, 108);
        Looks(node, 84, glow: 150, icon: 52, sign: 42);
        Reward(node, 38, 32, 50, 58);
        Box(node, "RewardsAnchor", 178, 106).Scale = 0.47f;
    }

    /// <summary>A place on the map that all other campaigns share, with its number.</summary>
    public static void Step(Node node, Wishes wish)
    {
        (node.Picture, node.Width) = ("map_active", 64);
        Text(node, "NumberShadowLabel", TextStyle.Title with { Colour = SKColor.Parse("#7A4A10") }, 0, -2, 50, wish.Say);
        Text(node, "NumberLabel", TextStyle.Title.On(Skin.Paint("gold")), 0, 1, 50, wish.Say);
        Locked(node, "LockImage", 64, 34).Hidden = true;
        Done(node, "DoneImage", 64, 32);
        Reward(node, 38, 32, 50, 58);
    }

    static void Looks(Node node, float size, float glow, float icon, float sign)
    {
        (node.Width, node.Height) = (size, size);
        Locked(node, "LockedTaskImage", size, sign + 2);
        var active = Box(node, "ActiveTaskImage", 0, 0, size, size);
        active.Hidden = true;
        Picture(active, "glow", "glow", 0, 0, glow);
        Picture(active, "place", "map_active", 0, 0, size);
        Picture(active, "Icon", "icon_quests", 0, 2, icon);
        Done(node, "PassedTaskImage", size, sign);
    }

    static Node Locked(Node node, string name, float size, float sign)
    {
        var locked = Picture(node, name, "map_locked", 0, 0, size);
        Picture(locked, "Lock", "icon_lock", 0, 1, sign);
        return locked;
    }

    static void Done(Node node, string name, float size, float sign)
    {
        var done = Picture(node, name, "map_done", 0, 0, size);
        done.Hidden = true;
        Picture(done, "Check", "sign_check", 0, 0, sign);
    }

    static void Reward(Node node, float x, float y, float size, float back) => Picture(Box(node, "StepRewardAnchor", x, y, size, size), "Back", "portrait", 0, 0, back);
}

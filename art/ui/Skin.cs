using SkiaSharp;
using static larkmoor.art.ui.Palette;
using static larkmoor.art.ui.Shape;

namespace larkmoor.art.ui;

/// <summary>The whole kit: the list of its pictures, and one short function for each kind of them.</summary>
public static class Skin
{
    private static readonly (string Name, Tone Tone)[] Paints = [("green", Green), ("gold", Gold), ("blue", Blue), ("red", Red), ("wood", Wood), ("violet", Violet)];

    public enum State { Normal, Hover, Pressed }

    public static Tone Paint(string name) => Paints.First(paint => paint.Name == name).Tone;

    public static IEnumerable<Picture> Pictures()
    {
        yield return Window();
        yield return Tray();
        yield return Beam();
        yield return Cord();
        yield return Peg();
        yield return Sheet("parchment", Parchment, 3);
        yield return Sheet("card", Cream, 4);
        yield return Sheet("card_selected", Cream, 4, Green);
        yield return Sheet("card_locked", Stone, 4);
        foreach (var (rarity, tone) in new[] { ("rare", Blue), ("exotic", Green), ("epic", Violet), ("legendary", Gold) }) yield return Sheet("card_" + rarity, Cream.Mixed(tone.Light, .62f) with { Edge = tone.Face }, 4);
        yield return Slot("slot", Sand);
        yield return Slot("slot_dark", Hollow);
        yield return Tab("tab", Wood, 6);
        yield return Tab("tab_selected", Parchment with { Face = Parchment.Light }, 0);
        foreach (var (name, tone) in Paints)
        {
            yield return Ribbon("ribbon_" + name, tone);
            yield return Badge("badge_" + name, tone);
            yield return BarFill("bar_" + name, tone);
            foreach (var state in Enum.GetValues<State>())
            {
                yield return Button(Named("button_" + name, state), tone, state);
                yield return SmallButton(Named("button_small_" + name, state), tone, state);
            }
        }
        foreach (var state in Enum.GetValues<State>())
        {
            yield return RoundButton(Named("round", state), state);
            yield return SignButton(Named("button_close", state), Red, "close", 50, state);
            yield return SignButton(Named("button_plus", state), Green, "plus", 34, state);
            yield return SignButton(Named("button_minus", state), Gold, "minus", 34, state);
            yield return SignButton(Named("button_info", state), Blue, "info", 34, state);
            yield return SignButton(Named("button_up", state), Gold, "up", 54, state);
            yield return SignButton(Named("button_down", state), Gold, "down", 54, state);
            yield return SignButton(Named("button_left", state), Gold, "left", 54, state);
            yield return SignButton(Named("button_right", state), Gold, "right", 54, state);
        }
        yield return Counter("counter", Cream with { Edge = Wood.Edge });
        yield return Counter("counter_dark", Dark);
        yield return Plaque();
        yield return BarTrack();
        yield return new("plate", 60, 40, 19, brush => brush.Fill(Box(Area(0, 0, 60, 40), 18), Shade.Fade(0.45f)));
        yield return CheckBox("check_off", false);
        yield return CheckBox("check_on", true);
        yield return Switch("switch_off", false);
        yield return Switch("switch_on", true);
        yield return ScrollTrack();
        yield return ScrollThumb();
        yield return Dot("dot", Hollow);
        yield return Dot("dot_on", Gold);
        yield return Sheet("tooltip", Cream, 0);
        yield return Tail("tooltip_tail", Cream, 16);
        var ripe = Gold.Mixed(Cream.Light, 0.35f); // what can be picked up stands out among all that is wanted
        yield return Sheet("tooltip_gold", ripe, 0);
        yield return Tail("tooltip_gold_tail", ripe, 16);
        yield return Sheet("speech", Snow, 0);
        yield return Tail("speech_tail", Snow, 2);
        yield return new("portrait", 160, 160, 0, brush =>
        {
            brush.Fill(Disc(80, 80, 80), Wood.Edge);
            brush.Fill(Disc(80, 80, 74), Rgb(0xFFFFFF), Rgb(0xDDF2FB));
        });
        yield return new("portrait_frame", 160, 160, 0, brush =>
        {
            brush.Line(Disc(80, 80, 76), 9, Wood.Edge);
            brush.Line(Disc(80, 80, 76), 5, Gold.Light);
        });
        yield return BrushStroke();
        yield return RatingStar("star_off", Hollow);
        yield return RatingStar("star_on", Gold);
        yield return PriceTag();
        yield return Input();
        yield return Coin();
        yield return Sprig();
        yield return Cinema();
        yield return Ledge();
        yield return new("glow", 112, 112, 0, brush => brush.Glow(56, 56, 62, Gold.Light));
        yield return new("curtain", 16, 16, 1, brush => brush.Fill(Box(Area(-8, -8, 32, 32)), Night.Fade(0.62f)));
        yield return new("notice", 48, 40, 19, brush => brush.Fill(Box(Area(0, 0, 48, 40), 20), Night.Fade(0.55f)));
        yield return Ring("ring_track", Cream with { Light = Cream.Foot, Face = Cream.Foot });
        yield return Ring("ring_fill", Green);
        yield return RoundFrame();
        yield return ListShadow();
        yield return Divider();
        yield return Pointer();
        yield return Button("store_history_button_blue", Blue, State.Normal);
        yield return new("purple_bg_win_shadow", 64, 36, 1, brush => brush.Fill(Box(Area(-8, -8, 80, 52)), Night.Fade(0.62f)));
        yield return SignButton("mobage_support", Blue, "info", 128, State.Normal);
        yield return Spinner();
        yield return Sunburst();
        foreach (var thing in Fair.Pictures()) yield return thing;
        foreach (var mark in MapMarks.Pictures()) yield return mark;
        foreach (var chest in Chests.Pictures()) yield return chest;
        foreach (var trim in SeasonTrims.Pictures()) yield return trim;
        foreach (var print in Prints.Pictures()) yield return print;
        foreach (var piece in ParkSkin.Pictures()) yield return piece;
        foreach (var sign in Signs.Strokes.Keys)
            yield return new("sign_" + sign, 24, 24, 0, brush => Sign(brush, sign, Area(0, 0, 24, 24), Wood.Edge));
    }

    public static IEnumerable<Asset> Assets() => Pictures().Select(picture =>
        new Asset($"kelvarn/gui/{picture.Name}.png", picture.Encode) { Atlas = "gui_kit", Borders = picture.Borders }).Append(new("kelvarn/gui/view.png", Solid));

    /// <summary>Nobody sees it: its shape cuts off what scrolls beneath it.</summary>
    private static byte[] Solid()
    {
        using var surface = SKSurface.Create(new SKImageInfo(8, 8));
        surface.Canvas.Clear(SKColors.White);
        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    internal static string Named(string name, State state) =>
        state == State.Normal ? name : name + "_" + state.ToString().ToLowerInvariant();

    private static Picture Window() => new("window", 200, 200, 64, brush =>
    {
        brush.Raised(Area(0, 0, 200, 200), 34, Wood, 7, 2.5f);
        foreach (var (inset, width) in new[] { (7f, 1f), (10f, 2f), (14.5f, 1f) })
            brush.Line(Box(Inset(Area(0, 0, 200, 193), inset), 34 - inset), width, Wood.Foot.Fade(0.3f));
        brush.Sunken(Area(20, 20, 160, 153), 18, Floor);
        brush.Rim(Box(Area(22, 22, 156, 149), 16), Hollow.Light.Fade(0.55f), 0, 8);
        foreach (var (x, y) in new[] { (17f, 17f), (183f, 17f), (17f, 177f), (183f, 177f) })
        {
            brush.Fill(Disc(x, y, 7), Wood.Edge);
            brush.Swelling(Disc(x, y - 0.5f, 5.5f), Gold);
        }
    });

    private static Picture Tray() => new("tray", 120, 100, 32, brush =>
    {
        brush.Raised(Area(0, 0, 120, 100), 24, Wood);
        brush.Sunken(Area(9, 9, 102, 77), 15, Hollow);
    });

    /// <summary>Lies along half of the screen's edge, its nail in the corner; the other end is cut off, so that two meet.</summary>
    private static Picture Beam() => new("beam", 120, 28, 36, brush =>
    {
        brush.Raised(Area(0, 0, 150, 28), 12, Wood, 4, 2.5f);
        brush.Line(Box(Inset(Area(0, 0, 150, 24), 6), 7), 1.5f, Wood.Foot.Fade(0.3f));
        brush.Fill(Disc(17, 12, 7), Wood.Edge);
        brush.Swelling(Disc(17, 11.5f, 5.5f), Gold);
    });

    /// <summary>A washing line, as long as it has to be.</summary>
    private static Picture Cord() => new("cord", 40, 8, 4, brush =>
    {
        var cord = Box(Area(-20, 0, 80, 8), 4);
        brush.Shadow(cord);
        brush.Fill(cord, Wood.Edge);
        brush.Fill(Box(Area(-20, 1.5f, 80, 5), 2.5f), Floor.Light, Hollow.Light);
    });

    /// <summary>Holds a card on it.</summary>
    private static Picture Peg() => new("peg", 20, 46, 0, brush =>
    {
        brush.Raised(Area(0, 0, 20, 46), 7, Wood, 3);
        brush.Fill(Box(Area(9, 20, 2, 22), 1), Wood.Edge);
        brush.Raised(Area(-2, 12, 24, 8), 4, Stone, 2, 1.5f);
    });

    /// <summary>Half of a hall, with its curtain tied aside; the other half is its mirror image. It fills its picture to the edge, so that nothing shines through.</summary>
    private static Picture Cinema() => new("cinema", 360, 360, 170, brush =>
    {
        const int Folds = 6, Tie = 222;
        brush.Fill(Box(Area(-8, -8, 376, 376)), Rgb(0x6A3357), Rgb(0x3A1A35));
        brush.Shadow(Between(0, 1), 4, 16);
        for (int fold = Folds - 1; fold >= 0; fold--)
        {
            float left = (fold - .3f) / Folds, right = (fold + 1f) / Folds;
            var cloth = Between(left, right);
            brush.Shadow(cloth, 0, 5);
            brush.Fill(cloth, Red.Face.Mix(Red.Edge, .12f + fold % 2 * .16f), Red.Edge.Mix(Red.Foot, .3f));
            brush.Fill(Between(left + .09f, left + .13f), Red.Light.Fade(.5f), Red.Light.Fade(.16f));
        }
        brush.Fill(Between(.965f, 1), Gold.Light, Gold.Foot);

        // The cord that holds it, with its tassel.
        brush.Raised(Area(-20, Tie - 7, Width(Tie) + 25, 15), 7, Gold, 3);
        var tassel = Polygon(4, new(Width(Tie) - 14, Tie + 12), new(Width(Tie) - 4, Tie + 12), new(Width(Tie) + 2, Tie + 46), new(Width(Tie) - 20, Tie + 46));
        brush.Shadow(tassel);
        brush.Fill(tassel, Gold.Light, Gold.Foot);
        brush.Swelling(Disc(Width(Tie) - 9, Tie + 11, 8), Gold);

        // A pelmet from wall to wall.
        var pelmet = Box(Area(-8, -8, 376, 52));
        brush.Shadow(pelmet, 4, 6);
        brush.Fill(pelmet, Red.Edge, Red.Face);
        brush.Fill(Box(Area(-8, 40, 376, 6)), Gold.Light, Gold.Foot);

        // How far the cloth reaches: the rows in the middle are stretched, and have to be alike.
        static float Width(float y) => y switch
        {
            < 160 => 104 + 54 * MathF.Pow((160 - MathF.Max(y, 0)) / 160, 1.7f),
            < 195 => 104,
            < Tie => 104 - 22 * MathF.Sin((y - 195) / (Tie - 195) * MathF.PI / 2),
            _ => 82 + 62 * MathF.Sin(MathF.Min((y - Tie) / 130, 1) * MathF.PI / 2),
        };

        static SKPath Between(float left, float right)
        {
            var rows = Enumerable.Range(-1, 39).Select(row => row * 10f).ToList();
            return Polygon(0, [.. rows.Select(y => new SKPoint(left <= 0 ? -20 : left * Width(y), y)), .. rows.AsEnumerable().Reverse().Select(y => new SKPoint(right * Width(y), y))]);
        }
    });

    /// <summary>The ledge of the hall, above and below. It, too, fills its picture; on high screens its middle grows.</summary>
    private static Picture Ledge() => new("ledge", 120, 28, 36, brush =>
    {
        brush.Fill(Box(Area(-8, -8, 136, 44)), Wood.Edge.Mix(Red.Edge, .4f));
        foreach (float y in new[] { -8f, 26f })
        {
            brush.Fill(Box(Area(-8, y, 136, 10)), Wood.Light, Wood.Foot);
            brush.Fill(Box(Area(-8, y + 3.5f, 136, 3)), Gold.Light, Gold.Foot);
        }
    });

    /// <summary>Stiff paper: cards, content areas, bubbles. A ring around it marks it as selected.</summary>
    private static Picture Sheet(string name, Tone tone, float foot, Tone? ring = null) => new(name, 80, 80, 26, brush =>
    {
        if (ring != null)
        {
            brush.Fill(Box(Area(-5, -5, 90, 90), 25), ring.Edge);
            brush.Fill(Box(Area(-3.5f, -3.5f, 87, 87), 23.5f), ring.Light, ring.Face);
        }
        brush.Raised(Area(0, 0, 80, 80), 20, tone, foot, 1.5f);
    });

    /// <summary>The pointer of a bubble. Its open upper side covers the bubble's outline.</summary>
    private static Picture Tail(string name, Tone tone, float tip) => new(name, 32, 24, 0, brush =>
        brush.Inside(Box(Area(-8, 0, 48, 32)), () =>
        {
            var tail = Polygon(3, new(2, -12), new(30, -12), new(30, 0), new(tip, 24), new(2, 0));
            brush.Shadow(tail);
            brush.Line(tail, 3, tone.Edge);
            brush.Fill(tail, tone.Face);
        }));

    private static Picture Slot(string name, Tone tone) => new(name, 80, 80, 24, brush =>
        brush.Sunken(Area(0, 0, 80, 80), 18, tone));

    /// <summary>A tab is cut off at its lower side, where the sheet that it belongs to begins.</summary>
    private static Picture Tab(string name, Tone tone, float lower) => new(name, 100, 56, 24, brush =>
        brush.Inside(Box(Area(-8, -8, 116, 64)), () => brush.Raised(Area(0, lower, 100, 90), 20, tone)));

    private static Picture Ribbon(string name, Tone tone) => new(name, 220, 74, 64, brush =>
    {
        var back = tone.Mixed(tone.Foot, 0.5f);
        foreach (var (end, notch, inner, fold) in new[] { (0f, 15f, 50f, 28f), (220f, 205f, 170f, 192f) })
        {
            var tail = Polygon(3, new(end, 16), new(inner, 16), new(inner, 74), new(end, 74), new(notch, 45));
            brush.Shadow(tail);
            brush.Line(tail, 4, tone.Edge);
            brush.Fill(tail, back.Light, back.Face);
            brush.Fill(Polygon(1, new(fold, 56), new(inner, 56), new(inner, 74), new(fold, 62)), tone.Edge);
        }
        brush.Raised(Area(28, 0, 164, 62), 8, tone);
        foreach (var y in new[] { 7f, 49f })
            brush.Fill(Box(Area(36, y, 148, 1.5f)), White.Fade(0.5f));
    });

    /// <summary>Leaves and a daisy that grow out from behind the right end of a ribbon.</summary>
    private static Picture Sprig() => new("sprig", 64, 64, 0, brush =>
    {
        foreach (var leaf in new[] { Leaf(14, 32, 46, -42), Leaf(14, 32, 46, 38), Leaf(14, 32, 46, 0) })
        {
            brush.Shadow(leaf, 2, 2);
            brush.Line(leaf, 3, Green.Edge);
            brush.Swelling(leaf, Green);
        }
        var petals = Flower(22, 28, 14);
        brush.Line(petals, 3, Cream.Edge);
        brush.Fill(petals, White, Cream.Face);
        brush.Swelling(Disc(22, 28, 5.5f), Gold);
    });

    private static Picture Button(string name, Tone tone, State state) => new(name, 100, 56, 26, brush =>
        Press(brush, Area(0, 0, 100, 56), 20, tone, state));

    /// <summary>For rows and cards where a full button would shout: 36 to 48 high.</summary>
    private static Picture SmallButton(string name, Tone tone, State state) => new(name, 80, 40, 18, brush =>
        Press(brush, Area(0, 0, 80, 40), 14, tone, state));

    private static Picture RoundButton(string name, State state) => new(name, 80, 80, 0, brush =>
    {
        var face = Press(brush, Area(0, 0, 80, 80), 40, Wood, state);
        brush.Sunken(Area(9, face.Top + 5, 62, 62), 31, Sun);
    });

    public static Picture SignButton(string name, Tone tone, string sign, float size, State state = State.Normal) => new(name, size, size, 0, brush =>
    {
        var face = Press(brush, Area(0, 0, size, size), size / 2, tone, state);
        Sign(brush, sign, SKRect.Create(size * 0.2f, face.MidY - size * 0.3f, size * 0.6f, size * 0.6f), tone.Edge);
    });

    /// <summary>A button's body: it lights up under the pointer and sinks into its foot when pressed. Gives its face.</summary>
    internal static SKRect Press(Brush brush, SKRect box, float radius, Tone tone, State state)
    {
        var foot = state == State.Pressed ? 1 : 5;
        if (state == State.Hover) tone = tone with { Light = tone.Light.Mix(White, 0.5f), Face = tone.Face.Mix(tone.Light, 0.6f) };
        if (state == State.Pressed) tone = tone with { Light = tone.Face.Mix(tone.Foot, 0.3f) };
        box.Top += 5 - foot;
        brush.Raised(box, radius, tone, foot);
        var face = Inset(box, 2) with { Bottom = box.Bottom - 2 - foot };
        brush.Gleam(face, radius - 2);
        return face;
    }

    private static void Sign(Brush brush, string sign, SKRect box, SKColor edge)
    {
        var strokes = Strokes(Signs.Strokes[sign], box);
        var width = box.Width * Signs.Width(sign);
        brush.Line(strokes, width + 3.5f, edge);
        brush.Line(strokes, width, White);
    }

    private static Picture Badge(string name, Tone tone) => new(name, 30, 30, 14, brush =>
    {
        brush.Shadow(Disc(15, 15, 15), 2, 2);
        brush.Fill(Disc(15, 15, 15), White);
        brush.Swelling(Disc(15, 15, 12.5f), tone);
    });

    private static Picture Counter(string name, Tone floor) => new(name, 100, 44, 22, brush =>
    {
        brush.Raised(Area(0, 0, 100, 44), 22, Wood, 4);
        brush.Sunken(Area(5, 5, 90, 30), 15, floor, 1.5f);
    });

    private static Picture Plaque() => new("plaque", 50, 24, 12, brush =>
        brush.Raised(Area(0, 0, 50, 24), 12, Cream with { Edge = Wood.Edge }, 2, 1.5f));

    private static Picture BarTrack() => new("bar_track", 60, 30, 15, brush =>
        brush.Sunken(Area(0, 0, 60, 30), 15, Dark));

    private static Picture BarFill(string name, Tone tone) => new(name, 50, 22, 11, brush =>
    {
        brush.Swelling(Box(Area(0, 0, 50, 22), 11), tone);
        brush.Fill(Box(Area(8, 5, 34, 3), 1.5f), White.Fade(0.45f));
    });

    /// <summary>The track shows how far there is to go; the fill lies over it and is shown in part, from the top and clockwise.</summary>
    private static Picture Ring(string name, Tone tone) => new(name, 96, 96, 0, brush =>
    {
        brush.Line(Disc(48, 48, 42), 12, tone == Green ? Green.Edge : Wood.Edge);
        brush.Line(Disc(48, 48, 42), 8.5f, tone.Light, tone.Face);
        brush.Line(Disc(48, 47, 43.5f), 1.5f, White.Fade(0.5f), White.Fade(0));
    });

    /// <summary>Goes around the picture of a person.</summary>
    private static Picture RoundFrame() => new("frame", 80, 80, 24, brush =>
    {
        var ring = Box(Area(0, 0, 80, 80), 22).Op(Box(Area(7, 7, 66, 66), 16), SKPathOp.Difference);
        brush.Shadow(ring);
        brush.Fill(ring, Wood.Edge);
        brush.Swelling(Box(Area(2, 2, 76, 76), 20).Op(Box(Area(5.5f, 5.5f, 69, 69), 17), SKPathOp.Difference), Gold);
    });

    /// <summary>Lies on a list where it goes on beyond its edge, here the upper one.</summary>
    private static Picture ListShadow() => new("list_shadow", 120, 28, 50, brush =>
        brush.Inside(Box(Area(0, 0, 120, 36)), () =>
        {
            brush.Shadow(Box(Area(20, -20, 80, 30)), 2, 8);
            brush.Shadow(Box(Area(12, -20, 96, 24)), 2, 4);
        }));

    private static Picture Divider() => new("divider", 80, 4, 30, brush =>
    {
        brush.Fill(Box(Area(0, 0, 80, 2), 1), Parchment.Edge.Fade(0.7f));
        brush.Fill(Box(Area(0, 2, 80, 1.5f), 0.7f), White.Fade(0.8f));
    });

    /// <summary>Hops over what the player should press next. It points down.</summary>
    private static Picture Pointer() => new("red_arrow_01", 84, 136, 0, brush =>
    {
        var arrow = Polygon(7, new(26, 0), new(58, 0), new(58, 66), new(84, 66), new(42, 139), new(0, 66), new(26, 66));
        brush.Shadow(arrow, 4, 4);
        brush.Line(arrow, 9, White);
        brush.Line(arrow, 4, Red.Edge);
        brush.Swelling(arrow, Red);
    });

    /// <summary>Turns while the player has to wait, clockwise, around the still picture in its middle.</summary>
    private static Picture Spinner() => new("logo_progress_active", 124, 124, 0, brush =>
    {
        // The frame tells what hangs there from what lives on the farm.
        brush.Line(Disc(62, 62, 54), 16, Wood.Edge);
        brush.Line(Disc(62, 62, 54), 12, Wood.Foot);
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            brush.Fill(Disc(62 + sin * 54, 62 - cos * 54, 2.5f + i * 0.45f), Gold.Light.Fade(0.15f + i * 0.07f), Gold.Face.Fade(0.15f + i * 0.07f));
        }
    });

    /// <summary>Rays behind what was won.</summary>
    private static Picture Sunburst() => new("sunburst", 256, 256, 0, brush =>
    {
        var rays = new SKPathBuilder();
        for (var i = 0; i < 14; i++)
        {
            var (from, to) = (i * MathF.Tau / 14, (i + 0.5f) * MathF.Tau / 14);
            rays.MoveTo(128, 128);
            rays.LineTo(128 + MathF.Sin(from) * 140, 128 - MathF.Cos(from) * 140);
            rays.LineTo(128 + MathF.Sin(to) * 140, 128 - MathF.Cos(to) * 140);
            rays.Close();
        }
        brush.Inside(rays.Detach(), () => brush.Glow(128, 128, 128, Gold.Light.Fade(0.9f)));
    });

    private static Picture CheckBox(string name, bool on) => new(name, 40, 40, 0, brush =>
    {
        brush.Sunken(Area(0, 0, 40, 40), 12, on ? Green : Cream);
        if (on) Sign(brush, "check", Area(5, 5, 30, 30), Green.Edge);
    });

    private static Picture Switch(string name, bool on) => new(name, 76, 40, 0, brush =>
    {
        brush.Sunken(Area(0, 3, 76, 34), 17, on ? Green : Hollow);
        brush.Raised(Area(on ? 36 : 0, 0, 40, 40), 20, Cream, 4);
    });

    private static Picture ScrollTrack() => new("scroll_track", 16, 60, 8, brush =>
        brush.Sunken(Area(0, 0, 16, 60), 8, Hollow, 1.5f));

    private static Picture ScrollThumb() => new("scroll_thumb", 24, 60, 12, brush =>
        brush.Raised(Area(0, 0, 24, 60), 12, Gold, 3));

    private static Picture Dot(string name, Tone tone) => new(name, 18, 18, 0, brush =>
        brush.Sunken(Area(0, 0, 18, 18), 9, tone));

    /// <summary>Lifts a button off the farm. Its own middle lies a little to the left of the picture's, and higher.</summary>
    private static Picture BrushStroke() => new("brush_stroke", 290, 108, 0, brush =>
    {
        brush.Fill(Box(Area(5, 0, 252, 76), 38), Cream.Light.Fade(0.3f));
        brush.Fill(Box(Area(13, 5, 236, 66), 33), Cream.Light.Fade(0.45f));
    });

    public static Picture RatingStar(string name, Tone tone) => new(name, 40, 40, 0, brush =>
    {
        var star = Star(20, 21, 20);
        brush.Shadow(star, 2, 2);
        brush.Line(star, 3, tone.Edge);
        brush.Swelling(star, tone);
    });

    private static Picture PriceTag() => new("price_tag", 90, 40, 19, brush =>
    {
        var tag = Polygon(6, new(2, 20), new(17, 2), new(88, 2), new(88, 38), new(17, 38));
        brush.Shadow(tag);
        brush.Line(tag, 4, Gold.Edge);
        brush.Swelling(tag, Gold);
        brush.Fill(Disc(15, 20, 3.5f), Gold.Edge);
    });

    private static Picture Input() => new("input", 80, 48, 20, brush =>
        brush.Sunken(Area(0, 0, 80, 48), 16, Cream));

    public static Picture Coin() => new("coin", 64, 64, 0, brush =>
    {
        brush.Shadow(Disc(32, 32, 31));
        brush.Swelling(Disc(32, 32, 31), Gold);
        brush.Fill(Disc(32, 32, 24), Gold.Foot, Gold.Light);
        brush.Fill(Disc(32, 32, 22.5f), Gold.Face);
        brush.Fill(Star(32, 34.5f, 16), Gold.Foot);
        brush.Swelling(Star(32, 32.5f, 16), Gold);
    });
}

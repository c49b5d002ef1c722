using static larkmoor.art.world.Paint;

namespace larkmoor.art.world;

/// <summary>What houses are made of. The front looks along +x, the ridge runs along x as well, and walls stand on the ground.</summary>
static class BuildingKit
{
    /// <summary>Foundation, walls up to a gable, and a roof of shingles that reaches over them.</summary>
    public static Shapes House(Paint wall, Paint roof, float depth, float width, float eaves, float ridge, int rows = 3)
    {
        var s = new Shapes();
        s.Box(Stone, new(0, -.05f, 0), new(depth + .28f, .23f, width + .28f), .06f);
        s.Gable(wall, new(0, .1f, 0), [new(-width / 2, 0), new(-width / 2, eaves), new(0, ridge), new(width / 2, eaves), new(width / 2, 0)], depth);
        var top = new Vector2(0, ridge + .22f);
        float slope = (ridge - eaves) / (width / 2);
        foreach (int side in new[] { -1, 1 })
            Shingles(s, roof, new(side * (width / 2 + .3f), eaves + .2f - slope * .26f), top, depth + .48f, rows);
        s.Tube(roof.Lit(1.06f), .105f, .105f, [new(-depth / 2 - .27f, ridge + .25f, 0), new(depth / 2 + .27f, ridge + .25f, 0)], 8);
        return s;
    }

    /// <summary>Rows of overlapping shingles between two (z, y) points, from the eaves up to the ridge.</summary>
    public static void Shingles(Shapes s, Paint paint, Vector2 eaves, Vector2 ridge, float length, int rows)
    {
        var slope = ridge - eaves;
        float lean = MathF.Atan2(slope.Y, MathF.Abs(slope.X)) * 180 / MathF.PI - 5;
        for (int row = 0; row < rows; row++)
        {
            var middle = eaves + slope * ((row + .5f) / rows);
            s.Box(paint.Lit(row % 2 == 0 ? 1 : 1.05f), new(0, middle.Y - .04f, middle.X), new(length, .13f, slope.Length() / rows + .1f), .05f,
                new(eaves.X < 0 ? -lean : lean, 0, 0));
        }
    }

    public static void Chimney(Shapes s, float x, float z, float foot, float top)
    {
        s.Box(Brick, new(x, foot, z), new(.36f, top - foot, .36f));
        s.Box(Cream, new(x, top - .03f, z), new(.48f, .14f, .48f));
        s.Box(Ink, new(x, top + .06f, z), new(.26f, .08f, .26f), .03f);
    }

    /// <summary>A door in a wall that looks along +x; its step lies in front of it.</summary>
    public static void Door(Shapes s, Vector3 at, float width = .62f, float height = .95f, Paint? paint = null)
    {
        var wood = paint ?? Bark;
        s.Box(Stone, at + new Vector3(.26f, 0, 0), new(.5f, .12f, width + .3f));
        s.Box(Cream, at + new Vector3(.02f, .05f, 0), new(.14f, height + .13f, width + .2f));
        s.Box(wood, at + new Vector3(.07f, .05f, 0), new(.12f, height, width), .05f);
        s.Box(wood.Lit(1.18f), at + new Vector3(.1f, .16f, 0), new(.1f, height * .32f, width * .66f), .03f);
        s.Box(wood.Lit(1.18f), at + new Vector3(.1f, .24f + height * .32f, 0), new(.1f, height * .36f, width * .66f), .03f);
        s.Ball(Gold, at + new Vector3(.16f, height * .47f, width * .38f), .045f);
    }

    /// <summary>A small roof over a door, on two posts when it reaches far.</summary>
    public static void Porch(Shapes s, Paint roof, Vector3 at, float reach, float width)
    {
        s.Box(roof, at + new Vector3(reach / 2, 0, 0), new(reach + .1f, .11f, width), .045f, new(0, 0, -20));
        if (reach < .6f) return;
        foreach (int side in new[] { -1, 1 })
            s.Box(Cream, new(at.X + reach * .85f, 0, at.Z + side * (width / 2 - .12f)), new(.1f, at.Y - reach * .25f, .1f), .03f);
    }

    /// <summary>A window in a wall that looks along +x.</summary>
    public static Shapes Window(bool flowers = false, bool shutters = false, Paint? frame = null)
    {
        var s = new Shapes();
        var wood = frame ?? Cream;
        s.Box(wood, default, new(.12f, .54f, .5f), .03f);
        s.Box(Glass, new(.04f, .06f, 0), new(.08f, .42f, .38f), 0);
        s.Box(wood, new(.05f, .06f, 0), new(.08f, .42f, .045f), 0);
        s.Box(wood, new(.05f, .25f, 0), new(.08f, .045f, .38f), 0);
        if (shutters)
            foreach (int side in new[] { -1, 1 }) s.Box(RoofBlue, new(.03f, .02f, side * .34f), new(.07f, .5f, .17f), .025f);
        if (!flowers) return s;
        s.Box(Plank, new(.08f, -.08f, 0), new(.2f, .12f, .58f), .03f);
        s.Box(Bush with { Sway = 0 }, new(.09f, .01f, 0), new(.14f, .08f, .5f), 0);
        for (int i = 0; i < 3; i++) s.Ball(i == 1 ? Gold : Comb, new(.11f, .09f, i * .16f - .16f), .075f, 8);
        return s;
    }

    /// <summary>A board on two chains or a post, with something round on it that names the trade.</summary>
    public static void Sign(Shapes s, Vector3 at, Action<Shapes, Vector3> picture)
    {
        s.Tube(Bark, .03f, .03f, [at + new Vector3(-.34f, .3f, 0), at + new Vector3(.1f, .3f, 0)], 6);
        s.Box(Plank, at + new Vector3(-.02f, -.2f, 0), new(.44f, .42f, .09f), .045f, steps: 2);
        picture(s, at + new Vector3(-.02f, .01f, -.05f));
    }
}

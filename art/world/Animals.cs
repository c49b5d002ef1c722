/*
 * Builds the animal models from balls, boxes and tubes and gives them their animation clips.
 * Models ties a path to a function that makes the model on demand. A builder places the body
 * first, then opens further parts with Part, partly through Legs, Legs2 and Wings. Grazes or Pecks
 * then adds the clips, which find parts by name, so names and leg numbers must agree between
 * builder and clip. Young resizes where asked, and Bake comes last because it works on final
 * positions. The front looks along +x, up is +y, and feet stand at Y 0.
 */
using static larkmoor.art.world.Paint;

namespace larkmoor.art.world;

/// <summary>Farm animals and their young. Heads and eyes are larger than life, those of the young even more so.</summary>
static class Animals
{
    /// <summary>
    /// The entries hold functions, so listing the models builds nothing, and calling one twice
    /// gives two separate Shapes. Colour variants share a builder and differ only in the paints
    /// they pass.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("animals/chicken/chicken", () => Chicken(Wool)),
        ("animals/chicken/chicken_baby", Chick),
        ("animals/chicken/chicken_speckled", () => Chicken(Tan, Wool)),
        ("animals/cow/cow_ginger", () => Cow(false, Tan, Wool)),
        ("animals/sheep/sheep_black", () => Sheep(false, Patch)),
        ("animals/duck/duck", () => Duck(Wool, 1)),
        ("animals/duck/duck_baby", () => Duck(Gold with { Shine = .2f }, .62f)),
        ("animals/cow/cow", () => Cow(false)),
        ("animals/cow/cow_baby", () => Cow(true)),
        ("animals/pig/pig", () => Pig(false)),
        ("animals/pig/pig_baby", () => Pig(true)),
        ("animals/sheep/sheep", () => Sheep(false)),
        ("animals/sheep/sheep_baby", () => Sheep(true)),
        ("animals/goat/goat", () => Goat(false)),
        ("animals/goat/goat_baby", () => Goat(true)),
        ("rabbit", Rabbit), ("squirrel", Squirrel), ("frog", Frog),
    ];

    /// <summary>
    /// Chooses paints by age: a calf is Caramel with Wool spots, a grown cow is Wool with Patch
    /// spots. The overload below does the building, and cow_ginger calls it directly with its own
    /// paints.
    /// </summary>
    static Shapes Cow(bool young) => young ? Cow(true, Caramel, Wool) : Cow(false, Wool, Patch);

    static Shapes Cow(bool young, Paint coat, Paint spots)
    {
        var s = new Shapes();
        // A box is placed by the middle of its underside, so this one spans Y .23 to .73. The legs
        // start at .3, which is .07 inside it, and that keeps their upper ends covered while they
        // swing.
        s.Box(coat, new(-.06f, .23f, 0), new(.82f, .5f, .5f), .22f, steps: 2);
        s.Ball(spots, new(-.24f, .61f, -.13f), new Vector3(.2f, .14f, .15f));
        s.Ball(spots, new(.08f, .46f, -.185f), new Vector3(.14f, .14f, .09f));
        s.Ball(spots, new(0, .6f, .16f), new Vector3(.17f, .15f, .12f));
        if (!young) s.Ball(Pink, new(-.18f, .24f, 0), new Vector3(.13f, .09f, .12f));
        // Legs opens parts of its own. Shapes that should stay with the body therefore come before
        // it, and the head needs a Part call right after it.
        Legs(s, coat, young ? coat.Lit(.8f) : Patch, .2f, -.3f, .14f, .3f, .092f);
        s.Part("head", new(.3f, .66f, 0));
        s.Box(coat, new(.42f, .53f, 0), new(.35f, .39f, .38f), .16f, steps: 2);
        s.Ball(Pink, new(.6f, .61f, 0), new Vector3(.14f, .115f, .165f));
        Eyes(s, new(.585f, .79f, 0), .105f, .042f);
        foreach (int side in new[] { -1, 1 })
        {
            // Multiplying both the z offset and the turn by side mirrors the ear; with a fixed
            // turn, both would tilt the same way round.
            s.Ball(spots, new(.37f, .83f, side * .25f), new Vector3(.055f, .055f, .11f), new(side * -15, 0, 0));
            if (!young) s.Tube(Cream, .04f, .022f, [new(.4f, .9f, side * .1f), new(.43f, 1.02f, side * .135f)], 6);
            s.Ball(Comb, new(.73f, .645f, side * .055f), .022f, 4);
        }
        // The calf gets a tuft in the middle, where it has no horns. The grown cow gets a spot on
        // the -z side of the face only, so its two sides differ.
        if (young) s.Ball(Wool, new(.42f, .93f, 0), new Vector3(.1f, .07f, .1f));
        else s.Ball(spots, new(.5f, .83f, -.12f), new Vector3(.1f, .1f, .08f), default, 8);
        s.Part("tail", new(-.45f, .62f, 0));
        s.Tube(coat, .028f, .022f, [new(-.44f, .62f, 0), new(-.54f, .5f, 0), new(-.53f, .34f, 0)], 5);
        s.Ball(spots, new(-.53f, .3f, 0), new Vector3(.045f, .08f, .045f), default, 8);
        // Young has to come before Bake, which measures shade over a fixed distance, here .4, and
        // multiplies it into the corner colours. Scaling afterwards would leave shade that fits
        // the old size, and baking twice would darken the model twice.
        return Grazes(s, 40).Young(young, .66f).Bake(.4f);
    }

    static Shapes Pig(bool young)
    {
        var s = new Shapes();
        s.Ball(Rose, new(-.04f, .34f, 0), new Vector3(.36f, .26f, .27f), default, 16);
        Legs(s, Rose, Pink.Lit(.85f), .13f, -.22f, .13f, .2f, .075f);
        s.Part("head", new(.22f, .4f, 0));
        s.Ball(Rose, new(.32f, .44f, 0), new Vector3(.2f, .2f, .21f));
        // A cylinder stands upright by default; -90 degrees about z lays it along +x, so the snout
        // faces forward.
        s.Cylinder(Pink, new(.47f, .4f, 0), .1f, .1f, .03f, turn: new(0, 0, -90));
        Eyes(s, new(.475f, .53f, 0), .095f, .034f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Comb, new(.575f, .405f, side * .038f), new Vector3(.012f, .028f, .018f), default, 8);
            s.Leaf(Pink with { Sway = 0 }, new(.27f, .57f, side * .1f), new(.4f, .66f, side * .19f), .16f, .05f);
        }
        s.Part("tail", new(-.38f, .4f, 0));
        s.Tube(Pink, .025f, .018f, [new(-.37f, .4f, 0), new(-.44f, .44f, .03f), new(-.46f, .38f, -.02f), new(-.5f, .42f, 0)], 5);
        // The bow is 20 degrees against the cow's 40, as the head's joint lies at Y .4 instead of
        // .66 and has less far to go down.
        return Grazes(s, 20).Young(young, .62f).Bake(.4f);
    }

    /// <summary>
    /// Without a fleece the paint is Wool. Face, ears and legs stay Tan whichever fleece is passed.
    /// </summary>
    static Shapes Sheep(bool young, Paint? fleece = null)
    {
        var wool = fleece ?? Wool;
        var s = new Shapes { OneShadow = true };
        s.Ball(wool, new(-.04f, .42f, 0), new Vector3(.33f, .25f, .26f));
        // Seven tufts ring the body, alternating between Y .43 and .49. As seven is odd, the first
        // and last (i = 0 and 6) are neighbours at the same height.
        for (int i = 0; i < 7; i++) s.Ball(wool, Shapes.Around(i, 7) * new Vector3(.24f, 0, .17f) + new Vector3(-.05f, .43f + .06f * (i % 2), 0), .155f);
        s.Ball(wool, new(-.06f, .6f, 0), new Vector3(.2f, .13f, .17f));
        Legs(s, Tan, Tan, .14f, -.2f, .11f, .25f, .055f);
        s.Part("head", new(.2f, .52f, 0));
        s.Ball(Tan, new(.36f, .55f, 0), new Vector3(.15f, .16f, .135f), new(0, 0, -25));
        s.Ball(wool, new(.29f, .7f, 0), new Vector3(.13f, .095f, .13f));
        Eyes(s, new(.475f, .61f, 0), .078f, .034f);
        foreach (int side in new[] { -1, 1 }) s.Ball(Tan, new(.29f, .58f, side * .17f), new Vector3(.045f, .04f, .09f), new(side * 25, 0, 0), 8);
        s.Part("tail", new(-.33f, .45f, 0));
        s.Ball(wool, new(-.37f, .43f, 0), .075f);
        return Grazes(s, 35).Young(young, .62f).Bake(.4f);
    }

    static Shapes Goat(bool young)
    {
        var s = new Shapes();
        s.Box(Caramel, new(-.03f, .26f, 0), new(.56f, .33f, .32f), .15f, steps: 2);
        s.Ball(Wool, new(-.05f, .3f, 0), new Vector3(.24f, .09f, .165f));
        Legs(s, Caramel, Patch, .15f, -.2f, .1f, .3f, .055f);
        s.Part("head", new(.2f, .56f, 0));
        // The neck belongs to the head part, so it follows the bow. Its lower end starts inside
        // the body box, which hides the place where the two parts meet.
        s.Tube(Caramel, .11f, .1f, [new(.17f, .48f, 0), new(.3f, .64f, 0)]);
        s.Ball(Caramel, new(.34f, .7f, 0), new Vector3(.17f, .13f, .125f), new(0, 0, -20));
        s.Ball(Wool, new(.47f, .65f, 0), new Vector3(.075f, .065f, .08f));
        if (!young) s.Ball(Wool, new(.43f, .55f, 0), new Vector3(.035f, .08f, .035f), new(0, 0, 10), 8);
        Eyes(s, new(.43f, .76f, 0), .085f, .032f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Caramel.Lit(.85f), new(.27f, .74f, side * .16f), new Vector3(.04f, .035f, .09f), new(side * 30, 0, 0), 8);
            if (!young) s.Tube(Cream.Lit(.92f), .035f, .015f, [new(.3f, .8f, side * .05f), new(.24f, .92f, side * .07f), new(.14f, .95f, side * .09f)], 6);
        }
        s.Part("tail", new(-.3f, .55f, 0));
        s.Ball(Wool, new(-.33f, .58f, 0), new Vector3(.04f, .08f, .045f), new(0, 0, 25), 8);
        return Grazes(s, 45).Young(young, .62f).Bake(.4f);
    }

    /// <summary>Wild, and always about to leave.</summary>
    static Shapes Rabbit()
    {
        var s = new Shapes();
        s.Ball(Tan, new(-.05f, .17f, 0), new Vector3(.19f, .16f, .14f), new(0, 0, 12));
        s.Ball(Tan, new(-.12f, .12f, 0), new Vector3(.13f, .12f, .16f), default, 12);
        Legs(s, Tan, Cream, .09f, -.1f, .075f, .1f, .035f);
        s.Part("head", new(.1f, .27f, 0));
        s.Ball(Tan, new(.15f, .33f, 0), new Vector3(.13f, .12f, .115f));
        s.Ball(Cream, new(.25f, .29f, 0), new Vector3(.05f, .045f, .06f), default, 10);
        s.Ball(Pink, new(.295f, .31f, 0), .016f, 6);
        Eyes(s, new(.235f, .365f, 0), .07f, .028f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Tan, new(.08f, .53f, side * .05f), new Vector3(.035f, .14f, .045f), new(side * 10, 0, 14), 10);
            // The pink ball is thinner and lower than the ear but sits .025 further forward.
            // Before the tilt its front reaches x .123 and the ear's only .115, so pink shows in
            // front with a Tan rim around it.
            s.Ball(Pink, new(.105f, .53f, side * .052f), new Vector3(.018f, .1f, .025f), new(side * 10, 0, 14), 8);
        }
        s.Part("tail", new(-.22f, .18f, 0));
        s.Ball(Wool, new(-.25f, .19f, 0), .06f, 10);
        return Grazes(s, 35).Bake(.3f);
    }

    /// <summary>Half of it is tail. It holds on to what it has found.</summary>
    static Shapes Squirrel()
    {
        var s = new Shapes();
        var coat = Tan.Mix(RoofRed, .35f);
        s.Ball(coat, new(-.03f, .2f, 0), new Vector3(.13f, .17f, .125f), new(0, 0, -8));
        s.Ball(Cream, new(.045f, .2f, 0), new Vector3(.075f, .13f, .09f));
        // The nut and the arms that hold it are added before Legs and the head, so they stay with
        // the body and do not dip when the head bows.
        s.Ball(Caramel, new(.14f, .24f, 0), new Vector3(.045f, .055f, .045f), default, 8);
        s.Ball(Bark, new(.14f, .285f, 0), new Vector3(.05f, .025f, .05f), default, 8);
        foreach (int side in new[] { -1, 1 }) s.Tube(coat, .03f, .025f, [new(.03f, .27f, side * .1f), new(.13f, .24f, side * .045f)], 6);
        Legs(s, coat, coat.Lit(.85f), .05f, -.08f, .075f, .09f, .035f);
        s.Part("head", new(.02f, .34f, 0));
        s.Ball(coat, new(.06f, .42f, 0), new Vector3(.13f, .115f, .12f));
        s.Ball(Cream, new(.16f, .38f, 0), new Vector3(.05f, .04f, .06f), default, 10);
        s.Ball(Ink, new(.21f, .395f, 0), .016f, 6);
        Eyes(s, new(.15f, .45f, 0), .072f, .03f);
        foreach (int side in new[] { -1, 1 }) s.Ball(coat, new(.02f, .55f, side * .075f), new Vector3(.03f, .075f, .03f), new(side * 12, 0, 10), 8);
        s.Part("tail", new(-.12f, .1f, 0));
        // Five overlapping balls curve up behind the back, widest at Y .42. The paint gets lighter
        // with height, from a factor of about 1.02 at the bottom to 1.09 at the top. The tail's
        // joint is at its foot, so the whole plume swings from there.
        foreach (var (x, y, size) in new[] { (-.2f, .14f, .075f), (-.27f, .27f, .1f), (-.29f, .42f, .115f), (-.25f, .56f, .1f), (-.17f, .63f, .065f) }) s.Ball(coat.Lit(1 + y * .15f), new(x, y, 0), new Vector3(size, size * 1.1f, size * .85f), default, 10);
        return Grazes(s, 30).Bake(.3f);
    }

    static Shapes Frog()
    {
        var s = new Shapes();
        // The with expression makes a changed copy, so Bush itself keeps its own Sway and Shine
        // for whatever else uses it.
        var skin = Bush with { Sway = 0, Shine = .6f };
        s.Ball(skin, new(-.03f, .13f, 0), new Vector3(.18f, .115f, .155f), new(0, 0, 14));
        s.Ball(Cream, new(.06f, .1f, 0), new Vector3(.12f, .075f, .125f));
        foreach (int side in new[] { -1, 1 }) s.Ball(skin.Lit(.94f), new(-.09f, .1f, side * .14f), new Vector3(.11f, .08f, .055f), new(0, 0, 18), 10);
        Legs(s, skin, skin.Lit(.85f), .1f, -.12f, .13f, .07f, .035f);
        s.Part("head", new(.05f, .18f, 0));
        s.Ball(skin, new(.1f, .22f, 0), new Vector3(.135f, .09f, .145f));
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(skin, new(.1f, .31f, side * .08f), .055f, 10);
            s.Ball(Petal, new(.205f, .2f, side * .085f), new Vector3(.018f, .02f, .03f), default, 6);
        }
        Eyes(s, new(.14f, .32f, 0), .083f, .032f);
        // Only a stub, but Grazes turns a part named tail, so the frog has one like the other
        // animals that use it.
        s.Part("tail", new(-.18f, .1f, 0));
        s.Ball(skin, new(-.18f, .1f, 0), .035f, 6);
        return Grazes(s, 20).Bake(.3f);
    }

    static Shapes Chicken(Paint feathers, Paint? specks = null)
    {
        var s = new Shapes();
        s.Ball(feathers, new(-.02f, .23f, 0), new Vector3(.2f, .165f, .17f));
        s.Ball(feathers, new(.09f, .31f, 0), new Vector3(.12f, .15f, .125f));
        // Three tail feathers fan out by 14 degrees each. They stay part of the body, since no
        // clip in Pecks moves a tail.
        for (int i = -1; i < 2; i++) s.Ball(feathers.Lit(1 - .03f * i), new(-.19f, .34f + i * .02f, i * .05f), new Vector3(.055f, .12f, .045f), new(i * 14, 0, 42), 8);
        // Without specks the hen stays plain. The spots are placed by hand and not mirrored, five
        // of the seven on the -z side.
        if (specks is { } light)
            foreach (var (x, y, z) in new[] { (.06f, .35f, -.115f), (.14f, .27f, -.1f), (-.1f, .31f, -.125f), (.17f, .33f, .02f), (-.02f, .385f, -.05f), (-.12f, .36f, .03f), (.12f, .2f, -.08f) }) s.Ball(light, new(x, y, z), .036f, 6);
        Legs2(s, Beak, .055f);
        Wings(s, feathers, new(0, .25f, 0), .155f, new(.125f, .09f, .05f));
        s.Part("head", new(.1f, .36f, 0));
        s.Ball(feathers, new(.12f, .43f, 0), new Vector3(.115f, .12f, .115f));
        // The middle ball of the comb stands .015 higher than its neighbours: Y .545, .56, .545
        // from front to back.
        for (int i = 0; i < 3; i++) s.Ball(Comb, new(.17f - i * .06f, .56f - (i == 1 ? 0 : .015f), 0), new Vector3(.042f, .055f, .028f), default, 8);
        s.Cylinder(Beak, new(.21f, .42f, 0), .045f, .09f, .01f, .012f, new(0, 0, -90), 6);
        s.Ball(Comb, new(.215f, .355f, 0), new Vector3(.028f, .045f, .026f), default, 8);
        Eyes(s, new(.2f, .47f, 0), .072f, .026f);
        return Pecks(s).Bake(.3f);
    }

    /// <summary>
    /// Modelled at its own size instead of going through Young, so the numbers here are final and
    /// its proportions can change without touching Chicken.
    /// </summary>
    static Shapes Chick()
    {
        var s = new Shapes();
        var down = Gold with { Shine = .2f };
        s.Ball(down, new(-.01f, .12f, 0), new Vector3(.11f, .095f, .1f));
        s.Ball(down, new(-.11f, .15f, 0), new Vector3(.04f, .045f, .04f), new(0, 0, 30), 8);
        Legs2(s, Beak, .035f);
        Wings(s, down.Lit(.95f), new(0, .13f, 0), .09f, new(.06f, .04f, .025f));
        s.Part("head", new(.04f, .18f, 0));
        s.Ball(down, new(.045f, .235f, 0), .095f);
        s.Cylinder(Beak, new(.125f, .225f, 0), .026f, .05f, .01f, .008f, new(0, 0, -90), 6);
        Eyes(s, new(.112f, .255f, 0), .052f, .02f);
        return Pecks(s).Bake(.2f);
    }

    /// <summary>
    /// One number sets both size and age: below 1 the duck counts as young and is scaled, at 1
    /// Young returns it untouched. The duckling's .62 gives a head of .62 * 1.3, about .81 of the
    /// grown one.
    /// </summary>
    static Shapes Duck(Paint feathers, float size)
    {
        var s = new Shapes();
        s.Ball(feathers, new(-.03f, .19f, 0), new Vector3(.21f, .14f, .15f));
        s.Ball(feathers, new(-.22f, .26f, 0), new Vector3(.08f, .06f, .06f), new(0, 0, -35), 8);
        Legs2(s, Beak, .06f);
        Wings(s, feathers.Lit(.96f), new(-.02f, .23f, 0), .135f, new(.14f, .075f, .04f));
        s.Part("head", new(.1f, .27f, 0));
        s.Tube(feathers, .075f, .065f, [new(.1f, .24f, 0), new(.13f, .36f, 0)]);
        s.Ball(feathers, new(.14f, .42f, 0), new Vector3(.105f, .1f, .095f));
        s.Ball(Beak, new(.26f, .4f, 0), new Vector3(.075f, .026f, .055f));
        Eyes(s, new(.2f, .455f, 0), .064f, .024f);
        return Pecks(s).Young(size < 1, size).Bake(.3f);
    }

    // ---- What they share ----

    static void Eyes(Shapes s, Vector3 at, float apart, float size)
    {
        foreach (int side in new[] { -1, 1 })
        {
            var eye = at + new Vector3(0, 0, side * apart);
            s.Ball(Eye, eye, new Vector3(size * .6f, size * 1.15f, size * .85f), new(0, side * -20, 0), 12);
            // The offset is not multiplied by side, so both glints lie towards -z, as if lit from
            // one direction. Mirrored offsets would make the eyes look crossed or parted.
            s.Ball(Cream, eye + new Vector3(size * .55f, size * .45f, size * -.25f), size * .3f, 4);
        }
    }

    /// <summary>Four legs with their hooves; two steps apart from each other swing together.</summary>
    static void Legs(Shapes s, Paint leg, Paint hoof, float front, float back, float apart, float high, float thick)
    {
        for (int i = 0; i < 4; i++)
        {
            // Legs 0 and 1 are in front, 2 and 3 behind; even numbers are on the -z side. That
            // makes 0 and 3 one diagonal pair and 1 and 2 the other, which the walk in Grazes
            // relies on. The part's joint is the top of the leg, so it swings from the hip.
            var at = new Vector3(i < 2 ? front : back, high, i % 2 == 0 ? -apart : apart);
            s.Part($"leg_{i}", at);
            s.Tube(leg, thick, thick * .9f, [at, at with { Y = thick }], 8);
            s.Cylinder(hoof, at with { Y = 0 }, thick * 1.02f, thick, .02f, sides: 8);
        }
    }

    /// <summary>
    /// Two bird legs, with height, thickness and foot all derived from apart. For the chicken, .055
    /// gives a hip at Y .1045 and toes that reach x .055. A wider stance therefore also makes
    /// longer legs, and the body above has to fit.
    /// </summary>
    static void Legs2(Shapes s, Paint paint, float apart)
    {
        for (int i = 0; i < 2; i++)
        {
            var at = new Vector3(0, apart * 1.9f, i == 0 ? -apart : apart);
            s.Part($"leg_{i}", at);
            s.Tube(paint, apart * .32f, apart * .32f, [at, at with { Y = .02f }, new(apart, .015f, at.Z)], 5);
            s.Ball(paint, new(apart * .6f, .012f, at.Z), new Vector3(apart * .9f, .014f, apart * .65f), default, 8);
        }
    }

    static void Wings(Shapes s, Paint paint, Vector3 at, float apart, Vector3 size)
    {
        for (int i = 0; i < 2; i++)
        {
            int side = i * 2 - 1;
            // The joint lies ahead of and above the wing's middle, so a flap swings it from the
            // shoulder. For the chicken that is x .0625 and Y .286, while the ball's centre is at
            // x -.02 and Y .25.
            var joint = at + new Vector3(size.X * .5f, size.Y * .4f, side * apart);
            s.Part($"wing_{i}", joint);
            s.Ball(paint, at + new Vector3(-.02f, 0, side * apart), size, new(side * -8, 0, 18));
        }
    }

    /// <summary>
    /// Adds all clips for four-legged animals and needs the parts head, tail and leg_0 to leg_3.
    /// Bow is how many degrees the head tips down to eat; it is negated below because a negative
    /// turn about z lowers what points along +x. The shapes must be complete by now, since Walks
    /// measures them.
    /// </summary>
    static Shapes Grazes(Shapes s, float bow)
    {
        s.Clip("idle", 3.2f, (pose, time) =>
        {
            pose.Scale("body", 1, 1 + .018f * Pose.Wave(time, 2), 1);
            // The two looks have separate time windows, so the head returns to the middle between
            // them and is straight again when the clip ends.
            pose.Turn("head", y: 14 * Pose.Bump(time, .1f, .5f) - 12 * Pose.Bump(time, .55f, .95f), z: 3 * Pose.Wave(time, 2));
            pose.Turn("tail", x: 22 * Pose.Wave(time, 4));
        });
        s.Clip("idle_eat", 3.6f, (pose, time) =>
        {
            // Rises to 1 in the first fifth, holds, and falls back to 0 in the last, so the clip
            // starts and ends with the head up. The chewing is multiplied by it too and fades in
            // and out with the bow.
            float down = Pose.Step(time, 0, .2f) - Pose.Step(time, .8f, 1);
            pose.Turn("head", z: -bow * down + 7 * down * Pose.Wave(time, 6));
            pose.Turn("tail", x: 18 * Pose.Wave(time, 4));
        });
        // Unlike idle_eat, the head is down from the first moment to the last, so this can repeat
        // without the animal looking up.
        s.Clip("eat", 1.2f, (pose, time) => pose.Turn("head", z: -bow + 8 * Pose.Wave(time, 3)));
        Walks(s, .8f, 4.6f, (pose, time) =>
        {
            // Legs 0 and 3 swing together while 1 and 2 are half a cycle behind: a trot on
            // diagonal pairs.
            for (int leg = 0; leg < 4; leg++) pose.Turn($"leg_{leg}", z: 26 * Pose.Wave(time, 1, leg is 0 or 3 ? 0 : .5f));
            pose.Move("body", y: .025f * MathF.Abs(Pose.Wave(time)));
            pose.Turn("head", z: 4 * Pose.Wave(time, 2));
            pose.Turn("tail", x: 15 * Pose.Wave(time));
        });
        return Glad(s);
    }

    /// <summary>
    /// The counterpart of Grazes for birds. It needs head, leg_0, leg_1 and both wings, and turns
    /// no tail.
    /// </summary>
    static Shapes Pecks(Shapes s)
    {
        s.Clip("idle", 2.8f, (pose, time) =>
        {
            pose.Scale("body", 1, 1 + .02f * Pose.Wave(time, 2), 1);
            // Short steps of .06 with long holds between them make the head jerk and stare as
            // birds do. The small flap below falls in the gap between the two looks.
            pose.Turn("head", y: 35 * (Pose.Step(time, .1f, .16f) - Pose.Step(time, .4f, .46f)) - 30 * (Pose.Step(time, .55f, .61f) - Pose.Step(time, .85f, .91f)));
            Flap(pose, 10 * Pose.Bump(time, .44f, .56f));
        });
        // Three pecks in 2.4 seconds take .8 each; the eat clip below fits two into one second.
        s.Clip("idle_eat", 2.4f, (pose, time) => Peck(pose, time, 3));
        s.Clip("eat", 1, (pose, time) => Peck(pose, time, 2));
        Walks(s, .5f, 3.4f, (pose, time) =>
        {
            pose.Turn("leg_0", z: 35 * Pose.Wave(time));
            pose.Turn("leg_1", z: -35 * Pose.Wave(time));
            pose.Turn("body", x: 5 * Pose.Wave(time));
            pose.Move("head", x: .025f * Pose.Wave(time, 2));
        });
        return Glad(s);
    }

    /// <summary>Also a few steps out and back, while nothing else happens.</summary>
    static void Walks(Shapes s, float seconds, float stroll, Action<Pose, float> step)
    {
        s.Clip("walk", seconds, step);
        // Taken from the foremost corner, so larger animals walk further. The cow's nose is at
        // about x .75, which gives a stride near .34 and a walk of two strides, about .68, out and
        // back. Shapes added after this call would not count.
        float stride = s.Corners.Max(corner => corner.Position.X) * .45f;
        s.Part(Shapes.Ground, default, on: null);
        s.Clip("idle_stroll", stroll, (pose, time) =>
        {
            // Out, half a turn, back, and another half turn: at the end away and back are both 1
            // and turned is 2, so the animal stands where it began, facing the same way.
            float away = Pose.Step(time, .02f, .34f), back = Pose.Step(time, .54f, .84f), turned = Pose.Step(time, .42f, .54f) + Pose.Step(time, .86f, .98f);
            // The sum ends at 2 * 2 + 2 = 6 whole cycles, so the legs finish as they started. Step
            // must therefore accept times above 1 and repeat at every whole number. Six cycles in
            // the 4.6 seconds of Grazes take about .77 each, close to its walk of .8.
            step(pose, 2 * (away + back) + turned); // the feet go as far as the body does
            pose.Move("body", x: 2 * stride * (away - back));
            // The ground part gets the same way along x as the body, but neither its turn nor the
            // movement of the step.
            pose.Move(Shapes.Ground, x: 2 * stride * (away - back));
            pose.Turn("body", y: 180 * turned);
        });
    }

    static void Peck(Pose pose, float time, int times)
    {
        // The remainder restarts the time for each peck: with three of them, time .5 becomes 1.5 %
        // 1 = .5, the middle of the second. The margins of .1 leave a short rest between pecks.
        float down = Pose.Bump(time * times % 1, .1f, .9f);
        pose.Turn("body", z: -28 * down);
        // The legs turn back by the same 28 degrees that the body tips forward, so they stay
        // upright on the ground.
        pose.Turn("leg_0", z: 28 * down);
        pose.Turn("leg_1", z: 28 * down);
        pose.Turn("head", z: -42 * down);
    }

    /// <summary>
    /// The wings turn in opposite directions because they lie on opposite sides, so both rise
    /// together. Glad calls this for four-legged animals as well, which have no parts of these
    /// names.
    /// </summary>
    static void Flap(Pose pose, float angle)
    {
        pose.Turn("wing_0", x: angle);
        pose.Turn("wing_1", x: -angle);
    }

    /// <summary>A hop of joy when the player touches the animal.</summary>
    static Shapes Glad(Shapes s)
    {
        s.Clip("click", .6f, (pose, time) =>
        {
            float up = Pose.Bump(time, .15f, .85f);
            pose.Move("body", y: .16f * up);
            // The body is squashed just before take-off and again on landing, and stretched in
            // between. At the top it is 1.1 high and .94 wide and deep, which keeps its volume
            // nearly the same (.97).
            pose.Scale("body", 1 - .06f * up, 1 + .1f * up - .1f * Pose.Bump(time, 0, .25f) - .1f * Pose.Bump(time, .75f, 1), 1 - .06f * up);
            pose.Turn("head", z: 12 * up);
            Flap(pose, 60 * up * MathF.Abs(Pose.Wave(time, 2)));
        });
        return s;
    }

    /// <summary>The young are smaller, but not their heads.</summary>
    static Shapes Young(this Shapes s, bool young, float size)
    {
        if (!young) return s;
        s.Scale(size);
        // This comes on top of the scale above, so a lamb's head ends at .62 * 1.3, about .81 of
        // the grown one: smaller, but large for its body. A builder must have named a head part
        // before.
        s.Scale(1.3f, "head");
        return s;
    }
}

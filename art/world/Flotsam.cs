/*
 * Models what is washed ashore: two chests, a barrel and a bottle with a letter. Models hands out
 * a path and a delegate for each, and the geometry is made when the delegate is called. The chests
 * and the barrel get their sand and starfish from Settle, while the bottle has a smaller bed of
 * its own. Clips move parts by name, so shapes must be added while the right part is selected.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>What the sea brings. The farmer finds it on the beach, mostly after a storm.</summary>
static class Flotsam
{
    /// <summary>
    /// Shared by the chests and the barrel, so a new colour shows on both.
    /// </summary>
    static readonly Paint Weed = Of(0x1C6B52, 0x5DB56A, .5f);
    static readonly Paint Star = Of(0xE4581E, 0xFFB04A, .3f);
    static readonly Paint Bottle = Of(0x1E8F74, 0x8FF0C8, .9f);

    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() => new (string Name, Func<Shapes> Make)[]
    {
        ("sea_chest", () => Chest(1)), ("captains_chest", () => Chest(3)), ("sea_barrel", Barrel),
    }.Select(model => ($"decor_reward_objects/{model.Name}/{model.Name}", model.Make)).Append(("buildings/tide_bottle/tide_bottle", Message));

    static Shapes Starfish(float size)
    {
        var s = new Shapes();
        s.Ball(Star, default, new Vector3(.06f, .035f, .06f) * size, default, 8);
        for (int i = 0; i < 5; i++) s.Tube(Star, .04f * size, .014f * size, [default, Around(i, 5) * .15f * size], 6);
        return s;
    }

    /// <summary>The sand that it was washed into.</summary>
    static void Settle(Shapes s)
    {
        s.Ball(Sand, new(0, -.03f, 0), new Vector3(.47f, .1f, .48f));
        s.Ball(Sand, new(-.22f, 0, .3f), new Vector3(.2f, .11f, .16f), default, 10);
        s.Add(Starfish(1), new(.4f, .06f, .3f), 20);
    }

    static Shapes Chest(int size)
    {
        var s = TradeQuay.Coffer(size);
        // Only whoever lifts the lid sees it.
        foreach (int side in new[] { -1, 0, 1 }) s.Ball(Gold with { Shine = .9f }, new(.02f, .4f, side * .2f), new Vector3(.2f, .1f, .16f), default, 10);
        s.Ball(size == 3 ? Violet with { Shine = .9f } : Cornflower with { Shine = .9f }, new(.08f, .49f, -.1f), .06f, 8);
        // Gives .89 for size 1 and .95 for size 3. It comes before the weed and the sand, which
        // are placed in final measures and would otherwise shrink too.
        s.Scale(.86f + size * .03f);
        // The weed belongs to the lid, although it hangs down the front, so that it swings up when
        // the chest opens.
        s.On("lid");
        s.Tube(Weed, .045f, .02f, [new(-.1f, .62f, -.3f), new(.2f, .6f, -.28f), new(.34f, .36f, -.3f), new(.4f, .1f, -.34f)], 6);
        s.On("body");
        Settle(s);
        s.Clip("idle", 7, (pose, time) => pose.Turn("lid", z: 7 * MathF.Abs(Pose.Wave(time, 9)) * Pose.Bump(time, .8f, .95f)));
        s.Clip("open", 1.5f, (pose, time) =>
        {
            // A rattle, then the swing to 112 degrees, then a small recoil. The swing starts at
            // .32, before the rattle ends at .35, so there is no pause. Abs keeps the rattle from
            // pushing the lid below shut.
            pose.Turn("lid", z: 10 * MathF.Abs(Pose.Wave(time, 3)) * Pose.Bump(time, 0, .35f) + 112 * Pose.Step(time, .32f, .52f) - 8 * Pose.Bump(time, .5f, .7f));
            pose.Scale("body", 1, 1 - .08f * Pose.Bump(time, .2f, .4f) + .06f * Pose.Bump(time, .38f, .62f), 1);
        });
        return s.Bake(.45f);
    }

    static Shapes Barrel()
    {
        var s = new Shapes();
        Settle(s);
        // Built upright on its own, so that staves, hoops and bung lean as one when it is added.
        var cask = new Shapes();
        cask.Lathe(Plank.Lit(.92f), default, [new(0, 0), new(.22f, 0), new(.3f, .3f), new(.3f, .42f), new(.22f, .72f), new(0, .72f)], .04f, sides: 14);
        foreach (float y in new[] { .1f, .52f }) cask.Cylinder(Metal, new(0, y, 0), .285f, .07f, .01f, sides: 14);
        cask.Cylinder(Cream, new(0, .7f, 0), .1f, .05f, .015f, sides: 10);
        s.Add(cask, new(0, .08f, 0), 30, 1, 0, 16);
        s.Tube(Weed, .04f, .015f, [new(.02f, .79f, .1f), new(.2f, .66f, .16f), new(.3f, .4f, .19f), new(.3f, .14f, .24f)], 6);
        return s.Bake(.45f);
    }

    /// <summary>It has a letter in it, and the next tide takes it along.</summary>
    static Shapes Message()
    {
        var s = new Shapes();
        s.Ball(Sand, new(0, -.04f, 0), new Vector3(.42f, .1f, .34f));
        s.Part("bottle", new(0, .1f, 0));
        // Turned by 78 degrees, the bottle lies 12 off the level with its neck towards +x. The
        // mouth comes to about x .31 and y .25, where the cork sits with the same turn; move one
        // and the other must follow.
        s.Lathe(Bottle, new(-.28f, .13f, 0), [new(0, 0), new(.14f, 0), new(.155f, .08f), new(.15f, .32f), new(.055f, .46f), new(.05f, .6f), new(0, .6f)], .03f, new(0, 0, -78), 14);
        s.Cylinder(Tan, new(.28f, .25f, 0), .045f, .12f, .012f, turn: new(0, 0, -78), sides: 8);
        s.Cylinder(Cream, new(-.2f, .29f, 0), .06f, .28f, .01f, turn: new(0, 0, -82), sides: 8);
        s.Box(Comb, new(-.05f, .305f, 0), new(.05f, .06f, .13f), .01f, new(0, 0, 12));
        s.Clip("idle", 5, (pose, time) => pose.Turn("bottle", x: 7 * Pose.Wave(time), z: 4 * Pose.Wave(time, 2)));
        return s.Bake(.4f);
    }
}

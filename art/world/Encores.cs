/*
 * Builds decor models in code: Models pairs each asset path with a builder method, and running
 * that method returns the finished Shapes. A builder adds painted solids to a fresh Shapes, opens
 * a named part with a pivot point for whatever is to move, registers "idle" or "click" clips where
 * there is motion, and ends by returning the result of Bake. Order matters, because a solid goes
 * with the part that was opened before it. Clips reach parts by name alone, so the names and loop
 * counts in a clip must agree with those used while building. The builders share nothing but
 * read-only paints.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>What a campaign brings to those who have won it before.</summary>
static class Encores
{
    static readonly Paint Snow = Of(0xB9CDF2, 0xFFFFFF, .3f);
    /// <summary>
    /// Indexed as i % 5 by the egg tree and by 0 to 2 in the fair organ, so dropping an entry would
    /// run past the end unless those indexes change too.
    /// </summary>
    static readonly Paint[] Bright = [Comb, Gold, Cornflower, Petal, Violet];

    /// <summary>
    /// Select is lazy and Make is only a method reference, so listing the models builds no
    /// geometry; each call of Make builds a new one. The name is used for both folder and file, as
    /// in "decor/egg_tree/egg_tree_1".
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() => new (string Name, Func<Shapes> Make)[]
    {
        ("snowball_lantern", SnowballLantern), ("egg_tree", EggTree), ("ice_cart", IceCart), ("pumpkin_coach", PumpkinCoach),
        ("swing_boat", SwingBoat), ("fair_organ", FairOrgan), ("puppet_booth", PuppetBooth),
    }.Select(model => ($"decor/{model.Name}/{model.Name}_1", model.Make));

    /// <summary>The light shines out between them.</summary>
    static Shapes SnowballLantern()
    {
        var s = new Shapes();
        s.Ball(Snow, new(0, -.01f, 0), new Vector3(.46f, .08f, .44f));
        s.Ball(Gold with { Shine = 1 }, new(0, .38f, 0), new Vector3(.2f, .36f, .2f), default, 12);
        // Five rings of 8, 7, 6, 5 and 4 balls narrow from a radius of .35 to .09 while rising
        // from .1 to .82, which leaves the top ball at height 1 to close the cone.
        for (int row = 0; row < 5; row++)
        {
            int balls = 8 - row;
            for (int i = 0; i < balls; i++)
                s.Ball(Snow.Lit(.95f + (i + row) % 3 * .025f), Around(i + row * .5f, balls) * (.35f - row * .065f) + new Vector3(0, .1f + row * .18f, 0), .115f, 8);
        }
        s.Ball(Snow, new(0, 1, 0), .12f, 10);
        s.Ball(Bush with { Sway = 0 }, new(.02f, 1.11f, -.05f), new Vector3(.05f, .02f, .08f), new(0, 30, 0), 6);
        s.Ball(Bush with { Sway = 0 }, new(.02f, 1.11f, .05f), new Vector3(.05f, .02f, .08f), new(0, -30, 0), 6);
        s.Ball(Comb, new(.03f, 1.13f, 0), .035f, 8);
        return s.Bake(.3f);
    }

    /// <summary>
    /// The trunk, branches and leaves stay still, while nine hanging eggs are parts of their own
    /// that the clips swing.
    /// </summary>
    static Shapes EggTree()
    {
        var s = new Shapes();
        s.Ball(Bush, new(0, .02f, 0), new Vector3(.3f, .1f, .3f));
        for (int i = 0; i < 8; i++) s.Ball(Bright[i % 5] with { Sway = 1 }, Around(i, 8) * .27f + new Vector3(0, .1f, 0), new Vector3(.05f, .04f, .05f), default, 7);
        s.Tube(Cream, .085f, .05f, [new(0, -.05f, 0), new(.03f, .5f, 0), new(-.02f, 1.05f, 0), new(.02f, 1.5f, 0)], 8);
        foreach (float y in new[] { .28f, .62f, .93f }) s.Ball(Ink, new(.06f, y, -.035f), new Vector3(.03f, .014f, .035f), default, 6);
        for (int i = 0; i < 9; i++)
        {
            float y = .74f + i * .085f;
            // Stepping 2.4 places of 9 scatters the branches: wrapped at 9 the places are 0, 2.4,
            // 4.8, 7.2, .6, 3, 5.4, 7.8 and 1.2, so no two point the same way. Length shrinks from
            // .52 to .32 going up.
            var end = Around(i * 2.4f, 9) * (.52f - i * .025f) + new Vector3(0, y + .2f, 0);
            s.Tube(Cream.Lit(.95f), .03f, .014f, [new(0, y, 0), end], 5);
            s.Ball(Leaf, end, new Vector3(.09f, .05f, .09f), default, 7);
            // Opened after the branch and leaf so that only the thread, egg and band swing, and
            // pivoted at the branch tip where the thread hangs.
            s.Part($"egg{i}", end);
            s.Tube(Gold, .008f, .008f, [end, end - new Vector3(0, .1f, 0)], 4);
            s.Ball(Bright[i % 5], end - new Vector3(0, .19f, 0), new Vector3(.075f, .1f, .075f), default, 10);
            s.Lathe(Cream, end - new Vector3(0, .205f, 0), [new(.03f, 0), new(.079f, 0), new(.079f, .03f), new(.03f, .03f)], .006f, sides: 10);
            // Goes back to the still body before the next branch is added; without it that branch
            // would belong to the egg just made.
            s.On("body");
        }
        s.Clip("idle", 6, (pose, time) => Swing(pose, time, 7));
        // The swing fades in a straight line over the clip: 34 degrees at the start, 17 at half
        // time and 0 at the end, so the eggs finish at rest.
        s.Clip("click", 2.5f, (pose, time) => Swing(pose, time, 34 * (1 - time)));
        return s.Bake(.3f);

        static void Swing(Pose pose, float time, float most)
        {
            // The phase i / 9f starts each egg a ninth of a cycle after its neighbour, so they
            // don't swing in step. The bound of 9 must match the number of eggs built.
            for (int i = 0; i < 9; i++) pose.Turn($"egg{i}", x: most * Pose.Wave(time, 3, i / 9f));
        }
    }

    static Shapes IceCart()
    {
        var s = new Shapes();
        s.Box(Cream, new(0, .24f, 0), new(.56f, .42f, .74f), .05f);
        // The stripes are .01 wider than the cream box and moved .01 along x, so they stand .015
        // proud of the +x face and end .005 inside the back one.
        for (int i = 0; i < 3; i++) s.Box(Petal, new(.01f, .25f, (i - 1) * .25f), new(.57f, .4f, .1f), .03f);
        s.Box(Plank, new(0, .65f, 0), new(.66f, .06f, .84f), .02f);
        foreach (int side in new[] { -1, 1 })
        {
            // The sign of side tips the two wheels in opposite directions, making them mirror
            // images on either side of the cart.
            s.Cylinder(Comb, new(.1f, .2f, side * .4f), .2f, .07f, .02f, turn: new(side * 90, 0, 0), sides: 14);
            s.Ball(Gold, new(.1f, .2f, side * .45f), .055f, 8);
        }
        s.Tube(Plank, .03f, .03f, [new(-.26f, .6f, .25f), new(-.5f, .68f, .25f), new(-.5f, .68f, -.25f), new(-.26f, .6f, -.25f)], 6);
        foreach (var (z, paint) in new[] { (-.24f, Pink), (0f, Cream), (.24f, Caramel) })
        {
            s.Lathe(Caramel.Lit(1.05f), new(.12f, .69f, z), [new(0, 0), new(.03f, 0), new(.09f, .17f), new(0, .17f)], .01f, sides: 10);
            s.Ball(paint, new(.12f, .9f, z), .105f, 12);
        }
        s.Ball(Comb, new(.12f, 1.02f, 0), .035f, 8);
        s.Tube(Cream, .025f, .025f, [new(-.18f, .66f, 0), new(-.18f, 1.5f, 0)], 6);
        // Comes after the pole so that the pole stays still. Only the canopy and its knob follow,
        // so there is no need to go back to the body.
        s.Part("parasol", new(-.18f, 1.45f, 0));
        for (int i = 0; i < 10; i++)
        {
            // Each wedge runs from one rim point to the next and in to the centre, which is the
            // default point. The last uses place 10 of 10, which meets place 0 and closes the
            // canopy; an even count keeps the two colours alternating across that seam.
            Vector3 a = Around(i, 10) * .58f, b = Around(i + 1, 10) * .58f;
            s.Block(i % 2 == 0 ? Comb : Cream, new(-.18f, 1.36f, 0), [new(a.X, a.Z), new(b.X, b.Z), default], .26f, .015f, top: .06f);
        }
        s.Ball(Gold, new(-.18f, 1.64f, 0), .05f, 8);
        // A whole turn ends on the heading it began with, so the parasol doesn't jump when the
        // clip is over.
        s.Clip("click", 2, (pose, time) => pose.Turn("parasol", y: 360 * Pose.Step(time, 0, 1)));
        return s.Bake(.35f);
    }

    static Shapes PumpkinCoach()
    {
        var s = new Shapes();
        // Opened before any solid, so the entire carriage bobs together, while the wheels below
        // get parts of their own.
        s.Part("coach", new(0, .3f, 0));
        s.Box(Gold, new(0, .26f, 0), new(1.2f, .06f, .5f), .025f);
        for (int i = 0; i < 9; i++) s.Ball(PumpkinOrange.Lit(i % 2 == 0 ? 1 : .94f), Around(i, 9) * .2f + new Vector3(0, .68f, 0), new Vector3(.31f, .39f, .31f), default, 12);
        s.Tube(Stalk with { Sway = 0 }, .07f, .045f, [new(0, 1, 0), new(.02f, 1.14f, 0), new(.12f, 1.22f, 0)], 7);
        s.Leaf(PumpkinGreen, new(0, 1.05f, 0), new(-.34f, 1.1f, -.2f), .2f, .08f, 3);
        s.Ball(Gold with { Shine = 1 }, new(.02f, .74f, -.49f), new Vector3(.14f, .15f, .05f), default, 12);
        s.Ball(Gold with { Shine = 1 }, new(.5f, .74f, 0), new Vector3(.05f, .14f, .13f), default, 12);
        s.Box(Cream, new(.02f, .58f, -.5f), new(.34f, .04f, .06f), .015f);
        s.Box(BarnRed, new(.56f, .32f, 0), new(.2f, .12f, .36f), .04f);
        foreach (float x in new[] { -.42f, .42f })
            foreach (int side in new[] { -1, 1 })
            {
                // The name is formatted from the float and the side, such as "wheel-0.42-1" where
                // the culture writes a decimal point. The clip rebuilds it from the same literals,
                // so change both places together.
                string wheel = $"wheel{x}{side}";
                var at = new Vector3(x, .2f, side * .32f);
                s.Part(wheel, at);
                // Thirteen points at 30 degree steps: the last lands on the first and closes the
                // rim. The three spokes below each cross the hub, giving six arms.
                s.Tube(Gold, .028f, .028f, [.. Enumerable.Range(0, 13).Select(i => at + new Vector3(MathF.Cos(i * MathF.PI / 6), MathF.Sin(i * MathF.PI / 6), 0) * .2f)], 6);
                for (int i = 0; i < 3; i++)
                {
                    var spoke = new Vector3(MathF.Cos(i * MathF.PI / 3), MathF.Sin(i * MathF.PI / 3), 0) * .19f;
                    s.Tube(Cream, .016f, .016f, [at - spoke, at + spoke], 4);
                }
                s.Ball(Comb, at, new Vector3(.05f, .05f, .05f), default, 8);
            }
        s.Clip("click", 3, (pose, time) =>
        {
            // The absolute value folds the dips upwards, so the coach hops from its resting height
            // and doesn't sink below it.
            pose.Move("coach", y: .05f * MathF.Abs(Pose.Wave(time, 4)));
            foreach (float x in new[] { -.42f, .42f })
                foreach (int side in new[] { -1, 1 }) pose.Turn($"wheel{x}{side}", z: -360 * Pose.Step(time, 0, 1));
        });
        return s.Bake(.4f);
    }

    static Shapes SwingBoat()
    {
        var s = new Shapes();
        s.Box(Plank.Lit(.94f), new(0, -.03f, 0), new(1.7f, .1f, .9f), .03f);
        foreach (int side in new[] { -1, 1 })
        {
            foreach (int way in new[] { -1, 1 }) s.Tube(way < 0 ? Comb : Cream, .05f, .045f, [new(way * .66f, .05f, side * .4f), new(0, 1.62f, side * .4f)], 8);
            s.Ball(Gold, new(0, 1.64f, side * .42f), .08f, 10);
        }
        s.Tube(Gold, .045f, .045f, [new(0, 1.6f, -.4f), new(0, 1.6f, .4f)], 8);
        // The pivot is the middle of the axle at height 1.6, where the ropes meet, so turning
        // about z swings all that follows like a pendulum. The frame and axle were added earlier
        // and stay still.
        s.Part("boat", new(0, 1.6f, 0));
        foreach (int side in new[] { -1, 1 }) s.Tube(Cream, .022f, .022f, [new(side * .5f, .6f, 0), new(0, 1.6f, 0)], 6);
        s.Ball(Cornflower, new(0, .52f, 0), new Vector3(.62f, .24f, .27f), default, 18);
        s.Lathe(Cream, new(0, .49f, 0), [new(.2f, 0), new(.29f, 0), new(.29f, .05f), new(.2f, .05f)], .01f, sides: 18);
        foreach (int side in new[] { -1, 1 })
        {
            s.Tube(Cornflower, .09f, .045f, [new(side * .5f, .56f, 0), new(side * .7f, .76f, 0), new(side * .72f, .98f, 0)], 8);
            s.Ball(Gold, new(side * .72f, 1, 0), .075f, 10);
            s.Box(Comb, new(side * .26f, .68f, 0), new(.14f, .12f, .34f), .03f);
        }
        // The lamps follow the curve of the hull: the middle one is at z -.265, and the outer two
        // are drawn in to -.225 and lowered by .01.
        for (int i = 0; i < 5; i++) s.Ball(Gold with { Shine = 1 }, new((i - 2) * .2f, .53f - MathF.Abs(i - 2) * .005f, -.265f + MathF.Abs(i - 2) * .02f), .035f, 7);
        s.Clip("idle", 5, (pose, time) => pose.Turn("boat", z: 14 * Pose.Wave(time)));
        // The bump scales the swing over the clip, so the boat builds up from rest and settles
        // again instead of starting at full reach.
        s.Clip("click", 6, (pose, time) => pose.Turn("boat", z: 52 * Pose.Wave(time, 3) * Pose.Bump(time, 0, 1)));
        return s.Bake(.4f);
    }

    static Shapes FairOrgan()
    {
        var s = new Shapes();
        s.Box(BarnRed, new(-.05f, .02f, 0), new(.62f, .62f, 1.4f), .05f);
        s.Box(Gold, new(-.02f, .62f, 0), new(.66f, .07f, 1.5f), .025f);
        s.Box(Cream, new(.27f, .12f, 0), new(.04f, .38f, .62f), .02f);
        for (int i = 0; i < 3; i++) s.Ball(Bright[i], new(.29f, .31f, (i - 1) * .2f), new Vector3(.03f, .08f, .06f), default, 8);
        for (int i = 0; i < 9; i++)
        {
            // Heights fall by .12 for each step away from pipe 4, from .86 in the middle to .38 at
            // both ends.
            float height = .86f - MathF.Abs(i - 4) * .12f, z = (i - 4) * .15f;
            s.Part($"pipe{i}", new(-.05f, .66f, z));
            s.Cylinder(i % 2 == 0 ? Gold : Metal, new(-.05f, .66f, z), .062f, height, .012f, sides: 10);
            s.Ball(Ink, new(.01f, .8f, z), new Vector3(.018f, .04f, .028f), default, 6);
        }
        // Without this the drums and their lids would join the last pipe and rise with it.
        s.On("body");
        foreach (int side in new[] { -1, 1 })
        {
            s.Cylinder(Cornflower, new(.12f, .66f, side * .56f), .13f, .16f, .02f, sides: 12);
            s.Lathe(Cream, new(.12f, .8f, side * .56f), [new(0, 0), new(.135f, 0), new(.135f, .03f), new(0, .03f)], .01f, sides: 12);
        }
        s.Clip("idle", 4, (pose, time) => Play(pose, time, .03f, 2));
        s.Clip("click", 4, (pose, time) => Play(pose, time, .14f, 6));
        return s.Bake(.4f);

        static void Play(Pose pose, float time, float most, int times)
        {
            // Multiplying by 4 modulo 9 gives the phases 0, 4, 8, 3, 7, 2, 6, 1 and 5 ninths, each
            // once, so the pipes hop about instead of rising in a sweep. Max drops the lower half
            // of the wave, which keeps them from sinking into the case.
            for (int i = 0; i < 9; i++) pose.Move($"pipe{i}", y: most * MathF.Max(0, Pose.Wave(time, times, i * 4 % 9 / 9f)));
        }
    }

    /// <summary>The crocodile looks out on the one side, and the king wherever it isn't.</summary>
    static Shapes PuppetBooth()
    {
        var s = new Shapes();
        // Stripes are .145 wide but set .14 apart, so neighbours overlap slightly and leave no
        // gap.
        for (int i = 0; i < 7; i++) s.Box(i % 2 == 0 ? Comb : Cream, new(0, 0, (i - 3) * .14f), new(.6f, .74f, .145f), .02f);
        s.Box(Gold, new(.04f, .73f, 0), new(.68f, .06f, 1.06f), .02f);
        foreach (int side in new[] { -1, 1 }) s.Box(Comb, new(0, .76f, side * .45f), new(.6f, .66f, .1f), .03f);
        s.Box(Violet.Lit(.8f), new(-.27f, .76f, 0), new(.06f, .66f, .84f), .02f);
        s.Gable(RoofBlue, new(0, 1.4f, 0), [new(-.6f, 0), new(.6f, 0), new(0, .36f)], .72f, .03f);
        s.Ball(Gold, new(.37f, 1.53f, 0), new Vector3(.03f, .09f, .09f), default, 10);
        for (int i = 0; i < 5; i++) s.Ball(Gold, new(.31f, 1.38f, (i - 2) * .19f), new Vector3(.04f, .08f, .1f), default, 8);
        // Everything still is already in place by now, so the two puppets can follow as the last
        // parts. The crocodile keeps to z -.2 and the king to z .2.
        s.Part("crocodile", new(.12f, .7f, -.2f));
        s.Tube(Bush with { Sway = 0 }, .09f, .08f, [new(.08f, .72f, -.2f), new(.1f, 1, -.2f)], 8);
        // The two jaws tilt in opposite directions, 12 and -8 degrees, which holds the mouth open.
        s.Ball(Bush with { Sway = 0 }, new(.2f, 1.04f, -.2f), new Vector3(.2f, .06f, .085f), new(0, 0, 12), 10);
        s.Ball(Bush with { Sway = 0 }, new(.2f, .95f, -.2f), new Vector3(.18f, .045f, .08f), new(0, 0, -8), 10);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Cream, new(.1f, 1.11f, -.2f + side * .045f), .035f, 8);
            s.Ball(Eye, new(.13f, 1.115f, -.2f + side * .045f), .018f, 6);
        }
        s.Part("king", new(.12f, .7f, .2f));
        s.Tube(Cornflower, .1f, .07f, [new(.08f, .72f, .2f), new(.1f, .95f, .2f)], 8);
        s.Ball(Skin, new(.11f, 1.04f, .2f), .1f, 12);
        s.Ball(Blush, new(.21f, 1.03f, .2f), .03f, 8);
        s.Cylinder(Gold, new(.1f, 1.11f, .2f), .085f, .09f, .01f, .1f, sides: 8);
        foreach (int side in new[] { -1, 1 }) s.Ball(Eye, new(.195f, 1.07f, .2f + side * .04f), .014f, 6);
        s.Clip("idle", 6, (pose, time) =>
        {
            pose.Turn("crocodile", y: 24 * Pose.Wave(time, 2));
            // The king ducks by .3 between .4 and .8 of the clip, that is from 2.4 to 4.8 of its 6
            // seconds, while the crocodile goes on looking from side to side.
            pose.Move("king", y: -.3f * Pose.Bump(time, .4f, .8f));
        });
        s.Clip("click", 2.5f, (pose, time) =>
        {
            pose.Turn("crocodile", y: -50 * Pose.Bump(time, .1f, .9f));
            pose.Move("king", y: .1f * MathF.Abs(Pose.Wave(time, 3)));
        });
        return s.Bake(.35f);
    }
}

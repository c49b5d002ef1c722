/*
 * Builds what a person holds, each tool together with a whole body from PeopleMoves, so that it is
 * moved by the same joints. Most builders only draw a tool around the grip at 0; Held then makes
 * the body, chooses the arm, lays the tool into the hand, adds the moves and bakes. Raft does
 * these steps for itself, because its logs belong to the body and its paddle to the arm.
 */
using static larkmoor.art.world.Paint;

namespace larkmoor.art.world;

/// <summary>What people hold. A tool lies in a hand at rest, so it hangs on the same joints as the arm.</summary>
static class Tools
{
    /// <summary>
    /// The two hands mirror each other in z. They are places on the body from PeopleMoves at rest,
    /// so they hold only as long as its arms keep their length and place.
    /// </summary>
    static readonly Vector3 Right = new(.015f, .36f, -.205f), Left = new(.015f, .36f, .205f);

    /// <summary>
    /// The grain bag alone goes to the left arm. Arm and hand are given separately, so they have to
    /// be changed together, or the tool hangs beside the hand that moves it.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("avatar/tools/grain_bag", () => Held("arm_l", Left, GrainBag)),
        ("avatar/tools/watering_can", () => Held("arm_r", Right, WateringCan)),
        ("avatar/tools/ax", () => Held("arm_r", Right, Ax)),
        ("avatar/tools/pickax", () => Held("arm_r", Right, Pickax)),
        ("avatar/tools/hammer", () => Held("arm_r", Right, Hammer)),
        ("avatar/tools/shovel", () => Held("arm_r", Right, Shovel)),
        ("avatar/tools/scythe", () => Held("arm_r", Right, Scythe)),
        ("avatar/tools/broom", () => Held("arm_r", Right, Broom)),
        ("avatar/tools/   broom", () => Held("arm_r", Right, Broom)), // the game asks for this name too
        ("avatar/tools/brush", () => Held("arm_r", Right, Brush)),
        ("avatar/tools/fishing_rod", () => Held("arm_r", Right, Rod)),
        ("avatar/tools/raft", Raft),
    ];

    /// <summary>Tools are drawn as if the arm pointed along +x: up is up when the hand reaches forwards.</summary>
    static Shapes Held(string arm, Vector3 hand, Action<Shapes> tool)
    {
        // The arm has to be chosen before the tool is added, as shapes go to the joint chosen
        // last. The tool gets a Shapes of its own first, so that it can be turned as one piece: at
        // -90 its +x points down along the resting arm, and its +y points forwards.
        var s = PeopleMoves.Body();
        s.On(arm);
        var one = new Shapes();
        tool(one);
        s.Add(one, hand, tilt: -90);
        return s.WithMoves().Bake(.15f, false);
    }

    /// <summary>
    /// The hand grips at 0, so a negative start is the length below the fist: -.16 to .4 leaves .16
    /// behind it and .4 before it.
    /// </summary>
    static void Handle(Shapes s, float from, float to) => s.Tube(Plank, .023f, .023f, [new(0, from, 0), new(0, to, 0)], 8);

    static void GrainBag(Shapes s)
    {
        s.Ball(Straw, new(.02f, -.1f, 0), new Vector3(.125f, .13f, .12f));
        // The outline falls back from the rim to .02 in the middle, and the heap of grain lies in
        // that hollow, a little higher than the rim.
        s.Lathe(Straw.Lit(1.06f), new(.02f, -.01f, 0), [new(0, 0), new(.08f, 0), new(.105f, .05f), new(.09f, .055f), new(0, .02f)], .01f, sides: 10);
        s.Ball(Gold, new(.02f, .02f, 0), new Vector3(.08f, .035f, .08f));
    }

    static void WateringCan(Shapes s)
    {
        s.Cylinder(Cornflower, new(.06f, -.24f, 0), .1f, .17f, .03f, .09f);
        s.Tube(Cornflower, .026f, .02f, [new(.13f, -.2f, 0), new(.24f, -.1f, 0), new(.29f, -.07f, 0)], 6);
        s.Cylinder(Gold, new(.28f, -.09f, 0), .025f, .05f, .01f, .05f, new(0, 0, -60), 8);
        // The handle passes close by 0, where the hand is; the can hangs below it and the spout
        // points along +x.
        s.Tube(Cornflower.Lit(1.15f), .016f, .016f, [new(-.02f, -.1f, 0), new(-.01f, 0, 0), new(.08f, .01f, 0), new(.13f, -.08f, 0)], 6);
    }

    static void Ax(Shapes s)
    {
        Handle(s, -.16f, .4f);
        // Seen from above this is a wedge: .06 thick at the back and .024 at the edge, which lies
        // at x = .16.
        s.Block(Metal, new(.06f, .26f, 0), [new(-.09f, .03f), new(.1f, .012f), new(.1f, -.012f), new(-.09f, -.03f)], .15f, .012f);
        s.Box(Comb, new(-.01f, .27f, 0), new(.08f, .11f, .07f), .02f);
    }

    static void Pickax(Shapes s)
    {
        Handle(s, -.16f, .4f);
        // A tube has one thickness at its start and one at its end, so a head that is pointed on
        // both sides takes two, which meet at their thick ends.
        s.Tube(Metal, .018f, .03f, [new(-.2f, .3f, 0), new(-.09f, .37f, 0), new(0, .38f, 0)], 6);
        s.Tube(Metal, .03f, .018f, [new(0, .38f, 0), new(.09f, .37f, 0), new(.2f, .3f, 0)], 6);
    }

    static void Hammer(Shapes s)
    {
        Handle(s, -.12f, .24f);
        // Turned by -90 the cylinder runs from its foot along +x, so it starts at -.09 to have its
        // .18 centred on the handle.
        s.Cylinder(Metal, new(-.09f, .24f, 0), .05f, .18f, .015f, turn: new(0, 0, -90), sides: 10);
    }

    static void Shovel(Shapes s)
    {
        Handle(s, -.3f, .3f);
        // The blade reaches from .27 to .53 and so takes in the end of the handle at .3.
        s.Ball(Metal, new(0, .4f, 0), new Vector3(.03f, .13f, .1f));
        s.Tube(Comb, .024f, .024f, [new(0, -.3f, -.06f), new(0, -.3f, .06f)], 6);
    }

    static void Scythe(Shapes s)
    {
        Handle(s, -.2f, .45f);
        s.Leaf(Metal, new(0, .43f, 0), new(.1f, .36f, -.38f), .12f, .08f, 4);
    }

    static void Broom(Shapes s)
    {
        Handle(s, -.3f, .35f);
        s.Lathe(Straw, new(0, .3f, 0), [new(0, 0), new(.04f, 0), new(.1f, .2f), new(0, .2f)], .02f, sides: 10);
        s.Cylinder(Comb, new(0, .32f, 0), .055f, .035f, .01f, sides: 10);
    }

    static void Brush(Shapes s)
    {
        Handle(s, -.06f, .16f);
        s.Box(Metal, new(0, .15f, 0), new(.05f, .05f, .12f), .015f);
        s.Box(Cornflower, new(0, .19f, 0), new(.045f, .09f, .115f), .02f);
    }

    static void Rod(Shapes s)
    {
        s.Tube(Plank, .02f, .008f, [new(0, -.14f, 0), new(.06f, .4f, 0), new(.2f, .85f, 0)], 6);
        // The line starts at the last point of the rod and ends in the float, so these points have
        // to be moved together.
        s.Tube(Cream, .004f, .004f, [new(.2f, .85f, 0), new(.62f, .3f, 0)], 4);
        s.Ball(Comb, new(.62f, .3f, 0), .035f, 8);
    }

    /// <summary>Logs under the feet and a paddle in the hand, for crossing water.</summary>
    static Shapes Raft()
    {
        var s = PeopleMoves.Body();
        s.On("body");
        // Logs .17 thick lie .155 apart and so overlap by .015: no water shows between them. Two
        // shades in turn keep them distinct.
        for (int i = 0; i < 5; i++) s.Cylinder(Plank.Lit(.94f + i % 2 * .08f), new(-.46f, -.07f, (i - 2) * .155f), .085f, .92f, .03f, turn: new(0, 0, -90), sides: 10);
        foreach (float x in new[] { -.3f, .3f }) s.Box(Bark, new(x, -.01f, 0), new(.09f, .05f, .82f), .02f);
        // From here on shapes follow the arm. The logs were added before, while the body was
        // chosen, and stay under the feet when the paddle swings.
        s.On("arm_r");
        var paddle = new Shapes();
        Handle(paddle, -.3f, .4f);
        paddle.Ball(RoofRed, new(0, .47f, 0), new Vector3(.025f, .14f, .085f));
        s.Add(paddle, Right, roll: 25, tilt: 125);
        return s.WithMoves().Bake(.15f, false);
    }
}

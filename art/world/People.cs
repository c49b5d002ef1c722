using static larkmoor.art.world.Paint;

namespace larkmoor.art.world;

/// <summary>
/// Farmers, in parts that can be exchanged: a body, and what it wears, each piece for men and for women. Everything hangs on the joints of
/// <see cref="PeopleMoves"/>.
/// </summary>
static class People
{
    /// <summary>All pieces by the part of the body that they are worn on.</summary>
    public static readonly (string Part, Dictionary<string, Action<Shapes, bool>> Pieces)[] Wardrobe =
    [
        ("hair", Hairstyles.All), ("hats", Hats.All), ("clothes", Tops.All), ("trousers", Trousers.All), ("shoes", Shoes.All), ("extras", Extras.All),
    ];

    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("avatar/avatar_sh", () => new Shapes()), // the engine throws the shadow of people by itself
        .. new[] { false, true }.SelectMany(female =>
        {
            string sex = female ? "female" : "male", folder = $"avatar/{sex}/{sex}_";
            return Wardrobe.SelectMany(tab => tab.Pieces).Select(piece => (folder + piece.Key, (Func<Shapes>)(() => Sew(piece.Value, female)))).Prepend((folder + "body", () => Sew(Body, female)));
        }),
    ];

    /// <summary>The models of a whole person: the body, and of each part of the wardrobe the piece with this number.</summary>
    public static IEnumerable<string> Look(bool female, int number)
    {
        string sex = female ? "female_" : "male_";
        return [sex + "body", .. Wardrobe.Select(tab => sex + tab.Pieces.Keys.ElementAt(number % tab.Pieces.Count))];
    }

    static Shapes Sew(Action<Shapes, bool> piece, bool female)
    {
        var s = PeopleMoves.Body();
        s.On("head");
        piece(s, female);
        return s.WithMoves().Bake(.2f, false);
    }

    /// <summary>A head with some pieces on it, for their pictures.</summary>
    public static Shapes Bust(string sex, IEnumerable<string> pieces)
    {
        var s = PeopleMoves.Body();
        s.On("head");
        Head(s, sex == "female");
        foreach (string piece in pieces)
        {
            s.On("head");
            Array.Find(Wardrobe, tab => tab.Pieces.ContainsKey(piece)).Pieces[piece](s, sex == "female");
        }
        return s.Bake(.2f, false);
    }

    /// <summary>What shows whatever one wears: head, neck and hands.</summary>
    static void Body(Shapes s, bool female)
    {
        Head(s, female);
        s.On("torso");
        s.Tube(Skin, .065f, .065f, [new(0, .58f, 0), new(0, .65f, 0)], 8);
        Tailor.Both(s, "arm", side => s.Ball(Skin, new(.015f, .365f, side * .203f), new Vector3(.058f, .06f, .055f)));
    }

    static void Head(Shapes s, bool female)
    {
        s.Box(Skin, new(0, .625f, 0), new(.36f, .345f, .39f), .165f, steps: 3);
        s.Ball(Skin.Lit(.96f), new(.187f, .765f, 0), new Vector3(.026f, .024f, .03f));
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Skin.Lit(.95f), new(-.01f, .785f, side * .192f), new Vector3(.042f, .052f, .03f));
            var eye = new Vector3(.166f, .812f, side * .08f);
            s.Ball(Eye, eye, new Vector3(.02f, .055f, .034f), new(0, side * -18, 0), 12);
            s.Ball(Cream, eye + new Vector3(.019f, .021f, -.012f), .0145f, 8);
            s.Ball(Cream, eye + new Vector3(.018f, -.026f, .01f), .0075f, 6);
            s.Ball(Blush, new(.152f, .742f, side * .128f), new Vector3(.016f, .024f, .036f), new(0, side * -36, 0), 12);
            float brow = female ? .007f : .009f;
            s.Tube(Tailor.Brown, brow, brow * .7f, [new(.176f, .896f, side * .05f), new(.17f, .909f, side * .08f), new(.15f, .89f, side * .114f)], 5);
        }
        Smile(s, Comb.Lit(.75f), .056f, .045f, 0);
        Smile(s, Cream, .043f, .015f, .004f);
    }

    /// <summary>A half-moon on the round chin, open at the top: the mouth, and above it the teeth.</summary>
    static void Smile(Shapes s, Paint paint, float wide, float deep, float above) =>
        s.Block(paint, new Vector3(.146f, .717f, 0) + new Vector3(.88f, -.47f, 0) * above,
            [.. Enumerable.Range(0, 9).Select(i => new Vector2(MathF.Sin(i * MathF.PI / 8) * deep, MathF.Cos(i * MathF.PI / 8) * wide))], .014f, .004f, new(0, 0, -118));
}

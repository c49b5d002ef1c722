/*
 * Puts the animals of a land in their places and moves them all with one clip, and builds the
 * shapes of some of them. The short factories turn a few numbers into an Animal: a model, a place,
 * a circle and the names of its moves. Settle makes a small tree of parts from each Animal and
 * adds tracks to the caller's clip, with Own and Moves agreeing on the part names. Models stands
 * apart and pairs paths with the functions that build shapes.
 */
using tamvik;
using static larkmoor.art.world.Paint;

namespace larkmoor.art.world;

/// <summary>Who lives on a land: gulls over the water, ducks on it, a crab on the beach, butterflies over the flowers, sheep on far meadows. One clip moves them all.</summary>
static class Wildlife
{
    /// <summary>In which everybody comes full circle.</summary>
    public const float Seconds = 48;

    /// <summary>Who has a circle goes round the place, so many times in a clip; the others stand there. The moves are those of the model, in turns.</summary>
    public record Animal(string Model, string[] Moves, Vector3 At, float Turn = 0, float Circle = 0, int Rounds = 0, float Scale = 1);

    public static Animal Gull(float x, float z, float high, float circle, int rounds, float turn = 0) => new("gull", ["fly"], new(x, high, z), turn, circle, rounds, .8f);
    /// <summary>
    /// The angle shrinks as the circle grows, so a duckling keeps the same distance along the
    /// water: one step behind is -11 degrees on a circle of 2, -5.5 on one of 4. The circle is a
    /// divisor and must not be 0, not even for the grown duck.
    /// </summary>
    public static Animal Duck(float x, float z, float circle, float behind = 0) => new(behind == 0 ? "duck" : "duck_baby", ["idle"], new(x, -.42f, z), -behind * 22 / circle, circle, 1, 1.15f);
    public static Animal Sheep(float x, float z, float turn, string model = "sheep") => new(model, ["idle_eat", "idle", "idle_eat"], new(x, 0, z), turn, Scale: 1.2f);

    /// <summary>
    /// Nothing but equal numbers keeps boat and wake together. The wake has no moves, so the round
    /// is its only track.
    /// </summary>
    public static Animal[] Sail(float x, float z, float circle, float turn) =>
        [new("sail_boat", ["move"], new(x, -.3f, z), turn, circle, 1, 1.3f), new("wake", [], new(x, -.3f, z), turn, circle, 1, 1.3f)];
    public static Animal Dolphin(float x, float z, float circle, float turn) => new("dolphin", ["swim"], new(x, -.3f, z), turn, circle, 2, 1.4f);

    public static Animal Butterfly(int kind, float x, float z, float circle, int rounds, float turn = 0) => new($"butterfly_{kind}", ["fly"], new(x, .75f, z), turn, circle, rounds);

    /// <summary>The circles of those who swim or sail, with the water that they need around them.</summary>
    public static IEnumerable<(string Who, Vector2 At, float Circle, float Room)> Afloat(IEnumerable<Animal> animals) =>
        from animal in animals where animal.At.Y is < -.2f select (animal.Model, new Vector2(animal.At.X, animal.At.Z), animal.Circle, animal.Model is "sail_boat" or "wake" ? 1.5f : .5f);

    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() => 
    [
        ("objects/gull/gull", Gull), ("objects/crab/crab", Crab), ("objects/dolphin/dolphin", Dolphin),
        .. new[] { Gold, Petal, Cornflower }.Select((paint, i) => ($"objects/butterfly/butterfly_{i + 1}", (Func<Shapes>)(() => Butterfly(paint)))),
    ];

    /// <summary>The animals, each where it rests, and their movement added to the clip.</summary>
    public static IEnumerable<ModelPart> Settle(IEnumerable<Animal> animals, Func<string, ModelFile> models, Clip clip)
    {
        // This runs only while somebody walks through the result: before that the clip has none of
        // these tracks, and a second walk adds them again. The number keeps two animals of one
        // model apart.
        foreach (var (number, animal) in animals.Index())
        {
            var model = models(animal.Model);
            var place = new ModelPart($"animal_{number}")
            {
                Position = animal.At, Rotation = Quaternion.CreateFromYawPitchRoll(animal.Turn * MathF.PI / 180, 0, 0), Scale = new(animal.Scale),
            };
            // The animal stands off the middle and is carried round as the place turns. Gull and
            // dolphin look along +x; with negative rounds the place turns the other way, so the
            // animal changes sides and still goes nose first. Circle 3 and rounds -1 give z = -3.
            var self = new ModelPart($"way_{number}") { Position = new(0, 0, MathF.CopySign(animal.Circle, animal.Rounds)), Shadow = model.Shadow };
            self.Children.AddRange(model.Parts.Select(part => Own(part, number)));
            place.Children.Add(self);
            // Rounds are whole, so the last key looks the same way as the first and the clip
            // starts over without a jump: 2 rounds end at 720 degrees.
            if (animal.Rounds != 0) clip.Tracks.Add(new(place.Name, [new(0), new(Seconds, turn: new(0, 360 * animal.Rounds, 0))], true));
            clip.Tracks.AddRange(Moves(model, animal, number));
            yield return place;
        }
    }

    /// <summary>A part with a name that no other animal's has, by which the clip finds it.</summary>
    static ModelPart Own(ModelPart part, int number)
    {
        // Children are renamed too, since a track may move them. Moves builds its names in the
        // same way; change both or the part stays still.
        var own = new ModelPart($"{part.Name}_{number}") { Position = part.Position, Rotation = part.Rotation, Scale = part.Scale, Mesh = part.Mesh, Simple = part.Simple, Material = part.Material };
        own.Children.AddRange(part.Children.Select(child => Own(child, number)));
        return own;
    }

    /// <summary>The model's own moves one after the other until the clip is full. No two neighbours keep step.</summary>
    static IEnumerable<ClipTrack> Moves(ModelFile model, Animal animal, int number)
    {
        if (animal.Moves.Length == 0) return [];
        // Each name must be a clip of the model: for any other, Find gives null and reading it
        // throws.
        var moves = Array.ConvertAll(animal.Moves, name => model.Clips.Find(clip => clip.Name == name)!);
        // As many turns as fit, plus 0 to 3 by the number, then stretched to fill the clip. With a
        // first move of length 6, animal 0 plays 8 turns of 6 and animal 1 plays 9 of 5.33. A
        // first move longer than Seconds could leave no turn at all.
        int count = (int)(Seconds / moves[0].Length) + number % 4;
        float each = Seconds / count;
        // One track for each part that the moves touch. Neighbours with several moves also begin
        // with different ones. A move that leaves the part alone gives two resting keys, or the
        // part would drift from the turn before to the turn after. With turns of 6, the middle of
        // turn 2 falls on 15.
        return from part in moves.SelectMany(move => move.Tracks).Select(track => track.Part).Distinct()
               let keys = from i in Enumerable.Range(0, count)
                          let move = moves[(i + number) % moves.Length]
                          from key in move.Tracks.Find(track => track.Part == part)?.Keys ?? [new(0), new(move.Length)]
                          select key with { Time = (i + key.Time / move.Length) * each }
               select new ClipTrack($"{part}_{number}", [.. keys], true);
    }

    /// <summary>Its wings are too large for it: from afar it is nothing but wings.</summary>
    static Shapes Butterfly(Paint paint)
    {
        var s = new Shapes { RoundShadow = .1f };
        s.Tube(Ink, .014f, .022f, [new(-.09f, 0, 0), new(.07f, .01f, 0)], 5);
        for (int i = 0; i < 2; i++)
        {
            int side = i * 2 - 1;
            // The point is the hinge, close to the body; the balls after it are still placed from
            // the middle of the model.
            s.Part($"wing_{i}", new(0, .01f, side * .01f));
            s.Ball(paint, new(.045f, .015f, side * .1f), new Vector3(.075f, .01f, .1f), new(0, side * -30, 0), 8);
            s.Ball(paint.Lit(.9f), new(-.06f, .015f, side * .075f), new Vector3(.055f, .01f, .07f), new(0, side * 30, 0), 8);
        }
        s.Clip("fly", 4, (pose, time) =>
        {
            float wing = 18 + 46 * Pose.Wave(time, 11);
            pose.Turn("wing_0", x: wing);
            pose.Turn("wing_1", x: -wing);
            pose.Move("body", .35f * Pose.Wave(time, 1), .16f * Pose.Wave(time, 3) + .2f * Pose.Wave(time, 1, .3f), .4f * Pose.Wave(time, 2, .2f));
        });
        return s.Bake(.3f);
    }

    /// <summary>
    /// Eyes and claws look to -z, not to +x like the gull's beak, so a way along x takes it
    /// sideways.
    /// </summary>
    static Shapes Crab()
    {
        var s = new Shapes { RoundShadow = .2f };
        s.Ball(Comb, new(0, .13f, 0), new Vector3(.12f, .08f, .15f));
        foreach (int side in new[] { -1, 1 })
        {
            s.Tube(Comb, .014f, .014f, [new(side * .04f, .18f, -.1f), new(side * .045f, .25f, -.12f)], 5);
            s.Ball(Eye, new(side * .045f, .26f, -.125f), .026f, 8);
            s.Ball(Comb.Lit(1.1f), new(side * .16f, .16f, -.15f), new Vector3(.06f, .045f, .05f), new(0, side * 30, 0), 8);
            s.Part(side < 0 ? "legs_0" : "legs_1", new(side * .08f, .1f, 0));
            for (int i = -1; i < 2; i++) s.Tube(Comb.Lit(.9f), .018f, .012f, [new(side * .09f, .1f, i * .07f), new(side * .18f, .11f, i * .09f), new(side * .22f, -.01f, i * .1f)], 5);
        }
        s.Clip("walk", 4, (pose, time) =>
        {
            float step = Pose.Wave(time, 12);
            // Equal signs, unlike the wings: the legs of one side go forward and up while the
            // others go back and down.
            pose.Turn("legs_0", y: 10 * step, z: 12 * step);
            pose.Turn("legs_1", y: 10 * step, z: 12 * step);
            pose.Move("body", y: .012f * Pose.Wave(time, 24));
        });
        return s.Bake(.3f);
    }

    /// <summary>Most of the time it is under water.</summary>
    static Shapes Dolphin()
    {
        var s = new Shapes { Flat = true };
        s.Ball(Dolphins, default, new Vector3(.52f, .17f, .18f), default, 12);
        s.Ball(Cream, new(.08f, -.05f, 0), new Vector3(.42f, .135f, .15f));
        s.Ball(Dolphins, new(.42f, .03f, 0), new Vector3(.17f, .13f, .13f));
        s.Ball(Dolphins, new(.6f, -.01f, 0), new Vector3(.13f, .04f, .055f), default, 8);
        s.Leaf(Dolphins, new(.08f, .1f, 0), new(-.14f, .38f, 0), .17f, .03f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Leaf(Dolphins, new(.2f, -.04f, side * .12f), new(.02f, -.14f, side * .36f), .13f, .02f, 2);
            s.Ball(Eye, new(.47f, .05f, side * .115f), .026f, 4);
        }
        s.Part("tail", new(-.42f, .01f, 0));
        s.Tube(Dolphins, .1f, .045f, [new(-.38f, .01f, 0), new(-.72f, .05f, 0)], 8);
        foreach (int side in new[] { -1, 1 }) s.Leaf(Dolphins, new(-.68f, .05f, 0), new(-.86f, .07f, side * .26f), .15f, .02f, 2);
        s.Clip("swim", 6, (pose, time) =>
        {
            // The leap runs from time .3 to .52, with the top at .41, where y is 1.15 - .2 = .95.
            // The clamp lets the arc go on a little at both ends, then holds the body at about
            // -.88 before and after.
            float leap = Math.Clamp((time - .3f) / .22f, -.2f, 1.2f);
            pose.Move("body", y: 1.15f * MathF.Sin(leap * MathF.PI) - .2f);
            pose.Turn("body", z: 48 * MathF.Cos(leap * MathF.PI));
            pose.Turn("tail", z: 22 * Pose.Wave(time, 8));
        });
        return s.Bake(.3f, false);
    }

    static Shapes Gull()
    {
        var s = new Shapes { RoundShadow = .34f };
        s.Ball(Wool, default, new Vector3(.3f, .12f, .13f), new(0, 0, 4));
        s.Ball(Wool, new(.27f, .08f, 0), .12f);
        s.Ball(Beak, new(.42f, .06f, 0), new Vector3(.08f, .03f, .035f), default, 6);
        s.Ball(Stone, new(-.32f, .01f, 0), new Vector3(.14f, .025f, .09f), default, 8);
        for (int i = 0; i < 2; i++)
        {
            int side = i * 2 - 1;
            s.Part($"wing_{i}", new(.04f, .05f, side * .08f));
            s.Ball(Wool, new(.03f, .06f, side * .34f), new Vector3(.15f, .03f, .32f), new(side * -6, 0, 0));
            s.Ball(Stone, new(-.02f, .09f, side * .66f), new Vector3(.1f, .022f, .26f), new(0, side * -16, 0), 8);
        }
        s.Clip("fly", 6, (pose, time) =>
        {
            // From .5 on the two steps cancel out and the wings rest at 8 degrees, as they do at
            // time 0, so the clip closes without a jump.
            float beat = Pose.Step(time, 0, .06f) - Pose.Step(time, .44f, .5f), wing = 8 + beat * 30 * Pose.Wave(time, 12); // then it glides
            pose.Turn("wing_0", x: wing);
            pose.Turn("wing_1", x: -wing);
            pose.Move("body", y: .25f * Pose.Wave(time));
            pose.Turn("body", x: -14);
        });
        return s.Bake(.3f);
    }
}

/*
 * Feeds time by hand to clips and particles and checks what they tell and where the parts stand.
 * Motion.Advance is static and gets no player, so it moves what is playing at that moment. Player
 * starts a clip of one second on wheel and notes its events in told, and Pass cuts a span into
 * equal frames. xUnit makes a new object for each test case, so told and wheel start fresh there,
 * but not between the rounds of a loop.
 */
using tamvik;

namespace larkmoor.tests;

public class MotionTests
{
    readonly List<string> told = [];
    readonly Part wheel = new("wheel") { Position = new(5, 0, 0) };

    ClipPlayer Player(Wrap wrap = Wrap.Once, float speed = 1)
    {
        // The events stand out of order here, yet the tests expect them by their time.
        var clip = new Clip("turn", 1) { Events = { new(0, "start"), new(.75f, "late"), new(.25f, "early"), new(1, "end") } };
        clip.Move("wheel", new(0), new(1, move: new(0, 2, 0), turn: new(0, 360, 0)));
        var player = new ClipPlayer(wheel, clip) { Wrap = wrap, Speed = speed };
        player.Happened += one => told.Add(one.Name);
        player.Play();
        return player;
    }

    static void Pass(float seconds, float step)
    {
        // Rounds to whole frames, so seconds should be a multiple of step: 1.125 by .125 makes 9
        // frames.
        for (int i = 0; i < (int)MathF.Round(seconds / step); i++) Motion.Advance(step);
    }

    /// <summary>
    /// Seconds times speed is the way through the clip. Loop goes 2.25 in 1.125 seconds: two passes
    /// and a third up to .25, where "early" is already due. PingPong goes 2.5 in 1.25 seconds:
    /// there, back and half way again, with "end" expected at the close of the way back, not at the
    /// turn.
    /// </summary>
    [Theory]
    [InlineData(Wrap.Once, 1, 3, "start early late end")]
    [InlineData(Wrap.Once, 4, 3, "start early late end")]
    [InlineData(Wrap.Loop, 2, 1.125f, "start early late end start early late end start early")]
    [InlineData(Wrap.PingPong, 2, .75f, "start early late late")]
    [InlineData(Wrap.PingPong, 2, 1.25f, "start early late late early end start early")]
    public void EventsComeOnceAPassInOrderWhateverTheFrames(Wrap wrap, float speed, float seconds, string expected)
    {
        // Both steps are powers of two, which floats add without error; otherwise the last frame
        // could miss an event by a hair.
        foreach (float step in new[] { 1 / 64f, .125f })
        {
            told.Clear();
            var player = Player(wrap, speed);
            Pass(seconds, step);
            player.Stop();
            // Once stopped, the player must tell nothing more, and it must not run on into the
            // next round.
            Motion.Advance(1);
            Assert.Equal(expected, string.Join(' ', told));
        }
    }

    [Fact]
    public void AListenerMayPlayTheClipAgain()
    {
        var player = Player();
        int left = 2;
        player.Happened += one =>
        {
            // left is 2, then 1, then 0 when "end" comes: twice the clip starts anew, the third
            // time it rests.
            if (one.Name != "end" || left-- == 0) return;
            player.Stop();
            player.Play();
        };
        Pass(5, .125f);
        Assert.Equal(3, told.Count(name => name == "end"));
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void WhatNobodySeesMovesWhenSomebodyLooks()
    {
        var player = Player();
        Motion.Advance(.5f, isSeen: false);
        Assert.Equal(("start early", 1), (string.Join(' ', told), wheel.Position.Y)); // whoever hears of an event finds all in its place
        Motion.Advance(.0625f, isSeen: false);
        Assert.Equal(1, wheel.Position.Y);
        Motion.Advance(.0625f);
        // The way is eased by t * t * (3 - 2 * t): at .625 that gives .68359375, and of 2 units
        // 1.3671875.
        Assert.Equal(1.3671875f, wheel.Position.Y);
        Motion.Advance(.0625f, isSeen: false);
        player.Stop();
        // Stop must catch up with the unseen time: at .6875 the height is about 1.54, while the
        // last pose shown was below 1.4.
        Assert.InRange(wheel.Position.Y, 1.4f, 1.6f);
    }

    [Fact]
    public void AClipTakesOverFromThePoseBefore()
    {
        var body = new Node();
        Node arm = body.Add(new Part("arm")), leg = body.Add(new Part("leg"));
        var run = new ClipPlayer(body, new Clip("run", 1).Move("arm", new ClipKey(0, new(0, 2, 0))).Move("leg", new ClipKey(0, new(0, 4, 0))));
        var stand = new ClipPlayer(body, new Clip("stand", 1).Move("arm", new ClipKey(0)));
        run.Play();
        Pass(.25f, .125f);
        run.Stop();
        stand.Time = 0; // a clip that begins is often set to its first frame before
        stand.Play(run, .5f);
        Assert.Equal((2, 4), (arm.Position.Y, leg.Position.Y));
        Pass(.25f, .125f);
        // Half of the .5 seconds has passed. The clip "stand" does not move the leg, which still
        // goes half way home from 4 instead of staying.
        Assert.Equal((1, 2), (arm.Position.Y, leg.Position.Y));
        stand.Stop();
        run.Play(stand, .5f); // called back on the way
        Assert.Equal((1, 2), (arm.Position.Y, leg.Position.Y));
        run.Stop();
        stand.Play(run, .5f);
        Pass(1, .125f);
        Assert.Equal((0, 0), (arm.Position.Y, leg.Position.Y));
    }

    [Fact]
    public void PartsMoveAroundWhereTheyRest()
    {
        var player = Player();
        Pass(.5f, .125f);
        Assert.Equal(new(5, 1, 0), wheel.Position, (a, b) => Vector3.Distance(a, b) < .001f);
        // Half of 360 degrees points X backwards. The two ends are the same rotation, so blending
        // them as such would not turn the wheel.
        Assert.Equal(-1, Vector3.Transform(Vector3.UnitX, wheel.Rotation).X, .001f);
        Pass(1, .125f);
        Assert.Equal(new(5, 2, 0), wheel.Position);
        player.Time = 0;
        Assert.Equal(new(5, 0, 0), wheel.Position);
    }

    [Fact]
    public void WhatIsHiddenWaits()
    {
        Player();
        wheel.Active = false;
        Pass(2, .25f);
        wheel.Active = true;
        Pass(.5f, .25f);
        Assert.Equal(["start", "early"], told);
    }

    [Fact]
    public void AChimneyThatHasSmokedForAWeekSmokesOn()
    {
        var smoke = new Particles(new() { Loops = true, Duration = 1, Life = .5f, Count = 1 });
        var (graphics, camera) = (new Graphics(), new Camera(default, 0, 0, 30, 1));
        smoke.Play();
        // At 604,800 seconds neighbouring floats lie .0625 apart, so a clock kept in one would
        // swallow frames of 1/60 and stand still.
        Pass(7 * 24 * 3600, 3600);
        int seen = 0;
        for (int frame = 0; frame < 120; frame++)
        {
            Pass(1 / 60f, 1 / 60f);
            if (smoke.MeshOn(graphics, camera, near: true) != null) seen++;
        }
        // One particle that lives for half of each second shows in about 60 of the 120 frames.
        Assert.InRange(seen, 58, 62);
    }

    [Fact]
    public void ParticlesTellTheirEndOnceAndStopLate()
    {
        int ends = 0;
        var smoke = new Particles(new() { Loops = true, Life = new(.5f, 1), Count = 10 });
        smoke.Ended += () => ends++;
        smoke.Play();
        Pass(10, .25f);
        Assert.True(smoke.IsAlive);
        smoke.Stop();
        Pass(.5f, .25f);
        Assert.Equal((true, 0), (smoke.IsAlive, ends)); // those in the air fly on
        Pass(5, .25f);
        Assert.Equal((false, 1), (smoke.IsAlive, ends));
        smoke.Play();
        Assert.True(smoke.IsAlive);
    }
}

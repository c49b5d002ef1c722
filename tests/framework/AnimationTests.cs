/*
 * Starts animations from the factory on fake views, moves the game's time by frames or seconds,
 * and compares where the views end. State turns position, scale and alpha into one short text, and
 * the completed counter shows how often the owners were told of an end. Both the normal end and
 * the cancelled one matter, since a view has to be left in a usable state either way. Views,
 * factory and counter are made anew for each test case.
 */
using engine.core.utils.animations;
using larkmoor.businesslogic.dialogs.views;
using larkmoor.utils.animations;

namespace larkmoor.tests;

public sealed class AnimationTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly LarkmoorAnimationFactory factory = new();
    private readonly IZephObject view = FakeView.Make(40, 8);
    private int completed;

    public void Dispose() => game.Dispose();

    /// <summary>How an animation leaves a view at (40, 8) with scale 1 and alpha 1, run to its end and cancelled on its way.</summary>
    public static TheoryData<int, ParametersCollection?, string, string> Ends => new()
    {
        { AnimationFactory.TYPE_FADE_DISAPPEAR_ANIMATION, null, "40 8 1 1 0", "40 8 1 1 0" },
        { AnimationFactory.TYPE_UNFOLD_DISAPPEAR_ANIMATION, null, "40 8 0 0 1", "40 8 0 0 1" },
        { AnimationFactory.TYPE_MOVE_ANIMATION, new() { ["shiftX"] = 5f, ["shiftY"] = -5f }, "45 3 1 1 1", "40 8 1 1 1" },
        { AnimationFactory.TYPE_OPEN_CHEST_ANIMATION, null, "40 8.5 1 1 1", "40 8.21 1 1 1" },
        { AnimationFactory.TYPE_JUMP_SCALE_JUMP_ANIMATION, new() { ["delay"] = 0f, ["maxCountFullAnimation"] = 1 }, "40 8 1 1 1", "40 8 1 1 1" },
        { LarkmoorAnimationFactory.TYPE_BUBBLE_APPEAR_ANIMATION, null, "40 8 1 1 1", "40 8 1 1 1" },
        { LarkmoorAnimationFactory.TYPE_BUBBLE_DISAPPEAR_ANIMATION, null, "40 8 0 0 1", "40 8 0 0 1" },
        { LarkmoorAnimationFactory.TYPE_BUBBLE_ICON_SHOW, new() { ["orientation"] = DialogMessageIconOrientation.RIGHT }, "40 8 -1 1 1", "40 8 -1 1 0.79" },
    };

    [Theory]
    [MemberData(nameof(Ends))]
    public void An_animation_leaves_its_view_so(int type, ParametersCollection? prms, string atEnd, string cancelled)
    {
        factory.getAnimation(type, 0, prms).start(view, () => completed++);
        // Six seconds outlast each of the listed animations, so this is the state after the end.
        game.Run(6);
        Assert.Equal(atEnd, State(view));
        Assert.Equal(1, completed);

        var other = FakeView.Make(40, 8);
        factory.getAnimation(type, 0, prms).start(other, () => completed++);
        game.Frame(0.13f);
        // Cancelled after one frame of 0.13 seconds. Some animations jump to their end (a fade to
        // alpha 0), the move goes back to 40 8, and the chest stays on its way at 8.21. The owner
        // is told here too, hence the count of 2.
        ZephTween.killAllOf(other);
        Assert.Equal(cancelled, State(other));
        Assert.Equal(2, completed);
    }

    [Fact]
    public void A_view_that_is_gone_is_left_alone_but_most_owners_still_hear_of_the_end()
    {
        factory.getAnimation(AnimationFactory.TYPE_FADE_DISAPPEAR_ANIMATION).start(view, () => completed++);
        // This one would add 10, so the expected 1 says both that the fade told its owner and that
        // the window's hiding didn't.
        factory.getAnimation(AnimationFactory.TYPE_WINDOW_HIDE, 0, new() { ["loadedView"] = view, ["shadow"] = null }).start(view, () => completed += 10);
        view.destroy();
        game.Run(2);
        // No frame ran before the view was destroyed, so an alpha other than 1 would mean that the
        // fade still wrote to it.
        Assert.Equal(1, view.alpha);
        Assert.Equal(1, completed);
    }

    [Fact]
    public void A_new_fade_ends_the_former_one_first()
    {
        factory.getAnimation(AnimationFactory.TYPE_FADE_APPEAR_ANIMATION).start(view, () => completed++);
        game.Frame();
        factory.getAnimation(AnimationFactory.TYPE_FADE_DISAPPEAR_ANIMATION).start(view);
        // No frame passes between the second start and this check: starting it finishes the first
        // fade at once, which sets alpha to 1 and calls its owner.
        Assert.Equal((1, 1), (completed, view.alpha));
    }

    [Fact]
    public void A_button_hops_twice_waits_and_hops_again()
    {
        var prms = new ParametersCollection();
        factory.getAnimation(AnimationFactory.TYPE_JUMP_SCALE_JUMP_ANIMATION, 0, prms).start(view);
        // The collection was handed over empty; the animation writes the time it uses into the
        // caller's own object.
        Assert.Equal(1.2f, prms["time"]);
        var hopping = new List<bool>();
        for (int i = 0; i < 140; i++)
        {
            game.Frame();
            hopping.Add(view.scaleX != 1);
        }
        // A scale other than 1 counts as hopping. The first 39 frames are still, a hop falls
        // before frame 70, frames 75 to 99 are still again, and the next hop comes after 105. The
        // gaps between these ranges leave room for the exact frame of a change.
        Assert.DoesNotContain(true, hopping[..39]);
        Assert.Equal([true, false, true], [hopping[..70].Contains(true), hopping[75..100].Contains(true), hopping[105..].Contains(true)]);
    }

    [Fact]
    public void A_button_that_begins_to_hop_anew_stands_where_it_stood()
    {
        var hops = factory.getAnimation(AnimationFactory.TYPE_JUMP_SCALE_JUMP_ANIMATION, 0, new() { ["delay"] = 0f });
        // Breaks off after 1 to 39 frames, so the restart meets many phases of the hop. View and
        // animation are the same throughout, so a small shift left by one round would still show
        // in the next. The frame count in the tuple names the round that failed.
        for (int frames = 1; frames < 40; frames++)
        {
            hops.start(view);
            for (int i = 0; i < frames; i++) game.Frame();
            hops.start(view);
            hops.stop();
            Assert.Equal((frames, "40 8 1 1 1"), (frames, State(view)));
        }
    }

    [Fact]
    public void Numbers_run_to_their_end_in_a_text()
    {
        var counter = FakeView.Make<ITextFieldZephObject>();
        factory.getAnimation(AnimationFactory.TYPE_RECOUNT_QUANTITY_ANIMATION, 0, new() { ["startQuantity"] = 100L, ["endQuantity"] = 40L })
            .start(counter, () => completed++);
        game.Frame(0.25f);
        // 45 of the 60 steps down from 100 are done after a quarter of a second.
        Assert.Equal("55", counter.text);
        game.Run(1);
        Assert.Equal("40", counter.text);

        factory.getAnimation(AnimationFactory.COUNTER_TEXT_ANIMATION, 0, new() { ["msg"] = "{0} coins", ["countStart"] = 0L, ["countEnd"] = 100L })
            .start(counter, () => completed++);
        game.Run(1);
        Assert.Equal("100 coins", counter.text);
        Assert.Equal(2, completed);
    }

    [Fact]
    public void The_sun_turns_on_and_on_until_it_is_stopped()
    {
        var sun = factory.getAnimation(AnimationFactory.SUN_ROTATE_ANIMATION, 0, new() { ["direction"] = RotateDirection.POSITIVE, ["speed"] = 1f });
        sun.start(view);
        game.Run(5.3);
        Assert.True(ZephTween.isTweening(view));
        sun.stop();
        game.Run(0.2);
        // Stopping has to release the frame listener as well, or the endless turn would go on
        // costing time.
        Assert.False(game.AnyoneListensToFrames);
    }

    [Theory]
    [InlineData(AnimationFactory.TYPE_SHOW)]
    [InlineData(999)]
    public void A_code_without_an_animation_says_so(int type) =>
        Assert.Equal($"Effect not found:{type}", Assert.Throws<NotImplementedException>(() => factory.getAnimation(type)).Message);

    /// <summary>
    /// Two decimals at most hide the noise of float steps, and the invariant culture keeps the
    /// decimal point the same on each machine.
    /// </summary>
    private static string State(IZephObject view) =>
        FormattableString.Invariant($"{view.x:0.##} {view.y:0.##} {view.scaleX:0.##} {view.scaleY:0.##} {view.alpha:0.##}");
}

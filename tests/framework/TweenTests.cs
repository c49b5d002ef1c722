/*
 * Covers ZephTween: the life of a tween from to() to its end or cancellation, the easing curves,
 * and the tweening of view properties. A call of to() merely queues a tween; the frames of the
 * TestGame start it, move it and end it. Its callbacks write into calls, and target is the object
 * by which isTweening and killAllOf find its tweens. The curves are checked without any frame, by
 * setting percentage or calling the function directly.
 */
using engine.core.utils.animations;
using static engine.core.utils.animations.ZephTween;

namespace larkmoor.tests;

public sealed class TweenTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly List<string> calls = [];
    private readonly object target = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A share of exactly 1 does not end a tween; the frame that goes beyond does, so callbacks
    /// must expect values above 1. In the second row 1.0 seconds have passed after two frames, 0.25
    /// more than the delay, hence the first share of 0.25. A time of 0 divides by zero and gives
    /// Infinity.
    /// </summary>
    [Theory]
    [InlineData(1f, 0f, 0.25f, "0.25 0.5 0.75 1 1.25 end")]
    [InlineData(1f, 0.75f, 0.5f, "0.25 0.75 1.25 end")] // what is left of the frame in which the delay ends counts
    [InlineData(1f, 0.5f, 0.25f, "0 0.25 0.5 0.75 1 1.25 end")]
    [InlineData(0f, 0f, 0.25f, "Infinity end")]
    [InlineData(0f, 0.25f, 0.25f, "0 Infinity end")]
    public void A_tween_goes_through_these_shares_of_its_time(float time, float delay, float frame, string expected)
    {
        // The invariant culture keeps the decimal point the same on every machine. Quarters are
        // exact in binary, so the shares can be compared as text.
        to(target, tween => calls.Add(FormattableString.Invariant($"{tween.percentage}")), time, () => calls.Add("end"), delay);
        for (int i = 0; i < 12; i++)
            game.Frame(frame);
        Assert.Equal(expected, string.Join(' ', calls));
    }

    [Fact]
    public void The_frames_are_left_one_frame_after_the_last_tween()
    {
        to(target, null, 0.1f);
        Assert.False(isTweening(target)); // not before its first frame
        game.Frame(0.05f);
        Assert.True(isTweening(target));
        game.Frame(0.2f);
        Assert.False(isTweening(target));
        Assert.True(game.AnyoneListensToFrames);
        game.Frame();
        Assert.False(game.AnyoneListensToFrames);
    }

    [Fact]
    public void A_tween_that_fails_in_every_frame_ends_in_its_time_silences_none_and_is_logged_once()
    {
        to(target, _ => throw new InvalidOperationException("broken"), 0.5f, () => calls.Add("end"));
        // This tween fails both in its step and at its end, which makes two records; with
        // "broken", logged once for all its frames, there are three.
        to(target, _ => throw new InvalidOperationException("first"), 0.1f, () => throw new InvalidOperationException("last"));
        to(target, null, 0.1f, () => calls.Add("next"));
        game.Run(1);
        Assert.Equal(["next", "end"], calls);
        Assert.Equal(3, game.Logged.Count);
        Assert.False(game.AnyoneListensToFrames);
    }

    [Fact]
    public void Ending_the_tweens_of_an_object_tells_each_and_lets_them_start_new_ones()
    {
        to(target, _ => calls.Add("step"), 1, null, 0, () => calls.Add("active"));
        to(new object(), null, 0.05f, () => killAllOf(target));
        to(target, null, 0.05f, () => calls.Add("completed"), 0, () => calls.Add("completed, then cancelled"));
        // Starts the three tweens above, so that killAllOf meets running ones as well as the one
        // added next, which has not had its first frame.
        game.Frame(0.01f);
        calls.Clear();
        to(target, _ => calls.Add("step"), 1, null, 0, () =>
        {
            calls.Add("waiting");
            // Started while killAllOf is still at work; that call must not sweep up the successor
            // too.
            to(target, null, 0.1f, () => calls.Add("successor"));
        });
        killAllOf(target);
        // A killed tween gets its last callback instead of the one for completion.
        Assert.Equal(["active", "completed, then cancelled", "waiting"], calls);
        game.Run(1);
        Assert.Equal("successor", calls[^1]);
        Assert.DoesNotContain("step", calls);
    }

    /// <summary>
    /// The columns are the shares 0, 0.25, 0.5 and 1. easeInQuad at a quarter is 10 * 0.25 * 0.25 =
    /// 0.625, and easeInExpo begins at 10 / 1024, about 0.01, rather than at 0. The Back curves
    /// leave the range on purpose, so values outside 0 to 10 are valid. An unknown type stays at
    /// the start until the share is 1.
    /// </summary>
    [Theory]
    [InlineData(EaseType.linear, 0, 2.5f, 5, 10)]
    [InlineData(EaseType.easeOutBack, 0, 8.174f, 10.877f, 10)]
    [InlineData(EaseType.easeInOutBack, 0, -0.997f, 5, 10)]
    [InlineData(EaseType.easeInBack, 0, -0.641f, -0.877f, 10)]
    [InlineData(EaseType.easeOutQuad, 0, 4.375f, 7.5f, 10)]
    [InlineData(EaseType.easeInQuad, 0, 0.625f, 2.5f, 10)]
    [InlineData(EaseType.easeInOutQuad, 0, 1.25f, 5, 10)]
    [InlineData(EaseType.easeInSine, 0, 0.761f, 2.929f, 10)]
    [InlineData(EaseType.easeInExpo, 0.01f, 0.055f, 0.313f, 10)]
    [InlineData(EaseType.easeInQuart, 0, 0.039f, 0.625f, 10)]
    [InlineData(EaseType.easeOutQuart, 0, 6.836f, 9.375f, 10)]
    [InlineData(EaseType.easeOutBounce, 0, 4.727f, 7.656f, 10)]
    [InlineData(EaseType.easeInBounce, 0, 0.273f, 2.344f, 10)]
    [InlineData(EaseType.easeInOutSine, 0, 1.464f, 5, 10)]
    [InlineData(EaseType.pingPong, 0, 5, 10, 10)] // back at the start but for the last frame
    [InlineData(EaseType.yoyo, 5, 5.166f, 5.331f, 10)]
    [InlineData((EaseType)16, 0, 0, 0, 10)]
    public void Each_curve_from_0_to_10_runs_through_these_points(EaseType ease, float atStart, float atQuarter, float atHalf, float atEnd)
    {
        float[] expected = [atStart, atQuarter, atHalf, atEnd];
        for (int i = 0; i < 4; i++)
        {
            var tween = new ZephTween { percentage = i == 3 ? 1 : i * 0.25f };
            Assert.Equal(expected[i], tween.getTweenValue(0, 10, ease), 0.001f);
        }
    }

    [Fact]
    public void The_curves_without_a_type_begin_and_end_where_they_should()
    {
        Func<float, float, float, float>[] curves =
        [
            clerp, spring, easeInCubic, easeOutCubic, easeInOutCubic, easeInOutQuart, easeInQuint, easeOutQuint, easeInOutQuint,
            easeOutSine, easeOutExpo, easeInOutExpo, easeInCirc, easeOutCirc, easeInOutCirc, easeInOutBounce, easeInElastic, easeOutElastic,
            easeInOutElastic,
        ];
        foreach (var curve in curves)
        {
            // The tolerance is needed for the exponential curves: easeOutExpo ends at 7 - 4 /
            // 1024, about 6.996.
            Assert.Equal(3, curve(3, 7, 0), 0.01f);
            Assert.Equal(7, curve(3, 7, 1), 0.01f);
        }
        // clerp treats its values as angles and takes the short way from 350 through 360, whose
        // middle is 355.
        Assert.Equal(355, clerp(350, 0, 0.5f));
        Assert.All([easeInOutCubic, easeInOutQuart, easeInOutQuint, easeInOutExpo, easeInOutCirc, easeInOutBounce, easeInOutElastic],
            (Func<float, float, float, float> curve) => Assert.Equal(5, curve(3, 7, 0.5f), 0.01f));
    }

    [Fact]
    public void Properties_of_a_view_are_tweened_in_pairs()
    {
        var view = FakeView.Make(1, 2);
        Assert.Null(tweenZephObject(view, null, 1, EaseType.linear));
        // The values are cast from object straight to float, so the int 1 is refused instead of
        // converted.
        Assert.Throws<InvalidCastException>(() => tweenZephObject(view, new() { ["startX"] = 1, ["endX"] = 2f }, 1, EaseType.linear));
        var prms = new ParametersCollection { ["startX"] = 10f, ["startAlpha"] = 0f, ["endAlpha"] = 1f, ["startY"] = 10f, ["endY"] = 20f };
        tweenZephObject(view, prms, 1, EaseType.linear);
        game.Frame(0.5f);
        // startX has no endX, so x keeps its 1. Halfway, y is 10 + 0.5 * 10 = 15.
        Assert.Equal((1, 15, 0.5f), (view.x, view.y, view.alpha));
    }

    [Fact]
    public void Ten_thousand_tweens_allocate_nothing_while_they_run()
    {
        float sum = 0;
        for (int i = 0; i < 10_000; i++)
            to(target, tween => sum += tween.getTweenValue(0, 1, EaseType.easeOutBack), 1000);
        // The first frame takes the queued tweens in before anything is measured, so their start
        // does not count. With 1000 seconds to go, none ends during the measured step either.
        game.Frame();
        Assert.Equal(0, Garbage.Of(() => updateTweens(0.1f)));
    }
}

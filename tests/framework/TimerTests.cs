/*
 * Covers what runs later in a game: frame timers, timeouts, deadlines, count-downs, actions put
 * off by frames, and the conversion of server time. Time passes when a test says so: game.Frame
 * moves the clock and then raises onUpdate, Run(1) is ten such frames of 0.1 seconds, and Wait
 * moves the clock without a frame. Callbacks mostly write into calls, whose content and order show
 * what ran. Several tests end by checking that nobody listens to frames any more, so that an idle
 * timer costs nothing.
 */
using engine.core.ui.controls;

namespace larkmoor.tests;

public sealed class TimerTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly List<string> calls = [];

    public void Dispose() => game.Dispose();

    /// <summary>
    /// With frames of 0.375 the sum is 1.125 in frame 3, which ticks and keeps 0.125; frame 6
    /// reaches 1.25 and keeps 0.25; frame 8 reaches exactly 1. A repeat of 0 means without end.
    /// </summary>
    [Theory]
    [InlineData(0.375f, 0, new[] { 3, 6, 8 })] // what a tick overshoots is carried on
    [InlineData(0.5f, 2, new[] { 2, 4 })]
    [InlineData(2.5f, 0, new[] { 1, 2, 3, 4, 5, 6, 7, 8 })] // once a frame, however long it was
    public void A_frame_timer_of_a_second_ticks_in_these_frames(float frame, int repeat, int[] expected)
    {
        int number = 0;
        var ticks = new List<int>();
        var timer = new GameFrameTimer(1, repeat);
        timer.onTick += _ => ticks.Add(number);
        timer.start();
        // The tick callback reads number, so the loop has to count in that captured variable and
        // set it before the frame runs.
        for (number = 1; number <= 8; number++)
            game.Frame(frame);

        Assert.Equal(expected, ticks);
        Assert.Equal(repeat == 0, timer.isRunning);
    }

    [Fact]
    public void A_timer_is_stopped_before_its_last_tick_and_can_be_started_again_there()
    {
        var timer = new GameFrameTimer(0.1f, 2);
        timer.onTick += self =>
        {
            calls.Add($"{self.isRunning}");
            // Restarting at the second call alone gives two rounds of two ticks; restarting at
            // each last tick would keep the timer running for ever.
            if (calls.Count == 2)
                self.start();
        };
        timer.start();
        game.Run(1);
        Assert.Equal(["True", "False", "True", "False"], calls);
        Assert.False(game.AnyoneListensToFrames);
    }

    [Fact]
    public void Who_fails_on_a_tick_silences_nobody_and_is_logged_once()
    {
        var timer = new GameFrameTimer(0.1f, 0);
        timer.onTick += _ => throw new InvalidOperationException("broken");
        timer.onTick += _ => calls.Add("next");
        timer.start();
        game.Run(0.3);
        Assert.Equal(3, calls.Count);
        // The handler fails in three ticks, but the same failure is written to the log once.
        Assert.Single(game.Logged, record => record.message.Contains("broken"));
    }

    [Fact]
    public void A_cleared_timeout_never_runs_not_even_in_the_same_frame()
    {
        string second = "";
        // Both timeouts are due in the same frame. The lambda reads second when it runs, by which
        // time the next line has filled it.
        TimerHelper.setTimeout(() => TimerHelper.clearTimeout(second), 0.1f, 1);
        second = TimerHelper.setTimeout(() => calls.Add("second"), 0.1f, 1);
        string interval = "";
        interval = TimerHelper.setTimeout(() =>
        {
            calls.Add("interval");
            // A repeat of 0 goes on until cleared, here from within its own third call.
            if (calls.Count == 3)
                TimerHelper.clearTimeout(interval);
        }, 0.1f, 0);
        TimerHelper.setTimeout(() => throw new InvalidOperationException(), 0.1f, 1);
        // Clearing null or an unknown id does nothing.
        TimerHelper.clearTimeout(null);
        TimerHelper.clearTimeout("unknown");
        game.Run(1);
        Assert.Equal(["interval", "interval", "interval"], calls);
        Assert.False(game.AnyoneListensToFrames);
    }

    [Fact]
    public void Deadlines_fire_in_their_order_whatever_the_order_of_arming()
    {
        _ = GameTicker.instance;
        ticker("late", 1000);
        var early = ticker("early", 500);
        // secondsToFinish follows the earliest deadline: 0.5 while "early" is armed, 1 after its
        // reset, and 0 at the end when nothing is left.
        Assert.Equal(0.5f, GameTicker.instance.secondsToFinish(), 3);
        early.reset();
        Assert.Equal(1f, GameTicker.instance.secondsToFinish(), 3);
        early.createTickFromNow(400);
        ticker("past", -5); // fires at once
        game.Run(2);
        Assert.Equal(["past", "early", "late"], calls);
        Assert.True(early.isEllapsed);
        Assert.False(early.isUndefined);
        Assert.Equal(0, GameTicker.instance.secondsToFinish());
    }

    [Fact]
    public void A_failing_deadline_silences_none_of_its_pass_and_what_a_callback_arms_stays_armed()
    {
        _ = GameTicker.instance;
        // Declared before it is made, because the callback arms the same tick again.
        EntityTick again = null!;
        _ = new EntityTick(() => throw new InvalidOperationException("broken"), "broken", game.Now + 100);
        again = new EntityTick(() =>
        {
            calls.Add("again");
            // Fires after 100 milliseconds, then twice more at intervals of at least 300, well
            // within the two seconds run below. The first time falls into the same pass as the
            // broken deadline.
            if (calls.Count < 3)
                again.createTickFromNow(300);
        }, "again", game.Now + 100);
        game.Run(2);
        Assert.Equal(3, calls.Count);
        Assert.Single(game.Logged, record => record.message.Contains("broken"));
    }

    [Fact]
    public void A_scheduled_deadline_that_is_set_into_the_past_fires_once()
    {
        _ = GameTicker.instance;
        var forced = ticker("forced", 500);
        // Being forced, it fires within this call, before a frame has run. The later run shows
        // that its former deadline of 500 milliseconds is gone too.
        forced.updateTick(game.Now - 1, withForceUpdateTick: true);
        Assert.Equal(["forced"], calls);
        var kept = ticker("kept", 500);
        // Without force, a moment in the past fires nothing, and the old deadline does not come
        // back.
        kept.updateTick(game.Now - 1, withForceUpdateTick: false);
        game.Run(2);
        Assert.Equal(["forced"], calls);
    }

    [Fact]
    public void An_owner_made_anew_takes_the_place_of_the_former_whose_reset_no_longer_matters()
    {
        _ = GameTicker.instance;
        // Both ticks carry the id "order", and the later one takes the place. Resetting the former
        // must not remove its successor: nothing has fired after 0.8 seconds, and "new" comes once
        // 0.9 have passed.
        var former = new EntityTick(() => calls.Add("former"), "order", game.Now + 300);
        _ = new EntityTick(() => calls.Add("new"), "order", game.Now + 900);
        former.reset();
        game.Run(0.8);
        Assert.Empty(calls);
        game.Run(0.3);
        Assert.Equal(["new"], calls);
    }

    [Fact]
    public void Moving_the_clock_fires_what_has_become_due()
    {
        _ = GameTicker.instance;
        ticker("harvest", 7_200_000);
        // The deadline fires within the call that moves the clock, without a frame.
        game.Clock.moveBy(TimeSpan.FromHours(2));
        Assert.Equal(["harvest"], calls);
    }

    [Fact]
    public void Nothing_is_scheduled_on_a_friends_farm_nor_after_the_schedule_was_emptied()
    {
        GameTicker.instance.isActive = false;
        var friends = ticker("friend's", 100);
        GameTicker.instance.isActive = true;
        ticker("former map", 100);
        GameTicker.instance.clearAndStopTicks();
        game.Run(1);
        Assert.Empty(calls);
        // A tick made while the ticker is inactive still knows its moment and reads as elapsed,
        // though its callback did not run.
        Assert.True(friends.isEllapsed);
    }

    [Fact]
    public void A_count_down_keeps_its_row_catches_up_after_a_pause_and_ends_at_0()
    {
        _ = GameTicker.instance;
        var seconds = new List<long>();
        var watched = new EntityTick(null, "watched", game.Now + 10_900);
        var other = new DeadlineCountDown(watched);
        var unarmed = new EntityTick(null, "unarmed", -1);
        // A count-down on an unarmed tick reports 0 at once, which is the first entry in calls.
        unarmed.startCountDown(left => calls.Add($"{left}"));
        game.Run(0.7); // the shared second is out of step with the deadline
        // 10.2 seconds are left here, and whole seconds are told by cutting: 10 at once, then 9, 8
        // and 7 as 9.2, 8.2 and 7.2 remain.
        watched.startCountDown(seconds.Add);
        other.start(left => calls.Add($"{left}"));
        game.Run(3);
        Assert.Equal([10, 9, 8, 7], seconds);
        // The pause leaves 2.2 seconds and no frame to tell it. The next full second finds 1.2, so
        // the row jumps from 7 to 1 instead of making up the missed numbers.
        game.Wait(5);
        game.Run(1);
        Assert.Equal([10, 9, 8, 7, 1], seconds);
        game.Run(5);
        Assert.Equal([10, 9, 8, 7, 1, 0], seconds);
        Assert.Equal(["0", "10", "9", "8", "7", "1", "0"], calls);
    }

    [Fact]
    public void A_count_down_on_the_screen_ends_with_its_text_field()
    {
        bool parked = true;
        // Answers for each field alike whether it lies in the inactive root, so parked moves them
        // together.
        UIContext.tmpInactiveUIRoot = Stub.Make<IZephObject>(("isContainsChild", (IZephObject _) => parked));
        var deadline = new EntityTick(null, "order", game.Now + 5500);
        var (left, reused, closed, gone) = (Field(), Field(), Field(), Field());
        CountDown.start(left, deadline, DateFormattedTimeType.COLON, "in {0}", () => calls.Add("end"));
        CountDown.start(reused, deadline);
        // A second start on the same field replaces the first, so the field follows the 100
        // seconds and not the order.
        CountDown.start(reused, new EntityTick(null, "other", game.Now + 100_000));
        CountDown.start(closed, deadline);
        CountDown.start(gone, deadline);
        var late = Field();
        CountDown.start(late, new EntityTick(null, "over", game.Now - 3000));
        Assert.Equal("0s", late.text);
        game.Run(1); // the window is still on its way
        Assert.Equal(("in 0:04", "1m 39s", "4s"), (left.text, reused.text, closed.text));
        parked = false;
        game.Run(1);
        gone.destroy();
        game.Run(1);
        Assert.Equal(("in 0:02", "3s"), (left.text, gone.text));
        // left, reused and closed remain: gone was destroyed, and late was over when it started.
        Assert.Equal(3, GlobalCountDownTimer.instance.currentListenersCount);
        game.Run(2);
        // Half a second is left, which is cut to 0, so the count-down ends there. The one listener
        // that remains is reused with its longer deadline.
        Assert.Equal(("in 0:00", 1), (left.text, GlobalCountDownTimer.instance.currentListenersCount));
        Assert.Equal(["end"], calls);
        // A field that has been out of the inactive root and returns to it loses its count-down,
        // whereas one that has not left it yet, as in the first second, keeps counting.
        parked = true;
        game.Run(1);
        Assert.False(game.AnyoneListensToFrames);

        static ITextFieldZephObject Field() => FakeView.Make<ITextFieldZephObject>();
    }

    [Fact]
    public void Actions_run_in_their_frame_once_and_from_any_thread()
    {
        var action = () => calls.Add("counted");
        FrameSheduler.instance.executeAfterFrames(action, 30);
        // The same delegate is held once, and this call replaces the 30 frames by 1. Otherwise the
        // scheduler would still listen after the single frame below.
        FrameSheduler.instance.executeAfterFrames(action, 1);
        FrameSheduler.instance.executeAfterFrames(() => throw new InvalidOperationException(), 1);
        // Zero frames still means the next frame: run inside this call, "at once" would come
        // before "counted".
        FrameSheduler.instance.executeAfterFrames(() => calls.Add("at once"), 0);
        game.Frame();
        Assert.Equal(["counted", "at once"], calls);
        Assert.False(game.AnyoneListensToFrames);

        var done = new HashSet<(int, int)>();
        var threads = Enumerable.Range(0, 4).Select(number => new Thread(() =>
        {
            foreach (int i in Enumerable.Range(0, 1000))
                FrameSheduler.instance.executeAfterFrames(() => done.Add((number, i)), 1);
        })).ToArray();
        foreach (var thread in threads)
            thread.Start();
        while (threads.Any(thread => thread.IsAlive))
            game.Frame();
        // Runs what was added after the last frame of the loop had begun.
        game.Frame();
        Assert.Equal(4000, done.Count);
    }

    [Fact]
    public void Server_moments_become_client_moments()
    {
        var time = TimeManager.instance;
        Assert.Equal(5000, time.toClientTime(5));
        // From here the server is a minute behind the client; before, both were taken as equal.
        time.learn(game.Now / 1000 - 60);
        // A server moment of 0 means none and becomes -1, not a time in 1970.
        Assert.Equal(-1, time.toClientTime(0));
        Assert.Equal(game.Now + 10_000, time.toClientTime(time.currentServerTimeInSeconds() + 10));
        Assert.Equal(game.Now / 1000 - 60, time.currentServerTimeInSeconds());
        var tick = new EntityTick(null, "server", -1);
        // Blanks around the number are allowed; 5 seconds and 1500 milliseconds make 6500. Text
        // that is no number throws and leaves the deadline as it was.
        tick.createTickFromServerTime($" {time.currentServerTimeInSeconds() + 5} ", 1500, false);
        Assert.Equal(game.Now + 6500, tick.milliseconds);
        Assert.Throws<FormatException>(() => tick.createTickFromServerTime("soon", 0, false));
        Assert.Equal(game.Now + 6500, tick.milliseconds);
        // A sum beyond long must throw, as wrapping round would give a moment in the past.
        Assert.Throws<OverflowException>(() => tick.createTickFromNow(long.MaxValue));
    }

    [Fact]
    public void Two_games_in_one_process_know_nothing_of_each_other()
    {
        ticker("mine", 100);
        using (var other = new TestGame())
        {
            Assert.NotSame(GameContext.framesListener, game);
            // This second passes on the other game's clock and frames, so the deadline of 100
            // milliseconds in the outer game stays quiet.
            other.Run(1);
        }
        Assert.Same(GameContext.framesListener, game);
        Assert.Empty(calls);
    }

    /// <summary>
    /// A deadline that writes its id into calls when it fires; a negative number puts it into the
    /// past.
    /// </summary>
    private EntityTick ticker(string id, long inMilliseconds) => new(() => calls.Add(id), id, game.Now + inMilliseconds);
}

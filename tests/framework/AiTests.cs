/*
 * Runs an AI and compares the trace it leaves. Will notes "new" in the shared diary whenever it is
 * asked for a schedule, Work notes its name at each run, and plan binds tasks and interrupts into
 * one schedule. The first two tests call execute themselves; the last leaves that to the game's
 * clock.
 */
using engine.core.ai;

namespace larkmoor.tests;

/// <summary>A will that keeps a diary: when it thought, and when it chose something new.</summary>
public sealed class AiTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly List<string> _diary = [];

    public void Dispose() => _game.Dispose();

    private sealed class Will(List<string> diary, Func<AiContext, AiSchedule> choose, params string[] seen) : AiBase
    {
        public List<string> Seen { get; } = [.. seen];

        protected override void gatherConditions(AiContext context) => context.conditions.AddRange(Seen);

        protected override AiSchedule selectNewSchedule(AiContext context)
        {
            diary.Add("new");
            return choose(context);
        }
    }

    /// <summary>Needs some runs, and says each time that it was asked.</summary>
    private sealed class Work(List<string> diary, string name, int runs) : AiTask
    {
        private int _runs = runs;

        public override bool execute(AiContext context)
        {
            diary.Add(name);
            // With runs = 2 the first call counts down to 1 and gives false, the second reaches 0
            // and gives true; later calls stay true.
            return --_runs <= 0;
        }
    }

    private AiSchedule plan(AiContext context, string[] interrupts, bool ifNotTrue, params AiTask[] tasks)
    {
        var made = new AiSchedule(context);
        made.addTasks(tasks);
        made.addInterrupts(interrupts, ifNotTrue);
        return made;
    }

    [Fact]
    public void TasksFollowEachOtherAndAreAskedAgainUntilAllAreDone()
    {
        var will = new Will(_diary, context => plan(context, [], false, new Work(_diary, "go", 2), new Work(_diary, "sit", 2)));
        // By round: "new go", "go sit", "go sit", "new go". Each round starts at the first task
        // again, so a finished "go" is asked once more before "sit".
        for (int i = 0; i < 4; i++)
            will.execute();
        Assert.Equal("new go go sit go sit new go", string.Join(' ', _diary));
    }

    [Theory]
    [InlineData("whistle", false, "new wait new wait")]
    [InlineData("rain", false, "new wait wait")]
    [InlineData("whistle", true, "new wait wait")]
    [InlineData("rain", true, "new wait new wait")] // what it waits for isn't the case, so it ends at once
    public void WhatHappensEndsASchedule(string condition, bool ifNotTrue, string expected)
    {
        // 99 runs outlast both rounds, so a second "new" can come from an interrupt alone.
        // "whistle" is the one condition this will sees.
        var will = new Will(_diary, context => plan(context, [condition], ifNotTrue, new Work(_diary, "wait", 99)), "whistle");
        will.execute();
        will.execute();
        Assert.Equal(expected, string.Join(' ', _diary));
    }

    [Fact]
    public void ThoughtBeginsAfterASecondAndEndsWithTheReset()
    {
        var will = new Will(_diary, context => plan(context, [], false, new Work(_diary, "go", 99)));
        will.run(0.5f);
        _game.Run(0.9);
        Assert.Empty(_diary);
        _game.Run(1.3);
        // One choice and two runs within 2.2 seconds: the unfinished task keeps its schedule.
        Assert.Equal(["new", "go", "go"], _diary);
        will.reset();
        _game.Run(2);
        Assert.Equal((3, false), (_diary.Count, will.isActive));
    }
}

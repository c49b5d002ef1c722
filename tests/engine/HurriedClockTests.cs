using tamvik;

namespace larkmoor.tests;

public class HurriedClockTests
{
    /// <summary>A hand that hurries brings it ahead, and the time in between must not come a second time.</summary>
    [Fact]
    public void WhatItsStepsHaveBroughtItAheadIsKept()
    {
        var clock = new HurriedClock(1);
        clock.Step(TimeSpan.FromMinutes(1));
        long ahead = clock.GetTimestamp();
        Assert.InRange(clock.KeepLead().TotalSeconds, 50, 60);
        clock.Release(TimeSpan.FromSeconds(1));
        Assert.True(clock.GetTimestamp() >= ahead);
        Assert.Equal(TimeSpan.Zero, clock.KeepLead());
    }
}

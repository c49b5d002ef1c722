using larkmoor.desktop;

namespace larkmoor.tests;

public sealed class DayLightTests
{
    /// <summary>The last moment of a day is no hour of its own.</summary>
    [Fact]
    public void MidnightHasALight() => Assert.Equal(DayLight.At(TimeSpan.Zero, DayLight.Green), DayLight.At(new TimeSpan(0, 23, 59, 59, 999), DayLight.Green));
}

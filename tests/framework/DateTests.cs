/*
 * Checks how times are written, read and converted between UTC and the player's zone. The
 * formatting tests need only numbers. The zone tests enter a GameRoot whose clock comes from
 * Abroad, a provider with a fixed moment and a chosen zone, so their results do not depend on the
 * machine.
 */
using engine.core.managers.chat;
using static engine.core.utils.DateFormattedTimeType;

namespace larkmoor.tests;

public sealed class DateTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The expected texts stand in the order of the styles array below. Parts of zero are left out
    /// except the seconds, and a unit other than seconds keeps a space after it.
    /// WITHOUT_SEC_IF_MORE_DAY already drops seconds from an hour on: 3725 gives "1h 2m " but 65
    /// gives "1m 5s".
    /// </summary>
    [Theory]
    [InlineData(0, "0s", "", "0s", "", "0s", "0s", "0:00")]
    [InlineData(45, "45s", "", "45s", "", "45s", "45s", "0:45")]
    [InlineData(65, "1m 5s", "1m ", "1m 5s", "", "1m ", "1m 5s", "1:05")]
    [InlineData(3600, "1h 0s", "1h ", "1h ", "1h ", "1h ", "1h ", "1:00:00")]
    [InlineData(3725, "1h 2m 5s", "1h 2m ", "1h 2m ", "1h ", "1h 2m ", "1h 2m ", "1:02:05")]
    [InlineData(86430, "1d 30s", "1d ", "1d ", "1d ", "1d 30s", "1d ", "1:00:00:30")]
    [InlineData(90061, "1d 1h 1m 1s", "1d 1h 1m ", "1d 1h ", "1d 1h ", "1d 1h 1m ", "1d 1h 1m ", "1:01:01:01")]
    [InlineData(-5, "-5s", "", "-5s", "", "-5s", "-5s", "0:-05")]
    public void A_count_down_reads(long seconds, params string[] expected)
    {
        DateFormattedTimeType[] styles =
        [
            DEFAULT, MISS_SEC, MISS_MIN_AND_SEC_IF_MORE_DAY, WITHOUT_MIN_AND_SEC, WITHOUT_SEC_IF_MORE_MIN, WITHOUT_SEC_IF_MORE_DAY, COLON,
        ];
        Assert.Equal(expected, styles.Select(style => Date.getFormattedTimeTickString(seconds, style)));
    }

    /// <summary>
    /// Counts units from the largest that is not zero, keeps zeros after it and cuts the rest
    /// without rounding: 3605 s in two units is "1h 0m". Asking for more units than exist ends at
    /// seconds; no units or a negative span gives an empty text.
    /// </summary>
    [Theory]
    [InlineData(59, 2, "59s")]
    [InlineData(3605, 2, "1h 0m")]
    [InlineData(90061, 2, "1d 1h")]
    [InlineData(86400, 5, "1d 0h 0m 0s")]
    [InlineData(61, 0, "")]
    [InlineData(-1, 5, "")]
    public void A_duration_reads(long seconds, int units, string expected) =>
        Assert.Equal(expected, Date.getDurationString(1000, 1000 + seconds, units));

    [Fact]
    public void Milliseconds_and_calendar_belong_together()
    {
        Assert.Equal(DateTime.UnixEpoch, new Date(0).date);
        // Seconds are cut towards zero, so -1500 ms is -1 and not -2.
        Assert.Equal((1, -1), (new Date(1500).seconds, new Date(-1500).seconds));
        Assert.Equal(7, new Date(DateTime.UnixEpoch.AddMilliseconds(7.9)).milliseconds);
        var date = new Date(new DateTime(2025, 3, 1, 7, 5, 0));
        Assert.Equal(("7", "05", "saturday", "03/01/2025 07:05:00"), (date.Hour, date.Minute, date.DayOfWeek, date.ToString()));
        // The present moment is not the future; one millisecond later is.
        Assert.False(new Date().isFuture);
        Assert.True(new Date(game.Now + 1).isFuture);
        Assert.ThrowsAny<ArithmeticException>(() => new Date(long.MaxValue));
        // In ticks, 10,000 to the millisecond, this is about half of long.MaxValue: it fits a long
        // but lies beyond the last DateTime. The value before already overflows in the
        // multiplication.
        Assert.Throws<ArgumentOutOfRangeException>(() => new Date(long.MaxValue / 20_000));
    }

    [Theory]
    [InlineData("UTC+9", 9)]
    [InlineData("UTC-5", -5)]
    public void The_day_ends_when_it_ends_where_the_player_is(string zone, int hours)
    {
        // The clock stands at 20:30 UTC on 1 March, which is 5:30 on 2 March in UTC+9 and 15:30 on
        // 1 March in UTC-5, so the two cases end different days.
        var clock = new GameClock(new Abroad(TimeZoneInfo.CreateCustomTimeZone(zone, TimeSpan.FromHours(hours), zone, zone)));
        using var abroad = new GameRoot { clock = clock }.enter();
        var end = Date.EndOfDay;
        Assert.Equal(("23", "59"), (end.Hour, end.Minute));
        Assert.InRange(end.milliseconds - clock.milliseconds, 0, 86_400_000);
        // One second after the end must be exactly local midnight, so the day ends at 23:59:59.
        Assert.Equal(clock.GetLocalNow().Date.AddDays(1), DateTimeOffset.FromUnixTimeMilliseconds(end.milliseconds + 1000).ToOffset(TimeSpan.FromHours(hours)).DateTime);

        // Text without a zone is the player's own time, and date gives it in UTC: noon becomes 3
        // in UTC+9 and 17 in UTC-5. Text ending in Z keeps its hour.
        Assert.Equal(12 - hours, Date.parse("03/01/2025 12:00:00").date.Hour);
        Assert.Equal("12", Date.parse("2025-03-01T12:00:00Z").Hour);
        Assert.Throws<FormatException>(() => Date.parse("tomorrow"));
    }

    [Fact]
    public void The_chat_tells_the_hour_where_the_player_is()
    {
        // In the night when clocks go back 2:10 comes after 2:50.
        var summer = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(
            DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1), TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 2, 0, 0), 3, 29),
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 3, 0, 0), 10, 25));
        // Summer time ends at 3:00 local, which is 01:00 UTC. So 00:50 UTC is shown with two hours
        // added, 2:50, and 01:10 UTC with one, 2:10.
        using var abroad = new GameRoot { clock = new(new Abroad(TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.FromHours(1), "here", "winter", "summer", [summer]))) }.enter();
        GameContext.apiManager = new ApiManager { platform = Stub.Make<IPlatformApiWrapper>() };
        var room = new RoomData("room");
        // The later message is handed in first. The history must sort by the moment itself, since
        // sorting by the hour shown would put 2:10 before 2:50.
        foreach (string time in (string[])["01:10", "00:50"])
            MessageItemData.createFromJson($$"""{"messageId":"{{time}}","userId":"farm2","date":{{Date.parse($"2026-10-25T{time}:00Z").milliseconds}}}""", room);
        Assert.Equal(["00:50 is 2:50", "01:10 is 2:10"], room.historyMessageList.Select(said => $"{said.messageId} is {said.messageDate.Hour}:{said.messageDate.Minute}"));
    }

    private sealed class Abroad(TimeZoneInfo zone) : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone => zone;
        /// <summary>
        /// This moment lies in winter, so the chat test also shows that the offset is taken from
        /// the message's date and not from the present.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => new(2025, 3, 1, 20, 30, 0, TimeSpan.Zero);
    }
}

namespace engine.core.utils;

/// <summary>A moment: milliseconds since 1970-01-01 UTC, and the calendar date and time of day it was made from.</summary>
public class Date
{
    private const int MINUTE = 60;
    private const int HOUR = 60 * MINUTE;
    private const int DAY = 24 * HOUR;

    private static readonly long epochTicks = DateTime.UnixEpoch.Ticks;

    /// <summary>The current time.</summary>
    public Date() : this(GameRoot.current.clock.GetUtcNow().UtcDateTime)
    {
    }

    /// <summary>Takes the fields as UTC, whatever zone they are marked with.</summary>
    public Date(DateTime date) : this(date, TimeSpan.Zero)
    {
    }

    public Date(long milliseconds)
    {
        this.milliseconds = milliseconds;
        date = new DateTime(checked(epochTicks + milliseconds * TimeSpan.TicksPerMillisecond));
    }

    private Date(DateTime date, TimeSpan offset)
    {
        this.date = date;
        milliseconds = (date.Ticks - offset.Ticks - epochTicks) / TimeSpan.TicksPerMillisecond;
    }

    public static Date now => new();

    /// <summary>A moment as calendar and clock show it where the player is.</summary>
    public static Date local(long milliseconds)
    {
        var there = TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(milliseconds), GameRoot.current.clock.LocalTimeZone);
        return new Date(there.DateTime, there.Offset);
    }

    public long milliseconds { get; }

    public DateTime date { get; }

    public long seconds => milliseconds / 1000;

    public bool isFuture => milliseconds > now.milliseconds;

    /// <summary>The last second of today where the player is. Its calendar fields are local ones.</summary>
    public static Date EndOfDay
    {
        get
        {
            var clock = GameRoot.current.clock;
            var end = DateTime.SpecifyKind(clock.GetLocalNow().Date.AddDays(1).AddSeconds(-1), DateTimeKind.Unspecified);
            return new Date(end, clock.LocalTimeZone.GetUtcOffset(end));
        }
    }

    /// <summary>The weekday's name in the player's language.</summary>
    public string DayOfWeek => GameContext.text[date.DayOfWeek.ToString().ToLowerInvariant()];

    public int Day => date.Day;
    public int Month => date.Month;
    public int Year => date.Year;
    public string Hour => date.Hour.ToString(CultureInfo.InvariantCulture);
    public string Minute => date.Minute.ToString("D2", CultureInfo.InvariantCulture);

    public override string ToString() => date.ToString(CultureInfo.InvariantCulture);

    /// <summary>Reads a date and time; one without a zone is the device's local time.</summary>
    public static Date parse(string timeString)
    {
        var read = DateTime.Parse(timeString, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal);
        return new Date(read.Kind == DateTimeKind.Utc ? read : read - GameRoot.current.clock.LocalTimeZone.GetUtcOffset(read));
    }

    /// <summary>The text of a count-down. Every style but the one with colons ends in a blank when its seconds are left out.</summary>
    public static string getFormattedTimeTickString(long secondsToTick, DateFormattedTimeType type)
    {
        long seconds = secondsToTick % MINUTE;
        long minutes = secondsToTick / MINUTE - secondsToTick / HOUR * 60;
        long days = secondsToTick / DAY;
        long hours = secondsToTick / HOUR - days * 24;
        if (type == DateFormattedTimeType.COLON)
        {
            if (secondsToTick >= DAY)
                return $"{days}:{hours:D2}:{minutes:D2}:{seconds:D2}";
            return hours >= 1 ? $"{hours}:{minutes:D2}:{seconds:D2}" : $"{minutes}:{seconds:D2}";
        }

        var text = new StringBuilder();
        if (secondsToTick >= DAY)
            text.Append(days).Append(GameContext.text["d"]).Append(' ');
        if (hours >= 1)
            text.Append(hours).Append(GameContext.text["h"]).Append(' ');
        if (type == DateFormattedTimeType.WITHOUT_MIN_AND_SEC || type == DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY && days > 0)
            return text.ToString();
        if (minutes >= 1)
            text.Append(minutes).Append(GameContext.text["m"]).Append(' ');
        bool withSeconds = type switch
        {
            DateFormattedTimeType.DEFAULT => true,
            DateFormattedTimeType.MISS_SEC => false,
            DateFormattedTimeType.WITHOUT_SEC_IF_MORE_DAY => days < 1 && hours < 1,
            DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN => hours < 1 && minutes < 1,
            _ => hours < 1,
        };
        if (withSeconds)
            text.Append(seconds).Append(GameContext.text["s"]);
        return text.ToString();
    }

    /// <summary>The time between two moments, both in seconds, in its largest units; a unit of 0 between others is shown.</summary>
    public static string getDurationString(long begin, long end, int timeUnitsNumber)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(timeUnitsNumber);
        long duration = end - begin;
        if (duration < 0)
            return "";
        var parts = new List<string>(4);
        if (duration >= DAY)
            parts.Add($"{duration / DAY}{GameContext.text["d"]}");
        if (duration >= HOUR)
            parts.Add($"{duration / HOUR % 24}{GameContext.text["h"]}");
        if (duration >= MINUTE)
            parts.Add($"{duration / MINUTE % 60}{GameContext.text["m"]}");
        parts.Add($"{duration % MINUTE}{GameContext.text["s"]}");
        return string.Join(' ', parts.Take(timeUnitsNumber));
    }
}

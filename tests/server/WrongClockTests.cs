using System.Globalization;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>
/// The machine's clock was a month ahead for an evening on which somebody played. Of all that any feature promises as much comes to him as to who had the right
/// clock all the time.
/// </summary>
[Trait("speed", "slow")]
public sealed class WrongClockTests
{
    private const double DAY = 24 * 3600;
    private const int AHEAD = 31, LONG_ENOUGH = 40;

    /// <summary>
    /// What came on the evening ahead comes in another way: prizes with a parcel, and the tasks of several weeks on one day, which take him up
    /// several steps of the ladder at once. Animals and trees that he had left hungry, growing or ripe are all ready at once then, in place of
    /// one after the other. And who comes to the order board hangs on what was filled there, not on the day.
    /// </summary>
    private static readonly string[] COME_TOGETHER =
        ["prizes of contests", "season's tasks of the week", "the season's ladder", "somebody on the order board", "animals that give something", "trees that bear fruit"];

    private static readonly Content _content = Content.Share(TriedContent.Own);

    [Fact]
    public async Task AnEveningAheadTakesNothing()
    {
        var lives = await Task.WhenAll(Task.Run(() => live(0)), Task.Run(() => live(AHEAD)));
        Assert.Equal("", string.Join('\n', from promise in lives[0]
                                           let wrong = lives[1][promise.Key]
                                           where !COME_TOGETHER.Contains(promise.Key) && (wrong.Came < promise.Value.Came || wrong.Paid < promise.Value.Paid)
                                           select $"{promise.Key}: {wrong} instead of {promise.Value}"));
    }

    /// <summary>Who keeps the number of a day, a week or a month, and not its moment, waits for it until the calendar is there.</summary>
    [Fact]
    public void NoDayThatIsStillToComeIsKept()
    {
        using var player = new SensiblePlayer(_content, farm: KeptFarms.Latest(30)) { TakesPart = true };
        player.pause(AHEAD * DAY);
        new Life(player).LookBy();
        player.pause(-AHEAD * DAY);
        var today = player.look(turn => DateTimeOffset.FromUnixTimeMilliseconds(turn.Now));
        var then = today.AddDays(AHEAD);
        (long from, long until)[] calendars =
        [
            (today.ToUnixTimeSeconds() / 86_400 + 1, then.ToUnixTimeSeconds() / 86_400 + 1),
            (today.ToUnixTimeSeconds() / 604_800 + 1, then.ToUnixTimeSeconds() / 604_800 + 1),
            (today.Year * 12 + today.Month, then.Year * 12 + then.Month),
        ];
        Assert.Equal("", string.Join('\n', numbers("", player.LeaveFarm()["parts"]).Where(one => Array.Exists(calendars, calendar => calendar.from < one.number && one.number <= calendar.until)).Select(one => $"{one.path}: {one.number}")));

        static IEnumerable<(string path, long number)> numbers(string path, Json value) => value.isObject ? value.members.SelectMany(member => numbers($"{path}/{member.Key}", member.Value).Concat(number(path, member.Key)))
            : value.isArray ? value.SelectMany(item => numbers(path, item)) : value.isNumber ? [(path, value.asLong())] : [];

        static IEnumerable<(string path, long number)> number(string path, string key) => long.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out long day) ? [(path, day)] : [];
    }

    private static Dictionary<string, (int Came, int Paid)> live(int ahead)
    {
        using var player = new SensiblePlayer(_content, farm: KeptFarms.Latest(30)) { TakesPart = true };
        var life = new Life(player);
        life.LookBy();
        player.pause(ahead * DAY);
        life.LookBy();
        player.pause(-ahead * DAY);
        while (life.Day < LONG_ENOUGH)
        {
            life.LookBy();
            player.pause(DAY);
        }
        return life.Kept;
    }
}

using larkmoor.server;

namespace larkmoor.tests;

/// <summary>
/// Lives on a farm with all that there is. Each evening the same is asked of everything that was promised: is there something new, can it
/// be done, was it paid?
/// </summary>
public sealed class Life(SensiblePlayer player)
{
    private readonly List<Page> _pages = [.. TriedFeature.All.SelectMany(feature => feature.Promises).Select(promise => new Page(promise))];

    public int Day { get; private set; }

    public void LiveOneDay()
    {
        Day++;
        player.PlayOneDay(() => _pages.ForEach(page => page.Look(Day, player)), () => _pages.ForEach(page => page.Write(Day, player)));
    }

    /// <summary>He only looks by: does what was promised, and goes to bed.</summary>
    public void LookBy()
    {
        Day++;
        _pages.ForEach(page => page.Look(Day, player));
        _pages.ForEach(page => page.Write(Day, player));
    }

    /// <summary>How often each promise came anew, and how often it was paid.</summary>
    public Dictionary<string, (int Came, int Paid)> Kept => _pages.ToDictionary(page => page.Name, page => page.Kept);

    /// <summary>What ran dry, was never to be done, or not worth it, with the day.</summary>
    public IEnumerable<string> Complaints => _pages.SelectMany(page => page.Complaints(Day));

    public override string ToString() => $"{"",30} | from day | evenings |  new | done | paid |\n{string.Join('\n', _pages.Select(page => page.Line(Day)))}";

    /// <summary>What became of one promise.</summary>
    private sealed class Page(Promise promise)
    {
        private string? _offer;
        private int _seen;
        private bool _isDone, _isPaid;
        private int _since, _latest, _evenings, _new, _done, _paid, _dry, _longest;

        public string Name => promise.Name;
        public (int, int) Kept => (_new, _paid);

        /// <returns>Whether there is something.</returns>
        public bool Look(int day, SensiblePlayer player)
        {
            if (player.look(promise.Offer) is not { } offer)
                return false;
            if (_since == 0)
                _since = day;
            if (_seen != day)
                _evenings++;
            _seen = day;
            if (offer == _offer)
                return true;
            (_offer, _isDone, _isPaid) = (offer, false, false);
            if (_latest != day)
                _new++;
            _latest = day;
            return true;
        }

        public void Write(int day, SensiblePlayer player)
        {
            Look(day, player);
            if (_seen == day)
                Keep(player);
            if (player.look(promise.Rests))
                _latest = day;
            if (_since == 0 || day - _latest < promise.Days)
                return;
            _longest = Math.Max(_longest, day - _latest);
            if (_dry == 0)
                _dry = day;
        }

        private void Keep(SensiblePlayer player)
        {
            if (promise.Keep == null)
                return;
            var before = player.Belongings;
            if (!promise.Keep(player))
                return;
            if (!_isDone)
                _done++;
            _isDone = true;
            if (_isPaid || !player.Belongings.Any(has => has.Value > before.GetValueOrDefault(has.Key)))
                return;
            _isPaid = true;
            _paid++;
        }

        public IEnumerable<string> Complaints(int day)
        {
            if (_since == 0 && day >= promise.Days)
                yield return $"{promise.Name}: never came in {day} days";
            if (_dry > 0)
                yield return $"{promise.Name}: ran dry on day {_dry}, and once for {_longest} days";
            if (promise.Keep != null && _new > 1 && _done == 0)
                yield return $"{promise.Name}: could never be done";
            if (_done > 0 && _paid == 0 && !promise.IsPaidElsewhere)
                yield return $"{promise.Name}: was never paid";
        }

        public string Line(int day) =>
            $"{promise.Name,30} | {_since,8} | {_evenings,8} | {_new,4} | {(promise.Keep == null ? "" : _done),4} | {(promise.Keep == null || promise.IsPaidElsewhere ? "" : _paid),4} | {string.Join("; ", Complaints(day).Select(text => text[(promise.Name.Length + 2)..]))}";
    }
}

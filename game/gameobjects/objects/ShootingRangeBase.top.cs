/*
 * Keeps the list of players who reached the full score and puts the local player into it. The
 * getter rateTopUsers passes the rows of the rate item through updateRateTop, and
 * tryRefreshJackpotTop sorts a kept list again after a new win.
 */
using engine.core.managers.rates;
using larkmoor.businesslogic.users.controllers;
using larkmoor.businesslogic.users.models;

namespace larkmoor.gameobjects.objects;

// Who has hit everything.
public sealed partial class ShootingRangeBase
{
    private const string RATE = "shooting_range_score";

    private RateItem? _rateItem;
    private List<RateUserItem>? _rateTopUsers;

    private static RateManager? rates => GameContext.gameManager.rateManager;
    private static LarkmoorGameUser player => LarkmoorUserManager.instance.specificProjectGameUser;

    public RateItem? rateItem => _rateItem ??= rates?.rateItems.Find(item => item.rateName == RATE);
    public bool isRateEmpty => rateTopUsers.Count == 0;
    /// <summary>
    /// A player with a jackpot date counts as loaded even before any rows have come.
    /// </summary>
    public bool isRateLoaded => _rateTopUsers != null || rateItem?.specialTopRateItem?.rateIsOk == true || player.shootingRangeLastJackpotDate > 0;

    public List<RateUserItem> rateTopUsers
    {
        get
        {
            if (_rateTopUsers != null)
                return _rateTopUsers;
            var top = rateItem?.specialTopRateItem;
            top?.loadIfNeeded();
            var rows = updateRateTop(top?.rateTopUsers ?? []);
            // Rows are kept only once the rate is ok; until then each read builds them anew, so
            // rows that arrive later are still picked up.
            if (top?.rateIsOk == true)
                _rateTopUsers = rows;
            return rows;
        }
    }

    public void showTopWindow() => rates?.openRateWindow(rates.itemOf(RATE));

    /// <summary>The player stands in it as soon as he has won, whatever the list says.</summary>
    public List<RateUserItem> updateRateTop(List<RateUserItem> rows)
    {
        if (rateItem?.specialTopRateItem is not { } top)
            return rows;
        if (player.shootingRangeLastJackpotDate > 0 && !rows.Exists(row => row.user == player))
            rows = [.. rows, new RateUserItem(player, 1, top)];
        // The player's own row is ranked by his jackpot date, the others by their score, so both
        // numbers share one scale.
        return [.. rows.OrderByDescending(row => row.user == player ? player.shootingRangeLastJackpotDate : top.getCurrentUserScore(row.user, null, false))];
    }

    public void tryRefreshJackpotTop()
    {
        if (shootingRangeScore < meta.maxScore)
            return;
        // The date must be set before the list is rebuilt, because updateRateTop adds and ranks
        // the player by it.
        player.shootingRangeLastJackpotDate = TimeManager.instance.currentServerTimeInSeconds();
        if (_rateTopUsers != null)
            _rateTopUsers = updateRateTop(_rateTopUsers);
    }
}

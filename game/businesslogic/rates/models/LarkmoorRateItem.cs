/*
 * Reads a rating's record and answers for its picture and the player's score, both through
 * RateScores. loadItemInfo hands each contest in the record to loadContest, which updates the
 * LarkmoorContestKeyItem of that key or makes one.
 */
using engine.core.managers.rates;
using larkmoor.businesslogic.users.models;

namespace larkmoor.businesslogic.rates.models;

public class LarkmoorRateItem(string rateName, ContestKeyItem? contestKey = null) : RateItem(rateName, contestKey)
{
    private static readonly Logger logger = Log.getLogger(LogTag.RATE);

    public override string? rateSymbolUrl
    {
        get
        {
            string? url = RateScores.symbolOf(rateKey, productName);
            if (url is null)
                logger.warn($"Unknown rate key '{rateKey}'. Unable to get rate symbol URL.");
            return url;
        }
    }

    public override void loadItemInfo(Json record)
    {
        if (isPresent(record, INFO_CONTEST_CLIENT_DATA_ATTR))
        {
            foreach (var (key, contest) in record[INFO_CONTEST_CLIENT_DATA_ATTR].members)
                loadContest(key, contest);
        }
        // Only an item that belongs to a contest key takes its status from the record.
        if (parentContestKeyItem is not null && isSet(record, ContestKeyItem.INFO_CONTEST_STATE_ATTR))
            rateStatus = record.getInt(ContestKeyItem.INFO_CONTEST_STATE_ATTR);
        if (isPresent(record, INFO_SPECIAL_TOP_ATTR))
        {
            logger.info(record.getText(INFO_SPECIAL_TOP_ATTR));
            specialTopRateItem = new LarkmoorRateItem(record.getText(INFO_SPECIAL_TOP_ATTR));
        }
        // These two flags only ever turn on here: a later record without the attribute leaves them
        // set.
        withoutGeneralTop |= isPresent(record, INFO_WITHOUT_GENERAL_TOP_ATTR);
        bestResult |= isPresent(record, INFO_BEST_RESULT_ATTR);
    }

    private void loadContest(string key, Json record)
    {
        if (!_contests.TryGetValue(key, out var contest))
            contest = new LarkmoorContestKeyItem(this, key);
        contest.loadContestItemInfo(record);
        _contests[key] = contest;
        // Reset for each contest, so after several the last one read decides productName. If that
        // one has no product, the tab keeps the icon and name it had.
        productName = null;
        if (!isSet(record, ContestKeyItem.INFO_CONTEST_PRODUCT_ATTR))
            return;
        productName = record.getText(ContestKeyItem.INFO_CONTEST_PRODUCT_ATTR);
        setTabIconUrl(productName);
        setTabName(productName);
    }

    /// <summary>
    /// RateScores picks the player's attribute: for "fir_exp" a season reads "fir_exp_season", a
    /// week "contest_fir_exp", and no contest "fir_exp". Where it finds no number, or the user is
    /// not a LarkmoorGameUser, getTopUserScore answers instead.
    /// </summary>
    public override long getCurrentUserScore(GameUser user, ContestKeyItem? contest, bool isBestSeasonRate) =>
        (user as LarkmoorGameUser is { } player ? RateScores.of(player, rateKey, contest is { isSeason: true }, contest is { isWeek: true }, isBestSeasonRate) : null) ?? getTopUserScore(user);
}

/*
 * Keeps contests in a table by id and remembers which ids are current and previous. Both load
 * methods build the id from the record's key and a contest number, then find or make the entry, so
 * a contest that passes from current to previous under the same id keeps its object.
 */
using engine.core.managers.rates;

namespace larkmoor.businesslogic.rates.models;

/// <summary>Contests, each with a list of its own.</summary>
public sealed class LarkmoorContestKeyItem(RateItem parentRateItem, string contestKey) : ContestKeyItem(parentRateItem, contestKey)
{
    private readonly Dictionary<string, LarkmoorContestItem> _contestsTable = [];

    public override RateItem? previousContest => _previousContestId is { } id ? _contestsTable.GetValueOrDefault(id) : null;
    public override RateItem? currentContest => _currentContestId is { } id ? _contestsTable.GetValueOrDefault(id) : null;
    public override bool hasPreviousContest => previousContest is not null;
    public override bool hasCurrentContest => currentContest is not null;

    public override void loadCurrentContestInfo(Json record) => load(record, _currentContestId = idOf(record, _currentContestNumber), INFO_CONTEST_PRODUCT_ATTR);

    /// <summary>
    /// The status is set after load, so it overrides one that loadItemInfo has read from the
    /// record.
    /// </summary>
    public override void loadPreviousContestInfo(Json record) =>
        load(record, _previousContestId = idOf(record, _previousContestNumber), INFO_CONTEST_PREV_PRODUCT_ATTR).rateStatus = CONTEST_FINISHED_STATUS;

    /// <summary>
    /// Key "fir_exp" with number 12 gives "fir_exp_12". A negative number gives "fir_exp_", from
    /// which rateKey still cuts "fir_exp".
    /// </summary>
    private static string idOf(Json record, int number) => record.getText(INFO_CONTEST_KEY_ATTR) + "_" + (number < 0 ? "" : $"{number}");

    private LarkmoorContestItem load(Json record, string id, string productAttribute)
    {
        if (!_contestsTable.TryGetValue(id, out var contest))
            contest = _contestsTable[id] = new LarkmoorContestItem(id, this);
        contest.loadItemInfo(record);
        // Cleared first, so that a reused contest does not keep the product of an earlier record.
        contest.productName = null;
        if (RateItem.isSet(record, productAttribute))
            contest.setTabIconUrl(contest.productName = record.getText(productAttribute));
        return contest;
    }
}

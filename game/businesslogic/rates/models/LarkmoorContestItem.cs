/*
 * A single contest's list, whose rateKey cuts its name at the last underscore, so "fir_exp_12"
 * gives "fir_exp" and a name without one stays whole.
 */
using larkmoor.businesslogic.rates.models;

namespace engine.core.managers.rates;

/// <summary>The list of one contest.</summary>
public sealed class LarkmoorContestItem(string rateName, ContestKeyItem contestKey) : LarkmoorRateItem(rateName, contestKey)
{
    /// <summary>Without the contest's number.</summary>
    public override string rateKey => rateName.LastIndexOf('_') is >= 0 and var end ? rateName[..end] : rateName;

    public bool isPreviousContest => parentContestKeyItem?.previousContest?.rateName == rateName;
}

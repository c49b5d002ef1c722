using engine.core.managers.rates;

namespace larkmoor.businesslogic.rates.models.tabs;

/// <summary>Which list a tab shows: that of all time, or one of a contest's.</summary>
public sealed class RateWindowSubTabData(ContestKeyItem? contestKey, RateContestType? type)
{
    public ContestKeyItem? contestKey { get; } = contestKey;
    public RateContestType? type { get; } = type;
}

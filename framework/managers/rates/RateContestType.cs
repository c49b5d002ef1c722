namespace engine.core.managers.rates;

/// <summary>What a list is of: all that was ever scored, the contest before, or the present one.</summary>
public enum RateContestType
{
    AllTime,
    Previous,
    Current,
}

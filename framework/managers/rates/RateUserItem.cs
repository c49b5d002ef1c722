namespace engine.core.managers.rates;

/// <summary>A line of a list of the best.</summary>
/// <param name="placeNumber">From 1 on.</param>
public sealed class RateUserItem(GameUser user, long placeNumber, RateItem rateItem)
{
    public GameUser user { get; } = user;
    public long placeNumber { get; } = placeNumber;
    public RateItem rateItem { get; } = rateItem;
}

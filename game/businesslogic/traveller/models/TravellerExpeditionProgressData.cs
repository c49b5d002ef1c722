namespace larkmoor.businesslogic.traveller.models;

/// <summary>So many of so many expeditions are over.</summary>
public sealed class TravellerExpeditionProgressData(int currentCount, int totalCount)
{
    public int currentCount { get; } = currentCount;
    public int totalCount { get; } = totalCount;
    public bool done => currentCount == totalCount;
}

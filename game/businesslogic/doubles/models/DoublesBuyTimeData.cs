namespace larkmoor.businesslogic.doubles.models;

/// <summary>So many seconds for so much gold.</summary>
public sealed record DoublesBuyTimeData(long costValue, int secondsCount);

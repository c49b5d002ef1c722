namespace engine.core.utils;

/// <summary>How much of a count-down is shown.</summary>
public enum DateFormattedTimeType
{
    DEFAULT,
    MISS_SEC,
    MISS_MIN_AND_SEC_IF_MORE_DAY,
    WITHOUT_MIN_AND_SEC,
    WITHOUT_SEC_IF_MORE_MIN,
    WITHOUT_SEC_IF_MORE_DAY,
    COLON,
}

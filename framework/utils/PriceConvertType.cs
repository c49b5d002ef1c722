/*
 * Selects whether PriceUtil.processPrice writes cents with raised or lowered digits.
 */
namespace engine.core.utils;

public enum PriceConvertType
{
    SUPERSTRING_DECIMALS,
    SUBSTRING_DECIMALS,
}

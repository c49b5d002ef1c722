/*
 * Writes requests about missing resources into Heard as plain strings and opens no window, so a
 * test can install it as the game's helper and compare what was asked for.
 */
using engine.core.managers.shop;

namespace larkmoor.tests;

/// <summary>Hears what the player lacks, and where he would be sent.</summary>
public sealed class Wants : EnoughResourceInfoHelper
{
    public List<string> Heard { get; } = [];

    public override void showResourceMessage(List<ResourceError> errors, ObjectBase? target = null, string? message = null) =>
        Heard.AddRange(errors.Select(error => $"{error.meta?.itemName} {error.requiredErrorQuantity}/{error.currentErrorQuantity}"));

    public override void showResWindow(List<ResourceError> errors, EnoughResourceInfoHelperType type) => Heard.Add($"market {type}");
    /// <summary>
    /// The item name counts only without a department: a null department with "bench" gives "shop
    /// bench".
    /// </summary>
    public override void showShopWindow(string? department, string? subDepartment = null, string? itemName = null) => Heard.Add($"shop {department ?? itemName}");
}

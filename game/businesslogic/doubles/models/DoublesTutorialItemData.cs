/*
 * Pairs a page's picture with its text, both fixed at creation.
 */
namespace larkmoor.businesslogic.doubles.models;

/// <summary>A page of the rules.</summary>
public sealed class DoublesTutorialItemData(string imageUrl, string message) : GameItemIconBaseDataEntity
{
    public string imageUrl { get; } = imageUrl;
    public string message { get; } = message;
}

namespace larkmoor.businesslogic.firclicker.models;

/// <summary>One of the things that make the park pretty.</summary>
public sealed class FirAttractivenessDetailData(string textKey, string helpKey, Func<string> quantity)
{
    public string longDetailText => GameContext.text[textKey];
    public string popupText => GameContext.text[helpKey];
    public Func<string> attractivenessQuantity { get; } = quantity;
}

namespace engine.core.managers.payments;

/// <summary>What an offer's window is about.</summary>
public enum OfferWindowType
{
    None,
    Products,
}

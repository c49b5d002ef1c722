namespace engine.core.social.interfaces;

/// <summary>What the player wants to have more of.</summary>
public enum PaymentType
{
    PREMIUM_CURRENCY,
    COINS,
}

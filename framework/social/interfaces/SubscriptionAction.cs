/*
 * Tells changes to a subscription apart; reordering shifts the implicit numbers 0, 1, 2.
 */
namespace engine.core.social.interfaces;

public enum SubscriptionAction
{
    CREATE,
    RESUME,
    CANCEL,
}

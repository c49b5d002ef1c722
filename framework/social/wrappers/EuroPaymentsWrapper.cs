/*
 * Sets the currency shown for portals that sell in euros, and turns the cents of the inherited
 * price into euros.
 */
namespace engine.core.social.wrappers;

/// <summary>Portals that sell for euros. Their prices stand in cents.</summary>
public abstract class EuroPaymentsWrapper<T> : PortalPaymentsWrapper<T> where T : PageBridge<T>, new()
{
    private const int CENTS = 100;

    public override string currency => "eur";
    public override string[] currencyForms => ["EUR", "EUR", "EUR"];
    public override string currencyIcon => "network_icons/premium_euro_icon.png";
    /// <summary>
    /// The base result is a float, so cents survive the division: 250 becomes 2.5.
    /// </summary>
    public override float getExchangedCurrency(string costName, int count) => base.getExchangedCurrency(costName, count) / CENTS;
}

namespace engine.core.social.wrappers.dr;

/// <summary>A purchase that the network has prepared.</summary>
/// <param name="id">The network's number for it.</param>
/// <param name="link">The page on which it is paid.</param>
public sealed record DrPaymentTransactionData(string id, string link)
{
    /// <summary>Nothing can be paid there.</summary>
    public static readonly DrPaymentTransactionData INVALID = new("-1", "about:blank");

    public override string ToString() => $"[id = {id}, link = {link}]";
}

namespace tamvikwrapper.platformwrappers.payments;

/// <summary>A store's record of one product.</summary>
public sealed record ProductDetail(string name, string desc, float price, string serviceID, string currencyForm);

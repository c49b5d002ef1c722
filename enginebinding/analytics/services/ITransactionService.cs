namespace tamvikwrapper.analytics.services;

public enum StoreType
{
    GooglePlay = 1,
    Amazon = 2,
    Other = 3,
}

/// <summary>What a service must do that hears of a store's sales.</summary>
public interface ITransactionService
{
    ITransactionSession getInstance(string apiKey);
}

public interface ITransactionSession
{
    void setAppStoreType(StoreType store);
    void connect();

    /// <summary>Phones of one maker have a transaction id, those of the others a signature.</summary>
    void transaction(
        string productId, string currencyCode, int quantity, double unitPrice, string? transactionId, string? receipt, string? signature);
}

/// <summary>A product as the store describes it.</summary>
public interface IStoreProduct
{
    string definitionId { get; }
    string isoCurrencyCode { get; }
    decimal localizedPrice { get; }
    string receipt { get; }
}

/// <summary>A purchase that the store has confirmed.</summary>
public interface IStorePurchase
{
    IStoreProduct purchasedProduct { get; }
}

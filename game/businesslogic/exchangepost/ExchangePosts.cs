namespace larkmoor.businesslogic.exchangepost;

/// <summary>Posts at which goods are given for others.</summary>
public sealed class ExchangePosts : GameFeature
{
    public override void fill(GameFeatures book) => book.commands(ExchangePostBase.commands);
}

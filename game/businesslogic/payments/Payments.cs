namespace larkmoor.businesslogic.payments;

/// <summary>What is bought for money.</summary>
public sealed class Payments : GameFeature
{
    public override void fill(GameFeatures book) => book.commands(new CommandRow(Command.REFRESH_GAME_BALANCE) { waits = true });
}

namespace larkmoor.businesslogic.buffs;

/// <summary>Some deeds bring an offer along: something that works for a while.</summary>
public interface IBuffOffers
{
    /// <summary>The player has taken something out of a workshop.</summary>
    void tryFactoryCollectTrigger(int objectId);
}

using engine.core.managers.random;

namespace engine.core.managers.buffs;

// Deeds that bring an offer along, now and then.
public abstract partial class BuffManager
{
    /// <summary>The farmer spends energy, or wants to.</summary>
    public void tryEnergyAddTrigger(long change, long limit)
    {
        if (!buffsEnabled || change >= 0)
            return;
        if (change + limit < 0)
        {
            dropBuffIconFromAvatar(BuffItemBase.ENERGY_MAX_BUFF);
            return;
        }
        double roll = this.roll;
        if (roll < 0.26f)
            dropBuffIconFromAvatar(roll < 0.06f ? BuffItemBase.ENERGY_SPEED_BUFF : BuffItemBase.ENERGY_MAX_BUFF);
    }

    /// <summary>Something wasn't done for lack of energy.</summary>
    public void tryEnergyOverTrigger()
    {
        if (buffsEnabled)
            dropBuffIconFromAvatar(roll < 0.5f ? BuffItemBase.ENERGY_SPEED_BUFF : BuffItemBase.ENERGY_MAX_BUFF);
    }

    public void tryTaskCompleteTrigger()
    {
        if (buffsEnabled)
            dropBuffIconFromAvatar(roll < 0.5f ? BuffItemBase.EXP_BUFF : BuffItemBase.COINS_BUFF);
    }

    public void tryOrderCompleteTrigger(int objectId)
    {
        if (!buffsEnabled)
            return;
        double roll = this.roll;
        if (roll < 0.83f)
            dropBuffIconFromObject(roll < 0.5f ? BuffItemBase.COINS_BUFF : BuffItemBase.EXP_BUFF, objectId);
    }

    /// <summary>The player has taken something out of a workshop.</summary>
    public void tryFactoryCollectTrigger(int objectId)
    {
        if (buffsEnabled && roll < 0.2f)
            dropBuffIconFromObject(BuffItemBase.CRAFT_BUFF, objectId);
    }

    /// <summary>Nobody else has to come to the same.</summary>
    private double roll => RandomManager.instance.getUnsafeRandom();

    private void dropBuffIconFromAvatar(string kind) => buffItems.GetValueOrDefault(kind)?.dropBuffIconFromAvatar();

    private void dropBuffIconFromObject(string kind, int objectId) => buffItems.GetValueOrDefault(kind)?.dropBuffIconFromObject(objectId);

    /// <summary>The player has picked the offer up.</summary>
    public void runBuffTrigger(BuffItemBase buff)
    {
        if (buff.getBuffMetaByNum(GATE) is not { } item)
            return;
        buffRunOffer(item);
        openBuyBuffWindow(buff, needShowInListAfterClose: true, needDropBuffIconAfterClose: true);
    }
}

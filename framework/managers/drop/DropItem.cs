using engine.core.ui.controls.dropicons;
using engine.core.ui.controls.popupnotifications;

namespace engine.core.managers.drop;

/// <summary>A piece of a reward that is seen on its way to the player.</summary>
public abstract class DropItem
{
    private const uint RIM_COLOR = 0;
    private const float TEXT_TIME = 2;

    /// <summary>Goods that land together are told one after the other, or nobody could read it.</summary>
    private const float TEXT_DELAY = 0.8f;

    private sealed class Texts
    {
        public readonly DropTurns turns = new();

        /// <summary>How many of the same things are told with the next line about them.</summary>
        public readonly Dictionary<object, int> waiting = [];
    }

    protected DropItem(IDropIcon icon, DropParams dropParams, ItemMeta item, int quantity, bool isQuantityPositive)
    {
        (this.icon, this.dropParams, this.item, this.quantity, this.isQuantityPositive) = (icon, dropParams, item, quantity, isQuantityPositive);
        icon.init(this, dropParams);
    }

    public IDropIcon icon { get; }
    public DropParams dropParams { get; }
    public ItemMeta item { get; }

    /// <summary>Always positive; whether it is a gain stands beside it.</summary>
    public int quantity { get; }
    public bool isQuantityPositive { get; }

    /// <summary>Without a picture it has, before anybody could count it among those on their way.</summary>
    public bool hasArrived { get; set; }

    public string? iconPath => GameItemIconBaseDataEntity.pictureOf(item);

    /// <summary>Gives the flight an end where it has none: the place on the HUD where such things are counted.</summary>
    public abstract void processTargetUIObjectPosition(DropParams dropParams);

    /// <param name="x">On the screen.</param>
    /// <param name="y">On the screen.</param>
    /// <param name="additionalText">Stands before the amount.</param>
    public void showDropFlyOut(float x, float y, string? additionalText)
    {
        if (quantity == 0 && string.IsNullOrEmpty(additionalText))
            return;
        var texts = GameRoot.single<Texts>();
        // What stands before an amount belongs to that one alone.
        object line = string.IsNullOrEmpty(additionalText) ? (item, isQuantityPositive) : this;
        bool isWaiting = texts.waiting.TryGetValue(line, out int others);
        texts.waiting[line] = others + quantity;
        if (isWaiting)
            return;
        var (localX, localY, _) = UIContext.staticsGui.globalToLocal(new Vec3(x, y, 0));
        string? timeout = null;
        TimerHelper.runAfter(texts.turns.next(UIContext.staticsGui, TEXT_DELAY), show, ref timeout);

        void show()
        {
            texts.waiting.Remove(line, out int count);
            string text = count == 0 ? "" : $"{(isQuantityPositive ? '+' : '-')}{LanguageHelper.counted(count, item)}";
            PopupNotifications.CreateAndShow(additionalText + text, localX, localY, UIContext.staticsGui, RIM_COLOR, TEXT_TIME);
        }
    }

    /// <summary>It sets out. That is silent, unless a game wants it to be heard.</summary>
    public virtual void playDropSound()
    {
    }

    public void playCollectSound()
    {
        if (item.itemName == "gold")
            GameContext.sound?.playSound(Sounds.dropGold);
    }

    public void remove() => icon.remove();
    public void collect() => icon.collect();
    public void updatePosition() => icon.updatePosition();
}

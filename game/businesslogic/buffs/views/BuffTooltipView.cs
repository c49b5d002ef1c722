/*
 * Fills the tooltip of a buff from its state. Setup keeps the buff, and a refresh draws its icon,
 * title and description. An active buff also shows its effect and remaining time, one for sale the
 * time its offer lasts, and the other known states show how to unlock it. Each refresh stops the
 * old countdowns before it may start a new one.
 */
using engine.core.managers.buffs;

namespace larkmoor.businesslogic.buffs.views;

/// <summary>What a buff does, and for how long still.</summary>
public sealed class BuffTooltipView(UIWindow parent, IZephObject movie) : WindowPart(parent, movie)
{
    private const string EFFECT_VALUE_COLOR = "#6c9f00";
    private const string REMAINING_TIME_VALUE_COLOR = "#2592d1";
    private const string OFFER_TIME_VALUE_COLOR = "#2592d1";

    [Element] private readonly PictureSlot IconAnchor = null!;
    [Element] private readonly ITextFieldZephObject TitleLabel = null!;
    [Element] private readonly ITextFieldZephObject DescriptionLabel = null!;
    [Element] private readonly ITextFieldZephObject HowToUnlockLabel = null!;
    [Element] private readonly ITextFieldZephObject OfferLabel = null!;
    [Element] private readonly ITextFieldZephObject EffectLabel = null!;
    [Element] private readonly ITextFieldZephObject RemainingTimeLabel = null!;

    private BuffItemBase? _buffData;

    protected override void onSetup(object? data)
    {
        // Wrong data is only logged; the buff from the last valid setup stays.
        if (data is BuffItemBase buff)
            _buffData = buff;
        else
            logger.warn("Invalid data passed to BuffTooltipView.");
        base.onSetup(data);
    }

    public override void onRefresh()
    {
        base.onRefresh();
        if (_buffData is not { } buff)
            return;
        // Hidden first and shown again only by the branch that needs it, as the same view serves
        // one buff after another.
        HowToUnlockLabel.active = false;
        IconAnchor.show(buff.getIconPath);
        TitleLabel.text = buff.typeDescription;
        hideTime();
        // Being for sale is asked before the remaining states, so a buff that is for sale gets its
        // offer time and not the unlocking text.
        if (buff.isActiveState || buff.isForSale)
        {
            DescriptionLabel.text = buff.isActiveState ? buff.descriptionText : buff.typeDescriptionText;
            showTime(buff);
        }
        else if (buff.isInactiveState || buff.isOfferCallbackState || buff.isOfferedState || buff.isCompletedState)
        {
            DescriptionLabel.text = buff.typeDescriptionText;
            HowToUnlockLabel.text = buff.typeMeta?.descriptionTextLocked ?? "";
            HowToUnlockLabel.active = true;
        }
        else
            logger.warn($"BuffTooltipView: Unexpected buff state: {buff.buffState}.");
    }

    private void hideTime()
    {
        // Hiding a label doesn't end its countdown, so each one is stopped too. The same method
        // runs when the time is over.
        foreach (var label in (ITextFieldZephObject[])[OfferLabel, EffectLabel, RemainingTimeLabel])
        {
            CountDown.stop(label);
            label.active = false;
        }
    }

    private void showTime(BuffItemBase buff)
    {
        // With less than one second left nothing is started, and the labels stay hidden as
        // hideTime left them.
        if (buff.getTimeToFinish < 1)
            return;
        EffectLabel.active = buff.isActiveState;
        EffectLabel.text = tell("effect", buff.effectText, EFFECT_VALUE_COLOR);
        var label = buff.isActiveState ? RemainingTimeLabel : OfferLabel;
        label.active = true;
        // The {0} stays in the text as the place for the time. With the name "Left" the pattern is
        // "Left: {0}", where only the time is coloured.
        buff.showTimeLeft(label, hideTime, buff.isActiveState
            ? tell("uiTransactionsBalanceTitle", "{0}", REMAINING_TIME_VALUE_COLOR) : tell("offerWork", "{0}", OFFER_TIME_VALUE_COLOR));
    }

    private static string tell(string key, string value, string color)
    {
        string name = GameContext.text[key] + ": ";
        // Persian gets plain text without the colour; other languages get rich text with only the
        // value coloured.
        return GameContext.text.isPersianLanguage ? name + value : GameContext.gameObjectProvider.createRichTextBuilder().appendPlain(name).appendColored(value, color).asString();
    }
}

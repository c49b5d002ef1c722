/*
 * Hooks the gift manager into the game: as the game's giftManager, as reader of gift answers, and
 * with its general and park commands. It also adds two HUD buttons, one for the mail window and
 * one for sending free gifts.
 */
using engine.core.managers.gift;
using larkmoor.businesslogic.gifts.controllers;

namespace larkmoor.businesslogic.gifts;

/// <summary>Presents and parcels, to and from neighbours.</summary>
public sealed class Gifts : GameFeature
{
    private static LarkmoorGiftManager gifts => LarkmoorGiftManager.instance;

    public override void fill(GameFeatures book)
    {
        book.slot(game => game.giftManager = gifts);
        book.reader(AnswerOrder.gift, () => gifts);
        book.commands(GiftManager.commands);
        book.commands(LarkmoorGiftManager.parkCommands);
        book.button(new HudButton("dp_fp_post_icon", LarkmoorWindowProvider.MailNewsWindow)
        {
            icon = "icon_mail", place = 1, label = "hudMail", hint = "uiCheckMails", deeds = ["read_news"],
        });
        book.button(new HudButton("dp_fp_gift_icon", static () =>
        {
            // Cleared before the window opens, lest an earlier choice of union players carry over.
            gifts.shouldShowUnionPlayers = false;
            gifts.openSendGiftFreeWindow(null, null, false);
        })
        {
            icon = "icon_gift", place = 2, label = "hudGifts", hint = "uiSendFreeGift", deeds = ["send_free_gift"],
        });
    }
}

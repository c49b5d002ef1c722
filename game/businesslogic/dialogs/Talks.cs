/*
 * Hooks the talks into the game: the manager's slot, its reader, and a reward type "dialog" that
 * begins a talk when such a reward is given.
 */
using larkmoor.businesslogic.dialogs.controllers;
using larkmoor.businesslogic.rewards.controllers;

namespace larkmoor.businesslogic.dialogs;

public sealed class Talks : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.dialogManager = LarkmoorDialogManager.instance);
        book.reader(AnswerOrder.dialog, () => LarkmoorDialogManager.instance);
        book.start(_ => LarkmoorRewardManager.instance.registerItemType("dialog", (reward, _) => begin(reward.meta!)));
    }

    /// <summary>A talk, or the one thing that the guide has to say.</summary>
    private static void begin(ItemMeta talk)
    {
        // A single message wins over the talk itself: its value is the key of a text, while
        // startDialog takes the talk's id.
        if (string.IsNullOrEmpty(talk.didozoSingleMessage))
            LarkmoorDialogManager.instance.startDialog(talk.id);
        else
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text[talk.didozoSingleMessage]);
    }
}

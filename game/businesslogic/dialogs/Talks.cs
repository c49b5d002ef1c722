using larkmoor.businesslogic.dialogs.controllers;
using larkmoor.businesslogic.dialogs.views;

namespace larkmoor.businesslogic.dialogs;

public sealed class Talks : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.dialogManager = LarkmoorDialogManager.instance);
        book.reader(AnswerOrder.dialog, () => LarkmoorDialogManager.instance);
        book.window<AvatarMessageWindow>(LarkmoorWindowProvider.AvatarMessageWindow);
    }
}

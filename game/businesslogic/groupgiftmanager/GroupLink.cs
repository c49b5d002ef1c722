using larkmoor.businesslogic.groupgiftmanager.controllers;

namespace larkmoor.businesslogic.groupgiftmanager;

/// <summary>The present that comes with the link of the game's group.</summary>
public sealed class GroupLink : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.groupLinkManager = LarkmoorGroupLinkManager.instance);
        // Its command takes the present away: an answer from before it is none any more.
        book.reader(AnswerOrder.groupLink, () => LarkmoorGroupLinkManager.instance);
        book.commands(new CommandRow(Command.GROUP_GIVE_PRESENT, action => LarkmoorGroupLinkManager.instance.processLocalGiveGroupPresent(action)));
    }
}

using larkmoor.businesslogic.abtest.controllers;
using larkmoor.businesslogic.seasons.controllers;

namespace larkmoor.businesslogic.seasons;

/// <summary>What the year and the player's variant of the game change.</summary>
public sealed class Seasons : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => (game.seasonsManager, game.abtestManager) = (LarkmoorSeasonsManager.instance, LarkmoorABTestManager.instance));
        book.reader(AnswerOrder.abtest, () => LarkmoorABTestManager.instance, "abtest_manager_data");
    }
}

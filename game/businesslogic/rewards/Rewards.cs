using larkmoor.businesslogic.rewards.views;

namespace larkmoor.businesslogic.rewards;

/// <summary>The windows in which somebody hands the player something.</summary>
public sealed class Rewards : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.window<VisitFriendBonusWindow>(LarkmoorWindowProvider.VisitFriendBonusWindow);
        book.window<VisitFriendBonusSpecialWindow>(LarkmoorWindowProvider.VisitFriendBonusSpecialWindow);
        book.window<VideoBonusWindow>(LarkmoorWindowProvider.VideoBonusWindow);
    }
}

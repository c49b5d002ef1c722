using larkmoor.businesslogic.rewards.views;

namespace larkmoor.businesslogic.rewards;

/// <summary>The windows in which somebody hands the player something.</summary>
public sealed class Rewards : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.window<VisitFriendBonusWindow>();
        book.window<VisitFriendBonusSpecialWindow>();
        book.window<VideoBonusWindow>();
    }
}

using larkmoor.ui.icons;

namespace larkmoor.businesslogic.vip.views.icons;

/// <summary>What comes on top for telling friends.</summary>
public sealed class NewsShareRewardIcon : RewardItemIcon;

using larkmoor.ui.icons;

namespace larkmoor.ui.windows.settings.icons;

/// <summary>What a look at another game brings.</summary>
[ElementNames("ImageAnchor=AnchorImage Text=TextQuantity")]
public sealed class PromoWindowRewardIcon : RewardItemIcon
{
    protected override float pictureSize => 64;
    protected override string hint(ItemMeta item) => item.about;
}

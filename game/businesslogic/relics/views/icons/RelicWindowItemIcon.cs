/*
 * Shows one relic with its picture, title and main reward, greyed while the relic is locked. The
 * owner places the icon with attachToAnchor, setup keeps the data, and onRefresh draws it. The
 * index given at attaching decides on which side of the relic the reward hangs. A click opens the
 * craft window, or says why the relic is locked.
 */
using larkmoor.businesslogic.relics.models;

namespace larkmoor.businesslogic.relics.views.icons;

/// <summary>One relic of a set, with the best of what it brings.</summary>
public sealed class RelicWindowItemIcon : GameItemIconBase
{
    /// <summary>
    /// Indexes 0 to 2 put the reward container at -91.5 unmirrored; from index 3 on it goes to 105
    /// with a scaleX of -1, which turns it to face the other way.
    /// </summary>
    private const float REWARD_CONTAINER_LEFT_POS = -91.5f;
    private const float REWARD_CONTAINER_RIGHT_POS = 105;
    private const float PICTURE_SIZE = 150;
    private const float REWARD_SIZE = 50;

    /// <summary>So many stand at the left.</summary>
    private const int LEFT = 3;

    [Element("AnchorImage")] private readonly IZephObject _anchorImage = null!;
    [Element("TextTitle")] private readonly ITextFieldZephObject _textTitle = null!;
    [Element("ContainerReward")] private readonly IZephObject _containerReward = null!;
    [Element("ContainerReward/BackRewardActive")] private readonly IZephObject _backRewardActive = null!;
    [Element("ContainerReward/BackRewardDisabled")] private readonly IZephObject _backRewardDisabled = null!;
    [Element("ContainerReward/AnchorRewardImage")] private readonly IZephObject _anchorRewardImage = null!;

    /// <summary>
    /// ImageItem.show fills this through the ref once a relic with a main reward is drawn. Until
    /// then it is null, hence the null-conditional call in draw.
    /// </summary>
    private ImageItem? _rewardImage;
    private RelicWindowIconData? _data;

    public override IZephObject imageHolder => _anchorImage;
    public override IZephObject onMouseOverObject => _anchorImage;

    /// <summary>
    /// The index has to be set before anything is drawn, since draw compares iconIndex with LEFT to
    /// choose the side.
    /// </summary>
    public void attachToAnchor(PanelBase panel, int index, Vec2 cellSize, IZephObject anchor)
    {
        (this.panel, iconIndex, this.cellSize) = (panel, index, cellSize);
        attachIcon(anchor);
    }

    public override void setup(object? data)
    {
        _data = data as RelicWindowIconData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Without a relic in the data the icon keeps what it showed, and only the base refresh
        // runs.
        if (_data is { relicItem: { } relic })
            draw(relic);
        base.onRefresh();
    }

    private void draw(RelicItem relic)
    {
        loadImage(_data!.iconBundleUrl(), PICTURE_SIZE, PICTURE_SIZE);
        _textTitle.text = relic.itemMeta.description ?? "";
        setTooltip(_anchorImage, () => $"{relic.itemMeta.description}\n{relic.descriptionText}", 1, align: Align.LowerLeft);
        if (relic.mainReward is { } reward)
        {
            ImageItem.show(ref _rewardImage, ResourcePaths.getItemBundleSpecificUrl(reward.iconName), REWARD_SIZE, REWARD_SIZE, _anchorRewardImage);
            setTooltip(_anchorRewardImage, reward.about, 1, align: Align.LowerLeft);
        }
        // Read once, so the grey filter and the two reward backgrounds, of which exactly one is
        // active, agree with each other.
        bool isLocked = relic.isLocked;
        if (isLocked)
            imageItem?.applyGreyFilter();
        else
            imageItem?.deleteGreyFilter();
        (_backRewardDisabled.active, _backRewardActive.active) = (isLocked, !isLocked);
        _rewardImage?.applyGreyFilter();
        (_containerReward.x, _containerReward.scaleX) = iconIndex < LEFT ? (REWARD_CONTAINER_LEFT_POS, 1) : (REWARD_CONTAINER_RIGHT_POS, -1);
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        // The craft window gets the same RelicItem that is drawn here, together with the support
        // item from the data.
        if (_data is not { relicItem: { } relic })
            return;
        if (relic.isLocked)
            relic.showLockedMessage();
        else
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.RelicsCraftWindow, new() { ["craftItem"] = relic, ["supportItem"] = _data.wndSupportItem });
    }
}

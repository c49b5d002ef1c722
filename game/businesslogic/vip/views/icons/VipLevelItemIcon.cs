/*
 * Draws a VIP level as a card with a picture, a title and a scrollable list of its bonuses.
 * initResourcesIcon builds the inner panel of VipAdvantageItemIcon rows, and onRefresh fills it
 * from the VipLevelItem set as the card's data. The look depends on where the level stands
 * relative to the player's own.
 */
using larkmoor.businesslogic.vip.controllers;
using larkmoor.businesslogic.vip.models;

namespace larkmoor.businesslogic.vip.views.icons;

/// <summary>One of the levels with all that it brings.</summary>
public sealed class VipLevelItemIcon : GameItemIconBase
{
    private const string LOCKED_TEXT_COLOR = "#b9a186";
    private const string ACTIVE_TITLE_COLOR = "#c74a5b";

    [Element("vip_icon_anchor")] private readonly PictureSlot _vipIcon = null!;
    [Element("vip_level_title")] private readonly ITextFieldZephObject _title = null!;
    [Element("advantage_panel_anchor")] private readonly IZephObject _advantagesAnchor = null!;
    [Element("arrow_up")] private readonly IZephObject _arrowUp = null!;
    [Element("arrow_down")] private readonly IZephObject _arrowDown = null!;

    private ScrollablePanelBase _advantagesPanel = null!;

    private VipLevelItem? level => IconDataEntity as VipLevelItem;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        _advantagesPanel = new(this, new Table(3, 1), 3);
        _advantagesPanel.attachArrows(_arrowUp, _arrowDown);
        _advantagesPanel.place<VipAdvantageItemIcon>(_advantagesAnchor, new Vec2(351, 68));
    }

    public override void onRefresh()
    {
        base.onRefresh();
        // A card without a VipLevelItem keeps its former content.
        if (level is not { } shown)
            return;
        bool isNext = shown.level == VipManager.instance.player.vipLevel + 1;
        _vipIcon.show(shown.iconPath);
        _vipIcon.grey = !shown.isCurrentLevel;
        _title.color = shown.isCurrentLevel ? ACTIVE_TITLE_COLOR : LOCKED_TEXT_COLOR;
        // At player level 3, cards 3 and 4 show their own titles, cards 1 and 2 the text for
        // opened levels, and cards from 5 up the text for locked ones, put on a single line.
        _title.text = shown.isCurrentLevel || isNext ? shown.titleText
            : shown.isReached ? GameContext.text["vipOpenetText"] : GameContext.text["vipNeedOpenText"].Replace('\n', ' ');
        _advantagesPanel.reloadPanelData(shown.masteryAdvantagesData, shown.level);
        _advantagesPanel.refreshPageContent();
    }
}

/*
 * Shows the VIP progress as a bar, a text and a badge. show is the entry: it turns the panel on or
 * off, builds the badge through init the first time the panel is seen, and then brings the current
 * numbers from VipManager into the three.
 */
using larkmoor.businesslogic.vip.controllers;
using larkmoor.businesslogic.vip.views;

namespace larkmoor.businesslogic.shop.views;

/// <summary>How far the player is on his way to the next VIP level, above what is sold for money.</summary>
public sealed class VipProgressPanel(UIWindow parent, IZephObject? movie) : WindowPart(parent, movie)
{
    private const float VIP_PROGRESS_MOVIE_MAX_WIDTH = 170;
    private const float BADGE_SIZE = 70;

    [Element] private readonly IZephObject purple_vip_indicator = null!;
    [Element] private readonly IZephObject vip_icon_anchor = null!;
    [Element] private readonly IZephObject vip_purple_button = null!;
    [Element] private readonly ITextFieldZephObject vip_progress_text = null!;

    private VipControl? _vipControl;

    private static VipManager vip => VipManager.instance;

    public void show(bool isSeen)
    {
        active = isSeen;
        if (!isSeen)
            return;
        _vipControl ??= init();

        // A part of 0.5 draws 85 of the 170 units.
        purple_vip_indicator.width = vip.progressPart * VIP_PROGRESS_MOVIE_MAX_WIDTH;
        vip_progress_text.text = vip.progressText;
        // Points that the drop manager still counts as drops are held back from the badge; without
        // a drop manager nothing is subtracted.
        _vipControl.update(vip.player.vipExp - (GameContext.gameManager.dropManager?.getCurrentDropCount("vip_exp") ?? 0), vip.player.vipLevel);
    }

    private VipControl init()
    {
        var badge = new VipControl(vip_icon_anchor, null, BADGE_SIZE, BADGE_SIZE, showGuiDiff: true, withText: true);
        ButtonHelper.setupButton(vip_purple_button, () => vip.openHelpWindow());
        parent.setTooltip(vip_progress_text, badge.getVipHint, Align.UpperLeft);
        return badge;
    }
}

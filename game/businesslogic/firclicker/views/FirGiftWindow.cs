/*
 * Shows the park's gift boxes in one panel of three cells, with a help button that leads through
 * three texts. The boxes are handed to the panel while the window is being set up, and each
 * refresh only draws its icons again, so whatever changes about a box has to be read by
 * FirGiftWindowIcon itself.
 */
using larkmoor.businesslogic.firclicker.views.icons;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>The park's three gift boxes.</summary>
public sealed class FirGiftWindow : ParkWindow
{
    private static readonly Vec2 CELL = new(357, 518);

    [Element] private readonly IZephObject closeButton = null!;
    [Element] private readonly IZephObject helpBtn = null!;
    [Element] private readonly ITextFieldZephObject questionMark = null!;
    [Element] private readonly ITextFieldZephObject windowTitle = null!;
    [Element] private readonly ITextFieldZephObject wndDescText = null!;
    [Element] private readonly IZephObject panelAnchor = null!;

    private ScrollablePanelBase _giftsPanel = null!;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        setupFrame(closeButton, helpBtn, "helpFCGiftWindow1", "helpFCGiftWindow2", "helpFCGiftWindow3");
        questionMark.text = "?";
        windowTitle.text = GameContext.text["uiGifts"];
        wndDescText.text = GameContext.text["firGiftWndDescription"];
        UIAlignHelper.changeLineSpacingForJapaneseLanguage(wndDescText, 1);
        _giftsPanel = new ScrollablePanelBase(this, new Table(1, 3));
        _giftsPanel.place<FirGiftWindowIcon>(panelAnchor, CELL);
        // Has to stay ahead of the first refresh, because onRefreshWindow gives the panel no data
        // of its own.
        _giftsPanel.reloadPanelData(park.firGiftsMeta);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        _giftsPanel.refreshPageContent();
    }
}

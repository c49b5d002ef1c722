/*
 * Lists other games in a scrolled column under a title and a promotional caption. What does not
 * change is set up once in initWindowResources; the caption and the list are read from
 * gamePromoManager at every refresh, so data that comes late appears with the next one.
 */
using larkmoor.ui.controls;
using larkmoor.ui.windows.settings.icons;

namespace larkmoor.ui.windows;

/// <summary>Other games of the same makers that are worth a look for this player.</summary>
public sealed class GamePromoWindow : UIWindow
{
    /// <summary>
    /// Width and height of one game's card in the column.
    /// </summary>
    private static readonly Vec2 OTHER_GAMES_LIST_ITEM_CELL_SIZE = new(925, 322);

    [Element("panel")] private readonly ScrolledColumn _otherGamesList = null!;
    [Element("TitleText")] private readonly ITextFieldZephObject _titleTextView = null!;
    [Element("PromoTitleText")] private readonly ITextFieldZephObject _promoTitleText = null!;
    [Element("CloseButton")] private readonly IZephObject _closeButtonView = null!;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _titleTextView.text = GameContext.text["settingsMoreGames"];
        ButtonHelper.setupButton(_closeButtonView, closeWindowHandler);
        // Has to come before the first refresh, which hands the column its cards.
        _otherGamesList.init(this, typeof(OtherGameItemIcon), OTHER_GAMES_LIST_ITEM_CELL_SIZE);
    }

    /// <summary>The window is often built before the list has come.</summary>
    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        var promotions = GameContext.gameManager.gamePromoManager;
        // The manager gives a key, which is turned into text here.
        _promoTitleText.text = GameContext.text[promotions.promoTitleLocalization];
        _otherGamesList.show(promotions.activePromoDataList);
    }
}

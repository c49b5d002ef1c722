/*
 * Dresses the inherited wishes window for the park. The base class holds the wished item and its
 * places; here the frame, the icon type for the places and the item's picture are supplied. Help
 * and tooltip read the item when they are asked for, while the picture has to be set at each
 * showing.
 */
using larkmoor.businesslogic.firclicker.views.icons;
using larkmoor.businesslogic.wishlist.views;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>Something for the park that friends could send, and the four places for wishes.</summary>
public sealed class FirWishWindow : WishesWindow
{
    private static readonly Vec2 CELL = new(202, 182);

    [Element("CloseButton")] private readonly IZephObject _closeButton = null!;
    [Element("HelpButton")] private readonly IZephObject _helpButton = null!;
    [Element("HelpButton/questionMark")] private readonly ITextFieldZephObject _questionMark = null!;
    [Element("GiftsPanel")] private readonly IZephObject _panelAnchor = null!;
    [Element("IconAnchor")] private readonly PictureSlot _itemIcon = null!;
    [Element("TitleText")] private readonly ITextFieldZephObject _titleText = null!;

    public override string windowName => LarkmoorWindowProvider.FirWishListWindow;
    public override IZephObject wishPicture => _itemIcon.view;

    protected override void initWindowResources()
    {
        _titleText.text = GameContext.text["uiWishListWindowTitle"];
        ButtonHelper.setupButton(_closeButton, () => closeWindow());
        _questionMark.text = "?";
        // The text is put together at the click, so it names the current item; without one the
        // name is left empty.
        ButtonHelper.setupButton(_helpButton, () => LarkmoorWindowProvider.instance.showVovurazurDialogWindow(StringHelper.TryFormat(GameContext.text["uiWishListtAddHelpTitle"], wishItem?.description ?? "")));
        makePlaces<FirWishListIcon>(_panelAnchor, CELL, new Vec2(0, 0));
        setTooltip(_itemIcon.view, () => wishItem?.about ?? "", Align.UpperRight);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Comes after the base class has prepared the showing, so the picture is drawn from the
        // item as it stands then.
        _itemIcon.show(wishItem);
    }
}

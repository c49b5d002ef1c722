/*
 * Explains in fixed texts where gifts come from, and leads on to the gifts tab of the mail window
 * through its OK button.
 */
namespace larkmoor.businesslogic.gifts.views;

/// <summary>Where gifts come from, for whom a quest asks for one.</summary>
public sealed class GiftsHelpWindow : UIWindow
{
    private const int FONT_SIZE_DESCRIPTION_FOR_PERSIAN = 18;

    [Element("TextTitle")] private readonly ITextFieldZephObject _textTitle = null!;
    [Element("TextHeader")] private readonly ITextFieldZephObject _textHeader = null!;
    [Element("TextDescription")] private readonly ITextFieldZephObject _textDescription = null!;
    [Element("ButtonClose")] private readonly IZephObject _buttonClose = null!;
    [Element("ButtonOk")] private readonly IZephObject _buttonOk = null!;

    protected override void initWindowResources()
    {
        _textTitle.text = GameContext.text["UIHelpTitle"];
        _textHeader.text = GameContext.text["giftsHelpHeader"];
        _textDescription.text = GameContext.text["giftsHelpDesc"];
        // Done after the text is set; only the description gets its own size for Persian, not the
        // title or the header.
        UIAlignHelper.changeFontSizeForPersianLanguage(_textDescription, FONT_SIZE_DESCRIPTION_FOR_PERSIAN);
        ButtonHelper.setupSilentButton(_buttonClose, closeWindowHandler);
        ButtonHelper.setupButton(_buttonOk, onToGiftsClick, GameContext.text["giftsHelpToGfits"]);
    }

    /// <summary>
    /// MailNewsWindow looks for its PARAMETER key on opening; the mail value there selects the
    /// second tab, the one with the gifts.
    /// </summary>
    private static void onToGiftsClick() => LarkmoorWindowProvider.instance.showWindow(
        LarkmoorWindowProvider.MailNewsWindow, new ParametersCollection { [MailNewsWindow.PARAMETER] = MailNewsWindow.OPEN_FOR_MAIL_PARAM });
}

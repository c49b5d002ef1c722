/*
 * Draws the card of one mini-game, whose name is the icon's data. That name selects the
 * description text, the picture and its position, and the level lock, and the buttons pass it to
 * the mini-games helper. Setup runs first, because it keeps the picture's starting position, which
 * later refreshes use.
 */
using larkmoor.utils;

namespace larkmoor.businesslogic.bubbles.views.icons;

/// <summary>A game on the menu.</summary>
public sealed class MiniGameIcon : GameItemIconBase
{
    private const string BUBBLES = "bubbles", DOUBLES = "doubles", FIR_CLICKER = "fir_clicker", SHOOTING_RANGE = "shooting_range";
    private const float FIR_CLICKER_ICON_X = 8, DOUBLES_WINTER_ICON_X = -9, SHOOTING_RANGE_ICON_X = 4;

    /// <summary>Its letters are wider.</summary>
    private const float OBJECTS_SCALE_FOR_PERSIAN = 0.8f;

    [Element("ButtonPlay")] private readonly IZephObject _buttonPlay = null!;

    /// <summary>Lies over the button, which then says why there is no playing yet.</summary>
    [Element("ButtonPlay/LevelLock")] private readonly Plate _levelLock = null!;
    [Element("LabelText")] private readonly ITextFieldZephObject _labelText = null!;
    [Element("AnchorGameImage")] private readonly PictureSlot _anchorGameImage = null!;
    [Element("HelpButton")] private readonly IZephObject _helpButton = null!;

    /// <summary>
    /// The x from the layout, kept before any refresh moves the picture. Cards without an offset of
    /// their own go back to it.
    /// </summary>
    private float _usualX;

    private static LarkmoorMiniGamesHelper games => LarkmoorMiniGamesHelper.instance;

    private string gameName => IconDataEntity as string ?? "";

    protected override PictureSlot picture => _anchorGameImage;

    /// <summary>Some cards have words on them.</summary>
    private string iconName => GameContext.text.isPersianLanguage && gameName is FIR_CLICKER or BUBBLES ? gameName + "_ar_DZ" : gameName;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        _usualX = _anchorGameImage.view.x;
        ButtonHelper.setupSilentButton(_buttonPlay, () => games.play(gameName), GameContext.text["uiWallPlayText"]);
        ButtonHelper.setupSilentButton(_helpButton, () => games.help(gameName));
        // Done once at setup, since the factor would add up if repeated: 100 becomes 80, then 64.
        if (GameContext.text.isPersianLanguage)
            _labelText.width *= OBJECTS_SCALE_FOR_PERSIAN;
    }

    public override void onRefresh()
    {
        _labelText.setWrapAndFitText(GameContext.text[gameName + "GameDescText"]);
        // The bubbles game has no arm of its own and takes the last one, as does any name not
        // listed.
        var (path, x) = gameName switch
        {
            FIR_CLICKER => ($"gui_fir_clicker_pack6/{iconName}.png", FIR_CLICKER_ICON_X),
            DOUBLES => ($"gui_fir_clicker_pack6/{iconName}_winter.png", DOUBLES_WINTER_ICON_X),
            SHOOTING_RANGE => ($"gui_items_pack17/{gameName}_card.png", SHOOTING_RANGE_ICON_X),
            _ => ($"gui_bubbles_pack1/{iconName}.png", _usualX),
        };
        _anchorGameImage.show(ResourcePaths.getGuiUrl(path));
        _anchorGameImage.view.x = x;
        // A level to wait for is put into the lock's text; without one the plate gets null.
        _levelLock.show(games.levelToWaitFor(gameName) is { } level ? StringHelper.TryFormat(GameContext.text["UIlevelAccessTitle"], $"{level}") : null);
        base.onRefresh();
    }
}

/*
 * Builds a column of text fields from the blocks of CreditsManager, a title and then its people,
 * and lets the player scroll it. createField puts each line under the last and adds its height to
 * _currentHeight, which at the end is the height of the whole column. The column has to be
 * complete before the scrollbar control gets it. Lines with a link also get an icon and a click
 * handler, which compares the column's place with the one noted at the press to tell a click from
 * a drag.
 */
using engine.core.managers.credits;

namespace larkmoor.ui.windows;

/// <summary>Who made the game, and with whose pictures and fonts: one column under the logo. A blue name leads to a page.</summary>
public sealed class CreditsWindow : UIWindow
{
    private const float WHEEL_SPEED = 8;
    private const float LOGO_WIDTH = 555;
    private const float LOGO_HEIGHT = 309;
    private const float LOGO_Y = 202.3f;
    private const float SIDES = 100;
    private const string BROWN = "#5c3826";
    private const string BLUE = "#3978C3";

    [Element("ButtonCloseView")] private readonly IZephObject _buttonCloseView = null!;
    [Element("ScrollbarView")] private readonly IZephObject _scrollbarView = null!;
    [Element("ContainerView")] private readonly IZephObject _containerView = null!;
    [Element("ContainerView/ContentAnchorView")] private readonly IZephObject _contentView = null!;
    [Element] private readonly IZephObject illustrationRoot = null!;

    private readonly ScrollbarControl _scrollbarControl = new();
    /// <summary>
    /// Height of the lines so far, and so the distance from the first line's top to the next one's.
    /// </summary>
    private float _currentHeight;
    /// <summary>
    /// Where the column stood when it was last pressed; open compares with it.
    /// </summary>
    private float _pressedAt;

    protected override void initWindowResources()
    {
        var logo = ImageItem.Create(ResourcePaths.getGuiUrl(GameContext.dynamicConfig.logoImagePath), LOGO_WIDTH, LOGO_HEIGHT, illustrationRoot);
        logo!.view.setPosition(0, LOGO_Y, 0);
        logo.load(null, null);
        ButtonHelper.setupButton(_buttonCloseView, closeWindowHandler);
        // Sets the column's height and place, from which the scrollbar control then starts.
        generateDevelopersInfo();
        _scrollbarControl.init(_contentView, _containerView, _scrollbarView, WHEEL_SPEED);
        _contentView.onMouseDown += (_, _, _) => _pressedAt = _contentView.y;
        _scrollbarControl.onContentUpdated();
        _scrollbarControl.setDefaultPosition(Align.UpperCenter);
    }

    private void generateDevelopersInfo()
    {
        // The three formats are shared by all lines; createField gives each field a copy.
        var (role, name, link) = (format(24, "/font/TAHOMA.ttf", BROWN), nameFormat(BROWN), nameFormat(BLUE));
        var blocks = CreditsManager.instance.developersInfo;
        foreach (var block in blocks)
        {
            createField(block.roleData.description, role);
            foreach (var person in block.developers)
            {
                // Room before the next title.
                bool isLast = person == block.developers[^1] && block != blocks[^1];
                createField(person.description, person.hasInstagram ? link : name, isLast, person.instagramLink);
            }
        }
        // The lines were laid from 0 downwards, but the column is placed by its middle, so all
        // children, icons too, move up by half its height. With a column of 1000 in a container of
        // 600, the column goes to -200 and a first line of 40 moves from -20 to 480. Its top is
        // then at 500, the column's upper edge, which meets the container's at 300.
        _contentView.height = _currentHeight;
        _contentView.y = (_containerView.height - _currentHeight) / 2;
        foreach (var child in _contentView.children)
            child.y += _currentHeight / 2;
    }

    private static TextFormat nameFormat(string color) => format(GameContext.text.isPersianLanguage ? 26 : 30, "/font/Tahoma-Bold-Ex.otf", color);

    /// <summary>
    /// The size given is the largest: a line that does not fit may shrink down to 2.
    /// </summary>
    private static TextFormat format(int size, string font, string color) => new(size, LanguageHelper.getCorrectFont(font), (int)Align.UpperCenter, color)
    {
        resizeTextForBestFit = true, resizeTextMinSize = 2, resizeTextMaxSize = size,
    };

    private void createField(string text, TextFormat format, bool isDoubleHeight = false, string? link = null)
    {
        var field = GameContext.gameObjectProvider.createUITextField("generatedField", format.copy());
        field.width = _containerView.width - SIDES;
        // Only room for measuring, 60 for a size of 30. Once the text is set, the measured height
        // takes its place.
        field.height = format.size * 2;
        field.text = text;
        float line = field.boundsMaxSize.y;
        field.height = isDoubleHeight ? line * 2 : line;
        // y is the middle of the field and grows upwards. After 100 of lines, one of 40 stands at
        // -120 and the next begins at 140.
        field.y = -field.height / 2 - _currentHeight;
        _currentHeight += field.height;
        _contentView.addChild(field);
        // In a field of double height the text keeps to the upper half, a quarter of the height
        // above the middle. For a line of 40 in a field of 80 the icon goes up by 20.
        if (!string.IsNullOrEmpty(link))
            makeLink(field, isDoubleHeight ? field.height / 4 : 0, link);
    }

    /// <summary>Who has pulled the column by a name wants to read on.</summary>
    private void open(string address)
    {
        // An exact comparison is enough, since a column that nobody moved still has the very value
        // noted at the press.
        if (_contentView.y == _pressedAt)
            GameContext.apiManager.platform.redirectToUrl(address);
    }

    private void makeLink(IZephObject field, float iconShift, string address)
    {
        var credits = CreditsManager.instance;
        var icon = GameContext.gameObjectProvider.createUIEmpty("instIcon");
        (icon.width, icon.height) = (credits.instIconWidth, credits.instIconHeight);
        // The icon's middle lies on the left edge of the field, not beside the words.
        icon.setPosition(field.x - field.width / 2, field.y + iconShift, 0);
        ImageItem.Create(ResourcePaths.getGuiUrl(credits.instIconUrl), icon.width, icon.height, icon)?.load(null, null);
        _contentView.addChild(icon);
        foreach (var clicked in (ReadOnlySpan<IZephObject>)[field, icon])
            clicked.onMouseClick += (_, _, _) => open(address); // a button would keep the press, and with it the drag, to itself
    }
}

/*
 * Shows the rules on two pages. The arrows set the page number and ask for a refresh, which
 * switches the page, the arrows and the text to match it.
 */
namespace larkmoor.businesslogic.bubbles.views.parts;

/// <summary>The rules, on two pages.</summary>
public sealed class BubblesHelpWindPart : WindowPart
{
    [Element("RightArrow")] private readonly IZephObject _rightArrow = null!;
    [Element("LeftArrow")] private readonly IZephObject _leftArrow = null!;
    [Element("HelpWindowText")] private readonly ITextFieldZephObject _helpText = null!;
    [Element("Page1")] private readonly IZephObject _page1 = null!;
    [Element("Page2")] private readonly IZephObject _page2 = null!;
    [Element("Page1/CountText")] private readonly ITextFieldZephObject _countText = null!;

    /// <summary>
    /// Counts from 1, while the text keys count from 0: page 1 shows BubblesHelpPage0Desc and page
    /// 2 shows BubblesHelpPage1Desc.
    /// </summary>
    private int _currentPageIndex = 1;

    public BubblesHelpWindPart(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        _countText.text = GameContext.text["BubblesHelpPage0Time"];
        ButtonHelper.setupButton(_rightArrow, () => turnTo(2));
        ButtonHelper.setupButton(_leftArrow, () => turnTo(1));
    }

    private void turnTo(int page)
    {
        _currentPageIndex = page;
        refresh();
    }

    public override void onRefresh()
    {
        bool isFirst = _currentPageIndex == 1;
        // Only the arrow that leads to the other page is visible, so the number stays 1 or 2.
        _page1.active = _countText.active = _rightArrow.active = isFirst;
        _page2.active = _leftArrow.active = !isFirst;
        _helpText.setWrapAndFitText(GameContext.text[isFirst ? "BubblesHelpPage0Desc" : "BubblesHelpPage1Desc"]);
    }
}

/*
 * Checks the scrolling lists that show thousands of entries with a handful of icons. A test builds
 * a list of `Good` icons, fills it with `reloadPanelData`, moves it by index, entry, arrow or
 * wheel, and compares `Seen`, the indices of the icons that exist at that moment, with what should
 * be in view. The constructor has to set the object provider before a list is made. Screen size
 * matters only to the tests that set a `PlainScreen` themselves.
 */
using engine.core.ui.icons.bases;
using engine.core.ui.panel;
using engine.core.ui.utils;
using tamvik;

namespace larkmoor.tests;

/// <summary>The lists of windows on real elements, without a window.</summary>
public sealed class ScrollListTests : IDisposable
{
    private readonly TestGame game = new();
    /// <summary>
    /// The text of each entry holds its index, so tests can tell entries apart and search for
    /// digits.
    /// </summary>
    private readonly List<object> goods = [.. Enumerable.Range(0, 10000).Select(number => $"good {number}")];

    public ScrollListTests()
    {
        WindowGame.WithoutFiles();
        GameContext.gameObjectProvider = new TamvikGameObjectProvider();
        // The count is static and outlives a test, while this constructor runs before each one.
        Good.Made = 0;
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// By default 3 * 4 = 12 icons fill the view in cells of 100 by 50, and a step of 4 moves the
    /// list by one line.
    /// </summary>
    private static InfiniteScrollablePanelBase List(int rows = 3, int columns = 4, bool centred = false) =>
        new(null, typeof(Good), Orientation.Vertical, new Table(rows, columns), 4, new Vec2(0, 0), new Vec2(100, 50), centred);

    /// <summary>
    /// Sorted by index, so the order in which the list happens to hold its icons doesn't matter.
    /// </summary>
    private static string Seen(ScrollListBase list) => string.Join(" ", list.objectsIcons.OrderBy(icon => icon.iconIndex).Select(icon => icon.iconIndex));

    [Fact]
    public void ALongListMakesIconsForWhatIsSeenOnly()
    {
        var list = List();
        list.reloadPanelData(goods);
        Assert.Equal("0 1 2 3 4 5 6 7 8 9 10 11", Seen(list));
        // Jumps through the whole list, from 0 to 137 * 72 = 9864, so that icons must be used
        // again and again.
        for (int index = 0; index < goods.Count; index += 137)
            list.scrollAtDataIndex(index);
        // This index is one past the last entry. The list stops at its last full view, which
        // begins at 10000 - 12 = 9988.
        list.scrollAtDataIndex(goods.Count);
        Assert.Equal("9988 9989 9990 9991 9992 9993 9994 9995 9996 9997 9998 9999", Seen(list));
        Assert.InRange(Good.Made, 12, 17); // a line more while one goes and one comes, and one to ask about searches
        Assert.Equal("good 9988", list.objectsIcons.Find(icon => icon.iconIndex == 9988)!.IconDataEntity);
        // An icon stands in the middle of its cell, whatever the corner that it is placed by.
        var first = (Element)list.objectsIcons.Find(icon => icon.iconIndex == 9989)!.view.rawData!;
        // Entry 9989 is the second in its line, hence x = 100. Its line is number 9988 / 4 = 2497,
        // hence y = -2497 * 50 = -124850.
        Assert.Equal(new Vector3(100, -9988 / 4 * 50, 0), first.Position);
    }

    [Fact]
    public void ARefreshKeepsThePlaceTheIconsAndTheSearch()
    {
        var list = List();
        list.reloadPanelData(goods);
        list.scrollAtDataIndex(400);
        var icon = list.findIconWithData("good 405");
        // The list object is new but its entries are the same, so the icon for "good 405" has to
        // be the very same object as before.
        list.reloadPanelData([.. goods]);
        Assert.Same(icon, list.findIconWithData("good 405"));
        Assert.Equal(12, list.objectsIcons.Count);

        // The list leaves it to this callback to decide which entries match the search text.
        list.onScrollAtStringFilterCallback += (text, good) => ((string)good!).Contains(text);
        list.setFilter("99");
        list.scrollAtDataIndex(40);
        string seen = Seen(list);
        // The search is still on, so a refresh must neither bring back hidden entries nor move the
        // view.
        list.reloadPanelData([.. goods]);
        Assert.Equal(seen, Seen(list));
        Assert.All(list.objectsIcons, found => Assert.Contains("99", (string)found.IconDataEntity!));
        list.resetFilter();
        Assert.Equal(10000, list.itemsQuantity);
    }

    /// <summary>Also when the list was filled while only a few were to be seen, as after something was bought there.</summary>
    [Fact]
    public void TheArrowsLeadThroughWhatASearchLeaves()
    {
        IZephObject left = GameContext.gameObjectProvider.createUIEmpty("Left"), right = GameContext.gameObjectProvider.createUIEmpty("Right"), back = GameContext.gameObjectProvider.createUIEmpty("Back");
        var list = List();
        list.attachArrows(left, right);
        list.attachArrowsBackgrounds(null, back);
        list.onScrollAtStringFilterCallback += (text, good) => ((string)good!).EndsWith(text);
        list.reloadPanelData(goods);
        // Writes the state as text: "<" and ">" for the arrows and "." for the background of the
        // right one.
        string lead() => $"{(left.active ? "<" : "")}{(right.active ? ">" : "")}{(back.active ? "." : "")}";
        Assert.Equal(">.", lead());
        list.scrollAtDataIndex(400);
        Assert.Equal("<>.", lead());
        // Ten entries end in 999, from 999 to 9999. They fit into the twelve cells, so no arrow is
        // needed.
        list.setFilter("999");
        Assert.Equal("", lead());
        // The refresh brings 10000 entries but the search leaves ten of them, and the arrows must
        // go by those ten.
        list.reloadPanelData([.. goods]);
        Assert.Equal("", lead());
        // A hundred entries end in 99, more than fit, so there is a way on. There is none back, as
        // the list stands at its start.
        list.setFilter("99");
        Assert.Equal(">.", lead());
        list.setFilter("999");
        list.resetFilter();
        Assert.Equal(">.", lead());
    }

    [Fact]
    public void TheListOfSomethingElseBeginsAtItsStartWithNothingSelected()
    {
        var list = List();
        list.reloadPanelData(goods, "ships");
        list.scrollAtDataIndex(400);
        list.selectedDataIndex = 401;
        // The texts are new objects, but the key "ships" is the same, so place and selection stay.
        list.reloadPanelData([.. goods.Select(good => $"{good}")], "ships"); // made anew
        Assert.Equal((400, 401), (list.currentScrollIndex, list.selectedDataIndex));
        // The entries are those of the first call, and only the key differs. That alone sends the
        // list to its start and clears the selection, which a negative index stands for.
        list.reloadPanelData(goods, "coins");
        Assert.Equal(0, list.currentScrollIndex);
        Assert.True(list.selectedDataIndex < 0);
    }

    [Fact]
    public void AnEntryIsFoundAndSelectedWhereverItIs()
    {
        var list = List();
        list.reloadPanelData(goods);
        GameItemIconBase? found = null;
        list.scrollAtData(goods[7000], icon => found = icon);
        Assert.Equal("good 7000", found?.IconDataEntity);
        // `found` still holds the icon of the entry before, so the check fails if the callback
        // runs only when the list has to move.
        list.scrollAtData(goods[7001], icon => found = icon); // in view already
        Assert.Equal("good 7001", found?.IconDataEntity);
    }

    /// <summary>
    /// With four items a page, ten items make the pages 0 to 3, 4 to 7 and 8 to 9, so item 8 is on
    /// page 2. Even an empty list reports page 0.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 0)]
    [InlineData(10, 4, 1)]
    [InlineData(10, 8, 2)]
    [InlineData(4, 0, 0)]
    [InlineData(0, 0, 0)]
    public void ThePageIsThatOfTheFirstItemUntilTheEndIsInView(int count, int firstSeen, int page)
    {
        var list = List(1, 4);
        // No page has this number, so a list that reports nothing fails even where page 0 is
        // expected.
        int shown = -1;
        list.onPanelPageChanged += number => shown = number;
        list.reloadPanelData(goods[..count]);
        list.scrollAtDataIndex(firstSeen);
        Assert.Equal((page, count), (shown, list.itemsQuantity));
    }

    /// <summary>A list that is turned page by page shows nothing twice; one that moves line by line ends with a full view.</summary>
    [Theory]
    [InlineData(8, 10, "8 9")]
    [InlineData(8, 16, "8 9 10 11 12 13 14 15")]
    [InlineData(8, 5, "0 1 2 3 4")]
    [InlineData(8, 9, "8")]
    [InlineData(2, 10, "2 3 4 5 6 7 8 9")]
    public void TheLastPageShowsWhatIsLeft(int step, int count, string seen)
    {
        // Two rows of four hold eight. A step of 8 turns whole pages, so ten items end with a page
        // of 8 and 9. A step of 2 moves by one column, and the list stops at 10 - 8 = 2 with a
        // full view.
        var list = new InfiniteScrollablePanelBase(null, typeof(Good), Orientation.Horizontal, new Table(2, 4), step, new Vec2(0, 0), new Vec2(50, 100));
        list.reloadPanelData(goods[..count]);
        list.scrollAtDataIndex(count - 1);
        Assert.Equal(seen, Seen(list));
        // The place may lie far behind the only item that is left, so the list has to return to 0
        // by itself.
        list.reloadPanelData(goods[..1]); // everything else is given away
        Assert.Equal("0", Seen(list));
    }

    /// <summary>On a screen that is wider than a page the arrow leads to the last item, and all that fits stands in the middle.</summary>
    [Theory]
    [InlineData(6, 209, 7, "6")]
    [InlineData(6, 209, 12, "6 7 8 9 10 11")]
    [InlineData(6, 209, 13, "12")]
    [InlineData(4, 260, 5, "0 1 2 3 4")] // only the gap behind the last one is beyond the edge
    [InlineData(4, 290, 5, "4")]
    public void AWideViewIsTurnedPageByPageToo(int perPage, int cell, int count, string seen)
    {
        // Six cells of 209 take 1254 of 1280, so a seventh item is cut off and needs a page of its
        // own. Five cells of 260 take 1300, and the excess of 20 is taken for the gap, so nothing
        // is turned. Five of 290 take 1450, and the arrow is needed.
        GameContext.resolutionProvider = new PlainScreen(1280, 720);
        var list = new InfiniteScrollablePanelBase(
            null, typeof(Good), Orientation.Horizontal, new Table(1, perPage), perPage, new Vec2(0, 0), new Vec2(cell, 100), centerByOrientation: true, fullScrollScreenByX: true);
        var arrow = GameContext.gameObjectProvider.createUIEmpty("Right");
        list.attachArrows(null, arrow);
        list.reloadPanelData(goods[..count]);
        // Three pages at most are needed here. The limit of five turns ends the loop if the arrow
        // never goes away.
        for (int pages = 0; arrow.active && pages < 5; pages++)
            ButtonHelper.getButton(arrow)!.onClick!(arrow, 0, 0);
        Assert.Equal(seen, Seen(list));
        list.reloadPanelData(goods[..perPage]);
        // An icon's place lies half a cell left of its middle, so half a cell is added before
        // comparing the row with the middle of the view.
        Assert.Equal(list.view.getWorldPosition().x, list.objectsIcons.Average(icon => icon.view.getWorldPosition().x) + cell / 2f, .6);
    }

    [Fact]
    public void WhereAPageIsWiderThanTheScreenItsLastItemComesIntoViewToo()
    {
        // Four cells of 346 take 1384, more than the screen. With the end of six cells, 2076, at
        // the right edge, the view begins at 2076 - 1280 = 796. That is inside item 2, so 2 to 5
        // are seen.
        GameContext.resolutionProvider = new PlainScreen(1280, 720);
        var list = new InfiniteScrollablePanelBase(
            null, typeof(Good), Orientation.Horizontal, new Table(1, 4), 4, new Vec2(0, 0), new Vec2(346, 100), fullScrollScreenByX: true);
        list.reloadPanelData(goods[..6]);
        list.scrollAtDataIndex(4);
        Assert.Equal("2 3 4 5", Seen(list));
    }

    /// <summary>Contents move by whole pixels, so that a place is seldom just where a cell begins. By arrow, and by single notches of the wheel.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1600, 900)]
    [InlineData(1024, 768)]
    [InlineData(1366, 768)]
    public void AListIsTurnedToItsEndAndBackInWindowsOfAnySize(int width, int height)
    {
        // The fraction keeps the cells from beginning on whole pixels, so an index reckoned from
        // the place must allow for rounding.
        const float cell = 208.37f;
        const int count = 23;
        var canvas = TamvikContext.canvas;
        canvas.Pixels = new(width, height);
        GameContext.resolutionProvider = new PlainScreen(width, height);
        var router = new EventRouter(canvas, new App());
        foreach (int step in new[] { 1, 4 })
        {
            IZephObject left = GameContext.gameObjectProvider.createUIEmpty("Left"), right = GameContext.gameObjectProvider.createUIEmpty("Right");
            var list = new InfiniteScrollablePanelBase(null, typeof(Good), Orientation.Horizontal, new Table(1, 4), step, new Vec2(0, 0), new Vec2(cell, 100));
            list.attachArrows(left, right);
            // The wheel is sent to the canvas, so the list has to hang in it to be reached.
            TamvikContext.canvasRoot.addChild(list.view);
            list.reloadPanelData(goods[..count]);
            string page(int first) => string.Join(" ", Enumerable.Range(first, Math.Min(4, count - first)));
            // By single items the list ends with a full view, at 23 - 4 = 19. By fours it ends on
            // the last page, at 23 / 4 * 4 = 20, which shows 20, 21 and 22.
            int last = step == 1 ? count - 4 : count / 4 * 4;
            turn(last, step, right, () => ButtonHelper.getButton(right)!.onClick!(right, 0, 0));
            turn(0, -step, left, () => ButtonHelper.getButton(left)!.onClick!(left, 0, 0));
            if (step == 1)
            {
                turn(last, 1, right, () => notch(-1));
                turn(0, -1, left, () => notch(1));
            }
            list.view.destroy();

            void turn(int end, int by, IZephObject arrow, Action move)
            {
                // The place is read from the list once and then counted here, so a move that goes
                // too far or not far enough is noticed at that very step.
                for (int first = list.currentScrollIndex; first != end;)
                {
                    Assert.True(arrow.active, $"No arrow at {first}");
                    move();
                    first += by;
                    Assert.Equal(page(first), Seen(list));
                }
                // The arrow has to vanish exactly at the end, neither a step before nor after.
                Assert.False(arrow.active, $"An arrow at the end, {end}");
            }
        }

        void notch(float way)
        {
            router.Take(new(InputKind.Wheel) { Position = canvas.Pixels / 2, Wheel = new(0, way) });
            // Sixty frames make one second, in which the movement comes to rest before the icons
            // are compared.
            for (int frame = 0; frame < 60; frame++)
                router.Update(1 / 60f);
        }
    }

    [Fact]
    public void IconsOfAnySizeStandOneAfterAnother()
    {
        var list = new MultiSizeIconsScrollablePanelBase(null, typeof(Good), Orientation.Vertical, new Vec2(200, 100), new Vec2(10, 20), new Vec2(0, 0));
        list.reloadPanelData([40f, 60f, 80f]);
        list.refreshPageContent();
        // Each icon begins where the one before it ends: at 10, at 10 + 40 = 50 and at 50 + 60 =
        // 110. The numbers given as entries are the heights.
        Assert.Equal([-10, -50, -110], list.objectsIcons.Select(icon => ((Element)icon.view.rawData!).Position.Y));
        Assert.True(list.contentInUpperPosition);
        list.scrollToEnd();
        Assert.Equal((false, false), (list.contentInUpperPosition, list.contentInLowerPosition)); // 100 of 110: the padding is left
        list.scrollToStart();
        Assert.True(list.contentInUpperPosition);
    }

    public sealed class Good : GameItemIconBase
    {
        /// <summary>
        /// Each thread counts for itself, so tests that run on other threads don't add to the
        /// number.
        /// </summary>
        [ThreadStatic] public static int Made;

        public Good()
        {
            Made++;
            // The view is there from the start, so the icon can be used without loading its
            // layout.
            loadedView = FakeView.Make();
        }

        public override string resourcePath => "windows/Good.json";
        public override string resourceClass => "Good";
        /// <summary>
        /// A number as entry is the height of its icon. Any other entry leaves the height to the
        /// base class.
        /// </summary>
        public override float realHeight => IconDataEntity is float height ? height : base.realHeight;

        protected override void initResourcesIcon()
        {
        }
    }
}

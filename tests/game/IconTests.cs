/*
 * Checks what hangs on an item icon besides its layout: popup, help arrow and picture. The
 * constructor sets the popup controller, then attaches, fills and loads one Cell and waits for it,
 * so tests start with a finished carrot icon. Calls to setup change the item and refresh draws the
 * same one again, and the tests turn on that difference. Pointer tests move the mouse between the
 * icon at 0, 0 and an empty place at 300, 0.
 */
using engine.core.ui.icons.bases;
using larkmoor.ui.controls.popups;

namespace larkmoor.tests;

/// <summary>What an icon has beside its layout goes and comes with its item.</summary>
public sealed class IconTests : IDisposable
{
    private readonly ControlGame game = new(shipped: true);
    private readonly Cell icon = new();

    public IconTests()
    {
        GameContext.popupsController = LarkmoorPopupsController.instance;
        icon.attachIcon(UIContext.gui);
        icon.visible = true;
        icon.setup("crops/carrot.png");
        icon.loadIcon();
        game.Await(() => icon.initialized);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ItsLayoutIsAskedForAgain()
    {
        var line = LostFiles.Begin();
        // Late has another layout than Cell, whose layout the constructor has already loaded; only
        // one still to be fetched can be lost.
        var late = new Late();
        late.attachIcon(UIContext.gui);
        late.setup("crops/carrot.png");
        late.loadIcon();
        game.Game.Run(1);
        line.IsMended = true;
        // Nobody calls loadIcon again: after the files are back, passing time alone must lead to
        // another request.
        GameRoot.current.clock.moveBy(TimeSpan.FromSeconds(30));
        game.Game.Run(30);
        game.Await(() => late.initialized);
    }

    [Fact]
    public void ItsPopupGoesWithIt()
    {
        game.PointAt(0, 0);
        game.Await(() => icon.isTooltipDisplayedForControl(icon.loadedView!));
        icon.destroyIcon();
        Assert.Empty(UIContext.popups.children);
        // Leaving and coming back would call up a popup if the destroyed icon still listened to
        // the pointer.
        game.PointAt(300, 0);
        game.PointAt(0, 0);
        game.Game.Run(2);
        Assert.Empty(UIContext.popups.children);
    }

    /// <summary>Windows draw their icons anew with every answer of the server.</summary>
    [Fact]
    public void ItsPopupStaysWhileItIsDrawnAnewUnderThePointer()
    {
        game.PointAt(0, 0);
        game.Await(() => icon.isTooltipDisplayedForControl(icon.loadedView!));
        icon.refresh();
        game.Game.Run(.05);
        Assert.True(icon.isTooltipDisplayedForControl(icon.loadedView!));
        game.PointAt(300, 0);
        Assert.Empty(UIContext.popups.children);
        // Drawing anew may keep a popup but not call one up, as the pointer is elsewhere now.
        icon.refresh();
        game.Game.Run(.5);
        Assert.Empty(UIContext.popups.children);
    }

    /// <summary>Lists use their cards for other goods as soon as somebody scrolls.</summary>
    [Fact]
    public void TheArrowThatPointsAtItGoesWithIt()
    {
        bool isPointedAt() => icon.view.findChildByName("PointArrowRoot") != null;
        icon.showHelpArrow(5);
        icon.refresh();
        // The same item set again counts as no change, so the arrow stays; wheat below is another
        // item and removes it.
        icon.setup("crops/carrot.png");
        Assert.True(isPointedAt());
        icon.setup("crops/wheat.png");
        Assert.False(isPointedAt());
        icon.showHelpArrow(5);
        Assert.True(isPointedAt());
    }

    [Fact]
    public void APictureThatWasTakenAwayCanComeBack()
    {
        var first = icon.imageItem;
        icon.setup(null);
        Assert.Null(icon.imageItem);
        // Somebody else may wear it meanwhile.
        var other = new Cell();
        other.attachIcon(UIContext.gui);
        other.setup("crops/carrot.png");
        other.loadIcon();
        game.Await(() => other.initialized);
        // The very picture object that was given up is handed to the next icon. The first icon
        // must therefore get a different one afterwards, or both would share it.
        Assert.Same(first, other.imageItem);
        icon.setup("crops/carrot.png");
        Assert.NotSame(first, icon.imageItem);
        Assert.True(icon.imageItem!.view.active);
    }

    private sealed class Cell : GameItemIconBase
    {
        public override string resourcePath => "windows/ItemCell.json";
        public override IZephObject? onMouseOverObject => loadedView;

        public override void onRefresh()
        {
            // After setup(null) the cast gives null, which takes the picture away.
            loadImage(IconDataEntity as string, 50, 50);
            setTooltip(loadedView!, "A carrot");
            base.onRefresh();
        }
    }

    private sealed class Late : GameItemIconBase
    {
        public override string resourcePath => "windows/ObjectBasePopupTextView.json";
    }
}

namespace engine.core.ui.panel;

/// <summary>A scrolling list of icons that have sizes of their own. Each item has its icon, so it is for short lists.</summary>
public class MultiSizeIconsScrollablePanelBase : ScrollListBase
{
    private readonly IZephStretchableScrollObject _scrollView;
    private readonly IZephObject? _topShadow;
    private readonly IZephObject? _bottomShadow;
    private readonly IZephObject? _scrollToStartButton;
    private readonly IZephObject? _scrollToEndButton;

    /// <param name="parent">The window, part or icon around the list.</param>
    /// <param name="iconType">The class of the icons.</param>
    /// <param name="orientation">Which way it scrolls.</param>
    /// <param name="viewPortSize">What is in view.</param>
    /// <param name="paddings">Before the first item and behind the last one.</param>
    /// <param name="deltaPosition">Where in its parent view it stands.</param>
    /// <param name="centerByOrientation">Centres a list that is shorter than the view.</param>
    /// <param name="preloadedIcons">Icons to use before new ones are made.</param>
    /// <param name="topShadow">Seen while there is something before the view, as the button to the start.</param>
    /// <param name="bottomShadow">Seen while there is something behind the view, as the button to the end.</param>
    public MultiSizeIconsScrollablePanelBase(
        IParentPanel? parent, Type iconType, Orientation orientation, Vec2 viewPortSize, Vec2 paddings, Vec2 deltaPosition,
        bool centerByOrientation = false, List<GameItemIconBase>? preloadedIcons = null, IZephObject? topShadow = null,
        IZephObject? bottomShadow = null, IZephObject? scrollToStartButton = null, IZephObject? scrollToEndButton = null,
        bool fullScrollScreenByX = false, bool fullScrollScreenByY = false, int fullScreenPaddingX = 0, int fullScreenPaddingY = 0,
        Action<float>? onScroll = null) : base("MultiSizeIconsScroll", true, parent, iconType)
    {
        _scrollView = (IZephStretchableScrollObject)view;
        _scrollView.onScroll += onScroll;
        _scrollView.onScroll += _ => refreshControls();
        view.x += deltaPosition.x;
        view.y += deltaPosition.y;
        foreach (var icon in preloadedIcons ?? [])
            adopt(icon);
        _scrollView.init(
            parent, orientation, viewPortSize, paddings, createItem, initItem, freeItem, centerByOrientation, preloadedIcons);
        (_topShadow, _bottomShadow) = (topShadow, bottomShadow);
        (_scrollToStartButton, _scrollToEndButton) = (scrollToStartButton, scrollToEndButton);
        _topShadow?.active = false;
        _bottomShadow?.active = false;
        ButtonHelper.setupButton(scrollToStartButton, scrollToStart);
        ButtonHelper.setupButton(scrollToEndButton, scrollToEnd);
        (view.width, view.height) = (viewPortSize.x, viewPortSize.y);
        FullScreenFit.keep(view, fullScrollScreenByX, fullScrollScreenByY, fullScreenPaddingX, fullScreenPaddingY, () => bind(itemsQuantity));
        view.active = true;
    }

    public override bool scrollEnabled { get => _scrollView.scrollEnabled; set => _scrollView.scrollEnabled = value; }
    public bool contentInUpperPosition => _scrollView.contentInUpperPosition;
    public bool contentInLowerPosition => _scrollView.contentInLowerPosition;

    protected override IZephObject createUIObject(string name, bool masked) => GameContext.gameObjectProvider.createStretchableUIScroll(name);

    public void scrollToStart() => scrollAtDataIndex(0);

    public void scrollToEnd() => scrollAtDataIndex(fullQuantity - 1);

    public override void scrollAtDataIndex(int index) => _scrollView.scrollTo(index);

    public override void refreshPageContent()
    {
        forEachIcon(icon => refreshIcon(icon.iconIndex, icon));
        _scrollView.refreshContentSize();
        refreshControls();
        dispatchFinishRefresh();
    }

    protected override void bind(int count) => _scrollView.initData(count);

    protected override GameItemIconBase createItem()
    {
        var icon = base.createItem();
        adopt(icon);
        return icon;
    }

    protected override void refreshIcon(int dataIndex, GameItemIconBase icon)
    {
        base.refreshIcon(dataIndex, icon);
        (icon.view.width, icon.view.height) = (icon.realWidth, icon.realHeight);
    }

    /// <summary>Every item has its icon already, so nobody has to wait for it.</summary>
    public override void scrollAtData(object? data, Action<GameItemIconBase?>? onComplete = null)
    {
        base.scrollAtData(data, onComplete);
        completeScrollAtData();
    }

    private void adopt(GameItemIconBase icon)
    {
        icon.multiSizeIconsScroll = this;
        icon.parentWindow = _parentWindow;
        icon.attachIcon(view);
    }

    private void refreshControls()
    {
        _topShadow?.active = !contentInUpperPosition;
        _scrollToStartButton?.active = !contentInUpperPosition;
        _bottomShadow?.active = !contentInLowerPosition;
        _scrollToEndButton?.active = !contentInLowerPosition;
    }
}

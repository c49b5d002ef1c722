/*
 * Holds what the bars at home and on a friend's farm share: the friends' strip, the buttons and
 * the alignment of the two corners. initPanel gives the strip this panel as its host and the
 * common buttons. Until then the members that reach into the strip return null or false or do
 * nothing, so callers needn't know whether the layout is there. Subclasses extend initPanel, the
 * updates and destroy, and call the base in each.
 */
namespace larkmoor.ui.panel;

/// <summary>The lower corners of the screen where friends are at hand: at home, and on the farm of one of them.</summary>
public abstract class FriendsHudPanel : HUDPanel, IBottomPanelResourceDropTarget, IParentPanel
{
    [Element] protected readonly IZephObject pnlRight = null!;
    [Element] protected readonly IZephObject pnlLeft = null!;
    [Element("friends")] protected readonly FriendsStrip _friends = null!;

    private protected readonly HudButtons _buttons;

    protected FriendsHudPanel(string name) : base(name) => _buttons = new HudButtons(this);

    /// <summary>
    /// Subscribers are accepted and forgotten: the accessors are empty, so no handler is kept and
    /// neither event can fire.
    /// </summary>
    public event Action? executeWhenRemoveFromScene { add { } remove { } }
    public event Action? executeWhenAddToScene { add { } remove { } }

    public bool isActive => true;
    public IZephObject? resourceView => view;
    public abstract IZephObject storageMovie { get; }
    public override IZephObject? unfolded => isInitialized ? _friends.unfolded : null;
    public override IZephObject? expandFriendsPanelButtonView => isInitialized ? _friends.expandButton : null;

    /// <summary>
    /// True only when the strip stood fully open and was told to close; while it unfolds or fades,
    /// isExpanded is false and the answer is false, too.
    /// </summary>
    public override bool fold()
    {
        if (!isInitialized || !_friends.isExpanded)
            return false;
        _friends.close();
        return true;
    }

    protected override void initPanel()
    {
        isInitialized = true;
        _friends.init(this, _buttons);
        dropCollector = new StorageDropCollector(pnlRight);
        pnlRight.addChildAtTop(_friends.view); // what has arrived isn't written over faces
    }

    public override void rearrangeGuiPanel()
    {
        if (!isInitialized)
            return;
        UiLayoutHelper.alignElementPosition(
            pnlRight, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.BottomCorner, 6 + UiLayoutHelper.rightSafeScreenShift, 1, true);
        UiLayoutHelper.alignElementPosition(
            pnlLeft, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.BottomCorner, 4 + UiLayoutHelper.leftSafeScreenShift, 2, true);
    }

    public override void updateGuiPanelsOnAction()
    {
        if (isInitialized)
            _friends.updateRequests();
    }

    public override void destroy()
    {
        if (isInitialized)
            _friends.destroy();
        base.destroy();
    }
}

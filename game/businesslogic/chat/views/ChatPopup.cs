namespace larkmoor.businesslogic.chat.views;

/// <summary>A small window over the chat, in the same corner. The farm goes on behind it.</summary>
public abstract class ChatPopup : UIWindow
{
    [Element("CloseButton")] protected readonly IZephObject _closeButtonView = null!;

    public override bool withAnimation => false;
    public override bool needHideGuiOnShow => false;
    public override bool needDisableFieldOnShow => false;
    public override bool needDisableGuiOnShow => false;

    protected override void addShadowBack()
    {
    }

    public override void alignWindowPosition()
    {
        UiLayoutHelper.alignElementPosition(loadedView, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.BottomCorner);
        base.alignWindowPosition();
    }
}

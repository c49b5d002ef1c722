using engine.core.gameobject.core;
using engine.core.gameobject.display;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.world.useractions;
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;

namespace larkmoor.gameobjects.display;

/// <summary>The tooltips over a map object of the farm.</summary>
public class LarkmoorGameObjectUI(ObjectBase owner) : GameObjectUI(owner)
{
    public virtual bool isClickTooltipDisplayed => false;
    public virtual bool isCropsTooltipDisplayed => false;
    public virtual bool isPostWithGiftTooltipDisplayed => false;

    /// <summary>What the bubble says has changed.</summary>
    public virtual void refreshIconsTooltip()
    {
    }

    public virtual void showIconsTooltip(UserActionBase? tool)
    {
    }

    public virtual void hideIconsTooltip()
    {
    }

    public virtual void showClickTooltip(UserActionBase tool, Action<ObjectBase, ObjectBaseClickTooltipItemInfo> onItemSelected)
    {
    }

    public virtual void hideClickTooltip()
    {
    }

    public virtual void showCropsTooltip(UserActionBase tool, Action<ObjectBase, ObjectBaseCropsTooltipItemInfo> onCropSelected)
    {
    }

    public virtual void hideCropsTooltip()
    {
    }

    public virtual void showPostWithGiftTooltip(UserActionBase tool, Action<ObjectBase, ObjectBaseCropsTooltipItemInfo> onSelected)
    {
    }

    public virtual void hidePostWithGiftTooltip()
    {
    }

    public virtual void showHoldTooltip(UserActionBase tool, float holdTime, Action onHoldComplete)
    {
    }

    public virtual void hideHoldTooltip()
    {
    }

    public virtual void showMoveTooltip(UserActionBase tool, Action onSendToShed, Action onRotate, Action onAccept, Action onCancel, Action onSell)
    {
    }

    public virtual void hideMoveTooltip()
    {
    }

    public virtual void showBuyTooltip(UserActionBase tool, Action onRotate, Action onAccept, Action onCancel)
    {
    }

    public virtual void hideBuyTooltip()
    {
    }

    public virtual bool updateBuyTooltipPosition() => false;
}

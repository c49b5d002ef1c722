namespace engine.core.ui.controls.popuptext;

/// <summary>A bubble about an item.</summary>
public abstract class ItemPopupTextView : PopupView
{
    public IZephObject? backgroundView => backView;

    public abstract void setItemMeta(ItemMeta itemMeta);
}

namespace engine.core.ui.controls.popuptext;

/// <summary>A list of buttons beside a control.</summary>
public abstract class PopupButtonsView : PopupView
{
    public IZephObject? backgroundView => backView;

    /// <param name="data">"target" names what the buttons are for, "dataList" holds them.</param>
    public abstract void setData(Dictionary<string, object?> data);
}

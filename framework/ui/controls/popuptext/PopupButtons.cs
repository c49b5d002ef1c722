/*
 * Offers buttons described by a dictionary, either fixed or asked from a function. readContent
 * fetches it when the popup opens, and again on timer ticks with autoUpdate. Frame updates keep
 * handing it to the view, so the buttons can change while the place stays.
 */
namespace engine.core.ui.controls.popuptext;

/// <summary>A list of buttons, opened by a click on a control. It stays where it appeared, so that nobody misses a button.</summary>
public class PopupButtons : ClickPopup<PopupButtonsView>
{
    private readonly Func<Dictionary<string, object?>>? _getData;
    private Dictionary<string, object?>? _data;

    public PopupButtons(Func<Dictionary<string, object?>>? getData, Align align, bool autoUpdate, float showDelay)
        : this(null, getData, false, align, autoUpdate, showDelay)
    {
    }

    public PopupButtons(
        IZephObject? clickObject, Func<Dictionary<string, object?>>? getData, bool needScaleClickObject, Align align, bool autoUpdate, float showDelay)
        : base(clickObject, needScaleClickObject, align, autoUpdate, showDelay) => _getData = getData;

    public PopupButtons(IZephObject? clickObject, Dictionary<string, object?>? data, bool needScaleClickObject, Align align, float showDelay)
        : base(clickObject, needScaleClickObject, align, false, showDelay) => _data = data;

    /// <summary>
    /// ClickPopup.place does nothing once the popup is displayed. If the data turns null the view
    /// goes out of sight, so the next data waits out the delay and is placed anew.
    /// </summary>
    protected override bool followsControl => false;
    protected override bool hasContent => _data != null;

    protected override PopupButtonsView? createView() => GameContext.popupsController.createPopupButtonsView();
    protected override void fill(PopupButtonsView view) => view.setData(_data!);

    protected override void readContent()
    {
        if (_getData != null)
            _data = _getData();
    }
}

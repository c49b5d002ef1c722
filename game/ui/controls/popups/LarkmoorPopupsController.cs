/*
 * Decides what popups are made of: the type properties name the popup classes, and the create
 * methods give a new view at each call, or null for items.
 */
using tamvikwrapper.popups;

namespace larkmoor.ui.controls.popups;

/// <summary>The popups of the farm.</summary>
public sealed class LarkmoorPopupsController : PopupsController
{
    private const int TEXT_WIDTH = 360;

    public static LarkmoorPopupsController instance => GameRoot.single<LarkmoorPopupsController>();

    public override Type popupTextClassType => typeof(LarkmoorPopupText);
    public override Type uiPopupTextClassType => typeof(LarkmoorUIPopupText);

    public override PopupTextView createTextPopupView() => new TamvikPopupTextView("windows/PopupView.json", TEXT_WIDTH);
    /// <summary>
    /// LarkmoorPopupText takes this instead of the plain view in the park, but only when its cache
    /// has no free one.
    /// </summary>
    public override PopupTextView createFirClickerTextPopupView() => new TamvikFirClickerPopupTextView();
    public override UIPopupTextView createUIPopupTextView() => new TamvikUIPopupTextView("windows/UIPopupTextView.json");
    public override ItemPopupTextView? createItemPopupTextView() => null;
    public override PopupButtonsView createPopupButtonsView() => new TamvikPopupButtonsView();
}

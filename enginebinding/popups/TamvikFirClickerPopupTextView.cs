namespace tamvikwrapper.popups;

/// <summary>The bubble of the winter park.</summary>
public sealed class TamvikFirClickerPopupTextView() : TamvikPopupTextView("windows/FirClickerPopupView.json", MAX_WIDTH)
{
    public const int MAX_WIDTH = 360;
}

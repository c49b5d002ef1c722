/*
 * Holds the two texts of a click popup, given either as fixed strings or as getters. readContent
 * copies what the getters return into the same fields that the fixed strings fill, so hasContent
 * and fill work alike for both.
 */
namespace engine.core.ui.controls.popuptext;

/// <summary>A title and a description, opened by a click on a control.</summary>
public abstract class UIPopupText : ClickPopup<UIPopupTextView>
{
    private readonly Func<string>? _getTitleText;
    private readonly Func<string>? _getDescriptionText;
    private string? _titleText;
    private string? _descriptionText;

    protected UIPopupText(Func<string>? getTitleText, Func<string>? getDescriptionText, Align align, bool autoUpdate, float showDelay)
        : this(null, getTitleText, getDescriptionText, false, align, autoUpdate, showDelay)
    {
    }

    /// <summary>
    /// PopupsController makes the concrete class by reflection from a list of arguments, so a
    /// changed parameter order in its constructors still compiles and fails only at run time.
    /// </summary>
    protected UIPopupText(
        IZephObject? clickObject, Func<string>? getTitleText, Func<string>? getDescriptionText, bool needScaleClickObject, Align align, bool autoUpdate,
        float showDelay) : base(clickObject, needScaleClickObject, align, autoUpdate, showDelay) =>
        (_getTitleText, _getDescriptionText) = (getTitleText, getDescriptionText);

    protected UIPopupText(IZephObject? clickObject, string? titleText, string? descriptionText, bool needScaleClickObject, Align align, float showDelay)
        : base(clickObject, needScaleClickObject, align, false, showDelay) => (_titleText, _descriptionText) = (titleText, descriptionText);

    /// <summary>
    /// Only null counts as missing: a title of "" beside a description passes, a null title beside
    /// the same description doesn't.
    /// </summary>
    protected override bool hasContent => _titleText != null && _descriptionText != null;

    protected override UIPopupTextView? createView() => GameContext.popupsController.createUIPopupTextView();
    protected override void fill(UIPopupTextView view) => view.setText(_titleText, _descriptionText);

    protected override void readContent()
    {
        // Without a getter the fixed string stays.
        if (_getTitleText != null)
            _titleText = _getTitleText();
        if (_getDescriptionText != null)
            _descriptionText = _getDescriptionText();
    }
}

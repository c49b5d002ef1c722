/*
 * Leaves all behaviour to UIPopupText and only hands the constructors' arguments on;
 * LarkmoorPopupsController names this type for popups with a title and a description.
 */
namespace larkmoor.ui.controls.popups;

public sealed class LarkmoorUIPopupText : UIPopupText
{
    public LarkmoorUIPopupText(Func<string>? getTitleText, Func<string>? getDescriptionText, Align align, bool autoUpdate, float showDelay)
        : base(getTitleText, getDescriptionText, align, autoUpdate, showDelay)
    {
    }

    public LarkmoorUIPopupText(
        IZephObject? clickObject, Func<string>? getTitleText, Func<string>? getDescriptionText, bool needScaleClickObject, Align align, bool autoUpdate,
        float showDelay) : base(clickObject, getTitleText, getDescriptionText, needScaleClickObject, align, autoUpdate, showDelay)
    {
    }

    /// <summary>
    /// The texts are fixed strings here, so there is no autoUpdate to choose, as there is where
    /// functions supply them.
    /// </summary>
    public LarkmoorUIPopupText(IZephObject? clickObject, string? titleText, string? descriptionText, bool needScaleClickObject, Align align, float showDelay)
        : base(clickObject, titleText, descriptionText, needScaleClickObject, align, showDelay)
    {
    }
}

namespace engine.core.ui.controls.popuptext;

/// <summary>Makes popups, in the classes and with the views that the game has for them.</summary>
public abstract class PopupsController
{
    /// <summary>Derives from <see cref="PopupText"/> and has its constructors.</summary>
    public abstract Type popupTextClassType { get; }

    /// <summary>Derives from <see cref="UIPopupText"/> and has its constructors.</summary>
    public abstract Type uiPopupTextClassType { get; }

    public abstract PopupTextView createTextPopupView();

    /// <summary>In the style of the Christmas park.</summary>
    public abstract PopupTextView createFirClickerTextPopupView();

    public abstract UIPopupTextView createUIPopupTextView();

    /// <summary>None in a game without such popups.</summary>
    public abstract ItemPopupTextView? createItemPopupTextView();

    public abstract PopupButtonsView createPopupButtonsView();

    public PopupText creatPopupText(Func<string>? getText, Align align, bool autoUpdate, float showDelay) =>
        make<PopupText>(popupTextClassType, getText, align, autoUpdate, showDelay);

    public PopupText creatPopupText(IZephObject? overObject, Func<string>? getText, Align align, bool autoUpdate, float showDelay) =>
        make<PopupText>(popupTextClassType, overObject, getText, align, autoUpdate, showDelay);

    public PopupText creatPopupText(IZephObject? overObject, string? text, Align align, float showDelay) =>
        make<PopupText>(popupTextClassType, overObject, text, align, showDelay);

    public UIPopupText creatUIPopupText(Func<string>? getTitleText, Func<string>? getDescriptionText, Align align, bool autoUpdate, float showDelay) =>
        make<UIPopupText>(uiPopupTextClassType, getTitleText, getDescriptionText, align, autoUpdate, showDelay);

    public UIPopupText creatUIPopupText(
        IZephObject? clickObject, Func<string>? getTitleText, Func<string>? getDescriptionText, bool needScaleClickObject, Align align, bool autoUpdate,
        float showDelay) =>
        make<UIPopupText>(uiPopupTextClassType, clickObject, getTitleText, getDescriptionText, needScaleClickObject, align, autoUpdate, showDelay);

    public UIPopupText creatUIPopupText(
        IZephObject? clickObject, string? titleText, string? descriptionText, bool needScaleClickObject, Align align, float showDelay) =>
        make<UIPopupText>(uiPopupTextClassType, clickObject, titleText, descriptionText, needScaleClickObject, align, showDelay);

    /// <summary>Forgets the views that are kept for the next popups, which then get new ones.</summary>
    public void clearCaches()
    {
        PopupText.clearCache();
        UIPopupText.clearCache();
        ItemPopupText.clearCache();
        PopupButtons.clearCache();
    }

    /// <summary>Closes what was opened by a click.</summary>
    public void hideActive() => PopupsInFront.instance.hideAll();

    private static T make<T>(Type type, params object?[] arguments) => (T)Activator.CreateInstance(type, arguments)!;
}

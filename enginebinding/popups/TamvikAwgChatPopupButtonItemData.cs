using engine.core.ui.icons.bases;

namespace tamvikwrapper.popups;

/// <summary>One button of a popup list.</summary>
/// <param name="textKey">Its text, by key.</param>
/// <param name="handler">What a click does.</param>
/// <param name="isDeveloperOption">Only developers get it, and see so.</param>
public sealed class TamvikAwgChatPopupButtonItemData(string textKey, Action? handler, bool isDeveloperOption = false) : GameItemIconBaseDataEntity
{
    public string textKey { get; } = textKey;
    public Action? handler { get; } = handler;
    public bool isDeveloperOption { get; } = isDeveloperOption;
}

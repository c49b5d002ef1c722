/*
 * Draws one button of a popup list from its data entity and runs the entity's handler on a click.
 * initResourcesIcon finds the parts in the loaded view and has to run before onRefresh, which
 * fills them and picks one of two backgrounds.
 */
using engine.core.ui.icons.bases;

namespace tamvikwrapper.popups;

/// <summary>A row of a popup list: a button that grows a little under the pointer.</summary>
public sealed class TamvikPopupButtonsItemIcon : GameItemIconBase
{
    private const float SCALE_UNDER_POINTER = 1.02f;

    private IZephObject? _buttonBackgroundView;
    private IZephObject? _developerButtonBackgroundView;
    private ITextFieldZephObject? _buttonTextView;

    public override string resourcePath => "windows/TamvikPopupButtonsItemIcon.json";
    public override string resourceClass => "TamvikPopupButtonsItemIcon";
    public override IZephObject? onMouseOverObject => view;

    /// <summary>
    /// Null for no entity or one of another kind. The row then shows neither background nor text,
    /// and a click does nothing.
    /// </summary>
    private TamvikAwgChatPopupButtonItemData? data => IconDataEntity as TamvikAwgChatPopupButtonItemData;

    protected override void initResourcesIcon()
    {
        _buttonBackgroundView = loadedView!.getChild("ButtonBackground");
        _developerButtonBackgroundView = loadedView.getChild("DeveloperButtonBackground");
        _buttonTextView = loadedView.getChild<ITextFieldZephObject>("ButtonText");
    }

    public override void onRefresh()
    {
        // Both patterns fail on null, so at most one background is on.
        _buttonBackgroundView!.active = data is { isDeveloperOption: false };
        _developerButtonBackgroundView!.active = data is { isDeveloperOption: true };
        _buttonTextView!.text = data == null ? "" : StringHelper.toUpperCurrentCulture(GameContext.text[data.textKey]);
        base.onRefresh();
    }

    /// <summary>
    /// Scales are absolute, so entering twice doesn't make the row grow twice, and 1 restores it
    /// exactly.
    /// </summary>
    protected override void onMouseOver(IZephObject element) => view.setScale(SCALE_UNDER_POINTER, SCALE_UNDER_POINTER, SCALE_UNDER_POINTER);
    protected override void onMouseOut(IZephObject element) => view.setScale(1, 1, 1);
    protected override void onMouseClick(IZephObject element, float x, float y) => data?.handler?.Invoke();
}

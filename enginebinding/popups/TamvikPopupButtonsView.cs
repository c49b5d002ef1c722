/*
 * Shows a column of buttons on a background that grows with their number. Layout and data may come
 * in either order; the load callback and setData both call update(), which waits until it has
 * both. Rows are drawn by TamvikPopupButtonsItemIcon inside a scroll panel whose scrolling is off,
 * so the panel must be as high as all its rows.
 */
using engine.core.ui;
using engine.core.ui.controls.popuptext;
using engine.core.ui.panel;

namespace tamvikwrapper.popups;

/// <summary>Buttons one under the other. They are built anew only for another target.</summary>
public sealed class TamvikPopupButtonsView : PopupButtonsView
{
    private const int SIDES = 8;
    private const int ENDS = 20;
    private const int BUTTONS_LIST_ROWS_COUNT = 4;

    private static readonly (int width, int height) BUTTONS_LIST_ICON_SIZE = (550, 88);

    private InfiniteScrollablePanelBase? _buttonsList;
    /// <summary>
    /// Null means that setData was never called; an empty list is valid data and gives a popup
    /// without buttons.
    /// </summary>
    private List<object?>? _data;
    private string? _target;

    public TamvikPopupButtonsView()
    {
        view = PopupLayout.makeRoot("PopupViewRoot", takesPointer: true);
        PopupLayout.load(view, "PopupButtonsView", "windows/PopupButtonsView.json", loaded =>
        {
            backView = loaded.getChild("Background");
            _buttonsList = new InfiniteScrollablePanelBase(
                null, typeof(TamvikPopupButtonsItemIcon), Orientation.Vertical, new Table(BUTTONS_LIST_ROWS_COUNT, 1), BUTTONS_LIST_ROWS_COUNT,
                new Vec2(0, 0), new Vec2(BUTTONS_LIST_ICON_SIZE.width, BUTTONS_LIST_ICON_SIZE.height), centerByOrientation: true);
            _buttonsList.attachPanel(loaded.getChild("ButtonsListAnchor")!);
            _buttonsList.scrollEnabled = false;
            update();
        });
    }

    public override void setData(Dictionary<string, object?> data)
    {
        string? target = data.GetValueOrDefault("target") as string;
        // Only the target is compared, so a changed dataList for the same target is ignored. The
        // null check lets the first call through even when its target is null, like the initial
        // _target.
        if (_data != null && target == _target)
            return;
        _target = target;
        // Copies the list, so later changes to the caller's don't reach the rows. A missing entry
        // or one of another type becomes an empty list.
        _data = [.. (data.GetValueOrDefault("dataList") as IEnumerable<object?>) ?? []];
        update();
    }

    private void update()
    {
        if (backView == null || _buttonsList == null || _data == null)
            return;
        // All buttons can be reached, however many there are.
        int height = BUTTONS_LIST_ICON_SIZE.height * _data.Count;
        _buttonsList.view.height = height;
        _buttonsList.reloadPanelData(_data);
        _buttonsList.refreshPageContent();
        // Three buttons give a list 264 high and a background of 550 + 16 = 566 by 264 + 40 = 304.
        backView.width = BUTTONS_LIST_ICON_SIZE.width + 2 * SIDES;
        backView.height = height + 2 * ENDS;
    }
}

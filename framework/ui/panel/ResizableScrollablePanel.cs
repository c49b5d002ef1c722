/*
 * Counts the icons that report a finished refresh and, when the count reaches the filled cells,
 * lines up each row by real widths. Adding an icon hides the panel; only a completed alignment
 * shows it.
 */
namespace engine.core.ui.panel;

/// <summary>Icons of their own widths side by side. They are placed when all of them have drawn themselves.</summary>
public class ResizableScrollablePanel(
    IParentPanel? parent, Table tableSize, int scrollItemsCount = 0, Action<object?, GameItemIconBase>? onUpdateIconDataHandlerCallback = null)
    : ScrollablePanelBase(parent, tableSize, scrollItemsCount, onUpdateIconDataHandlerCallback)
{
    private int _refreshedIcons;

    protected override void addItemToPanel(int index, GameItemIconBase icon)
    {
        icon.attachIcon(this, index, itemsCellSize);
        (icon.view.x, icon.view.y) = (0, 0);
        view.active = false;
    }

    public override void refreshPageContent()
    {
        // Must come before the base call, as icons may report while it fills them.
        _refreshedIcons = 0;
        base.refreshPageContent();
    }

    public override void onIconRefreshComplete()
    {
        if (++_refreshedIcons == countVisiblesIcons)
            alignIcons();
    }

    public override void alignIcons()
    {
        // With no filled cells 0 < 0 is false, so the base refresh's own call still shows the
        // panel.
        if (_refreshedIcons < countVisiblesIcons)
            return;
        view.setPosition(0, 0, 0);
        for (int row = 0; row < tableSize.row; row++)
        {
            var icons = objectsIcons!.Skip(row * tableSize.column).Take(tableSize.column).Where(icon => icon.visible).ToArray();
            if (!Array.TrueForAll(icons, icon => icon.initialized))
                return;
            if (!centerByX)
                continue;
            float left = -icons.Sum(icon => icon.realWidth) * 0.5f;
            foreach (var icon in icons)
            {
                float width = icon.realWidth;
                // An icon no wider than its cell lands at left plus half a cell: cells of 100 with
                // widths 60 and 40 start at -50 and give 0 and 60.
                icon.view.x = left + Math.Abs(itemsCellSize.x - width) * 0.5f + width * 0.5f;
                left += width;
            }
        }
        view.active = true;
    }
}

namespace engine.core.ui.panel;

/// <summary>Lays its icons out before it fills them, so that they know their places when they draw themselves.</summary>
public class DelayedScrollablePanelBase(
    IParentPanel? parent, Table tableSize, int scrollItemsCount = 0, Action<object?, GameItemIconBase>? onUpdateIconDataHandlerCallback = null)
    : ScrollablePanelBase(parent, tableSize, scrollItemsCount, onUpdateIconDataHandlerCallback)
{
    public override void refreshPageContent()
    {
        beginRefresh();
        List<(GameItemIconBase icon, object? item)> toFill = [];
        forEachCell((icon, isInUse, item) =>
        {
            if (!isInUse)
                return;
            icon.visible = true;
            toFill.Add((icon, item));
        });
        alignIcons();
        foreach (var (icon, item) in toFill)
            fill(icon, item);
        endRefresh();
    }
}

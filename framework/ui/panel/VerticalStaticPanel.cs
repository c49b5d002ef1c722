/*
 * Shows each item in the icon of the same index, makes the view as high as the items together and
 * stacks the icons from the top down. The page has to be made before a list with items arrives,
 * since the loop reads objectsIcons.
 */
namespace engine.core.ui.panel;

/// <summary>A column of icons as long as its list.</summary>
public class VerticalStaticPanel(Table tableSize) : PanelBase(tableSize, "VerticalStaticPanel")
{
    private IReadOnlyList<GameItemIconBaseDataEntity> _itemsData = [];

    public void reloadPanelData(IReadOnlyList<GameItemIconBaseDataEntity> items)
    {
        _itemsData = items;
        refreshPageContent();
    }

    private void refreshPageContent()
    {
        view.width = itemsCellSize.x;
        view.height = itemsCellSize.y * _itemsData.Count;
        view.y = panelCorrection.y - view.height * 0.5f;
        for (int i = 0; i < _itemsData.Count && i < objectsIcons!.Count; i++)
        {
            var icon = objectsIcons[i];
            icon.setup(_itemsData[i]);
            icon.visible = true;
            // Centred on the number of icons made: three cells 100 high stand at 100, 0 and -100.
            icon.view.y = itemsCellSize.y * (objectsIcons.Count * 0.5f - i - 0.5f);
        }
    }
}

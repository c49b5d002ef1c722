namespace larkmoor.businesslogic.achievements.controllers;

/// <summary>The rewards of an achievement. Once they can be taken they are one button, and say nothing of their own.</summary>
public sealed class AchievementRewardPanel(
    IParentPanel? parent, Table tableSize, int scrollItemsCount = 0, Action<object?, GameItemIconBase>? onUpdateIconDataHandlerCallback = null)
    : ResizableScrollablePanel(parent, tableSize, scrollItemsCount, onUpdateIconDataHandlerCallback)
{
    public bool interactive { get; private set; }

    public void reloadPanelData(IReadOnlyList<object?> items, bool interactive, object of)
    {
        this.interactive = interactive;
        reloadPanelData(items, of);
    }
}

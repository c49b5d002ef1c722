namespace tamvikwrapper;

/// <summary>What the engine's input leaves to the game. Without input there is nothing to settle.</summary>
public sealed class TamvikUISettings(EventRouter? eventSystem) : IUISettings
{
    public int pixelDragThreshold
    {
        get => (int)(eventSystem?.DragThreshold ?? 0);
        set => eventSystem?.DragThreshold = value;
    }

    public void writeInto(ITextFieldZephObject field) => eventSystem?.Focus = (field as TamvikTextFieldZephObject)?.inputComponent;

    public void keepWritten() => eventSystem?.Focus?.Keep();

    public void becomeAnother(IZephObject shown)
    {
        if (shown.rawData is Node node)
            eventSystem?.Renew(node);
    }
}

namespace engine.core.interfaces;

public interface IUISettings
{
    /// <summary>How far a press may move, in pixels, before it is a drag.</summary>
    int pixelDragThreshold { get; set; }

    /// <summary>What the player types goes into this field now.</summary>
    void writeInto(ITextFieldZephObject field);

    /// <summary>Escape takes nothing of what stands in the field into which the player writes.</summary>
    void keepWritten();

    /// <summary>The object shows something else from now on: a second press at the same place was not meant for that.</summary>
    void becomeAnother(IZephObject shown);
}

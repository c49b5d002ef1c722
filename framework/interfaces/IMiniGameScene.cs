namespace engine.core.interfaces;

/// <summary>What a puzzle offers the field on which it is played.</summary>
public interface IMiniGameScene
{
    /// <summary>Where the field is put.</summary>
    IZephObject scene { get; }

    /// <summary>The play window is open and the game runs; otherwise the pointer means nothing to the field.</summary>
    bool isGameFieldActive { get; }

    void onObjectSelected(MiniObjectBase piece);

    void onObjectUnSelected(MiniObjectBase piece)
    {
    }
}

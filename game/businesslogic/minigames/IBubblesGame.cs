using larkmoor.businesslogic.factory.models;

namespace larkmoor.businesslogic.minigames;

/// <summary>The game with the bubbles, as far as a workshop has to do with it: what one wins there hurries a product.</summary>
public interface IBubblesGame
{
    bool isEnoughLevelToPlay { get; }

    /// <summary>Moves since the row that comes in next could first be seen.</summary>
    int stepDeleteCells { get; }

    /// <summary>The product that the next points are for.</summary>
    void setCraftItem(FactorySlotItem craft);

    void openCurrentStateWindow(ParametersCollection? prms);
}

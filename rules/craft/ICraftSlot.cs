namespace engine.core.rules.craft;

/// <summary>One product in a workshop's line: it waits, is being made (then it has a deadline), or is finished.</summary>
public interface ICraftSlot
{
    Recipe recipe { get; }

    /// <summary>How often the recipe is made in this slot.</summary>
    int times { get; set; }

    /// <summary>Milliseconds of the owner's clock. What has passed is kept until the line runs on.</summary>
    long? deadline { get; set; }
    bool isFinished { get; set; }
}

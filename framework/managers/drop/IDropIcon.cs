namespace engine.core.managers.drop;

/// <summary>What flies or lies there for a reward.</summary>
public interface IDropIcon
{
    void init(DropItem dropItem, DropParams dropParams);

    /// <summary>Takes it away at once.</summary>
    void remove();

    /// <summary>Lets it come to its end soon.</summary>
    void collect();

    /// <summary>The camera has moved.</summary>
    void updatePosition();

    /// <summary>Windows that can wait do until it has arrived.</summary>
    bool disableShowWindow => true;
}

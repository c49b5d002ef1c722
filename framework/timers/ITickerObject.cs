namespace engine.core.timers;

/// <summary>Something with a moment at which it is to be called.</summary>
public interface ITickerObject
{
    /// <summary>The moment in client time; 0 or less when there is none.</summary>
    long milliseconds { get; }

    /// <summary>Its key in the schedule, which no two living owners share.</summary>
    string tickerID { get; }

    /// <summary>It goes on while the player looks at somebody else's farm.</summary>
    bool goesOnVisits => false;

    void onTick();
}

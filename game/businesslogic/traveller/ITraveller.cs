namespace larkmoor.businesslogic.traveller;

/// <summary>Who comes with the airship and leads expeditions, as far as his places on the farm have to do with him.</summary>
public interface ITraveller
{
    bool isSeasonActive { get; }
    bool isExpeditionActive { get; }

    /// <summary>Whatever his state calls for.</summary>
    void tryOpenTravellerWindow();
}

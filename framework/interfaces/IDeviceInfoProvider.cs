namespace engine.core.interfaces;

public interface IDeviceInfoProvider
{
    /// <summary>The same text over all runs on one device.</summary>
    string uniqueDeviceId { get; }
}

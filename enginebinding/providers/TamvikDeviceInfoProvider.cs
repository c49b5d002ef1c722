/*
 * Answers the engine's request for a device id with the id that DeviceFiles holds.
 */
using tamvikwrapper.storage;

namespace tamvikwrapper.providers;

public sealed class TamvikDeviceInfoProvider(DeviceFiles device) : IDeviceInfoProvider
{
    public string uniqueDeviceId => device.id;
}

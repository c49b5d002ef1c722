namespace larkmoor.server.features;

/// <summary>Those who prove themselves by a secret of their own: a guest's was made by his device, and developers share one.</summary>
public sealed class Guests : Feature
{
    public override void Fill(FeatureBook book)
    {
        foreach (string method in new[] { "device_id", "local_auth" }) book.Login(method, Task.FromResult);
    }
}

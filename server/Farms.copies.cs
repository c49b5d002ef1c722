namespace larkmoor.server;

/// <summary>Whole farms as documents.</summary>
public sealed partial class Farms
{
    /// <summary>All that is kept with the farm, as it was last committed. Its letters, and the clan that it is in, are not.</summary>
    public Json Copy(string farm) => store.Copy(farm);

    /// <summary>Puts a copied farm in the place of this one.</summary>
    public void LayOut(string farm, Json copy) => LayOutAsync(farm, copy).GetAwaiter().GetResult();

    async Task LayOutAsync(string farm, Json copy)
    {
        var seat = At(farm);
        using (await seat.Enter().ConfigureAwait(false))
        {
            var changes = new Changes(farm);
            var present = store.Copy(farm);
            foreach (string part in present["parts"].keys.Union(copy["parts"].keys)) changes.Parts.Add((part, (copy["parts"][part] is { exists: true } kept ? kept : Json.obj()).toText()));
            foreach (string id in present["objects"].keys.Union(copy["objects"].keys)) changes.Objects.Add((int.Parse(id), copy["objects"][id] is { exists: true } kept ? kept.toText() : null));
            await store.Save(changes).ConfigureAwait(false);
            seat.Place = null;
        }
    }
}

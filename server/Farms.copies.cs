namespace larkmoor.server;

/// <summary>Whole farms as documents.</summary>
public sealed partial class Farms
{
    /// <summary>All that is kept with the farm, as it was last committed. Its letters, and the clan that it is in, are not.</summary>
    public Json Copy(string farm) => store.Copy(farm);

    /// <summary>Puts a copied farm in the place of this one.</summary>
    /// <param name="left">When its player is to have left it, if that was later in truth.</param>
    public void LayOut(string farm, Json copy, DateTimeOffset? left = null) => LayOutAsync(farm, copy, left).GetAwaiter().GetResult();

    async Task LayOutAsync(string farm, Json copy, DateTimeOffset? left)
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
            if (left is not { } moment) return;
            await Finish(seat, earlier =>
            {
                SetBack.Mend(Take(seat), moment.ToUnixTimeMilliseconds());
                Take(seat).TakeChanges(earlier);
                return 0;
            }).ConfigureAwait(false);
        }
    }
}

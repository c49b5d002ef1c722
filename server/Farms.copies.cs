using larkmoor.server.features;

namespace larkmoor.server;

/// <summary>Whole farms as documents.</summary>
public sealed partial class Farms
{
    /// <summary>The note in a farm that was put back, until its player has heard of it.</summary>
    internal const string PutBack = "put_back";

    /// <summary>Hears of each farm or place that was damaged, and goes on from a copy.</summary>
    public event Action<string, FarmCopy>? WentBack;

    /// <summary>
    /// A few bytes that the disk has spoiled shut nobody out: his farm goes on from the youngest copy that has it whole. Any other reason
    /// why it can't be read, such as a want of memory, passes, and the farm is as good as ever.
    /// </summary>
    Place Load(string id)
    {
        try
        {
            return LoadWhole();
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or InvalidDataException || FolderTrouble.FaultOf(error) == FolderFault.Damaged)
        {
            if (store.GoBack(id, PutBack, Now) is not { } copy)
            {
                // Nobody could ever leave a clan that doesn't open. So it is empty, and its members are free.
                if (Place.KindOf(id) is Clan.Kind or ClanRegister.Kind) return store.Load(id, content);
                throw;
            }
            WentBack?.Invoke(id, copy);
            return LoadWhole();
        }

        Place LoadWhole()
        {
            var place = store.Load(id, content);
            place.Check();
            if (place is Farm farm) new OpenAnswer(farm).Forget(store.IsUnderway);
            return place;
        }
    }

    /// <summary>
    /// Looks for what the disk has spoiled, and has it go on from a copy, as its player would when he comes. When he stays away for long, no copy has
    /// it whole any more.
    /// </summary>
    public void Mend()
    {
        foreach (string id in store.Spoilt())
        {
            try
            {
                var seat = At(id);
                using (seat.Enter().GetAwaiter().GetResult()) Take(seat);
            }
            catch (Exception)
            {
                // The others can be mended all the same.
            }
        }
    }

    /// <summary>What the player did since that copy is gone, and he learns it from us.</summary>
    static bool TellOfCopy(Turn turn)
    {
        var note = turn.Farm.Part(PutBack);
        if (note.count == 0) return false;
        turn.Say("farm_was_put_back", ("{moment}", FarmCopy.Text(DateTimeOffset.FromUnixTimeMilliseconds(note.getLong("made")))));
        note.remove("made");
        return true;
    }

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

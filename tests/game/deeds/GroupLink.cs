namespace larkmoor.tests.deeds;

/// <summary>What the coast gives to who has lived there for another month.</summary>
public sealed class GroupLink : TriedFeature
{
    public override IEnumerable<Promise> Promises =>
        [new("present of the month", 31, turn => turn.Farm.Part("group_present")["items"].count > 0 ? $"{turn.Farm.Part("group_present").getInt("month")}" : null, player => player.act(4, "give_group_present"))];
}

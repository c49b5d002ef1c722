namespace larkmoor.server.features;

/// <summary>
/// While the settings try something out, each player has one of its variants, and keeps it. "tried_variants" names the tests and
/// how many variants each has.
/// </summary>
public sealed class TriedVariants : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.VariantOf = NumberOf;
        book.Element("abtest_manager_data", turn => Json.obj([.. Tests(turn).keys.Select(test => (test, (Json)NumberOf(turn, test)))]));
    }

    static Json Tests(Turn turn) => turn.Content.Settings["tried_variants"];

    /// <summary>Drawn from the farm's name, so that it stays the same without being written down.</summary>
    static int NumberOf(Turn turn, string test) => SharedRoll.value(turn.Farm.Id, test, 0, 0, Tests(turn).getInt(test) - 1);
}

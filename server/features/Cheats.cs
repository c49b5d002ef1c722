namespace larkmoor.server.features;

/// <summary>
/// What those may do to their farms who build the game. Features keep their own in <see cref="FeatureBook.Cheats"/>; here are those that
/// belong to none.
/// </summary>
public sealed class Cheats : Feature
{
    const int Most = 1_000_000_000;
    const long OfEach = 100;
    const string MapMode = "mgm";

    /// <summary>Modes by their commands, and what the client calls them.</summary>
    static readonly (string command, string mode)[] Modes = [("activate_map_generation_mode", MapMode), ("activate_hide_offer_mode", "hom"), ("activate_dialog_mode", "idma")];

    public override void Fill(FeatureBook book)
    {
        book.Attribute("is_developer", static turn => turn.isDeveloper ? "true" : null);
        book.Element("cheat_data", turn => turn.isDeveloper ? Part(turn.Farm).clone() : null);
        book.Command("developer_cheat", (turn, command) =>
        {
            if (!turn.isDeveloper) throw new Refused($"{command.Name}: not for this player.");
            if (!book.Cheats.TryGetValue(command.Text("cheat_cmd"), out var apply)) throw new Refused($"{command.Name}: nobody knows \"{command.Text("cheat_cmd")}\".");
            apply(turn, command);
            turn.TellAll();
        });
        foreach (var (name, mode) in Modes)
        {
            book.Cheats[name] = (turn, command) =>
            {
                Part(turn.Farm)[mode] = command.Text("active").Equals("true", StringComparison.OrdinalIgnoreCase);
                turn.Farm.Map.HasFogChanged = true; // who makes maps sees all of the land
            };
        }

        foreach (var (name, item) in new[] { ("add_gold", "gold"), ("add_coins", "coins"), ("add_exp", "exp") }) book.Cheats[name] = (turn, command) => Give(turn, command, turn.Item(item));
        book.Cheats["add_items_to_storage"] = (turn, command) =>
        {
            var item = turn.Item(command.Text("item"));
            if (Belongings.keepingOf(item) == Keeping.Nowhere && item.modelName is { Length: > 0 }) Turn.Change(turn.Shed, item.itemName, Math.Clamp(command.Long("quantity"), -turn.Shed.getLong(item.itemName), Most));
            else Give(turn, command, item);
        };
        book.Cheats["add_all_items_to_storage"] = (turn, _) =>
        {
            foreach (var item in turn.Content.Items.byName.Values.Where(item => item is { itemType: "inventory", pseudoItem: true })) turn.Give(item, OfEach);
        };

        book.Cheats["reset_location_field"] = (turn, _) => Trips.LayAnew(turn, turn.Farm.Location);
        book.Cheats["clear_field"] = (turn, _) => Clear(turn, _ => true);
        book.Cheats["clear_field_of_wild_object"] = (turn, _) => Clear(turn, it => it.Item.superClass?.StartsWith("wild_", StringComparison.Ordinal) == true);
    }

    /// <summary>As the player's program does, too, as long as he is a developer.</summary>
    internal static bool IsMakingMaps(Farm farm) => Part(farm).getBool(MapMode);

    /// <summary>In the books of gems, too. Nobody gets below nothing.</summary>
    static void Give(Turn turn, Command command, ItemRecord item) => turn.Rewards.Add(new Reward(item)
    {
        requiredQuantity = Math.Clamp(command.Long("quantity"), -Math.Min(Quantities.owned(turn, item), Most), Most), transactionType = Reward.ITEM_ACTION, cause = "type: developer.",
    });

    static void Clear(Turn turn, Func<MapObject, bool> goes)
    {
        foreach (var it in turn.Farm.Map.On(turn.Farm.Location).Where(goes).ToArray()) turn.Farm.Map.Remove(it);
    }

    static Json Part(Farm farm) => farm.Part("developer");
}

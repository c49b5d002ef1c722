/*
 * Registers what the client hears of the storage and the shed, and the commands that open a box or
 * send goods home. Both stores are keyed by item name, while the client speaks in item ids, so
 * ById translates for both answers. A command checks everything first and throws Refused before it
 * touches a store.
 */
namespace larkmoor.server.features;

/// <summary>The storage with its goods, and the shed with its objects.</summary>
public sealed class Stores : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.Element("storage_data", (turn, answer) =>
        {
            answer.Begin("storage_data");
            answer.Attribute("all", "true");
            foreach (var (id, quantity) in ById(turn, turn.Storage)) answer.Element("item", ("id", id), ("quantity", quantity));
            answer.End();
        });
        // ById gives quantities as text, which suits the storage's attributes; here they are
        // parsed back so that the client gets numbers.
        book.Element("shed_data", turn => Json.obj(("shed_items", Json.obj([.. ById(turn, turn.Shed).Select(item => (item.id, (Json)long.Parse(item.quantity)))]))));
        book.Balance("storage_size_was", "storage_data", turn => turn.Storage.Sum(quantity => quantity.asLong()));
        book.Command("open_resource_box", (turn, command) =>
        {
            if (turn.item(command.Int("itemID")) is not { } box || turn.Storage.getLong(box.itemName) < 1 || !Conditions.opensOn(box, turn.Farm.Location))
                throw new Refused($"{command.Name}: there is no box to open.");
            turn.Draw(command, box.dropRoot(), "open", box);
        });
        SendHome(book, "send_storage_items_home_free", "storage");
        SendHome(book, "send_shed_items_home_free", "shed");
        book.Begin += turn =>
        {
            foreach (var (name, quantity) in turn.Content.Settings["new_farm"]["storage"].members) turn.Storage[name] = quantity.asLong();
        };
    }

    /// <summary>All that there is of an item goes from the place where the player is to the farm.</summary>
    static void SendHome(FeatureBook book, string name, string store) => book.Command(name, (turn, command) =>
    {
        Json here = turn.Store(store, turn.Farm.Location), home = turn.Store(store, 0);
        // The "is var" part always matches and only keeps the quantity for the move below; less
        // than 1 is refused.
        if (turn.item(command.Int("item")) is not { } item || here.getLong(item.itemName) is var quantity && quantity < 1
            || !Belongings.goesHomeFree(item, turn.Farm.Location))
            throw new Refused($"{command.Name}: there is nothing that could go home.");
        here.remove(item.itemName);
        Turn.Change(home, item.itemName, quantity);
        if (store == "shed") turn.Events.Add(("send_home", item.itemName, 0, 1));
        // The store's name must fit an element registered in Fill: "shed" gives "shed_data".
        turn.Tell(store + "_data");
    });

    /// <summary>
    /// Entries whose name yields no item are left out, as they have no id to send.
    /// </summary>
    static IEnumerable<(string id, string quantity)> ById(Turn turn, Json store) =>
        from entry in store.members
        let item = turn.item(entry.Key)
        where item != null
        select (item.id.ToString(CultureInfo.InvariantCulture), entry.Value.asText());
}

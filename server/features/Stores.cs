using System.Globalization;
using engine.core.rules;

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
            foreach (var (id, quantity) in ById(turn, turn.Farm.Storage)) answer.Element("item", ("id", id), ("quantity", quantity));
            answer.End();
        });
        book.Element("shed_data", turn => Json.obj(("shed_items", Json.obj([.. ById(turn, turn.Farm.Shed).Select(item => (item.id, (Json)long.Parse(item.quantity)))]))));
        book.Balance("storage_size_was", "storage_data", turn => turn.Farm.Storage.Sum(quantity => quantity.asLong()));
        book.Command("open_resource_box", (turn, command) =>
        {
            if (turn.item(command.Int("itemID")) is not { } box || turn.Farm.Storage.getLong(box.itemName) < 1 || !Conditions.opensOn(box, turn.Farm.Location))
                throw new Refused($"{command.Name}: there is no box to open.");
            turn.Draw(command, box.dropRoot(), "open", box);
        });
        book.Begin += turn =>
        {
            foreach (var (name, quantity) in turn.Content.Settings["new_farm"]["storage"].members) turn.Farm.Storage[name] = quantity.asLong();
        };
    }

    static IEnumerable<(string id, string quantity)> ById(Turn turn, Json store) =>
        from entry in store.members
        let item = turn.item(entry.Key)
        where item != null
        select (item.id.ToString(CultureInfo.InvariantCulture), entry.Value.asText());
}

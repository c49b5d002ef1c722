/*
 * Guards the making of items that have an entry in the "relic_bonuses" setting, and pays that
 * entry's instant reward once per farm. Both handlers find the entry by the item's name through
 * Bonus; what was paid is marked in the farm's "relics" part.
 */
namespace larkmoor.server.features;

/// <summary>Relics are bought with their parts, once each. What one pays besides is taken once, too.</summary>
public sealed class Relics : Feature
{
    const string Element = "relic_manager_data", Item = "item_name", Alias = "alias";

    /// <summary>How the books of gold call what one pays.</summary>
    const int InstantReward = 350;

    public override void Fill(FeatureBook book)
    {
        book.Element(Element, turn => Json.obj(("ra", Taken(turn).clone())));
        book.Before += (turn, command) =>
        {
            // An item without a bonus passes. With one, the order is refused when the item is
            // unlocked already or the quantity isn't 1; a missing quantity counts as 1.
            if (command.Name == "create" && turn.item(command.Text("className")) is { } item && Bonus(turn, item.itemName).exists && (turn.isUnlocked(item.id) || command.Int("quantity", 1) != 1))
                throw new Refused($"{command.Name}: there is only one {item.itemName}.");
        };
        book.Command("relic_take_instant_reward", (turn, command) =>
        {
            var relic = turn.Item(command.Text(Item));
            var bonus = Bonus(turn, relic.itemName);
            if (!bonus.exists || !turn.isUnlocked(relic.id) || Taken(turn).has(bonus.getText(Alias))) throw new Refused($"{command.Name}: there is nothing to take.");
            // The mark goes by the bonus's alias, not by the item's name, and the check above
            // reads the same key.
            Taken(turn)[bonus.getText(Alias)] = true;
            turn.Cause = (InstantReward, "");
            turn.Draw(command, bonus, "instant_reward");
        });
    }

    static Json Taken(Turn turn) => turn.Farm.Part("relics");
    static Json Bonus(Turn turn, string relic) => turn.Content.Settings["relic_bonuses"][relic];
}

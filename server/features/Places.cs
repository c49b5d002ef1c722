/*
 * Decides which ground is open, tells the client its location and the farmer who stands there, and
 * stores how many chops the player makes at once. The answers are built from the farm's own data
 * and the content's settings each time they are asked for.
 */
using engine.core.rules;

namespace larkmoor.server.features;

/// <summary>Where the player is, and who stands on his farm.</summary>
public sealed class Places : Feature
{
    const int Farmer = 100000;

    public override void Fill(FeatureBook book)
    {
        // Only the home location, number 0, has closed ground: there an item that can't stand in
        // water depends on HomeLand, and on whether a bridge is placed.
        book.IsOpenGround = (turn, item, x, y) =>
            turn.Farm.Location != 0 || item.waterPassable || HomeLand.isOpen(x, y, turn.placed(HomeLand.BRIDGE) > 0);
        book.Element("location_data", turn => Json.obj(
            ("cla", turn.Farm.Location), ("cca", turn.Farm.Player.getText("combo", "1")),
            ("opl", Json.array(turn.Farm.Part("locations").keys, id => int.Parse(id)))));
        book.Command("change_user_combo", (turn, command) =>
        {
            string combo = command.Text("comboValue");
            if (!turn.Content.Settings["combo_settings"]["allowed_combinations"].Any(size => size.asText() == combo))
                throw new Refused($"{command.Name}: nobody chops so many at once.");
            turn.Farm.Player["combo"] = combo;
        });
        book.Element("heroes", (turn, answer) =>
        {
            // Without the farmer in the content not even an empty element is written.
            if (!turn.Content.Items.byId.ContainsKey(Farmer)) return;
            // The farmer's place comes from the settings for new farms, so it is the same for all
            // players.
            var place = turn.Content.Settings["new_farm"]["farmer"];
            answer.Begin("heroes");
            answer.Begin("farmer");
            answer.Attribute("id", Farmer);
            answer.Attribute("current_hero", "true");
            answer.Attribute("farm_id", turn.Farm.Id);
            answer.Attribute("avatar_name", turn.Farm.Player.getText("name"));
            answer.Attribute("sex", turn.Farm.Player.getInt("sex", 2));
            answer.Attribute("x", place.getInt("x"));
            answer.Attribute("y", place.getInt("y"));
            answer.End();
            answer.End();
        });
    }
}

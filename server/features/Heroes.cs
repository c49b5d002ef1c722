/*
 * Tells the client of one hero, the farmer, by writing nested elements straight into the answer
 * whenever "heroes" is asked for.
 */
namespace larkmoor.server.features;

/// <summary>Who stands on the farm.</summary>
public sealed class Heroes : Feature
{
    const int Farmer = 100000;

    public override void Fill(FeatureBook book)
    {
        book.Element("heroes", (turn, answer) =>
        {
            // This must come before the first Begin: content without the farmer's item then gets
            // no element, not a half-written one.
            if (!turn.Content.Items.byId.ContainsKey(Farmer)) return;
            // His place comes from the settings, not from anything kept on the farm.
            var place = turn.Content.Settings["new_farm"]["farmer"];
            answer.Begin("heroes");
            answer.Begin("farmer");
            answer.Attribute("id", Farmer);
            answer.Attribute("current_hero", "true");
            answer.Attribute("farm_id", turn.Farm.Id);
            answer.Attribute("avatar_name", turn.Farm.Player.getText("name"));
            answer.Attribute("sex", AvatarCustomization.GenderOf(turn));
            answer.Attribute("x", place.getInt("x"));
            answer.Attribute("y", place.getInt("y"));
            answer.End();
            answer.End();
        });
    }
}

/*
 * Changes the skin of a placed building, if the skin exists, is not locked and leaves the building
 * room where it stands.
 */
namespace larkmoor.server.features;

/// <summary>Buildings change their looks.</summary>
public sealed class Skins : Feature
{
    public override void Fill(FeatureBook book) => book.Command("change_customize_skin", (turn, command) =>
    {
        var it = turn.Target(command);
        int skin = command.Int("new_skin");
        if (!it.Item.customizeEnabled || skin < 0 || skin >= it.Item.customizeSkins.count || turn.IsLocked(it.Item.customizeSkins[skin]["object_states"][0]["drop"], "buy_skin"))
            throw new Refused($"{command.Name}: {it.Item.itemName} has no such looks.");
        int worn = it.Skin;
        // CanPlace judges the building as it is, so the new skin is put on first and the old one
        // given back before refusing. Rotation 0 is what was tested.
        it.Skin = skin;
        if (!turn.CanPlace(it, it.X, it.Y, 0))
        {
            it.Skin = worn;
            throw new Refused($"{command.Name}: {it.Item.itemName} has no room for it.");
        }
        turn.Farm.Map.Touch(it).Rotation = 0;
    });
}

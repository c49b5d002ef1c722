/*
 * Random play picks one office and acts on the state of its single item: collect, hurry, expand or
 * ask a new question. Prepare and Equip open this up early by lowering levels, setting small
 * prices and building an office.
 */
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>The drawing office, where things are found out.</summary>
public sealed class Draftsman : TriedFeature
{
    public override double Share => 5;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        // The order matters: a finished item must be caught before the case for any item at all. A
        // draw that fails its guard ends up in the last case and asks a question.
        switch (player.Pick(farm.Standing<FactoryDraftsman>()))
        {
            case null: break;
            case { singleItem: { isFinished: true } found } office: player.Do("hear what was found out", () => office.collectProduct(found, null)); break;
            case { singleItem: { } thought } office when player.Next(3) == 0: player.Do("hurry a thought", () => office.speedUpByPremium(thought)); break;
            case { singleItem: null, canBuild: true } office when player.Next(6) == 0: player.Do("give a thinker room", office.completeBuild); break;
            case var office:
                if (player.Pick(office.factoryCraftItemsData) is { } question) player.Do("ask a question", () => office.startCreateProduct(question.itemMeta!, []));
                break;
        }
    }

    public override void Prepare(Json content)
    {
        var items = content["items_by_name"];
        foreach (string house in new[] { "drawing_office_old", "drawing_office_1", "drawing_office_2" })
            items[house].set("requiredLevel", 1)["objectStates"][0]["drop"].set("produce_build", TriedContent.Price("coins", 2));
        // Each step lists item names, and only the first draftsman drop of an item's first state
        // is rewritten.
        foreach (var name in items["drawing_office_3"]["allStepsCraftItems"].members.SelectMany(step => step.Value))
            items[name.asText()].set("requiredLevel", 1)["objectStates"][0]["drop"]["craft_draftsman"][0].set("stage_length", "40m").set("items", TriedContent.Price("coins", 2)[0]["items"]);
    }

    /// <summary>
    /// A class name missing from the content gives null here and doesn't rule the quest out.
    /// </summary>
    public override bool IsForHim(Content content, TaskRecord quest) => !quest.goal.Any(goal => content.Items.byName.GetValueOrDefault(goal.getText("className"))?.superClass == "factory_draftsman");

    public override void Equip(Turn turn) => Build(turn, "drawing_office_1");
}

/*
 * Gives a research house its commands on top of the line of a workshop: collecting and speeding up
 * by gold are taken from Factories, while Create and Hurry are its own. Both get a Workshop from
 * Factories.Command, which saves it after true and tells the client everything anew after false.
 * Create begins nothing while the line holds a slot, and a house with a filled line can't be
 * raised.
 */
using engine.core.rules.craft;

namespace larkmoor.server.features;

/// <summary>A house in which somebody finds out one thing at a time, also while the player is away.</summary>
public sealed class Draftsman : Feature
{
    /// <summary>What a film is worth; whatever the client says.</summary>
    const long Film = 30 * 60_000;

    public override void Fill(FeatureBook book)
    {
        Factories.Command(book, ResearchRules.isHouse, "draftsman_create_product", Create);
        Factories.Command(book, ResearchRules.isHouse, "draftsman_collect_product", Factories.Collect);
        Factories.Command(book, ResearchRules.isHouse, "speed_up_by_gold", Factories.SpeedUp);
        Factories.Command(book, ResearchRules.isHouse, "draftsman_speed_up_by_video", Hurry);
        // The next step would begin with an empty desk.
        book.Command("complete_build", ResearchRules.isHouse, (turn, command, it) =>
        {
            if (new Workshop(turn, it).Line.Count > 0) turn.TellAll();
            else Buildings.Raise(turn, command, it);
        });
    }

    static bool Create(Turn turn, Command command, Workshop workshop)
    {
        // What the house can't know at all is refused with an exception; what is only impossible
        // at the moment gives false below.
        if (turn.item(command.Int("craftId")) is not { } wanted || !ResearchRules.names(workshop.Item).Contains(wanted.itemName))
            throw new Refused($"{command.Name}: {workshop.Item.itemName} doesn't know of that.");
        if (workshop.Line.Count > 0 || !WorkshopRules.isOpen(turn, wanted) || !ResearchRules.isAvailable(turn, wanted) || WorkshopRules.isLimitReached(turn, workshop.Item, wanted, workshop.Line))
            return false;
        Factories.Begin(turn, command, workshop, workshop.RecipeOf(wanted));
        return true;
    }

    static bool Hurry(Turn turn, Command command, Workshop workshop)
    {
        if (workshop.At(command.Int("itemIndex")) is not { deadline: { } end } slot) return false;
        if (!Ads.HavePaid(turn, "speed_up_draftsman")) return false;
        // With 45 minutes left 15 remain; with 20 left the deadline becomes now, not a moment in
        // the past.
        slot.deadline = Math.Max(end - Film, turn.Now);
        return true;
    }
}

using engine.core.rules.craft;

namespace larkmoor.server;

/// <summary>The line of one workshop at this moment.</summary>
public sealed class Workshop
{
    readonly Turn turn;
    readonly MapObject it;

    public Workshop(Turn turn, MapObject it)
    {
        (this.turn, this.it) = (turn, it);
        Line = [.. it.More["line"].Select(slot => CraftSlot.FromJson(slot, turn, WorkshopRules.markerOf(it.Item))).OfType<CraftSlot>()];
        TimeLimited = [.. it.More["places"].Select(end => end.asLong())];
        Run();
    }

    public ItemRecord Item => it.Item;
    public Json Prices => it.Item.dropRoot(it.State);
    public List<CraftSlot> Line { get; }

    /// <summary>When the places end that the player has for a while, in seconds.</summary>
    public List<long> TimeLimited { get; }

    public bool HasRoom => Line.Count < WorkshopRules.lineSize(turn, Item, it.Extra, TimeLimited.Count);

    public Recipe RecipeOf(ItemRecord product) => new(product, WorkshopRules.markerOf(Item));

    /// <summary>The slot at a place that the player names; null when there is none.</summary>
    public CraftSlot? At(int place) => Line.ElementAtOrDefault(place);

    /// <summary>Everything that is due is done, and whoever waited begins.</summary>
    public void Run() => RunTo(turn.Now);

    public void RunTo(long moment) => CraftLine.run(Line, Item.productsInCraft, recipe => WorkshopRules.time(turn, recipe), moment);

    /// <summary>Writes down what has changed.</summary>
    public void Save()
    {
        Run();
        turn.Farm.Map.Touch(it);
        it.More["line"] = Json.array(Line, slot => slot.ToJson());
        it.More["places"] = Json.array(TimeLimited, end => end);
    }
}

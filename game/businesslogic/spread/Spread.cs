using engine.core.managers.cheats;
using larkmoor.businesslogic.spread.controllers;

namespace larkmoor.businesslogic.spread;

/// <summary>Things that come to the farm by themselves, and a button with which developers fill a place.</summary>
public sealed class Spread : GameFeature
{
    private static SpreadManager spreads => SpreadManager.instance;

    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.spread, () => spreads);
        // Nothing comes during a lesson, and what was due meanwhile comes afterwards.
        book.start(static _ => GameEventManager.instance.onTutorFinished += static _ => spreads.tryTriggerSpread());
        book.commands(
            new(LarkmoorCommand.SPREAD_ITEM_CREATE, action => spreads.processLocalSpreadItemCreate(action)) { staysOnStop = true },
            new(LarkmoorCommand.CREATE_ITEM_BY_SPREAD_TOOL, action => spreads.processLocalCreateItemBySpreadTool(action)) { waits = true });
        book.cheatTools(new CheatTool("Random spread objects", "Fill location by spread tool. Are you sure?", () =>
        {
            if (!spreads.hasSpreadTool)
                return "There isn't spread tool for this location.";
            spreads.fillLocationBySpreadTool();
            return "Random spread is activated.";
        }));
    }
}

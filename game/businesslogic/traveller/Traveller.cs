/*
 * Registers the traveller's season with the game: readers for both managers, commands, a page in
 * the task book, a HUD button and a cheat. The delegates look the managers up when they are
 * called.
 */
using engine.core.managers.cheats;
using larkmoor.businesslogic.tasks.models;
using larkmoor.businesslogic.tasks.models.tabs;
using larkmoor.businesslogic.traveller.controllers;
using larkmoor.businesslogic.traveller.views.parts;

namespace larkmoor.businesslogic.traveller;

/// <summary>The traveller, her airship, and the journeys for which the player fills her basket.</summary>
public sealed class Traveller : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(static game => game.travellerManager = TravellerManager.instance);
        // ExpeditionManager asks this manager whether the season is active before it reads its own
        // part, so the season has to be read first.
        book.reader(AnswerOrder.traveller, static () => TravellerManager.instance);
        book.reader(AnswerOrder.expedition, static () => ExpeditionManager.instance);
        book.commands(TravellerCommands.rows);
        book.start(static game => game.places.fieldChanged += TravellerManager.instance.onFieldChanged);
        // tryOpenTravellerTab says whether there is a map for the page; when there is none, it has
        // already dealt with the reason.
        book.start(static _ => LarkmoorTaskManager.instance.pages[WindowTasksTabData.TRAVELLER_TAB_NAME] = new TasksListPage(
            static (window, view) => new TravellerMapWindowPart(window, view), static () => TravellerManager.countCompletedTasks(), TravellerManager.instance.tryOpenTravellerTab));
        // The "!" shows while the current expedition is being prepared or can start.
        book.button(new HudButton("TravellerButton", static () => TravellerManager.instance.tryOpenTravellerWindow())
        {
            icon = "icon_airship", label = "hudCamp", hint = "traveler_camp", isUseful = static () => TravellerManager.instance.isKnown,
            news = TravellerManager.countCompletedTasks, sign = static () => ExpeditionManager.instance.currentExpedition is { } journey && (journey.isPreparing || journey.canStart()) ? "!" : null,
        });
        book.cheats(new CheatRow("end_traveller_wait") { typed = ["endTravellerWait"] });
    }
}

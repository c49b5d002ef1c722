/*
 * Plays seasons of journeys from start to finish, in two ways. The random player goes through the
 * game's managers: Act handles the season, travel the chosen journey and pack its orders. The
 * sensible player reads the farm's "traveller" part instead, where next turns the stored state
 * into one command or none, and Live sends it. Describe writes states as text, and Excuses judges
 * a difference by how those texts begin, so the two must be changed together. Prepare shortens the
 * times so that a whole season fits into a test.
 */
using engine.core.actionProcessor;
using larkmoor.actionprocessor;
using larkmoor.businesslogic.traveller.controllers;
using larkmoor.businesslogic.traveller.models;
using larkmoor.businesslogic.traveller.models.enums;
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>Whole seasons of journeys, from the first basket to the great one.</summary>
public sealed class Traveller : TriedFeature
{
    public const string CAMP = "travellers_camp";

    public override double Share => 12;

    public override IEnumerable<string> News => ["traveller_manager_data", "expedition_manager_data"];
    public override IEnumerable<string> Figures => [@"expedition_\w+"];

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        // Away from home nothing of a journey is tried, not even the end of a season.
        if (!farm.Game.places.inHomeLocation) return;
        // The order of the branches matters: a season that can finish is ended before a journey is
        // chosen or continued. A selected id that is null or empty counts as no journey.
        var (season, journeys) = (TravellerManager.instance, ExpeditionManager.instance);
        if (season.isSeasonWaitsToStart) player.Do("begin a season", season.startSeason);
        else if (season.canFinishSeason) player.Do("end a season", () => end(season, farm));
        else if (season.isSeasonActive && journeys.hasSelectedExpedition is not { Length: > 0 })
        {
            if (player.Pick(journeys.expeditionsMapData.Where(data => data.expeditionItem.canBeShown && data.expeditionItem.canStartPreparation())) is { } next)
                player.Do("choose a journey", next.expeditionItem.expeditionSelected);
        }
        else if (journeys.currentExpedition is { } journey) travel(player, journey);
    }

    /// <summary>Until the answer comes her wishes can still be handed in, though nobody wants them any more and what they brought is taken back: he waits for it.</summary>
    private static void end(TravellerManager season, PlayedFarm farm)
    {
        season.finishSeason();
        farm.Settle();
    }

    private static void travel(RandomPlayer player, TravellerExpeditionBase journey)
    {
        switch (journey.state)
        {
            case TravellerExpeditionState.PREPARE: pack(player, journey); break;
            case TravellerExpeditionState.WAIT_TO_START: player.Do("set out", journey.startExpedition); break;
            // Has to stand before the two cases below, which take any active journey; otherwise
            // one whose time is up would be bought or hurried instead of finished.
            case TravellerExpeditionState.ACTIVE when journey.timeToFinishSec <= 0: player.Do("be home again", () => journey.finishExpedition([])); break;
            // About one time in three the whole rest is bought, and the source is drawn only when
            // the deed runs; otherwise the next case sends a single speed-up for the journey.
            case TravellerExpeditionState.ACTIVE when player.Next(3) == 0: player.Do("buy the rest of a journey", () => journey.speedUpFullExpedition(new URLVariables("source", player.Next(2) == 0 ? "speed_up_button" : "speed_up_for_video_button"), [])); break;
            case TravellerExpeditionState.ACTIVE: player.Do("call her", () => GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(LarkmoorCommand.SPEED_UP_EXPEDITION, null, journey)); break;
        }
    }

    private static void pack(RandomPlayer player, TravellerExpeditionBase journey)
    {
        // Both the order and its task must be active; with no such pair there is nothing to pack
        // and the call ends.
        if (player.Pick(journey.ordersWindowData.Where(data => data is { state: TravellerExpeditionOrderState.ACTIVE, task.isActiveTask: true })) is not { task: { } quest } data) return;
        // A wish that can be filled is always filled. One that was declined is hurried on before
        // declining is considered, so it isn't declined twice. Of the rest about a third are
        // declined, and the others are paid for only if the first goal has a price above zero.
        if (quest.canCompleteTask) player.Do("fill the basket", () => journey.sendFor(LarkmoorCommand.COMPLETE_EXPEDITION_ORDER, quest.taskId));
        else if (data.isDeclined) player.Do("ask for the next wish", () => journey.speedUpDeclineExpeditionTask(quest.taskId, "speed_up_button"));
        else if (player.Next(3) == 0) player.Do("decline a wish", () => journey.sendFor(LarkmoorCommand.DECLINE_EXPEDITION_TASK, quest.taskId));
        else if (quest.goalUnlockCost(0) > 0) player.Do("pay for a wish", () => quest.unlockGoal(0));
    }

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        // The state's name must come first, since Excuses compares the beginning of this text.
        state.Add("season of journeys", $"{TravellerManager.instance.state} {TravellerManager.instance.seasonCurrentID}");
        foreach (var journey in ExpeditionManager.instance.expeditionsData.Select(data => data.expeditionItem))
        {
            state.Add($"journey {journey.expeditionId}", $"{journey.state} {journey.currentPreparationPoints}", (EntityTick)journey.deadline);
            // A basket's name holds its place but not its journey, so baskets are written only for
            // a journey that is being prepared.
            if (!journey.isPreparing) continue;
            // Baskets are named by place, so a new wish shows as a change of the same basket. The
            // later of the two times counts, but never less than zero: 30 and 45 give 45, -5 and
            // -1 give 0.
            foreach (var (place, order) in journey.orders.Index()) state.Add($"basket {place}", $"{order.state} {order.taskId} {order.preparationPoints}", Math.Max(Math.Max(order.goldenTaskTime, order.declineTaskTime), 0)); // it counts down only from the next answer on
        }
    }

    /// <summary>He left before an answer, or the next season was announced meanwhile.</summary>
    public override bool Excuses(FarmChange change, Absence absence)
    {
        if (OddJobs.IsInvented(change) && string.IsNullOrEmpty(change.After.what) && absence.Heard.Any(batch => batch.Contains("expedition_start"))) return true; // what was to be packed for it is wanted no longer
        bool isJourney = change.Name.StartsWith("journey ", StringComparison.Ordinal);
        // With a text before, only a waiting state is excused, or a step out of NOT_ACTIVE: a
        // journey to PREPARE, the season to WAIT_TO_START. "WAIT_TO_START 3" itself begins with
        // neither of the waiting words and isn't excused. With no text before, only journeys and
        // baskets qualify, and then the line must be bad, a choice or a season's start must have
        // been heard, or the season must be over.
        return change.Before.what is { Length: > 0 } before
            ? before.StartsWith("WAITING", StringComparison.Ordinal) || before.StartsWith("WAIT_FOR_INFO", StringComparison.Ordinal)
                || (before.StartsWith("NOT_ACTIVE", StringComparison.Ordinal)
                    && ((isJourney && change.After.what.StartsWith("PREPARE", StringComparison.Ordinal)) || (change.Name == "season of journeys" && change.After.what.StartsWith("WAIT_TO_START", StringComparison.Ordinal))))
            : (isJourney || change.Name.StartsWith("basket ", StringComparison.Ordinal)) && (absence.IsLineBad || absence.Heard.Any(batch => batch.Contains("expedition_selected") || batch.Contains("traveller_start")) || absence.Server.Look(isSeasonOver));
    }

    /// <summary>Then nobody reads of journeys any more, not even of one that was chosen just before.</summary>
    private static bool isSeasonOver(Turn turn) => turn.Farm.Part("traveller").getLong("until") <= turn.Now;

    /// <summary>An evening is as good as a month.</summary>
    public override void Prepare(Json content)
    {
        var settings = content["game_settings"];
        // The times have to fit together: a journey of two minutes and a pause of one go many
        // times into a season of forty, which leaves room for the packing.
        settings["traveller_orders"].set("pause", "1m");
        foreach (var season in settings["traveller_seasons"]) season.set("lasts", "40m");
        foreach (var journey in settings["traveller_config"]["seasons_data"].SelectMany(season => season["expeditions_config"]))
            journey.set("time", "2m").set("total_expedition_preparation_points", 40);
    }

    public override void Equip(Turn turn) => Build(turn, CAMP);

    /// <summary>Her wishes are quests like others. He only says where she goes next, and is there when she is home.</summary>
    public override bool Live(SensiblePlayer player)
    {
        // A null command means there is nothing to do but wait; then nothing is sent and Live
        // reports false.
        var (command, name, value) = player.look(next);
        return command != null && player.earn("journeys", 8, command, (name, value));
    }

    /// <summary>They come beside the story, and lie in a basket of their own.</summary>
    public override bool IsForHim(Content content, TaskRecord quest) => quest is not { isHiddenTask: true, character: "traveler" };

    private static (string? command, string name, string value) next(Turn turn)
    {
        var season = turn.Farm.Part("traveller");
        bool isOver = season.getLong("until") <= turn.Now;
        // Outside an active season the only step is to start the announced one, and only once
        // "until" has passed; otherwise he waits.
        if (season.getInt("state") != (int)TravellerState.ACTIVE)
            return (isOver && season.getBool("announced") ? "traveller_start" : null, "season_id", season.getText("season"));
        var (journey, state) = (season["expeditions"][season.getText("current")], season["expeditions"][season.getText("current")].getInt("state"));
        // The order of the arms decides. A journey under way comes first, even when the season is
        // over: with "until" at 1000 he waits at 900 and finishes at 1000. Then the end of the
        // season goes before setting out or choosing. A prepared journey gives no command, as its
        // wishes are met as quests. The last arm needs an untouched journey to be left.
        return state switch
        {
            Expedition.Away => (journey.getLong("until") <= turn.Now ? "expedition_finish" : null, "", ""),
            _ when isOver => ("traveller_finish", "", ""),
            Expedition.Packed => ("expedition_start", "", ""),
            Expedition.Prepared => (null, "", ""),
            // They lie on the route in the order in which they open.
            _ => ("expedition_selected", "expedition_id", season["expeditions"].members.First(one => one.Value.getInt("state") == Expedition.Untouched).Key),
        };
    }

    /// <summary>
    /// The text changes with the end of the season or with the chosen journey, and is null while
    /// none is chosen.
    /// </summary>
    public override IEnumerable<Promise> Promises => [new("journeys", 14, turn => turn.Farm.Part("traveller") is var season && season.getText("current") is { Length: > 0 } journey ? $"{season.getLong("until")} {journey}" : null)];
}

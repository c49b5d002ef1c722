using engine.core.rules.puzzles;
using larkmoor.businesslogic.doubles.controllers;
using larkmoor.businesslogic.doubles.models.enums;
using larkmoor.server;
using Command = engine.core.actionProcessor.Command;

namespace larkmoor.tests.deeds;

/// <summary>Levels of the game of pairs, with pauses, hints, bought time and many a wrong tap.</summary>
public sealed class Doubles : TriedFeature
{
    private const string Level = "pairs";

    /// <summary>As the server counts them. When a level has only just ended, the game finds that out before it does.</summary>
    private const int Menu = 0, Playing = 100;

    public override double Share => 6;

    public override IEnumerable<string> News => ["doubles_game_data", "doubles_game_field"];
    public override IEnumerable<string> Figures => [@"mini_game_\w+", @"contest_mini_game_\w+"];

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        var game = DoublesGameManager.instance;
        if (game.isWaitTakeRewards) player.Do("take what a level brings", () => game.takeRewards([]));
        else if (game.isMenuState && farm.Game.places.inHomeLocation) player.Do("begin a level", game.startGame);
        else if (game.isPauseState) player.Do("go on after a pause", () => game.endPause());
        else if (game is { isPlayState: true, spriteFieldManager: not null }) Play(player, game); // whoever began anew on an island has left it at home
    }

    private static void Play(RandomPlayer player, DoublesGameManager game)
    {
        switch (player.Next(16))
        {
            case 0: player.Do("ask for a pair", game.useTip); break;
            case 1: player.Do("stop the clock", game.usePause); break;
            case 2: player.Do("be interrupted", () => game.useFreePause()); break;
            case 3: player.Do("buy time", () => RandomPlayer.Order("doubles_buy_time")); break;
            case 4 when GameContext.gameManager.rewardedVideoManager.nowGtNextViewTime:
                player.Do("earn time", () =>
                {
                    RandomPlayer.Order(Command.REGISTER_AD_VIEW, ("trigger", FilmFor.TIME_ESSENCE), ("success", "1"));
                    RandomPlayer.Order("doubles_buy_time_by_video");
                });
                break;
            case 5 when player.Pick(game.spriteFieldManager!.worldObjects.Values) is { } any: player.Do("tap a tile", () => game.onObjectSelected(any)); break;
            default:
                for (int pairs = player.Next(1, 5); pairs > 0 && game is { isPlayState: true, spriteFieldManager: { } field } && PairPaths.findPair(field.toBoard()) is { } pair; pairs--)
                    player.Do("join a pair", () => Join(game, field.worldObjects[pair.left.id], field.worldObjects[pair.right.id]));
                break;
        }
    }

    private static void Join(DoublesGameManager game, params MiniObjectBase[] tiles)
    {
        foreach (var tile in tiles) game.onObjectSelected(tile);
    }

    public override bool IsForHim(Content content, TaskRecord quest) => !quest.goal.Any(goal => goal.getText("action") == "complete_mini_game_level");

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        var game = DoublesGameManager.instance;
        state.Add("helps for pairs", $"{game.lives} {game.tips} {game.pauses} {game.points}");
        // A field is seen only from home.
        if (farm.Game.places.inHomeLocation) state.Add(Level, $"{game.level} {game.gameStatus} {(game.spriteFieldManager is { worldObjects.Count: > 0 } field ? field.toBoard().write().toText() : "")}", game.playTick);
    }

    /// <summary>The field was still on its way to him, his time ran out while he was away, and a life went with it, or he had set out, which stops the clock.</summary>
    public override bool Excuses(FarmChange change, Absence absence) => change.Name.Contains(Level, StringComparison.Ordinal)
        && (change.Before.what?.Contains("WaitFor") == true
            || (change.After.what == change.Before.what?.Replace($" {DoublesGameStatus.Playing} ", $" {DoublesGameStatus.InPause} ") && absence.Heard.Any(batch => batch.Contains("change_user_field")))
            || absence.Server.Look(turn => turn.Farm.Part("doubles").getInt("status") is Menu or Playing && turn.Farm.Part("doubles").getLong("end") < turn.Now));

    /// <summary>Small fields and much time, so that levels come to their end between all that there is to do on a farm.</summary>
    public override void Prepare(Json content)
    {
        var settings = content["game_settings"]["doubles_game_settings"].set("required_level", 1);
        foreach (var level in settings["levels"].Where(level => level["settings"].getInt("timer") < 400)) level["settings"].set("timer", 400);
    }

    public override IEnumerable<Promise> Promises => [new("a level of pairs", 1, turn => Promise.Today(turn, turn.Farm.Amount("double_game_lives") > 0 && level(turn).exists), playLevel) { Rests = turn => !level(turn).exists }]; // the table is laid anew with the next season

    private static Json level(Turn turn) => turn.Content.Settings["doubles_game_settings"]["levels"][turn.Farm.Part("doubles").getInt("level")];

    private static bool playLevel(SensiblePlayer player)
    {
        player.act(2, "doubles_start_game");
        while (player.look(turn => turn.Farm.Part("doubles")["field"] is { exists: true } field && level(turn)["settings"] is var size
            ? PairPaths.findPair(Board.read(field, size.getInt("field_width"), size.getInt("field_height"))) : null) is { } pair
            && player.act(1, "doubles_delete_cells", ("firstObjectID", $"{pair.left.id}"), ("secondObjectID", $"{pair.right.id}"))) { }
        return player.act(2, "doubles_take_rewards");
    }
}

/*
 * Random play collects rewards, starts a tub at home or makes a run of taps and helps, depending
 * on the state of the game. The sensible player sends orders instead: start, delete groups while
 * there are any, take the rewards. Both find groups with BubblesRules.foundComb. Describe records
 * helps, points and field under names that contain the Level text, by which Excuses recognises
 * them.
 */
using engine.core.rules.puzzles;
using larkmoor.businesslogic.bubbles.controllers;
using larkmoor.businesslogic.bubbles.views;
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>Games of bubbles with all helps, many a wrong tap, and products that they hurry.</summary>
public sealed class Bubbles : TriedFeature
{
    private const string Level = "bubbles";

    public override double Share => 6;

    public override IEnumerable<string> News => ["bubbles_game_data", "bubbles_game_field"];
    public override IEnumerable<string> Figures => [@"mini_game_bubble\w+", @"contest_mini_game_bubble\w+"];

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        var game = BubblesGameManager.instance;
        if (game.isWaitTakeRewards) player.Do("take what bubbles bring", () => game.takeRewards([]));
        else if (game.isStartState && farm.Game.places.inHomeLocation) player.Do("fill the tub", game.startGame);
        else if (game.isPlayState) for (int taps = player.Next(1, 12); taps > 0 && game is { isPlayState: true, spriteFieldManager: not null }; taps--) Play(player, game);
    }

    /// <summary>
    /// Needs a field, so a caller must check spriteFieldManager before each call, as Act does
    /// between taps.
    /// </summary>
    public static void Play(RandomPlayer player, BubblesGameManager game)
    {
        var field = game.spriteFieldManager!;
        // With no craft or no bubble to pick, cases 3 and 5 fail their guard and fall to default,
        // which also takes the draws from 6 to 23.
        switch (player.Next(24))
        {
            case 0: player.Do("stir the tub", game.useReshuffle); break;
            case 1: player.Do("take a step back", game.useStepBack); break;
            case 2: player.Do("take a universal bubble", game.takeOrBuyUniversalBall); break;
            case 3 when player.Pick(BubblesCraftWindow.crafts) is { } craft: player.Do("hurry a product", () => game.setCraftItem(craft)); break;
            case 4: player.Do("hurry nothing", () => game.setCraftItem(null)); break;
            case 5 when player.Pick(field.worldObjects.Values) is { } any: player.Do("tap a bubble", () => game.onObjectSelected(any)); break;
            default:
                // A universal bubble is passed over as the one to tap; a group made only of them,
                // or no group, leaves the turn without a deed.
                if (BubblesRules.foundComb(field.toBoard()).Find(one => !one.isUniversal) is { } ball) player.Do("pop bubbles", () => game.onObjectSelected(field.worldObjects[ball.id]));
                break;
        }
    }

    /// <summary>
    /// One goal about this game is enough to rule out the whole quest.
    /// </summary>
    public override bool IsForHim(Content content, TaskRecord quest) => !quest.goal.Any(goal => goal.getText("className") == "bubbles_game");

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        var game = BubblesGameManager.instance;
        state.Add("helps for bubbles", $"{game.lives} {game.reshuffles} {game.universalBalls} {game.stepsBack}");
        // After a step back the answer brings the bubbles, and takes their points.
        state.Add("points for bubbles", $"{game.points}{(game is { isPlayState: true, spriteFieldManager.worldObjects.Count: 0 } ? " {}" : "")}");
        // A field is seen only from home.
        if (farm.Game.places.inHomeLocation) state.Add(Level, $"{game.gameStatus} {(game.isPlayState ? game.spriteFieldManager?.toBoard().write().toText() : "")}");
    }

    /// <summary>The field was still on its way to him, at the start or after a step back.</summary>
    public override bool Excuses(FarmChange change, Absence absence) => change.Name.Contains(Level, StringComparison.Ordinal) && change.Before.what is { } before && (before.Contains("WaitFor", StringComparison.Ordinal) || before.EndsWith("{}", StringComparison.Ordinal));

    public override void Prepare(Json content) => content["game_settings"]["bubbles_game_settings"].set("required_level", 1);

    public override IEnumerable<Promise> Promises => [new("a tub of bubbles", 1, turn => Promise.Today(turn, turn.Farm.Amount("bubble_game_lives") > 0), playTub)];

    private static bool playTub(SensiblePlayer player)
    {
        // The result isn't used, so if the order is refused, a field that is already there is
        // played on.
        player.act(2, "bubbles_start_game");
        // Each round reads the field anew, since a deletion changes it. A lone bubble doesn't
        // count as a group. Cells at (1,2) and (1,3) are sent as xCells 1,1 and yCells 2,3, so
        // both lists must keep the same order. A missing field, no group or a refused order ends
        // the loop.
        while (player.look(turn => turn.Farm.Part("bubbles")["field"] is { exists: true } field ? BubblesRules.foundComb(engine.core.rules.puzzles.Board.read(field, BubblesRules.SIZE, BubblesRules.SIZE)) : []) is { Count: > 1 } group
            && player.act(1, "bubbles_delete_cells", ("firstObjectID", $"{group[0].id}"), ("xCells", string.Join(',', group.Select(ball => ball.x))), ("yCells", string.Join(',', group.Select(ball => ball.y))))) { }
        return player.act(2, "bubbles_take_rewards");
    }
}

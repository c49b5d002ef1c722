/*
 * Leads a new player through the beginners' lessons, breaks off or taps about at random in each,
 * and then checks that he ends in the free game. Each test that plays calls StartGame first and
 * ReachesTheFreeGame last. The server's events fill in the id of the farm and the batches it
 * refused, and the last step needs both. It compares things on the map, quests and purse between
 * the program and the server.
 */
using larkmoor.server;
using larkmoor.tutor.steps;

namespace larkmoor.tests;

/// <summary>Whatever a new player does, and whenever his program ends: he reaches the free game, with the farm that the server has.</summary>
[Trait("speed", "slow")]
public sealed class StuckTests() : ServedGame(leadsBeginners: true)
{
    /// <summary>
    /// In the order in which they are played, which the loops below rely on. Compared with the
    /// server, only the place of the last one matters; the others are sorted first.
    /// </summary>
    private static readonly string[] Lessons = [.. new LarkmoorTutorStepsProvider().getBaseTutorSteps().Select(step => step.id)];

    /// <summary>The server has to know who is still being led.</summary>
    [Fact]
    public void BothSidesKnowTheSameLessons() => Assert.Equal([.. TutorRules.STEPS.Order(), TutorRules.LAST_STEP], [.. Lessons[..^1].Order(), Lessons[^1]]);

    [Fact]
    public void TheServerKeepsEveryLesson()
    {
        var steps = new LarkmoorTutorStepsProvider();
        // The first word is the name under which the server keeps that row of lessons.
        foreach (var (type, lessons) in new[] { ("btf", steps.getBaseTutorSteps()), ("rtt", steps.getRelicTutorSteps()), ("altt", steps.getBeringTutorSteps()) })
            Assert.All(lessons, step => Assert.True(TutorRules.isStep(type, step.id), step.id));
    }

    private readonly List<string> refused = [];
    private UnseenGame game = null!;
    private LedPlayer player = null!;
    private string farm = "";

    /// <summary>
    /// Listens before any program starts, because the farm is founded only once and its id would be
    /// missed.
    /// </summary>
    public override async ValueTask InitializeAsync()
    {
        await base.InitializeAsync();
        server.Farms.Founded += id => farm = id;
        server.Farms.Received += (_, batch, error) =>
        {
            // Without an error the batch was accepted. Otherwise the names of its commands are
            // kept, so that a failure says what was refused.
            if (error != null) refused.Add($"{error} <- {string.Join(' ', batch.Commands.Select(command => command.Name))}");
        };
    }

    public override async ValueTask DisposeAsync()
    {
        // Tests that only compare lists start no program, so there may be none. It goes before the
        // server it talks to.
        game?.Dispose();
        await base.DisposeAsync();
    }

    /// <summary>
    /// The new program gets the same server, home and clock as the last one, so the same player
    /// carries on.
    /// </summary>
    private void StartGame()
    {
        game = new(server, home, clock);
        player = new(game);
    }

    /// <param name="withCommand">In the moment in which a lesson is over, otherwise in the middle of it.</param>
    /// <param name="inPlace">It loads itself anew, as after a lost connection. Otherwise it is killed, or closed by the player.</param>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void TheProgramEndsInEveryLesson(bool withCommand, bool inPlace)
    {
        StartGame();
        foreach (var (i, lesson) in Lessons.Index())
        {
            // A lesson may have been finished by the interruption before it and never come up
            // again; then the player plays on until he is free, and the wait still ends.
            player.Play(() => LedPlayer.Lesson == lesson || player.IsFree);
            if (withCommand) player.Play(() => LedPlayer.Lesson != lesson);
            else game.Run(1.5);
            if (inPlace)
            {
                // The same program stays and loads itself again, so nothing is disposed of here.
                GameContext.game!.reloadGame(null, true, true);
                game.Load();
                continue;
            }
            // Takes turns: lesson 0 is killed, lesson 1 is closed first, lesson 2 is killed again.
            if (i % 2 == 1) game.Close();
            game.Dispose();
            StartGame();
        }
        ReachesTheFreeGame();
    }

    [Fact]
    public void HeTapsAnywhereForFiveMinutesInEveryLesson()
    {
        StartGame();
        // A fixed seed, so that he taps in the same places on each run.
        var random = new Random(1);
        foreach (string lesson in Lessons)
        {
            player.Play(() => LedPlayer.Lesson == lesson || player.IsFree);
            // Five minutes by the clock that the game runs on too, not by the wall. Tapping may
            // also finish the lesson earlier.
            var until = clock.GetUtcNow().AddMinutes(5);
            while (LedPlayer.Lesson == lesson && clock.GetUtcNow() < until) game.Fumble(random);
            Assert.False(game.IsOver);
        }
        ReachesTheFreeGame();
    }

    private void ReachesTheFreeGame()
    {
        player.Play(() => player.IsFree);
        game.Run(5);
        Assert.Empty(refused);
        var processor = GameContext.gameManager.gameActionProcessor;
        // Commands that still wait would leave the server behind the program, so they are sent and
        // answered before anything is compared.
        Assert.True(Patience.Until(() => processor.isAllAnswered, () =>
        {
            processor.flush();
            game.Frame();
        }));
        var user = GameContext.gameManager.userManager.player;
        // Things without an id from the server are left out, since the server can't know them.
        var here = GameContext.world.objects.objects.Values.Where(it => it.objectDBID > 0).Select(it => $"{it.itemName}#{it.objectDBID} at {it.x}:{it.y}, {it.state}");
        var quests = GameContext.gameManager.taskManager!.allTasks.Values.Where(quest => quest.isActiveTask || quest.isTaskCompleted).Select(quest => (quest.taskId, quest.isTaskCompleted));
        // Everything is read in one turn, so map, quests and purse belong to the same moment.
        var (there, questsThere, purse) = server.Farms.Work(farm, turn => (
            turn.Farm.Map.On(0).Select(it => $"{it.Item.itemName}#{it.Id} at {it.X}:{it.Y}, {it.State}").ToList(),
            new PlayerQuests(turn).Known.Select(quest => (quest.record.id, quest.isTaskCompleted)).ToList(),
            (turn.Farm.Amount("coins"), turn.Farm.Amount("exp"), turn.Farm.Amount("gold"))));
        // Neither side promises an order, so both are sorted.
        Assert.Equal(there.Order(), here.Order());
        Assert.Equal(questsThere.Order(), quests.Order());
        Assert.Equal(purse, ((long)user.game_coins, (long)user.exp, (long)user.premium));
    }
}

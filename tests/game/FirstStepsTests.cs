/*
 * The tutor manager of the game runs here over three plain steps that do nothing but tell which of
 * them is running. Hear plays the part of the server and loads the last finished step, after which
 * the manager starts the one behind it; Finish sends the command that ends a step. The checks then
 * compare the running step with what the manager says of itself. Two tests stand apart: one uses a
 * real last lesson with a counting panel, the other looks at the farm that the server lays out for
 * beginners.
 */
using engine.core.actionProcessor;
using engine.core.managers.tutor;
using engine.core.managers.tutor.steps.@base;
using engine.core.events;
using engine.core.ui.panel.bases;
using larkmoor.businesslogic.tutor.controllers;
using larkmoor.managers.location;
using larkmoor.server;
using larkmoor.tutor.steps.start;
using Command = engine.core.actionProcessor.Command;

namespace larkmoor.tests;

/// <summary>How a new player gets from step to step, and that nothing on the way leaves him standing.</summary>
public sealed class FirstStepsTests : IDisposable
{
    /// <summary>
    /// Both the last of the three steps and, once it is finished, the mark that the lessons are
    /// over.
    /// </summary>
    private const string LAST = LarkmoorTutorManager.BASE_TUTOR_IS_FINISHED_ID;

    private readonly FarmGame game = new();
    private readonly Steps steps = new();
    private readonly LarkmoorTutorManager manager;

    public FirstStepsTests()
    {
        GameFeatures.instance.registerCommands();
        // Has to stand before the manager is made anew below, so that it works with these steps.
        GameContext.tutorStepsProvider = steps;
        GameRoot.current.set<LarkmoorTutorManager>(null); // the one of the game knows the game's own steps
        game.Manager.tutorManager = manager = LarkmoorTutorManager.instance;
        game.GoHome();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Takes the JSON of the finished step, such as {"btf":"one"}, or {} for a player who has
    /// finished none. The short run afterwards lets the manager start the next step.
    /// </summary>
    private void Hear(string known)
    {
        manager.loadState(new Told($"<tutor_data value='{known}'/>"));
        game.Run(.2);
    }

    /// <summary>
    /// Goes through the queue of actions, so the command has to be registered, which the
    /// constructor sees to. It counts only for the step that is running.
    /// </summary>
    private static void Finish(string step) => GameActionProcessor.instance.actionsQueue.enqueueAction(
        Command.FINISH_TUTOR_STEP, new URLVariables { ["stepID"] = step, ["tutorType"] = TutorManager.BASE_TUTOR_TYPE });

    [Theory]
    [InlineData("{}", "one")]
    [InlineData("""{"btf":"one"}""", "two")]
    [InlineData("""{"btf":"two"}""", LAST)]
    [InlineData($$"""{"btf":"{{LAST}}"}""", null)]
    [InlineData("""{"btf":"a step of former times"}""", null)]
    public void TheGameGoesOnBehindTheLastFinishedStep(string known, string? next)
    {
        Assert.True(manager.tutorIsActive);
        Hear(known);
        // While a step is to come the lessons are active and the manager doesn't count as loaded;
        // with none to come it is the other way round. A step it doesn't know ends the lessons
        // like the last one, so nobody is stuck on an old name.
        Assert.Equal((next, next != null, next == null), (steps.Running, manager.tutorIsActive, manager.isLoaded));
        Assert.Equal(next == null, manager.isCompletedBaseTutor);
    }

    [Fact]
    public void StepsFollowEachOtherToTheFreeGame()
    {
        Hear("{}");
        Finish("two"); // nobody is there yet
        Assert.Equal("one", steps.Running);
        Finish("one");
        // By now "two" is running, so the second command names a step that is over and must not
        // skip another.
        Finish("one"); // pressed twice
        Assert.Equal("two", steps.Running);
        Finish("two");
        Finish(LAST);
        Assert.Equal((false, true, true), (manager.tutorIsActive, manager.isLoaded, manager.isCompletedBaseTutor));
    }

    /// <summary>What is done in the middle of a step isn't sent, so there is no answer to wait for.</summary>
    [Fact]
    public void WhoLeavesInAStepCanGoAtOnce()
    {
        Hear("{}");
        Finish("one");
        bool mayEnd = false;
        // The finished step is still without an answer, yet the callback below has to come within
        // the call.
        Assert.False(GameActionProcessor.instance.isAllAnswered);
        GameActionProcessor.instance.sendPending(() => mayEnd = true);
        Assert.True(mayEnd);
    }

    [Fact]
    public void WithoutLessonsNothingOnTheFirstIslandWaitsForThem()
    {
        // Turned off before the state is loaded, and on an island with lessons of its own, so the
        // manager has to be ready without starting any.
        GameContext.dynamicConfig.tutorsSettings.objectAt(TutorManager.BASE_TUTOR_TYPE).set("enabled", false);
        game.Answer($$"""<location_data value='{"cla":{{LarkmoorGameLocations.ARCHEOLOGY_LOCATION.id}}}'/>""");
        Hear($$"""{"btf":"{{LAST}}"}""");
        Assert.Equal((false, null, true), (manager.enabled, manager.currentTutorInProgressType, manager.isLoaded));
    }

    [Fact]
    public void AGameThatLoadsAnewBeginsTheStepAgain()
    {
        Hear("""{"btf":"one"}""");
        manager.onReload();
        // Reloading releases the running step, which empties Running; the same state then has to
        // start "two" again, not go past it.
        Assert.Null(steps.Running);
        Hear("""{"btf":"one"}""");
        Assert.Equal("two", steps.Running);
        Finish("two");
        manager.onReload();
        // What the server says outweighs what was finished here: "two" was over, but {} leads back
        // to the first step.
        Hear("{}"); // the server has heard of none of it
        Assert.Equal("one", steps.Running);
    }

    /// <summary>The last lesson opens a window, behind which the player finds his quests. Without the window nothing is left of it.</summary>
    [Fact]
    public void AGameThatLoadsAnewHasNothingLeftToShow()
    {
        var bar = new Bar();
        UIContext.currentTopHUD = bar;
        game.Manager.initManagers();
        new TutorStartStep19YearWindow().complete();
        // Taken after the lesson is complete, so that only what comes after the reload can change
        // it.
        int shown = bar.Shown;
        game.Manager.onReload();
        // Plays the closing of the window the lesson has opened. A listener left over from before
        // the reload would point at the quest book now and raise the count.
        GameEventManager.instance.dispatchWindowClosed(new(LarkmoorWindowProvider.ToolsHelpWindow), null!);
        Assert.Equal(shown, bar.Shown);
    }

    private sealed class Bar() : HUDPanel("bar")
    {
        public int Shown { get; private set; }
        public override string? guiPath => null;
        public override void accentOnQuestBookButton(bool waitForOpen) => Shown++;

        protected override void initPanel()
        {
        }
    }

    [Fact]
    public void TheSleepingFarmHasWhatTheLessonsNeed()
    {
        using var store = new FarmStore(null);
        var farms = new Farms(store, Content.Share(TriedContent.Web), new FeatureBook(), "salt", new ManualClock());
        // Made before the farms lead beginners, so its lessons count as finished; the one made
        // after the switch starts with none finished.
        string older = farms.Found();
        farms.LeadsBeginners = true;
        string farm = farms.Found();
        string Tell(string id) => farms.Play(id, new Batch(new Dictionary<string, string> { ["data_cmd[0][command]"] = "get_user_data" }))!;
        Assert.Contains($"tutor_data value='{{\"btf\":\"{LAST}\"}}'", Tell(older));
        Assert.Contains("tutor_data value='{}'", Tell(farm));
        farms.Work(farm, turn =>
        {
            // Looked at on the server's own map, without a game: the steps rely on these places
            // and states.
            var all = turn.Farm.Map.All.ToList();
            (string, int)? At(int x, int y) => all.Find(it => (it.X, it.Y) == (x, y)) is { } it ? (it.Item.itemName, it.State) : null;
            Assert.Equal(("linden", 1), At(12, 28));
            Assert.Equal(("garden_bed", 2), At(26, 24));
            Assert.Equal(("chicken", 2), At(27, 17));
            foreach (string name in new[] { "chest_tutor", "farmhouse_building1", "lumbermill_building1", "trade_post" }) Assert.Single(all, it => it.Item.itemName == name);
            // Nothing stands in another thing, nor where somebody has to stand, or the new bed.
            var taken = new HashSet<(int, int)> { (14, 25), (17, 29), (14, 29), (15, 32), (24, 23), (26, 31), (28, 18), (25, 13), (26, 16), (25, 25), (32, 22), (26, 22) };
            // Add returns false for a tile already taken, which fails the test except for fences
            // and gates. The set begins with the tiles that must stay free. A thing at 10:20, two
            // wide and three high, would take 10 to 11 by 20 to 22; one without a size still takes
            // a tile. Roads and pseudo items are left out, as others may stand on them.
            foreach (var it in all.Where(it => it.Item is { pseudoItem: false } && !it.Item.itemName.StartsWith("road")))
                for (int x = 0; x < Math.Max(it.Item.width, 1); x++)
                    for (int y = 0; y < Math.Max(it.Item.height, 1); y++)
                        Assert.True(taken.Add((it.X + x, it.Y + y)) || it.Item.itemName.StartsWith("fence") || it.Item.itemName.StartsWith("gate"), $"{it.Item.itemName} at {it.X}:{it.Y}");
            // He stands right before what he first lays hands on: with a free tile between, the axe would swing in the air.
            foreach (var (name, farmerX, farmerY) in new[] { ("chest_tutor", 14, 25), ("linden", 14, 29), ("chicken", 28, 18) })
                Assert.Contains(all, it => it.Item.itemName == name && it.Area.sharedTiles(new(farmerX - 1, farmerY - 1, 3, 3)) > 0);
            // There is something to dream of, and the shop doesn't lock what is there already.
            Assert.InRange(all.Count(it => it.Item.itemName == "garden_bed"), 15, 30);
            // Things for sale that need more than level 2 would be locked in the shop while
            // already standing on the farm.
            Assert.DoesNotContain(all, it => it.Item is { shoppable: true, requiredLevel: > 2 });
            // The first order asks for what the lessons deal with, in just this sequence.
            var order = turn.Farm.Part("orders")["places"]["1"]["items"];
            Assert.Equal(["wheat", "product_chicken_egg"], order.Select(good => turn.item(good.getInt("i"))!.itemName));
        });
    }

    /// <summary>Three steps, and one on an island, that wait until they are told to be over.</summary>
    private sealed class Steps : ITutorStepsProvider
    {
        /// <summary>
        /// Set by the step that starts and emptied by the one released, whichever that is. So the
        /// old step has to be released before the next starts, or this would read null while one is
        /// running.
        /// </summary>
        public string? Running { get; private set; }

        public List<ITStep> getBaseTutorSteps() => [.. new[] { "one", "two", LAST }.Select(name => new Step(name, this))];
        public List<ITStep> getBeringTutorSteps() => [new Step("ashore", this)];
        public List<ITStep> getRelicTutorSteps() => [];

        /// <summary>
        /// Never ends by itself: it runs until the manager releases it, which lets a test stop at
        /// any point between two steps.
        /// </summary>
        private sealed class Step(string name, Steps all) : ITStep
        {
            public string id => name;
            public string tutorType { get; set; } = "";
            public void start() => all.Running = name;
            public void restart() => start();

            public void release() => all.Running = null;
        }
    }
}

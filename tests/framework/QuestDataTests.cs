/*
 * Checks how TaskMeta, TaskGoal, GoalRecord and TaskBaseModel turn JSON records and XML answers
 * into values. The test class is constructed anew for each case, and its constructor puts an item
 * config and a platform into the static GameContext, from which goals take their item, icon and
 * wording. The tests then parse a short record and compare what comes out, including defaults, odd
 * spacing and malformed text. The last two tests follow a quest's live state through loading,
 * writing and copying.
 */
using engine.core.gameobject.objects.tasks;
using engine.core.xml;

namespace larkmoor.tests;

/// <summary>What a quest's record says, what its goals ask for, and how far it has come.</summary>
public sealed class QuestDataTests : IDisposable
{
    private readonly TestGame game = new();

    /// <summary>
    /// Runs after the game field is set, so these values replace whatever TestGame put into
    /// GameContext. The three forms of corn serve the "5 ears of corn!" case, and the platform _AN_
    /// decides which entry of icon_path_for_network a goal takes.
    /// </summary>
    public QuestDataTests()
    {
        var config = new PlainConfig();
        config.allItemsByName["corn"] = new ItemMeta(Json.parse("""{ "descriptionAcc": "ear", "descriptionAcc2": "ears", "descriptionAcc5": "ears of corn" }"""));
        GameContext.dynamicConfig = config;
        GameContext.apiManager = new ApiManager { platform = Stub.Make<IPlatformApiWrapper>(("gamePlatform", GamePlatform._AN_)) };
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Places are compared as whole entries, not as pieces of text: "1,4" does not contain "14",
    /// and "0" does not match "10". A record without the field counts everywhere.
    /// </summary>
    [Theory]
    [InlineData("""{ "availableOnLocations": "1,4" }""", "4", true)]
    [InlineData("""{ "availableOnLocations": "1,4" }""", "14", false)]
    [InlineData("""{ "availableOnLocations": "all" }""", "14", true)]
    [InlineData("""{ "availableOnLocations": "0" }""", "10", false)]
    [InlineData("""{}""", "3", true)]
    public void AQuestCountsAtItsPlaces(string record, string location, bool expected) =>
        Assert.Equal(expected, new TaskMeta(Json.parse(record)).isAvailableForCurrentLocation(location));

    /// <summary>
    /// A disabled network wins over "all" in the available list. An empty network name matches no
    /// listed name, so it passes for "all" but not for "_AN_".
    /// </summary>
    [Theory]
    [InlineData("""{ "disabledOnNetworks": "_AN_", "availableOnNetworks": "all" }""", "_AN_", false)]
    [InlineData("""{ "disabledOnNetworks": "_AN_", "availableOnNetworks": "all" }""", "_IOS_", true)]
    [InlineData("""{ "availableOnNetworks": "_AN_,_IOS_" }""", "_IOS_", true)]
    [InlineData("""{ "availableOnNetworks": "_AN_" }""", "_IOS_", false)]
    [InlineData("""{ "availableOnNetworks": "_AN_" }""", "", false)]
    [InlineData("""{ "availableOnNetworks": "all" }""", "", true)]
    public void AQuestExistsOnItsNetworks(string record, string network, bool expected) =>
        Assert.Equal(expected, new TaskMeta(Json.parse(record)).isAvailableForCurrentNetwork(network));

    [Fact]
    public void OnlyThoseWhoCameLaterHaveAQuestForNewPlayers()
    {
        // The limit is strict: a user created at that very moment is refused, and one created a
        // second (1000 ms) later is accepted. A quest without the field is open to both.
        var quest = new TaskMeta(Json.parse("""{ "availableForUsersCreatedAfter": "2024-03-01T12:00:00Z" }"""));
        var moment = Date.parse("2024-03-01T12:00:00Z");
        Assert.Equal((false, true), (quest.isAvailableForUsersCreatedAt(moment), quest.isAvailableForUsersCreatedAt(new Date(moment.milliseconds + 1000))));
        Assert.True(new TaskMeta().isAvailableForUsersCreatedAt(moment));
    }

    [Fact]
    public void ARecordIsWrittenAsItWasReadAndTranslated()
    {
        // The id is given as text and hidden as 0 on purpose: they are expected back as the number
        // 7 and as true.
        var source = Json.parse("""{ "qname": "q", "id": "7", "hidden": 0, "goal": [{ "type": "barn" }] }""");
        var quest = new TaskMeta(source) { name = "Corn for all" };
        var written = quest.toJSON();
        // The written record has a fixed set of 80 keys in a fixed order, from "id" to
        // "isLocalized", however few the source had. Adding or moving a key in toJSON changes this
        // line.
        Assert.Equal((80, "id", "isLocalized"), (written.count, written.keys.First(), written.keys.Last()));
        Assert.Equal((7, true, "Corn for all"), (written["id"].asInt(), written["hidden"].asBool(), written.getText("name")));
        // Fields the source lacked are written as null instead of being left out.
        Assert.True(written.has("reward") && written["reward"].isNull && written["hint"].isNull);
        // The goal list is handed on as the same object, so changing it in the written record
        // changes the source too.
        Assert.Same(source["goal"], written["goal"]);
        Assert.True(new TaskMeta(written).toJSON().sameAs(written));
    }

    [Fact]
    public void AGoalThatSaysLittleHasItsDefaults()
    {
        // The first two arguments are the parent quest's id and the goal's index, which also name
        // the goal in logged errors. Absent numbers mostly fall back to -1, but initial falls back
        // to 0 and the cost multiplier to 1.
        var goal = new TaskGoal(5, 2, Json.parse("""{ "type": "barn", "className": "corn", "count": 3 }"""));
        Assert.Equal((5, 2, -1, 0, -1, 1f, -1, true), (goal.parentTaskId, goal.index, goal.requiredLocationId, goal.initial, goal.unlockCost, goal.unlockCostMultiplier, goal.skipIfReady, goal.needCountProduce));
        Assert.Same(GameContext.dynamicConfig.getItemMetaByName("corn"), goal.itemMeta);
        Assert.False(goal.hasMinRequired || goal.hasStartCount || goal.hasCustomTaskHelpHandler || goal.hasReplacementForUi);
        Assert.Empty(goal.orderItems);
    }

    [Fact]
    public void AGoalTellsAllThatItSays()
    {
        // The spaces in "egg: 1" and " 4 " must not disturb parsing. "12:3" splits into quest 12
        // and goal index 3. The explicit zeros must survive as 0: for skip_if_goal_ready that
        // differs from the default of -1.
        var goal = new TaskGoal(5, 0, Json.parse("""
            { "type": "event", "action": "order_complete", "order": "corn:2,egg: 1", "start_count": " 4 ", "replace_in_window_on": "12:3", "left_required": 0,
              "skip_if_goal_ready": 0, "icon_path": "a.png", "icon_path_for_network": { "_AN_": "b.png" }, "task_helper_handler": "Mill", "countProduces": false }
            """));
        Assert.Equal((2, 1, 2), (goal.orderItems["corn"], goal.orderItems["egg"], goal.orderItems.Count));
        Assert.Equal((4, 12, 3, 0, 0), (goal.startCount, goal.uiTaskId, goal.uiTaskGoalIndex, goal.minRequired, goal.skipIfReady));
        // The icon for the current network, "b.png", wins over the general "a.png" because the
        // constructor set the platform to _AN_.
        Assert.Equal(("b.png", "Mill", true, false), (goal.itemIconPath, goal.customTaskHelpHandlerName, goal.hasCustomTaskHelpHandler, goal.needCountProduce));

        // Without a colon the replacement cannot be split: the goal still reports that it has one,
        // both numbers stay 0 and an error is logged. A start_count that is no number is treated
        // harder and throws out of the constructor.
        var crooked = new TaskGoal(5, 0, Json.parse("""{ "replace_in_window_on": "12" }"""));
        Assert.Equal((true, 0, 0), (crooked.hasReplacementForUi, crooked.uiTaskId, crooked.uiTaskGoalIndex));
        Assert.Contains(game.Logged, line => line.message.Contains("Task 5, goal index #0: Invalid format of 'replace_in_window_on' field."));
        Assert.Throws<FormatException>(() => new TaskGoal(5, 0, Json.parse("""{ "start_count": "few" }""")));
    }

    /// <summary>
    /// Both bounds are inclusive, and a missing bound leaves its side open. States 0 to 4 are
    /// tried, so a minimum of 3 alone gives "3 4".
    /// </summary>
    [Theory]
    [InlineData("""{ "min_state": 2, "max_state": 3 }""", "2 3")]
    [InlineData("""{ "max_state": 3 }""", "0 1 2 3")]
    [InlineData("""{ "min_state": 3 }""", "3 4")]
    public void AGoalMayCareForStates(string source, string allowed)
    {
        var goal = new GoalRecord(1, 0, Json.parse(source));
        Assert.Equal(allowed, string.Join(' ', Enumerable.Range(0, 5).Where(goal.isAllowedState)));
    }

    /// <summary>
    /// A universal type takes its wording from the key "universal_task_desc_" plus the type, and
    /// the record's own desc is then ignored. For "other" Texts returns the key itself, which
    /// counts as no translation and gives an empty text.
    /// </summary>
    [Theory]
    [InlineData("""{ "universal_type": "require", "className": "corn", "count": 5, "desc": "own" }""", "5 ears of corn!")]
    [InlineData("""{ "universal_type": "other", "className": "corn", "count": 5, "desc": "own" }""", "")]
    [InlineData("""{ "desc": "own" }""", "own")]
    public void SomeGoalsDescribeThemselves(string source, string expected)
    {
        GameContext.text = new Texts();
        Assert.Equal(expected, new TaskGoal(1, 0, Json.parse(source)).description);
    }

    [Fact]
    public void AQuestsStateIsReadFromTheAnswer()
    {
        // Sets the server's clock 5000 seconds ahead of the local one. A refresh_time of 5090
        // seconds ahead therefore lies 90 seconds in the future and must become local now plus
        // 90,000 ms, give or take a second.
        TimeManager.instance.learn(game.Now / 1000 + 5000);
        var state = new TaskBaseModel(9);
        // The empty place in '3,,7' becomes 0, so later counters keep their index. With no
        // completed_at the time is -1. Both new flags are expected to be true although the
        // attribute says 'false'.
        state.loadFromXml(Element($"<task id='9' order='4' counters='3,,7' isNew='false' refresh_time='{game.Now / 1000 + 5090}'/>"));
        Assert.Equal([3, 0, 7], state.taskCounters!);
        Assert.Equal((4, true, -1L, true, true), (state.taskOrder, state.isActiveTask, state.completedTaskTime, state.isNew, state.isNewAndShouldBeAnimated));
        Assert.InRange(state.refreshTime, game.Now + 89_000, game.Now + 91_000);

        // Empty counters leave the three known ones in place, and 'TRUE' is understood despite its
        // capitals. The new flag is not mentioned here, so the one from the first answer is still
        // written below.
        state.loadFromXml(Element("<task id='9' completed_at='77' counters='' failed='TRUE'/>"));
        Assert.Equal((3, true, 77L, true), (state.taskCounters!.Count, state.isActiveTask, state.completedTaskTime, state.failed));
        Assert.Equal(" id=\"9\" counters=\"3,0,7\" completed_at=\"77\" isNew=\"true\"", state.toXmlTask(0, true).attributes.ToString());
    }

    [Fact]
    public void ACopySharesTheCountersButNotTheDeadlines()
    {
        // The copy holds the same counter list, so adding 2 through it turns the live 1 into 3.
        // The deadline and the failure start afresh in the copy, and loading it back takes over
        // the new flag without wiping the live 500 and true.
        var live = new TaskBaseModel(9) { taskCounters = [1], refreshTime = 500, failed = true, isActiveTask = true };
        var copy = live.getCopy();
        copy.taskCounters![0] += 2;
        copy.isNew = true;
        Assert.Equal((3, -1L, false), (live.taskCounters![0], copy.refreshTime, copy.failed));
        live.loadFromModel(copy);
        Assert.Equal((500L, true, true), (live.refreshTime, live.failed, live.isNewAndShouldBeAnimated));
    }

    private static XmlElement Element(string xml) => XmlDocument.fromText(xml).getFirstElementWithTagName("task");

    private sealed class Texts : engine.core.localization.LocalizationManager
    {
        /// <summary>
        /// Returning the key for unknown texts imitates a missing translation.
        /// </summary>
        public override string this[string key] => key == "universal_task_desc_require" ? "{0}!" : key;
    }
}

/*
 * Tests the help that leads a player to a goal: the moving view, the arrow, highlighted things and
 * helper windows. BeOn builds a farm of a given kind, a test then asks for help through the task
 * controllers, and Wait or Settle lets frames pass until something is seen. IsShown tells whether
 * help has appeared, WhatStays whether it has left anything behind. Windows, arrow, camera and
 * quests are shared static state, so the long loop cleans up after each goal before it asks for
 * the next.
 */
using engine.core.events;
using engine.core.gameobject.objects;
using engine.core.rules.quests;
using engine.core.tasks;
using engine.core.ui.controls.pointarrow;
using engine.core.ui.managers;
using larkmoor.businesslogic.tasks.controllers;
using larkmoor.gameobjects.display;
using tamvikwrapper.zephobjects;

namespace larkmoor.tests;

/// <summary>Whoever asks for help on a goal is led somewhere or told something, and then the farm is as it was.</summary>
[Trait("speed", "slow")]
public sealed class GoalHelpTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public void Dispose() => windows.Dispose();

    [Theory]
    [InlineData("new")]
    [InlineData("empty")]
    [InlineData("full")]
    [InlineData("island")]
    public void EveryGoalOfTheGameHasHelp(string kind)
    {
        BeOn(kind);
        var quests = LarkmoorTaskManager.instance;
        // Goals alike in these five values count as one, so only the first of them is tried.
        // Quests from FirstId upwards are left out, as are those that hold deeds together.
        var goals = quests.allTasks.Values.Where(quest => quest.taskId < TriedContent.FirstId && !holdsDeedsTogether(quest)).SelectMany(quest => quest.goalsTaskData)
            .DistinctBy(goal => (goal.type, goal.action, goal.className, goal.minState, goal.customTaskHelpHandlerName)).ToList();
        // Without this an empty or nearly empty list of goals would pass with nothing tried.
        Assert.True(goals.Count > 50);
        // Faults are gathered, so one run names each goal that fails instead of stopping at the
        // first.
        List<string> faults = [];
        // Nobody reads the goals of these.
        static bool holdsDeedsTogether(TaskBase quest) => quest.isDeed || quest.taskData.isFinalDailyDeedsTask || quest.taskData.isFinalWeeklyDeedsTask;
        foreach (var goal in goals)
        {
            string name = $"{quests.getTaskById(goal.parentTaskId)!.taskName} {goal.index}: {goal.type} {goal.action} {goal.className}";
            windows.Manager.closeAll();
            LarkmoorTaskHelpController.instance.process(goal);
            // Up to 25 steps of .2, that is about five seconds, and fewer when a window or an
            // arrow comes sooner.
            for (int i = 0; i < 25 && !IsShown; i++) Wait(.2);
            if (!IsShown) faults.Add($"{name}: nothing happens ({goal.tip})");
            windows.Rest();
            windows.Manager.closeAll(); // a tip has been read; what it promised comes now
            // Long enough for the view to travel and for what comes after a tip to appear. It must
            // have come before the cleaning below, or it would show up during the next goal.
            Wait(8);
            windows.Rest();
            windows.Manager.closeAll();
            Wait(1);
            // Some arrows stay until the player has done it.
            GameEventManager.instance.dispatchOnGameFieldMouseUp();
            // Goals with a handler of their own may keep their arrow after a touch, so it is taken
            // away by hand. For others an arrow left here is a fault.
            if (goal.hasCustomTaskHelpHandler) foreach (var obj in Objects) obj.objectUI?.hidePointArrow();
            if (WhatStays() is { } left) faults.Add($"{name}: {left}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>
    /// Who asks first while another help still runs, and later when all is done, is led on, and the help comes to its end. Meanwhile the
    /// server has all quests made anew.
    /// </summary>
    [Fact]
    public void TheOldMillIsLedToStepByStep()
    {
        BeOn("new");
        var quest = Begin();
        var help = LarkmoorTaskHelpController.instance;
        // Marks a help as running without starting one. The first question is then asked in the
        // middle of it and must still bring an arrow.
        help.onHelpRunned();
        Ask(0);
        Assert.True(HasArrow);
        help.onHelpCompleted(); // the other one's end
        // Asked again once the other has ended, the help now counts as running itself.
        Ask(0);
        Assert.Equal((true, true), (help.isHelpRunned, HasArrow));
        // Goal 0 is reached, yet the help goes on, since the next goal is still open.
        Reach(0);
        Assert.True(help.isHelpRunned);
        LarkmoorTaskManager.instance.recreateTaskClasses();
        // Remaking the quests leaves the old object behind. Ask and Reach use this same variable,
        // so after the assignment they work on the new quest, whose goal 0 must be reached once
        // more.
        quest = Begin();
        Reach(0);
        Reach(1);
        Assert.Equal((false, false), (help.isHelpRunned, HasArrow));
        Ask(2);
        Assert.Equal((true, true), (help.isHelpRunned, HasArrow));
        Reach(2);
        Assert.Equal((false, false), (help.isHelpRunned, HasArrow));
        // Goal 1 was reached above, so asking for it starts nothing.
        Ask(1);
        Assert.False(help.isHelpRunned);

        // Looks the quest up by name at each call, never keeping an old object, and makes it
        // active by hand.
        static TaskBase Begin()
        {
            var quest = LarkmoorTaskManager.instance.getTaskByName("what_mill_says")!;
            quest.taskModel.isActiveTask = true;
            return quest;
        }

        void Ask(int goal)
        {
            help.process(quest.goal(goal)!);
            Wait(4);
        }

        // Sets the goal's counter to 1 as if the player had done it, then gives the help a second
        // to notice.
        void Reach(int goal)
        {
            QuestRules.setCounter(quest, goal, 1);
            Wait(1);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnArrowComesAgainForWhoeverLookedElsewhere(bool hasTouched)
    {
        BeOn("new");
        // The arrow stands at once, is gone after two seconds and is back after four. A touch on
        // the field doesn't remove it at once, but keeps it from coming back.
        TaskHelper.pointAt(Objects.OfType<GardenBedBase>().First(), 1);
        if (hasTouched) GameEventManager.instance.dispatchOnGameFieldMouseUp();
        Assert.True(HasArrow);
        Wait(2);
        Assert.False(HasArrow);
        Wait(2);
        Assert.Equal(!hasTouched, HasArrow);
    }

    [Fact]
    public void WhoeverAsksForSomethingElseIsNotLedBack()
    {
        BeOn("new");
        // The first and the last bed are used, so that the two aims differ.
        var beds = Objects.OfType<GardenBedBase>().ToArray();
        TaskHelper.highlightObject(beds[0]);
        // Waits for the first arrow to stand, so the second call has something to replace.
        windows.Farm.Settle(() => HasArrow);
        TaskHelper.pointAt(beds[^1], .5f);
        int seen = 0;
        for (int i = 0; i < 40; i++)
        {
            Wait(.2);
            // This returns true only for the object that has the arrow. The first bed must never
            // get it again in 40 steps of .2, about eight seconds.
            Assert.False(beds[0].objectUI!.updatePointArrowPosition());
            if (beds[^1].objectUI!.updatePointArrowPosition()) seen++;
        }
        // The arrow comes and goes, so it can't be seen in all 40 looks. More than ten shows that
        // it returned and was not there just once.
        Assert.True(seen > 10, $"{seen}");
    }

    /// <summary>He looks at the place first.</summary>
    [Fact]
    public void NothingGreetsWhoIsBeingShownSomething()
    {
        BeOn("new");
        bool isGreeted = false;
        TaskHelper.highlightObject(Objects.OfType<GardenBedBase>().First());
        Greetings.instance.showOwn("present", () => isGreeted = true);
        // Eight seconds would be plenty for a greeting to come. It must wait for the player's
        // touch and not merely for the view to arrive.
        Wait(8);
        Assert.False(isGreeted);
        GameEventManager.instance.dispatchOnGameFieldMouseUp();
        Wait(1);
        Assert.True(isGreeted);
    }

    /// <param name="next">Of what he asks for while the view is still on its way.</param>
    [Theory]
    [InlineData("garden_bed")]
    [InlineData("mill_old")]
    public void WhoeverAsksAgainAtOnceIsLedToWhatHeAskedForLast(string next)
    {
        BeOn("new");
        // The last object of that name, so that with beds it is another one than the first, which
        // is highlighted before it.
        var there = Objects.Last(obj => obj.itemName == next);
        TaskHelper.highlightObject(Objects.OfType<GardenBedBase>().First());
        // A tenth of a second leaves the view on its way, which is the moment that is tried here.
        windows.Farm.Run(.1);
        // A bed is highlighted directly, the mill is reached through the help of a quest. Both
        // ways must override the earlier aim.
        if (there is GardenBedBase)
        {
            TaskHelper.highlightObject(there);
        }
        else
        {
            var quest = LarkmoorTaskManager.instance.getTaskByName("what_mill_says")!;
            quest.taskModel.isActiveTask = true;
            LarkmoorTaskHelpController.instance.process(quest.goal(0)!);
        }
        windows.Farm.Settle(() => HasArrow);
        Assert.True(there.objectUI!.updatePointArrowPosition());
    }

    [Fact]
    public void WhatHangsOverThingsIsThereWhenTheViewIsHalted()
    {
        BeOn("new");
        var bed = Objects.OfType<GardenBedBase>().First();
        // The arrow is placed by the bed's picture, so the bed must be loaded first.
        windows.Farm.Settle(() => bed.loaded);
        bed.objectUI!.showPointArrow();
        TaskHelper.highlightObject(Objects.First(obj => obj.itemName == "mill_old"));
        // Stops the view in the middle of its flight to the mill, where an arrow lagging behind
        // would be seen.
        windows.Farm.Run(.3);
        GameContext.world.controller.haltCamera();
        var arrow = UIContext.staticsScene.findChildByName("PointArrowRoot")!;
        var place = arrow.getWorldPosition();
        Assert.True(bed.objectUI!.updatePointArrowPosition());
        // The place was read before the update. If the update moved the arrow, it had been
        // standing wrong when the view was halted.
        Assert.Equal(place, arrow.getWorldPosition());
    }

    [Fact]
    public void TallThingsStayBackUntilTheLastOneWasShown()
    {
        BeOn("new");
        var beds = Objects.OfType<GardenBedBase>().ToArray();
        TaskHelper.highlightObject(beds[0]);
        // The second highlight begins while the first is still in force. When the first one ends,
        // it must not bring back the tall things that the second needs out of the way.
        Wait(2);
        TaskHelper.highlightObject(beds[^1]);
        Wait(2);
        Assert.Contains(Objects, obj => obj.stepsBack);
        Wait(4);
        GameEventManager.instance.dispatchOnGameFieldMouseUp();
        Assert.Null(WhatStays());
    }

    [Fact]
    public void AHelperClearsWhatIsTooMuchForThePlayer()
    {
        BeOn("empty");
        // The same tree is tried twice, first with a helper's tent on the field, then without.
        // With the tent the helper's window opens, without it a window or an arrow will do.
        windows.Farm.Answer("<field><woodman_1 id='1' x='30' y='24' state='1'/><tree_1 id='2' x='36' y='24' state='1'/></field>");
        LarkmoorTaskHelper.instance.startFactoryHelperRemove(GameContext.world.objects.getById(2) as WildObjectBase);
        Wait(3);
        Assert.Contains("FactoryHelperWindow", windows.Manager.openedOrOpeningWindowNames);
        windows.Farm.Answer("<field><tree_1 id='2' x='36' y='24' state='1'/></field>");
        LarkmoorTaskHelper.instance.startFactoryHelperRemove(GameContext.world.objects.getById(2) as WildObjectBase);
        Wait(3);
        Assert.True(IsShown);
    }

    /// <summary>Whoever has seen a long way finds nothing of it on the map of a short one.</summary>
    [Fact]
    public void AMapShowsOnlyItsOwnSteps()
    {
        BeOn("empty");
        var quests = LarkmoorTaskManager.instance;
        // Opened once for its side effect alone: quests added before the first command would be
        // lost when it makes them anew.
        Show("nowhere");
        Wait(1); // the first command makes all quests anew
        // The ids run from 800100 to 800106 and from 800200 to 800204. With seven done, steps 5
        // and 6 are done. With five done, step 5 is done and step 6 is locked, which fails if the
        // map keeps pictures from the longer way.
        foreach (var (group, count, id) in new[] { ("long way", 7, 800_100), ("short way", 5, 800_200) })
        {
            for (int i = 0; i < count; i++)
            {
                quests.addTask(new(Json.parse($$"""{ "id": {{id + i}}, "qname": "{{group}} {{i}}", "superClass": "dynamic_task_base", "taskGroup": "{{group}}", "goal": [] }""")));
                // A completion time other than zero makes the quest count as done.
                quests.getTaskById(id + i)!.taskModel.completedTaskTime = 1;
            }
        }
        Assert.Equal((true, true, false), Show("long way"));
        Assert.Equal((true, false, true), Show("short way"));

        (bool fifthIsDone, bool sixthIsDone, bool sixthIsLocked) Show(string group)
        {
            windows.Open("TaskEventMapWindow", new() { ["taskGroup"] = group });
            var seen = (Is("Step5/DoneImage"), Is("Step6/DoneImage"), Is("Step6/LockImage"));
            windows.Manager.closeAll();
            windows.Rest();
            return seen;
        }

        bool Is(string element) => windows.Find("MapContainer/" + element).active;
    }

    [Fact]
    public void TheArrowStandsBesideTheRewardOnAMapJustOpened()
    {
        BeOn("empty");
        windows.Open("TaskEventMapWindow", new() { ["taskGroup"] = "nowhere", ["showRewardArrow"] = true });
        var reward = windows.Find("MapContainer/RewardPanel");
        // From the arrow to the reward. Hardly any difference in height means beside it, and a
        // distance between half the reward's width and one arrow more means close by without
        // covering it.
        var way = reward.getWorldPosition() - UIContext.root.findChildByName("PointArrowRoot")!.getWorldPosition();
        Assert.Equal(0, way.y, 1f);
        Assert.InRange(way.x, reward.width / 2, reward.width / 2 + PointArrow.DEFAULT_HEIGHT);
    }

    private static IEnumerable<ObjectBase> Objects => GameContext.world.objects.objects.Values;

    private static bool HasArrow => UIContext.staticsScene.findChildByName("PointArrowRoot") != null;
    private bool IsShown => windows.Manager.openedOrOpeningWindowNames.Count > 0 || HasArrow;

    /// <summary>
    /// Gives the first thing that help has left behind, in words for the report, or null if the
    /// farm is as it was. The order decides which is named when several remain.
    /// </summary>
    private static string? WhatStays() =>
        HasArrow ? "an arrow stays"
        : Objects.FirstOrDefault(obj => obj.stepsBack) is { } faint ? $"{faint.itemName} stays faint"
        : Objects.FirstOrDefault(obj => obj.model?.view is TamvikWorldZephObject { hasColorFilter: true }) is { } bright ? $"{bright.itemName} stays bright"
        : GameContext.world.controller.camera.zooming ? "the camera doesn't arrive"
        : UIContext.inputLock.isHeld ? "the interface stays locked"
        : null;

    /// <summary>
    /// Makes the farm that a test needs: "new" as a beginner has it, "full" with the shop's things,
    /// "island" with a location value and no objects, and an empty field for any other word. The
    /// class of the objects' interface is set before the answer creates objects, and the quests are
    /// made anew last, on the finished farm.
    /// </summary>
    private void BeOn(string kind)
    {
        var farm = windows.Farm;
        ObjectManager.OBJECT_UI_CLASS_TYPE = typeof(LarkmoorGameObjectUI);
        GameContext.dynamicConfig.translateMetaData();
        farm.GoHome();
        farm.Answer(kind switch { "new" => farm.NewFarm(), "full" => Everything(), "island" => """<location_data value='{"cla":1}'/><field></field>""", _ => "<field></field>" });
        LarkmoorTaskManager.instance.recreateTaskClasses();
    }

    /// <summary>
    /// Runs whole frames of .2 seconds and rounds up: .2 gives one frame, .3 gives two. The game
    /// moves on frame by frame, as it would for a player, and not in one jump.
    /// </summary>
    private void Wait(double seconds)
    {
        for (double passed = 0; passed < seconds; passed += .2) windows.Farm.Frame(.2f);
    }

    /// <summary>One of each thing that the shop has for the map, in rows.</summary>
    private static string Everything()
    {
        var things = GameContext.dynamicConfig.allItemsByName.Values.Where(item => item is { itemType: "field", shoppable: true, isSeed: false }).ToList();
        // Twelve in a row, five tiles apart, with ids from 1. The twelfth stands at x 81, y 20,
        // and the thirteenth begins the next row at x 26, y 25.
        return $"<field>{string.Concat(things.Select((item, i) => $"<{item.itemName} id='{i + 1}' x='{26 + i % 12 * 5}' y='{20 + i / 12 * 5}' state='0'/>"))}</field>";
    }
}

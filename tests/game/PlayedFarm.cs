using engine.core.actionProcessor;
using engine.core.events;
using engine.core.managers.dialogs;
using engine.core.managers.random;
using engine.core.ui.utils;
using engine.core.ui.windows;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.businesslogic.energy.controllers;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.orders.controllers;
using larkmoor.businesslogic.shipment.controllers;
using larkmoor.businesslogic.warm.controllers;
using tamvikwrapper.storage;

namespace larkmoor.tests;

/// <summary>One run of the game on a server, from its start to its end.</summary>
public sealed class PlayedFarm : IDisposable
{
    /// <summary>Long, since nobody looks.</summary>
    private const float FrameTime = .5f;

    private readonly BadLine line;
    private Program program = null!;

    public PlayedFarm(PlayedServer server, BadLine line)
    {
        (Server, this.line) = (server, line);
        Farm = new FarmGame(server: server, game: () => program = new Program());
        // As a rank or a potion would.
        FarmFacts.instance.figures.add(EnergyRules.LIMIT, farm => farm.level);
        FarmFacts.instance.figures.multiply(EnergyRules.STEP, _ => 2);
        line.Connect(Farm.Network!);
        // Who reads that the server refuses presses the button.
        GameEventManager.instance.OnWindowOpened += (_, window) =>
        {
            if (window.parameters?.GetValueOrDefault(MessageBoxUtil.DESCRIPTOR) is MessageWindowDescriptor message && message.button1Text == GameContext.text["btnReload"])
                message.button1Action?.Invoke();
        };
        Farm.Load();
        Begin();
    }

    /// <summary>Its files come from the disk in real time.</summary>
    private void Begin() => Assert.True(
        Patience.Until(() => IsOver || GameContext.scene.isInitialized && !Processor.isHeld && Farm.World.isLoaded, Frame),
        "it never begins\n" + string.Join('\n', Farm.Frames.Logged.TakeLast(12).Select(record => record.message)));

    public PlayedServer Server { get; }
    public FarmGame Farm { get; }
    public GameActionProcessor Processor => GameActionProcessor.instance;
    public ActionsQueue Queue => Processor.actionsQueue;

    /// <summary>It has given up and asks to be started anew.</summary>
    public bool IsOver => program.Asked;

    /// <summary>What is on the screen belongs to somebody else.</summary>
    public bool IsVisiting => Farm.Manager.userManager.sceneOwner is { isPlayer: false };

    public IEnumerable<T> All<T>() where T : ObjectBase => Farm.World.objects.objects.Values.OfType<T>();

    /// <summary>The game loads itself anew in the middle of whatever goes on, as after every failure.</summary>
    public void Reload()
    {
        program.LoadAnew();
        Begin();
    }

    public void Frame()
    {
        line.Frame();
        Farm.Frame(FrameTime);
    }

    public void Run(double seconds)
    {
        for (double run = 0; run < seconds; run += FrameTime) Frame();
    }

    public void RunUntil(Func<bool> isSo, int most = 4000)
    {
        for (int i = 0; i < most && !isSo(); i++) Frame();
        Assert.True(isSo(), $"it never comes, {Unfinished()}: " + string.Join('\n', Farm.Frames.Logged.Select(record => record.message).Where(message => !message.Contains("oad")).TakeLast(12)));
    }

    private string Unfinished() => string.Join(", ", Farm.World.objects.objects.Values.Where(obj => obj.inProcessRemoving).Select(obj => $"{obj.itemName}#{obj.objectDBID} is still leaving")
        .Append(Queue.isIdle ? "nothing to do" : "a command is at work")
        .Append(Processor.isAllAnswered ? "all is answered" : "an answer is still to come"));

    /// <summary>Time passes with the game switched off, or its player looking elsewhere.</summary>
    public void Wait(TimeSpan time)
    {
        Server.Clock.Move(time.TotalSeconds);
        Frame();
    }

    /// <summary>Everything that was begun is done, and the server knows it.</summary>
    public void Settle()
    {
        bool wasCalm = line.IsCalm;
        int frames = 0;
        RunUntil(() =>
        {
            // A farm has always something new to tell: on a line that stays bad it may never come to the end.
            line.IsCalm = wasCalm || ++frames > 1000;
            if (IsOver) return true;
            if (Queue.isIdle) Processor.flush();
            return Queue.isIdle && Processor.isAllAnswered && !Farm.World.objects.objects.Values.Any(obj => obj.inProcessRemoving);
        });
        line.IsCalm = wasCalm;
    }

    /// <summary>All that the player has, and when each thing of it is ready.</summary>
    public SortedDictionary<string, (string what, long until)> State()
    {
        var player = Farm.Manager.userManager.player;
        var all = new SortedDictionary<string, (string, long)>(StringComparer.Ordinal)
        {
            ["player"] = ($"coins {player.game_coins} gold {player.premium} exp {player.exp} level {player.level}", 0),
            ["place"] = ($"{Farm.Manager.places.currentLocation.name}, {Farm.Manager.places.currentCombo} at once", 0),
            ["open ground"] = ($"{Farm.World.map.tiles?.Count(tile => tile.isActiveTileFog)}", 0),
            ["energy"] = ($"{EnergyManager.instance.energy}", EnergyManager.instance.energy < EnergyManager.instance.maxEnergy ? When(EnergyManager.instance.tickEntity) : 0),
            ["warmth"] = ($"{WarmManager.instance.warm}", When(WarmManager.instance.tickEntity)),
            ["rolls"] = ($"{RandomManager.instance.roll}", 0),
            ["talks"] = ($"{Heard(Farm.Manager.dialogManager)}", 0),
            ["reminders"] = (string.Join(' ', Farm.Manager.notificationsManager.getNotificationsSettingsData().Select(row => row.isEnabled)), 0),
            ["keys"] = ($"{Farm.Manager.unlocksManager.getUnlocksWithTaskTag("unlock")}", 0),
            ["look"] = (string.Join(' ', AvatarCustomizationManager.instance.getCurrentBodyPartUrl(ObjectManager.getMetaById(AvatarManager.DEFAULT_AVATAR_ID), false)), 0),
            ["wishes"] = (string.Join(' ', LarkmoorGiftManager.instance.wishItems), 0),
            ["post"] = ($"{LarkmoorGiftManager.instance.currentMailCount}", 0),
            ["films"] = ($"{Farm.Manager.rewardedVideoManager.successCounter}", 0),
            ["barn"] = ($"{Farm.Manager.storageManager.storageCurrentSize}", 0),
        };
        foreach (var buff in Farm.Manager.buffManager!.buffItems.Values)
            // For how long a finished one says so depends on who noticed it first.
            all["little helper " + buff.buffTypeName] = ($"{buff.buffItemName} {(buff.isCompletedState ? BuffRules.INACTIVE : buff.buffState)} {buff.offerCallbackStep}", buff.getTimeToFinish > 0 && !buff.isCompletedState ? GameRoot.current.clock.milliseconds + buff.getTimeToFinish * 1000 : 0);
        foreach (var entry in Farm.Manager.storageManager.itemsStored.Values)
            all["barn " + entry.itemMeta?.itemName] = ($"{entry.quantity}", 0);
        foreach (var entry in Farm.Manager.boatManager.itemsStored.Values)
            all["hold " + entry.itemMeta?.itemName] = ($"{entry.quantity}", 0);
        foreach (var entry in Farm.Manager.shedManager!.itemsStored.Values)
            all["shed " + entry.itemMeta?.itemName] = ($"{entry.quantity}", 0);
        foreach (var order in OrderManager.instance.ordersData.Where(order => !order.isEmpty || order.isDeclined))
            all[$"order {order.id}"] = (order.isDeclined ? "waits" : string.Join(' ', order.orderItems.Select(good => $"{good.count} {good.itemMeta?.itemName}")), order.newOrderTime > 0 ? order.newOrderTime : 0);
        foreach (var order in ShipmentManager.instance.orders)
            all[$"pier {order.orderID}"] = ($"{order.orderStatus} {order.meta?.itemName} {string.Join(' ', (order.orderItems ?? []).Select(good => $"{good.requiredQuantity} {good.itemMeta?.itemName}"))}", When(order.orderTick));
        foreach (var people in ShipmentManager.instance.factionsData)
            all["friends at sea " + people.name] = ($"{people.currentPoints}", 0);
        foreach (var quest in Farm.Manager.taskManager!.allTasks.Values.Where(quest => quest.isActiveTask || quest.isTaskCompleted))
            all[$"quest {quest.taskId}"] = (quest.isTaskCompleted ? "done" : string.Join(',', quest.taskCounters.Where((_, goal) => quest.isEventGoal(goal))), 0);
        foreach (var (id, obj) in Farm.World.objects.objects.Where(entry => entry.Value is { inProcessRemoving: false, delayDestroyed: false, meta.isFog: false }))
        {
            if (obj is PetAnimalBase pet)
            {
                // It walks about, and finds the food in its bowl while nobody looks.
                bool eats = pet.isHUNGRY && All<PetHouseBase>().Any(house => house.typeId == pet.meta.dependencyObjectType && house.hasFood);
                all[$"object {id:00000}"] = ($"{pet.itemName} state {pet.state} energy {pet.petEnergy}", eats ? GameRoot.current.clock.milliseconds : When(pet.timerForNextTick));
                all[$"object {id:00000} goes"] = ("", When(pet.timeFinish));
                continue;
            }
            // Building places have no number that lasts: every game counts them anew.
            all[id < 0 ? $"place {obj.itemName}" : $"object {id:00000}"] = (
                $"{obj.itemName} at {obj.x}:{obj.y} turned {obj.rotation} skin {obj.currentSkinIndex} state {obj.state} extra {obj.extraIntData}",
                When(obj.timerForNextTick));
        }
        foreach (var factory in All<FactoryBase>())
        {
            // Who waits begins when the first of the others is done.
            long next = factory.items.Where(slot => slot.isCrafting).Select(slot => When(slot.ticker)).DefaultIfEmpty().Min();
            foreach (var (i, slot) in factory.items.Index())
                all[$"object {factory.objectDBID:00000} place {i}"] = ($"{slot.itemMeta?.itemName} {slot.state}", slot.isCrafting ? When(slot.ticker) : slot.isWait ? next : 0);
        }
        foreach (var helper in All<FactoryHelperBase>())
        {
            long next = When(helper.timerForNextTick);
            all[$"object {helper.objectDBID:00000} barn"] = (string.Join(' ', helper.barnData.Select(piece => piece.itemID)), next);
            if (helper.removingObject is { inProcessRemoving: false } wild) all[$"object {wild.objectDBID:00000}"] = (all[$"object {wild.objectDBID:00000}"].Item1, next);
        }
        return all;
    }

    private static (bool now, bool before) Heard(DialogManager talks)
    {
        int id = ObjectManager.getMetaByName(RandomPlayer.Talk)!.id;
        return (talks.isStarted(id) || talks.isWaitForStart(id), talks.isDialogCompleted(id));
    }

    private static long When(EntityTick? timer) => timer is { isUndefined: false } ? GameRoot.current.clock.milliseconds + timer.evalMillisecondsToFinish : 0;

    /// <summary>What this run has otherwise than an earlier one left it. What came due in between is left out.</summary>
    /// <param name="patience">Milliseconds by which deadlines may have moved, since answers take their time.</param>
    public List<string> Compare(SortedDictionary<string, (string what, long until)> left, long patience)
    {
        var found = State();
        long soon = GameRoot.current.clock.milliseconds + patience;
        // What came due may have become another thing, which was rolled and has an id of its own.
        bool mayBeNew = left.Values.Any(it => it.until > 0 && it.until <= soon);
        return [.. from name in mayBeNew ? left.Keys : left.Keys.Union(found.Keys)
                   let before = left.GetValueOrDefault(name)
                   let after = found.GetValueOrDefault(name)
                   where before.until == 0 || before.until > soon
                   where !mayBeNew || name != "rolls"
                   where !name.StartsWith("pier ", StringComparison.Ordinal) || left.ContainsKey(name) // the next ship was only just coming
                   where name != "open ground" || (int.TryParse(before.what, out int wasOpen) && int.TryParse(after.what, out int isOpen) && isOpen < wasOpen) // with less of it he was only just arriving
                   where (before.what ?? "") != (after.what ?? "") || Math.Abs(before.until - after.until) > patience
                   select $"{name}: {before} -> {after}"];
    }

    /// <summary>The program is gone, and nobody hears the answers that are still on their way.</summary>
    public void Dispose()
    {
        foreach (var request in Farm.Network!.Sent) request.IsAborted = true;
        Farm.Dispose();
    }

    private sealed class Program : LarkmoorGame
    {
        public bool Asked { get; private set; }

        public override bool reloadGame(string? message, bool force, bool autoLoad) => Asked = true;

        public void LoadAnew() => base.reloadGame(null, true, true);
    }
}

using engine.core.actionProcessor;
using engine.core.events;
using engine.core.gameobject.objects.tasks;
using engine.core.managers.location;
using engine.core.ui.utils;
using engine.core.ui.windows;
using engine.core.ui.windows.bases;
using larkmoor.businesslogic.payments.controllers;
using larkmoor.businesslogic.tasks.views;
using larkmoor.managers;

namespace larkmoor.tests;

/// <summary>One run of the game on a server, from its start to its end.</summary>
public sealed class PlayedFarm : IDisposable
{
    /// <summary>Long, since nobody looks.</summary>
    public const float FrameTime = .5f;

    private readonly BadLine line;
    private Program program = null!;

    /// <summary>
    /// By how many milliseconds its clock was ever behind the server's: the first answer sets it, however long it took. What it read
    /// until a quicker one came is due so much later here.
    /// </summary>
    private long lag;

    /// <param name="line">A good one without it.</param>
    public PlayedFarm(PlayedServer server, BadLine? line = null)
    {
        (Server, this.line) = (server, line ?? new(new Random(1), 0, server.Answer));
        Farm = new FarmGame(server: server, game: () => program = new Program());
        // As a rank or a potion would.
        FarmFacts.instance.figures.add(EnergyRules.LIMIT, farm => farm.level);
        FarmFacts.instance.figures.multiply(EnergyRules.STEP, _ => 2);
        this.line.Connect(Farm.Network!);
        // Who reads that the server refuses presses the button.
        GameEventManager.instance.OnWindowOpened += (_, window) =>
        {
            if (window.parameters?.GetValueOrDefault(MessageBoxUtil.DESCRIPTOR) is MessageWindowDescriptor message && message.button1Text == GameContext.text["btnReload"])
                message.button1Action?.Invoke();
            else if (window is PromoTaskEventWindow && !(ReadsEnds && window.parameters!["taskEvent"] is TaskEventBase { isWaitForFinish: true }))
                GameContext.windowsManager.closeAllOfType(window.windowName); // and a campaign is begun at home, where it greets him
        };
        Farm.Load();
        Begin();
    }

    /// <summary>Its files come from the disk in real time.</summary>
    private void Begin()
    {
        Assert.True(
            Patience.Until(() => IsOver || GameContext.scene.isInitialized && !Processor.isHeld && Farm.World.isLoaded, Frame),
            "it never begins\n" + string.Join('\n', Farm.Frames.Logged.TakeLast(12).Select(record => record.message)));
        HasBegun = !IsOver;
    }

    /// <summary>False when the line was too bad for it: then it knows nothing of the farm.</summary>
    public bool HasBegun { get; private set; }

    /// <summary>The test itself closes the window in which a campaign has ended.</summary>
    public bool ReadsEnds { get; init; }

    public PlayedServer Server { get; }
    public FarmGame Farm { get; }
    public LarkmoorGameManager Game => Farm.Manager;
    public GameActionProcessor Processor => GameActionProcessor.instance;
    public ActionsQueue Queue => Processor.actionsQueue;

    /// <summary>It has given up and asks to be started anew.</summary>
    public bool IsOver => program.Asked;

    /// <summary>What is on the screen belongs to somebody else.</summary>
    public bool IsVisiting => Farm.Manager.userManager.sceneOwner is { isPlayer: false };

    public IEnumerable<T> All<T>() where T : ObjectBase => Farm.World.objects.objects.Values.OfType<T>();

    /// <summary>Those that aren't about to go.</summary>
    public IEnumerable<T> Standing<T>() where T : ObjectBase => All<T>().Where(obj => !obj.inProcessRemoving);

    /// <summary>The game loads itself anew in the middle of whatever goes on, as after every failure.</summary>
    public void Reload()
    {
        program.LoadAnew();
        Begin();
    }

    public void Frame() => Frame(FrameTime);

    private void Frame(float time)
    {
        line.Frame();
        Farm.Frame(time);
        lag = Math.Max(lag, TimeManager.instance.toClientTime(1) - 1000);
    }

    /// <param name="frame">Shorter ones, for what counts parts of a second.</param>
    public void Run(double seconds, float frame = FrameTime)
    {
        for (double run = 0; run < seconds; run += frame) Frame(frame);
    }

    public void RunUntil(Func<bool> isSo, int most = 4000)
    {
        for (int i = 0; i < most && !isSo(); i++) Frame();
        if (isSo()) return;
        Assert.Fail($"it never comes, {Unfinished()}: " + string.Join('\n', Farm.Frames.Logged.Select(record => record.message).Where(message => !message.Contains("oad")).TakeLast(12)));
    }

    private string Unfinished() => string.Join(", ", Farm.World.objects.objects.Values.Where(obj => obj.inProcessRemoving).Select(obj => $"{obj.itemName}#{obj.objectDBID} is still leaving")
        .Append(Queue.isIdle ? "nothing to do" : "a command is at work")
        .Append(Processor.isAllAnswered ? "all is answered" : "an answer is still to come"));

    /// <summary>To a neighbour, and home again.</summary>
    public void CallOnSomebody(Action? there = null)
    {
        Go(Game.neighborsManager.realNeighbours.First());
        there?.Invoke();
        Go(Game.userManager.player);

        void Go(GameUser host)
        {
            CloseWindows();
            deeds.Trips.Sail(Game, GameLocations.HOME, host);
            RunUntil(() => Game.userManager.sceneOwner == host && Farm.World.isLoaded);
            Settle();
        }
    }

    public void CloseWindows()
    {
        RunUntil(() => GameContext.windowsManager.isStill); // one that is still being fetched would come up later
        GameContext.windowsManager.closeAll();
    }

    /// <summary>Until that window is there. What else greets him first is put away.</summary>
    public void AwaitWindow(string name) => RunUntil(() =>
    {
        if (GameContext.windowsManager.hasOpenedWindow(name)) return true;
        if (GameContext.windowsManager.isStill) GameContext.windowsManager.closeAll();
        return false;
    });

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

    /// <summary>All that was bought arrives, and the player opens it, until there is nothing more.</summary>
    /// <param name="isKilled">The program may end on the way.</param>
    /// <returns>How many packs there were.</returns>
    public int OpenPacks(Func<bool> isKilled)
    {
        int shown = 0;
        while (true)
        {
            RunUntil(() =>
            {
                if (!isKilled() && !IsOver && Queue.isIdle) Processor.flush();
                return isKilled() || IsOver || (Queue.isIdle && Processor.isAllAnswered);
            });
            if (isKilled() || IsOver || LarkmoorPaymentsRewardsStorageManager.instance.getStorageData["psd"]["pi"].count == 0) return shown;
            var window = SeePack();
            window.closeWindow();
            RunUntil(() => !window.isOpened);
            shown++;
        }
    }

    /// <summary>Its picture comes from the disk in real time.</summary>
    public UIWindow SeePack()
    {
        Assert.True(Patience.Until(() => reward() != null, Frame), "what was bought is never shown");
        return reward()!;

        static UIWindow? reward() => GameContext.windowsManager.getOpenedWindowInstance("VisitFriendBonusWindow");
    }

    public FarmState State()
    {
        var state = new FarmState { Lag = lag };
        foreach (var feature in TriedFeature.All) feature.Describe(this, state);
        return state;
    }

    /// <summary>What this run has otherwise than an earlier one left it. What came due in between is left out.</summary>
    /// <param name="patience">Milliseconds by which deadlines may have moved, since answers take their time.</param>
    public List<FarmChange> Compare(FarmState left, long patience)
    {
        var found = State();
        patience += Math.Max(left.Lag, found.Lag);
        long soon = GameRoot.current.clock.milliseconds + patience;
        // What came due may have become another thing, which was rolled and has an id of its own.
        bool mayBeNew = left.Values.Any(it => it.until > 0 && it.until <= soon);
        return [.. from name in mayBeNew ? left.Keys : left.Keys.Union(found.Keys)
                   let change = new FarmChange(name, left.GetValueOrDefault(name), found.GetValueOrDefault(name))
                   where change.Before.until == 0 || change.Before.until > soon
                   where !mayBeNew || name != "rolls"
                   where (change.Before.what ?? "") != (change.After.what ?? "") || Math.Abs(change.Before.until - change.After.until) > patience
                   select change];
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

        public override bool reloadGame(string? message, bool force, bool autoLoad)
        {
            // As when it takes itself down: nothing that still waits happens on this state.
            if (GameContext.scene is { isInitialized: true })
            {
                GameActionProcessor.instance.actionsQueue.enable = false;
                GameActionProcessor.instance.forceStopGameAction();
            }
            return Asked = true;
        }

        public void LoadAnew() => base.reloadGame(null, true, true);
    }
}

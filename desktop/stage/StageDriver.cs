using System.Collections.Concurrent;
using System.Globalization;
using System.IO.Pipes;
using System.Net;
using System.Net.Sockets;
using engine.core;

namespace larkmoor.desktop;

/// <summary>
/// Lets a stage script play: answers its questions between two frames, and puts what it does into the same queue as the player's own hands.
/// A gesture is answered when it is over.
/// An answer begins with "yes", or with "no" and what is the matter.
/// </summary>
public sealed class StageDriver : IDisposable
{
    static readonly string[] Yes = ["yes"];

    /// <summary>How much faster than the player's everything goes for a script.</summary>
    public const double Pace = 2;

    /// <summary>A film shows the game as a player sees it who has sixty frames a second, whatever this machine manages.</summary>
    static readonly TimeSpan FilmedFrame = TimeSpan.FromSeconds(1 / 60d);

    /// <summary>While a finger is on its way, too: however slow the machine is, a tap is never a long press. Never longer than a frame really is.</summary>
    static readonly TimeSpan TouchedFrame = TimeSpan.FromSeconds(.01 * Pace);

    /// <summary>And until the script has asked for the next one: so a double click is one on every machine.</summary>
    static readonly TimeSpan AwaitedFrame = TimeSpan.FromMilliseconds(1);

    /// <summary>After so many the script has other things to do.</summary>
    const int AwaitedFrames = 60;

    /// <summary>What the clock may catch up with in one frame.</summary>
    static readonly TimeSpan LongestLeap = TimeSpan.FromSeconds(1);

    /// <summary>With the time that it takes anyway, not quite as much as <see cref="App.LongestFrame"/>.</summary>
    static readonly TimeSpan LongFrame = TimeSpan.FromSeconds(.07);

    /// <summary>Milliseconds between two frames that nobody sees, and while the game loads: each file is asked for when the one before is there.</summary>
    const int Pause = 10, LoadingPause = 2;

    /// <summary>Frames between two looks at all texts: nobody reads one that is gone sooner.</summary>
    const int ReadingFrames = 8;

    /// <summary>A click needs some frames until its effect has begun.</summary>
    const int RestingFrames = 6;

    readonly App app;
    readonly StageHooks game;
    readonly HurriedClock clock;
    readonly StageHand hand;
    readonly Dictionary<string, Func<string[], IEnumerable<string?>>> gestures;
    readonly Dictionary<string, Func<string[], string[]>> questions, deeds;
    readonly List<string> errors = [];
    readonly HashSet<string> unfinished = [];
    readonly List<Task> filmed = [];
    readonly ManualResetEventSlim calm = new(true);
    readonly ConcurrentQueue<Action> asked = [];
    readonly AutoResetEvent call = new(false);
    readonly Stream stream;
    volatile TaskCompletionSource<string[]>? open;
    (string Path, Action<string[]> Answer)? picture;
    Action<string[]>? leaping;
    (string Path, int Pictures, int Every) film;
    int filmedFrames;
    double played;
    int restingFrames;
    int owedFrames;
    int readFrames;
    int awaitedFrames;
    bool isHeld;

    public StageDriver(App app, StageHooks game, HurriedClock clock, string pipe)
    {
        (this.app, this.game, this.clock) = (app, game, clock);
        hand = new(app, game);
        if (app.Window is { } window) window.TakesInput = false;
        app.Watched = false;
        gestures = new()
        {
            ["hover"] = words => hand.Hover(words[1]),
            ["click"] = words => hand.Press(hand.ReachElement, words[1], 0),
            ["tap"] = words => hand.Press(hand.ReachObject, words[1], 0),
            ["twice"] = words => hand.PressTwice(words[1]),
            ["play"] = words => hand.Play((int)Number(words[1]), (int)Number(words[2])),
            ["ground"] = words => hand.TapGround((int)Number(words[1]), (int)Number(words[2]), words[3]),
            ["press"] = words => hand.Press(hand.Reach, words[1], Number(words[2])),
            ["swipe"] = words => hand.Swipe(words[1], (int)Number(words[2]), words.ElementAtOrDefault(3)),
            ["pop"] = words => hand.Pop((int)Number(words[1]), Number(words[2])),
            ["join"] = words => hand.Join((int)Number(words[1]), Number(words[2])),
            ["miss"] = words => hand.Join(1, 1, canBeJoined: false),
            ["drag"] = words => hand.Drag(new(Number(words[1]), Number(words[2])), new(Number(words[3]), Number(words[4]))),
            ["wheel"] = words => hand.Turn(Number(words[1])),
        };
        questions = new()
        {
            ["element"] = words => Element(words[1]),
            ["elements"] = words => ["yes", $"{(game.Canvas is { } canvas ? ElementFinder.CountInSight(canvas, words[1]) : 0)}"],
            ["within"] = words => IsWithin(words[1], words[2]),
            ["clear"] = words => IsClear(words[1]),
            ["tip"] = words => Bubbles is { } bubbles && ElementFinder.TextOf(bubbles) is { } text ? text.StartsWith(words[1], StringComparison.Ordinal) ? Yes : No($"\"{text}\"") : No("none"),
            ["errors"] = _ => Errors(),
            ["farm"] = _ => game.FarmLacks is { } missing ? No(missing) : Yes,
            ["idle"] = _ => restingFrames >= RestingFrames ? Yes : No("things still moving"),
            ["answered"] = _ => game.IsAnswered ? Yes : No("an answer still on its way"),
            ["window"] = words => game.IsWindowOpen(words[1]) ? Yes : No("no such window"),
            ["view"] = words => game.IsInView(words[1]) ? Yes : No($"a view of {game.Looks}"),
            ["count"] = words => ["yes", game.CountObjects(words[1]).ToString(CultureInfo.InvariantCulture)],
            ["holdings"] = _ => ["yes", game.Holdings],
            ["played"] = _ => ["yes", played.ToString(CultureInfo.InvariantCulture)],
            ["lead"] = _ => ["yes", clock.KeepLead().TotalSeconds.ToString(CultureInfo.InvariantCulture)],
            ["filmed"] = _ => film.Pictures == 0 ? Yes : No("a film still running"),
        };
        deeds = new()
        {
            ["key"] = words => Press(words[1]),
            ["type"] = words => Type(words[1]),
            ["resize"] = words => Resize((int)Number(words[1]), (int)Number(words[2])),
            ["minimise"] = words => Do(() => Minimise(words.ElementAtOrDefault(1))),
            ["close"] = _ => Do(app.RequestClose),
            ["open"] = words => game.OpenWindow(words[1], words.ElementAtOrDefault(2)) ? Yes : No("no window of that name"),
            ["news"] = words => game.TellNews(words[1], words[2]) ? Yes : No("nobody who listens"),
            ["login"] = words => game.ChangeLogin(words[1]) ? Yes : No("no such network"),
            ["home"] = _ => game.ComeHome() is { } away ? No(away) : Yes,
            ["film"] = words => Do(() => BeginFilm(words[1], (int)Number(words[2]), (int)Number(words[3]))),
            ["roll"] = words => Do(() => game.LoadDice(Number(words[1]))),
            ["clock"] = words => Do(() => game.MoveClock(TimeSpan.FromSeconds(Number(words[1])))),
        };
        EngineLog.Written += Hear;
        app.Frame += seconds =>
        {
            played += seconds;
            if (++readFrames % ReadingFrames == 0 && game.Canvas is { } canvas) UnfinishedText.Find(canvas, unfinished);
            restingFrames = game.IsIdle && !hand.IsBusy && (!isHeld || film.Pictures > 0) ? restingFrames + 1 : 0;
            if (hand.IsBusy) (awaitedFrames, isHeld) = (AwaitedFrames, true);
            hand.Move(seconds);
            if (film.Pictures > 0) return;
            if (hand.IsBusy) clock.Step(TouchedFrame);
            else if (awaitedFrames > 0) clock.Step(--awaitedFrames > AwaitedFrames - RestingFrames / 2 ? TouchedFrame : AwaitedFrame);
            else if (isHeld) isHeld = !clock.Release(LongestLeap);
        };
        app.Drawn += () =>
        {
            if (app.Watched) TakePicture();
            app.Watched = Film() || picture != null;
        };
        app.LateFrame += _ =>
        {
            leaping?.Invoke(["yes", LongFrame.TotalSeconds.ToString(CultureInfo.InvariantCulture)]);
            leaping = null;
            if (owedFrames > 0) owedFrames--;
            if (app.Watched) AnswerNext(); // there is no rest then
        };
        app.Rest = Rest;
        stream = IPEndPoint.TryParse(pipe, out var port) ? Call(port) : new NamedPipeClientStream(".", pipe, PipeDirection.InOut);
        new Thread(Listen) { IsBackground = true, Name = "stage" }.Start();
    }

    /// <summary>The game is over: who has asked gets his answer, and whoever asks now hears that nobody is there.</summary>
    public void Dispose()
    {
        EngineLog.Written -= Hear;
        open?.TrySetException(new IOException("The game is over."));
        calm.Wait(1000);
        stream.Dispose();
    }

    /// <summary>For a script that plays on another system than the program.</summary>
    static NetworkStream Call(IPEndPoint port)
    {
        var line = new TcpClient { NoDelay = true };
        line.Connect(port);
        return line.GetStream();
    }

    void Listen()
    {
        try
        {
            (stream as NamedPipeClientStream)?.Connect(10_000);
            using var pipe = new StagePipe(stream);
            while (true)
            {
                var words = pipe.Receive();
                calm.Reset();
                var answer = open = new();
                asked.Enqueue(() => Answer(words, said => answer.TrySetResult(said)));
                call.Set();
                WaitFor(answer.Task);
                pipe.Send(answer.Task.GetAwaiter().GetResult());
                calm.Set();
            }
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException)
        {
            calm.Set();
            app.Post(End); // the script has ended, or was killed
        }
    }

    /// <summary>
    /// What the game says in its own words was foreseen, unlike an exception that it caught. What an earlier game of this process still complains
    /// of is no fault of this one.
    /// </summary>
    void Hear(LogType type, object message)
    {
        if (type is not (LogType.Exception or LogType.Error) || GameRoot.current.isOver) return;
        string text = message.ToString() ?? "";
        if (type == LogType.Exception || text.Contains("\n   at ")) lock (errors) errors.Add(text);
    }

    /// <summary>Without spinning as the task itself would: others play on this machine, too.</summary>
    static void WaitFor(Task answer) => ((IAsyncResult)answer).AsyncWaitHandle.WaitOne();

    /// <summary>
    /// Whoever only looks need not wait for the next frame, unless something was done that it will show: then it comes at once. So it does while
    /// a finger is on its way, and waits for nobody.
    /// </summary>
    void Rest()
    {
        long end = Environment.TickCount64 + (GameRoot.current.isWorkingAside && !game.HasFarm ? LoadingPause : Pause);
        do AnswerNext();
        while (leaping == null && owedFrames == 0 && (!hand.IsBusy || GameRoot.current.isWorkingAside) && end - Environment.TickCount64 is > 0 and var left && call.WaitOne((int)left));
    }

    void AnswerNext()
    {
        if (asked.TryDequeue(out var question)) question();
    }

    void Answer(string[] words, Action<string[]> answer)
    {
        try
        {
            if (!gestures.ContainsKey(words[0])) awaitedFrames = 0;
            if (words[0] == "shot")
            {
                picture = (words[1], answer);
                (app.Watched, app.Graphics.Careful) = (true, words.Length < 3); // "plain" is for those who only want to know that it can be drawn
            }
            else if (gestures.TryGetValue(words[0], out var gesture)) hand.Begin(gesture(words), trouble =>
            {
                owedFrames = 2; // this one, and the next, in which the game hears of the finger
                answer(trouble == null ? Yes : No(trouble));
            });
            else if (words[0] == "leap") Leap(answer);
            else if (questions.TryGetValue(words[0], out var question)) answer(question(words));
            else
            {
                owedFrames = 1;
                restingFrames = 0; // it may have begun something
                answer(deeds[words[0]](words));
            }
        }
        catch (Exception error)
        {
            answer(No(error.ToString()));
        }
    }

    /// <summary>Whether it is in sight, and its text.</summary>
    string[] Element(string name) => game.Canvas is { } canvas && ElementFinder.Find(canvas, name) is { } element
        ? ["yes", ElementFinder.IsInSight(element) ? "visible" : "hidden", ElementFinder.TextOf(element) ?? ""]
        : No("no such element");

    /// <summary>What pops up beside the pointer.</summary>
    Element? Bubbles => game.Canvas is { } canvas ? ElementFinder.Find(canvas, "popups") : null;

    /// <summary>Whether it can be read in full beside what pops up for a moment.</summary>
    string[] IsClear(string name)
    {
        if (game.Canvas is not { } canvas || ElementFinder.Find(canvas, name) is not { } element || Bubbles is not { } bubbles) return No("no such element");
        bool isSpokenOver = new[] { "Bubble", "ContainerAvatar" }.Any(part =>
            ElementFinder.Find(canvas, $"TutorialWindowRoot/{part}") is { } speaker && ElementFinder.IsInSight(speaker) && ElementFinder.Overlap(speaker, element));
        if (!ElementFinder.IsInSight(element)) return No("it hidden");
        if (isSpokenOver || ElementFinder.CoversPartOf(bubbles, element)) return No("a bubble over it");
        // What stands over an object lies beneath the buttons at the edges of the screen.
        bool isUnderButton = ElementFinder.Find(canvas, $"actionTooltips/{name}") != null
            && canvas.Hit(ElementFinder.Middle(element)) is { } met && ElementFinder.Find(canvas, $"gui/{met.Name}") == met;
        return isUnderButton ? No("a button over it") : Yes;
    }

    string[] IsWithin(string name, string frame) =>
        game.Canvas is not { } canvas || ElementFinder.Find(canvas, name) is not { } element || ElementFinder.Find(canvas, frame) is not { } around ? No("no such element")
        : !ElementFinder.IsInSight(element) ? No("it hidden") : ElementFinder.LiesWithin(element, around) ? Yes : No("it beyond the edge");

    /// <summary>One key, or several that are held together: "LeftControl+A".</summary>
    string[] Press(string names)
    {
        var keys = new List<Key>();
        foreach (string name in names.Split('+'))
        {
            if (Enum.TryParse(name, ignoreCase: true, out Key key)) keys.Add(key);
            else if (name.Length == 1) keys.Add((Key)char.ToLowerInvariant(name[0]));
            else return No("no key of that name");
        }
        foreach (var key in keys) app.Input.Add(new(InputKind.KeyDown) { Key = key });
        foreach (var key in Enumerable.Reverse(keys)) app.Input.Add(new(InputKind.KeyUp) { Key = key });
        return Yes;
    }

    string[] Type(string text)
    {
        if (!app.Writing) return No("no field that takes letters");
        foreach (var letter in text.EnumerateRunes()) app.Input.Add(new(InputKind.Text) { Text = letter.ToString() });
        return Yes;
    }

    string[] Resize(int width, int height)
    {
        if ((app.Width, app.Height) == (width, height)) return Yes;
        app.Resize(width, height);
        return No($"a window of {app.Width}x{app.Height}");
    }

    /// <summary>The window tells in the next frame that it is there again.</summary>
    void Minimise(string? seconds)
    {
        app.SetMinimised(true);
        if (seconds != null) game.MoveClock(TimeSpan.FromSeconds(Number(seconds)));
    }

    /// <summary>
    /// While the game waits for nothing but time, a frame is as long as it may be. The answer comes after that frame: whoever keeps another
    /// clock hears by how much it has to leap, too.
    /// </summary>
    void Leap(Action<string[]> answer)
    {
        if (GameRoot.current.isWorkingAside || film.Pictures > 0)
        {
            answer(No("work that takes real time"));
            return;
        }
        clock.Leap(LongFrame);
        leaping = answer;
    }

    string[] Errors()
    {
        lock (errors)
        {
            string[] all = [.. errors, .. unfinished.Select(text => $"an unfinished text: \"{text}\"")];
            return all.Length == 0 ? Yes : No($"{all.Length}, the first: {all[0]}");
        }
    }

    void TakePicture()
    {
        if (picture is not { } wanted) return;
        picture = null;
        app.Graphics.Careful = false;
        try
        {
            app.SavePicture(wanted.Path);
            wanted.Answer(Yes);
        }
        catch (Exception error)
        {
            wanted.Answer(No(error.Message));
        }
    }

    void End()
    {
        Task.WaitAll(filmed);
        app.Close();
    }

    /// <summary>From the next frame on, of which the first one is kept, and then one of so many.</summary>
    void BeginFilm(string path, int pictures, int every)
    {
        film = (path, pictures, every);
        filmedFrames = -1;
    }

    /// <summary>The files are written aside. True when the next frame has to be drawn for it.</summary>
    bool Film()
    {
        if (film.Pictures == 0) return false;
        var (path, pictures, every) = film;
        if (filmedFrames >= 0 && filmedFrames % every == 0)
        {
            int number = filmedFrames / every;
            var save = app.KeepPicture();
            filmed.Add(Task.Run(() => save($"{path}-{number:000}.png")));
            if (number + 1 == pictures)
            {
                (film, isHeld) = (default, true);
                return false;
            }
        }
        clock.Step(FilmedFrame);
        return ++filmedFrames % every == 0;
    }

    static string[] Do(Action deed)
    {
        deed();
        return Yes;
    }

    static string[] No(string saw) => ["no", saw];
    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}

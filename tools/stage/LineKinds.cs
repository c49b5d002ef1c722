/*
 * Pairs each line a script can write with the deed or check behind it, as an ordered table of
 * LineKind entries and the helpers their lambdas call. Script walks the table from the top and
 * takes the first entry whose pattern matches, and the entry's attempt then gets the values in the
 * order of the pattern's capitals. An attempt returns null when the line holds and a Miss when it
 * doesn't, or not yet; a StageBroken is thrown where waiting can't help. Many entries pass a
 * question to the game through stage.Ask, others work on stage.Server or the stage. What must
 * outlast one attempt, such as Counted, Pictures and Remembered, is kept on the Stage.
 */
using System.Diagnostics;
using System.IO.Enumeration;
using static larkmoor.stage.LineKind;

namespace larkmoor.stage;

/// <summary>Every kind of line that a script can have. The first that fits is taken.</summary>
public static class LineKinds
{
    /// <summary>
    /// In seconds, as LineKind.Limit reads them: 5 * Long gives "wait farm" 300 of them, and an
    /// entry with 0 has no time for further tries. Long is also the patience of the loop in Alone,
    /// which keeps its own clock.
    /// </summary>
    const double Short = 10, Long = 60;

    /// <summary>
    /// The order matters where patterns overlap. "open demo" also fits "open WINDOW", with "demo"
    /// as the window, and is taken for the demo only because its entry stands higher; a new kind
    /// belongs above any broader one. Values come as text, just as the script has them: a quoted
    /// name still has its quotes on, and "time +90" hands over "90", since the plus belongs to the
    /// pattern. Lambdas that need a number convert it themselves.
    /// </summary>
    public static readonly LineKind[] All =
    [
        new("wait farm", 5 * Long, (stage, _) => stage.Ask("the farm", "farm")),
        new("wait window NAME", Long, (stage, it) => stage.Ask($"the window {it[0]}", "window", it[0])),
        new("wait closed NAME", Short, (stage, it) => stage.Ask("", "window", it[0]) == null ? new($"{it[0]} to close", "it still open") : null),
        new("wait idle", Long, (stage, _) => stage.Ask("everything at rest", "idle")),
        new("wait film", 5 * Long, (stage, _) => stage.Ask("the film to end", "filmed")),
        new("wait SECONDS", 0, (stage, it) => Do(() => stage.Wait(Time(it[0])))),

        new("open demo", 0, (stage, _) => Alone(stage, "--demo")),
        new("open displays", 0, (stage, _) => Alone(stage, "--displays")),
        new("open parade", 0, (stage, _) => Alone(stage, "--parade")),
        new("open alone WINDOW", 0, (stage, it) => Alone(stage, "--alone", "--window", it[0])),
        new("open WINDOW at ITEM", Short, (stage, it) => stage.Ask($"the window {it[0]} to open", "open", it[0], it[1])),
        new("open WINDOW", Short, (stage, it) => stage.Ask($"the window {it[0]} to open", "open", it[0])),
        new("setting NAME VALUE", 0, (stage, it) => Do(() => stage.SetSetting(it[0], it[1]))),
        new("answer FUNCTION VALUE", 0, (stage, it) => Do(() => stage.WriteAnswer(it[0], it[1]))),
        new("news NAME VALUE", Short, (stage, it) => stage.Ask($"somebody who listens to {it[0]}", "news", it[0], it[1])),
        new("login NETWORK", Short, (stage, it) => stage.Ask($"a way to log in named {it[0]}", "login", it[0])),
        new("click NAME twice", Short, (stage, it) => stage.Ask($"{it[0]} to reach", "twice", it[0])), // an impatient hand, which looks at nothing between
        new("click NAME", Short, (stage, it) => stage.Ask($"{it[0]} to reach", "click", it[0])),
        new("play SEED COUNT", 0, (stage, it) => PressAll(stage, (int)Number(it[0]), (int)Number(it[1]))),
        new("come home", Long, (stage, _) => stage.Ask("the player's own farm", "home")), // from a visit, if there is one
        new("tap ground COUNT, at most N TEXT", 0, (stage, it) => stage.Ask($"at most {it[1]} times \"{it[2]}\"", "ground", it[0], it[1], it[2])),
        new("tap OBJECT twice", Short, (stage, it) => stage.Ask($"{it[0]} to reach", "twice", it[0])),
        new("tap OBJECT", Short, (stage, it) => stage.Ask($"{it[0]} to reach", "tap", it[0])),
        new("hover NAME-or-OBJECT", Short, (stage, it) => stage.Ask($"{it[0]} to reach", "hover", it[0])),
        new("press NAME-or-OBJECT SECONDS", Short, (stage, it) => stage.Ask($"{it[0]} to reach", ["press", .. it])),
        new("swipe NAME over OBJECT COUNT", Short, (stage, it) => stage.Ask($"{it[2]} of {it[1]}", "swipe", it[1], it[2], it[0])),
        new("swipe OBJECT COUNT", Short, (stage, it) => stage.Ask($"{it[1]} of {it[0]}", ["swipe", .. it])),
        new("join COUNT pairs in SECONDS", 0, (stage, it) => stage.Ask($"{it[0]} pairs", "join", it[0], it[1])),
        new("join a pair in vain", 0, (stage, _) => stage.Ask("two equal tiles that nothing joins", "miss")),
        new("pop at most COUNT groups, one in SECONDS", 0, (stage, it) => stage.Ask("bubbles to pop", "pop", it[0], it[1])),
        new("drag X1 Y1 X2 Y2", 0, (stage, it) => stage.Ask("the pointer to move", ["drag", .. it])),
        new("wheel N", 0, (stage, it) => stage.Ask("the wheel to turn", "wheel", it[0])),
        new("key NAME", 0, (stage, it) => stage.Ask("a key", "key", it[0])),
        new("type TEXT", Short, (stage, it) => stage.Ask("a field to type into", "type", it[0])),
        new("resize WxH", Short, (stage, it) => stage.Ask($"a window of {it[0]}x{it[1]}", "resize", it[0], it[1])),
        new("minimise SECONDS", Short, (stage, it) => MoveClocks(stage, it[0], "minimise")), // so long the windows of all players are away
        new("minimise", 0, (stage, _) => stage.Ask("the window to go away and come back", "minimise")),
        new("film NAME COUNT every N", 0, (stage, it) => Film(stage, it[0], it[1], it[2])), // one of so many frames, of which there are 60 in a second of the game
        new("film NAME COUNT", 0, (stage, it) => Film(stage, it[0], it[1], "1")),
        new("shot FILE", Short, (stage, it) => Shoot(stage, it[0])),

        new("expect text NAME = TEXT", Short, (stage, it) => Text(stage, it[0], it[1])),
        new("expect visible NAME", Short, (stage, it) => Visible(stage, it[0], true)),
        new("expect hidden NAME", Short, (stage, it) => Visible(stage, it[0], false)),
        new("expect NAME within NAME", Short, (stage, it) => stage.Ask($"{it[0]} within {it[1]}", "within", it[0], it[1])),
        new("expect sight of NAME COUNT", Short, (stage, it) => InSight(stage, it[0], it[1])),
        new("expect tip TEXT", Short, (stage, it) => stage.Ask($"a bubble that begins with \"{it[0]}\"", "tip", it[0])),
        new("expect clear NAME", Short, (stage, it) => stage.Ask($"{it[0]} without a bubble over it", "clear", it[0])),
        new("expect window NAME", Short, (stage, it) => stage.Ask($"the window {it[0]}", "window", it[0])),
        new("expect view of OBJECT", Short, (stage, it) => stage.Ask($"the view on {it[0]}", "view", it[0])),
        new("expect object NAME COUNT", Short, (stage, it) => Objects(stage, it[0], it[1])),
        new("expect request COMMAND COUNT", Long, (stage, it) => Requests(stage, it[0], (int)Number(it[1]))),
        new("expect sent NAME of COMMAND = TEXT", Long, (stage, it) => Sent(stage, it[0], it[1], it[2])),
        new("expect no files TEXT", Long, (stage, it) => Files(stage, it[0], "")),
        new("expect files TEXT", Long, (stage, it) => Files(stage, it[0], it[0])),
        new("expect state PATH = VALUE", Long, (stage, it) => Equal($"{it[0]} = {it[1]}", it[1], stage.Server.State(it[0]) ?? "nothing")),
        new("expect same after NAME NAME", Short, (stage, it) => Equal($"the same after {it[0]} as after {it[1]}", stage.WordAfter(it[0]), stage.WordAfter(it[1]))), // in the log
        new("expect log TEXT", Short, (stage, it) => stage.HasLogged(it[0]) ? null : new($"\"{it[0]}\" in the log", "no such line")),
        new("expect no errors", 0, (stage, _) => stage.FindErrors()),

        new("farm N", 0, (stage, it) => Do(() => stage.Server.LayOut((int)Number(it[0])))), // one that was played to that level: 8, 12, 18, 25, 30 or 45
        new("server stop", 0, (stage, _) => Do(stage.Server.Stop)),
        new("server start", 0, (stage, _) => Do(stage.Server.Start)),
        new("server own", 0, (stage, _) => Do(() => stage.HasOwnServer = true)),
        new("server foreign", 0, (stage, _) => Do(() => stage.HasOwnServer = false)),
        new("server beginner", 0, (stage, _) => Do(() => stage.Server.LeadBeginners())),
        new("server chatter", 0, (stage, _) => Do(() => stage.Server.HasChatter = true)), // villagers talk in the chat; otherwise they don't, since it is never the same
        new("server promotes", 0, (stage, _) => Do(() => stage.Server.Files.Promotes = true)), // other games of the same makers
        new("server sells", 0, (stage, _) => Do(stage.Server.TakeTestPayments)),
        new("server films", 0, (stage, _) => Do(stage.Server.ShowFilms)), // as a portal's server; "setting standInFilms true" does it, too
        new("server developer", 0, (stage, _) => Do(stage.Server.AwaitDeveloper)),
        new("server full", 0, (stage, _) => Do(() => stage.Server.IsFull = true)),
        new("server roomy", 0, (stage, _) => Do(() => stage.Server.IsFull = false)),
        new("server copy", 0, (stage, _) => Do(stage.Server.KeepCopy)),
        new("farms KIND", 0, (stage, it) => Do(() => stage.Server.Trouble(it[0]))),
        new("server drop N", 0, (stage, it) => Do(() => stage.Server.Drop((int)Number(it[0])))),
        new("server delay SECONDS", 0, (stage, it) => Do(() => stage.Server.Delay(Time(it[0])))),
        new("server damage FILE N", 0, (stage, it) => Do(() => stage.Server.Files.Damage(it[0], (int)Number(it[1])))),
        new("server lose one", 0, (stage, _) => Do(stage.Server.Files.LoseOne)),
        new("server answer empty", 0, (stage, _) => Do(stage.Server.AnswerEmpty)),
        new("server answer error TEXT", 0, (stage, it) => Do(() => stage.Server.AnswerError(it[0]))),
        new("server hears PATH FIELDS", 0, (stage, it) => stage.Server.Hear(it[0], it[1]) is var answer && answer.has("result") ? null : new("a result", answer.toText())), // from a store or a portal
        new("server quests NUMBERS", 0, (stage, it) => Do(() => stage.Server.LeaveQuests(it[0]))), // 12,1201: the others are done
        new("server answers PATH FIELDS TEXT", Short, (stage, it) => stage.Server.Hear(it[0], it[1])["result"].toText() is var answer ? Like(it[2], it[2], answer) : null), // what a portal asks it
        new("server set PATH VALUE", 0, (stage, it) => Do(() => stage.Server.Set(it[0], it[1]))),
        new("roll N", 0, (stage, it) => stage.Ask("the dice", "roll", it[0])), // whatever the server doesn't repeat ends like this from now on, from 0 to 1
        new("remember farm", 0, (stage, _) => Do(() => stage.Remembered = stage.Holdings())),
        new("expect remembered farm", Short, (stage, _) => Remember(stage.Remembered, stage.Holdings())),
        new("time +SECONDS", Short, (stage, it) => MoveClocks(stage, it[0])),
        new("player NAME", 0, (stage, it) => Do(() => stage.ChangePlayer(it[0]))),
        new("restart", 0, (stage, _) => Do(stage.Restart)),
    ];

    /// <summary>Names only what differs.</summary>
    static Miss? Remember(string[] wanted, string[] seen) =>
        wanted.SequenceEqual(seen) ? null : new(string.Join(", ", wanted.Except(seen)), string.Join(", ", seen.Except(wanted)));

    /// <summary>A handful at a time: the game answers when the hand rests, and has to do so within a minute. Sooner or later the hand chooses another language, or leaves.</summary>
    static Miss? PressAll(Stage stage, int seed, int count)
    {
        // A count of 60 is played as 25, 25 and 10, and errors are looked for after each of these,
        // not just at the end.
        const int Handful = 25;
        // The seed fixes the row of numbers that luck gives, one for each handful, so the same
        // line sends the same numbers again. A count of zero or less asks nothing and holds.
        for (var luck = new Random(seed); count > 0; count -= Handful)
        {
            try
            {
                // FindErrors is consulted only if the handful itself brought no miss. Either of
                // them ends the whole line at once, and the handfuls that are left aren't played.
                var miss = stage.Ask("a hand that presses whatever listens", "play", $"{luck.Next(short.MaxValue)}", $"{Math.Min(count, Handful)}");
                stage.FollowLead();
                if ((miss ?? stage.FindErrors()) is { } found) return found;
            }
            catch (StageBroken) when (stage.HasEnded)
            {
                // Reached only if the game has ended; any other StageBroken passes the filter by
                // and leaves the method. The handful that ended the game isn't repeated: count
                // still falls by 25 and luck moves on, so the loop comes to its end even if every
                // handful ends a game.
                stage.Restart();
            }
        }
        return null;
    }

    /// <summary>
    /// Asks the game for a picture under the path that the stage makes of the name, and tells the
    /// path in the output once the game has answered without a miss.
    /// </summary>
    static Miss? Shoot(Stage stage, string file)
    {
        // An unseen run draws only its first picture. Each later "shot" line holds without a
        // question to the game.
        if (stage.IsUnseen && stage.Pictures > 0) return null;
        string path = stage.PictureFile(file);
        // The word "plain" is added only in an unseen run; otherwise the question is just "shot"
        // and the path.
        var miss = stage.Ask("a picture", ["shot", path, .. stage.IsUnseen ? ["plain"] : Array.Empty<string>()]);
        if (miss != null) return miss;
        // Counted only after success. If a failed attempt counted too, the next try of the same
        // line in an unseen run would return early and pass without any picture.
        stage.Pictures++;
        stage.Output.WriteLine($"  {Path.GetRelativePath(Directory.GetCurrentDirectory(), path)}");
        return null;
    }

    /// <summary>
    /// An unseen run skips every film, even the first, where Shoot still draws one picture. The
    /// numbers go to the game as the text that the script wrote; without "every N" the last one is
    /// "1".
    /// </summary>
    static Miss? Film(Stage stage, string name, string pictures, string every) =>
        stage.IsUnseen ? null : stage.Ask("a film", "film", stage.PictureFile(name), pictures, every);

    /// <summary>"*" stands for anything: times differ from one run to the next.</summary>
    static Miss? Text(Stage stage, string name, string text)
    {
        // Serves both ways of failing: when the game can't tell of the element, and when its words
        // are others.
        string expected = $"\"{text}\" in {name}";
        // Like runs only if Ask gave no miss, so there are words to read. The second word of an
        // "element" answer is the text; Visible reads the first of the same answer. With the
        // blanks made alike, "12 000" in a script fits a number that is shown with a blank that
        // doesn't break.
        return stage.Ask(expected, out var words, "element", name) ?? Like(expected, text, words[1].Replace('\u00A0', ' ')); // nobody types a blank that doesn't break
    }

    /// <summary>
    /// Equality is tried first, so a text that holds "?" or a backslash, which mean something
    /// special in a pattern, still fits itself. After that "Level *" fits "Level 12", and upper and
    /// lower case must agree.
    /// </summary>
    static Miss? Like(string expected, string text, string seen) =>
        text == seen || FileSystemName.MatchesSimpleExpression(text, seen, ignoreCase: false) ? null : new(expected, $"\"{seen}\"");

    /// <summary>What all commands of a name said under one of their parameters, in the order in which they arrived. "*" stands for anything.</summary>
    static Miss? Sent(Stage stage, string parameter, string command, string text) =>
        Like($"\"{text}\" as {parameter} of {command}", text, string.Join(' ', stage.Server.Received(command).Select(one => one.Text(parameter, most: int.MaxValue))));

    /// <summary>
    /// Something that can't be found counts as hidden, so the two wishes treat the same miss in
    /// opposite ways.
    /// </summary>
    static Miss? Visible(Stage stage, string name, bool wanted)
    {
        string expected = wanted ? $"{name} visible" : $"{name} hidden";
        // Asked only for "hidden". No miss here means that a window of this name is open, which
        // makes the line fail before any element is looked for.
        if (!wanted && stage.Ask(expected, "window", name) is null) return Equal(expected, "hidden", "an open window"); // it is no element
        // A miss from the "element" question fails "expect visible" and fulfils "expect hidden".
        // Only when the game knows the element does its first word, "visible" or "hidden", decide.
        if (stage.Ask(expected, out var words, "element", name) is { } miss) return wanted ? miss : null;
        return Equal(expected, wanted ? "visible" : "hidden", words[0]);
    }

    /// <summary>
    /// The count is compared as text, not as a number: "3" fits an answer of "3", while "3.0" in a
    /// script would never fit it.
    /// </summary>
    static Miss? Objects(Stage stage, string name, string count) =>
        stage.Ask($"{count} of {name}", out var words, "count", name) ?? Equal($"{count} of {name}", count, words[0]);

    /// <summary>
    /// Differs from Objects only in the question, "elements" instead of "count"; the count is
    /// compared as text here, too.
    /// </summary>
    static Miss? InSight(Stage stage, string name, string count) =>
        stage.Ask($"{count} of {name}", out var words, "elements", name) ?? Equal($"{count} of {name}", count, words[0]);

    /// <summary>
    /// Counts only what has arrived since the last line of this kind that held for the same
    /// command. After "expect request X 2" has held, a further "expect request X 1" waits for the
    /// third X.
    /// </summary>
    static Miss? Requests(Stage stage, string command, int count)
    {
        // Counted holds the total at the last success, and 0 for a command that was never
        // expected. With 5 received and 3 counted, 2 are fresh.
        int all = stage.Server.Received(command).Count(), fresh = all - stage.Counted.GetValueOrDefault(command);
        // Too few gives a Miss, and the line may be tried again. Too many throws, since the number
        // can't fall.
        if (fresh != count) return NotCounted($"{count} of the command {command}", $"{fresh}", mayStillCome: fresh < count);
        // Moved only on success, so that each retry measures from the same mark. Moved earlier, it
        // would lose the requests that a failed attempt had already seen.
        stage.Counted[command] = all;
        return null;
    }

    /// <summary>Of the files that are named, exactly these were asked for since the program started, in this order.</summary>
    static Miss? Files(Stage stage, string names, string wanted)
    {
        // "expect no files" passes "" as wanted and "expect files" the names themselves, so the
        // names choose what is looked at and wanted says what must have come.
        string asked = string.Join(' ', stage.Server.Files.Asked(names.Split(' ')));
        // While what was asked for is a beginning of what is wanted, the rest may follow: "a b" of
        // "a b c" gives a Miss. "b" alone throws, because the order is already broken, and so does
        // any request at all when none is wanted.
        return asked == wanted ? null : NotCounted($"requests for \"{wanted}\"", $"\"{asked}\"", mayStillCome: wanted.StartsWith(asked, StringComparison.Ordinal));
    }

    /// <summary>What has come never goes again, and the game that goes on meanwhile asks for more: one too many would be told as hundreds.</summary>
    static Miss NotCounted(string expected, string saw, bool mayStillCome) => mayStillCome ? new(expected, saw) : throw new StageBroken(expected, saw);

    /// <summary>Instead of the game.</summary>
    static Miss? Alone(Stage stage, params string[] options)
    {
        // The options have to be with the stage before the first question is asked below.
        foreach (string option in options) stage.AddOption(option);
        // These kinds have a limit of 0, so the waiting is done here: one question after another,
        // 15 milliseconds apart. The time is looked at after each answer, so at least one question
        // is asked, and the last miss is what gets reported after 60 seconds.
        for (var clock = Stopwatch.StartNew(); ; Thread.Sleep(15))
        {
            var miss = stage.Ask("the picture to stand still", "idle");
            if (miss == null || clock.Elapsed.TotalSeconds > Long) return miss;
        }
    }

    /// <summary>An answer that is on its way meanwhile would come hours late, and tell of a time that is over.</summary>
    /// <param name="deed">With which the games move theirs.</param>
    static Miss? MoveClocks(Stage stage, string seconds, string deed = "clock")
    {
        // Returns before any clock has moved, so a further try of the line can't add the same time
        // twice.
        if (stage.AskAll("the server to have answered", "answered") is { } late) return late;
        // The server gets the games' part as an action and a parsed time, while the games get the
        // seconds as written. "time +30" sends them "clock", "minimise 30" sends "minimise".
        return stage.Server.MoveClock(Time(seconds), () => stage.AskAll("the clock to move", deed, seconds)); // one that begins later takes the server's time
    }

    /// <summary>
    /// Exact, without the "*" of Like. For "expect state" a missing value arrives as the word
    /// "nothing", so "expect state PATH = nothing" holds when there is none.
    /// </summary>
    static Miss? Equal(string expected, string wanted, string seen) => wanted == seen ? null : new(expected, seen);

    /// <summary>
    /// For deeds that have no answer to judge: the line holds as soon as the deed returns, and
    /// fails only by what the deed throws.
    /// </summary>
    static Miss? Do(Action deed)
    {
        deed();
        return null;
    }

    /// <summary>
    /// Fractions are allowed, always with a point whatever the machine's language: "1.5" is a
    /// second and a half.
    /// </summary>
    static TimeSpan Time(string seconds) => TimeSpan.FromSeconds(Number(seconds));
}

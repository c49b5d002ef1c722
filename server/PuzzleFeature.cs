using engine.core.rules.puzzles;
using larkmoor.server.features;

namespace larkmoor.server;

/// <summary>
/// What all puzzles have in common on this side: who may play, a field that only the server makes, rewards at the end, and a new day that
/// fills up what was used.
/// </summary>
/// <param name="game">"doubles": what is told, the commands, the settings and the puzzle's item are named after it.</param>
public abstract class PuzzleFeature(string game) : Feature
{
    protected const int Menu = 0, Playing = 100, Complete = 200;

    const string Status = "status", Cells = "field", NewDay = "day", ClanBonus = "mini_games_union_buff";
    const long Day = 24 * 60 * 60;

    protected string Data { get; } = game + "_game_data";
    protected string Field { get; } = game + "_game_field";

    public override void Fill(FeatureBook book)
    {
        book.Quests.MiniGames[game] = turn => Settings(turn).getInt("required_level");
        foreach (var supply in Supplies)
            book.Resources[supply.Item] = new(turn => turn.Farm.Amount(supply.Item), (turn, quantity) => Add(turn, supply, quantity));
        book.Element(Data, TellData);
        // Whenever it comes, its window may open. Who travels goes on with what he has.
        book.Element(Field, turn => State(turn).has(Cells) && turn.Told.Contains(Field) ? State(turn)[Cells].clone() : null);
        book.Loaded += turn => turn.Tell(Field);
        book.Begin += FillUp;
        book.CatchUp += turn => Renew(turn, 0);
        book.Command(game + "_start_game", Start);
        book.Command(game + "_take_rewards", TakeRewards);
        book.Command(game + "_day_tick", (turn, _) =>
        {
            if (StatusOf(turn) == Menu) Renew(turn, Turn.ClocksDiffer / 1000);
            turn.Tell(Data);
        });
    }

    // ---- the state ----

    protected Json State(Turn turn) => turn.Farm.Part(game);
    protected Json Settings(Turn turn) => turn.variants.section("abtest" + game, turn.Content.Settings[game + "_game_settings"]);
    protected ItemRecord Item(Turn turn) => turn.Item(game + "_game");

    protected int StatusOf(Turn turn) => State(turn).getInt(Status);
    protected void SetStatus(Turn turn, int status) => State(turn)[Status] = status;

    protected Board ReadField(Turn turn, int width, int height) => Board.read(State(turn)[Cells], width, height);
    protected void WriteField(Turn turn, Board board) => State(turn)[Cells] = board.write();

    /// <summary>The game is over, and its field with it.</summary>
    protected void End(Turn turn, int status)
    {
        SetStatus(turn, status);
        State(turn).remove(Cells);
    }

    Json TellData(Turn turn)
    {
        var told = Json.obj(("gs", StatusOf(turn)), ("udta", State(turn).getLong(NewDay)));
        if (turn.IsLoaded && IsLeftOpen(turn)) told["nownd"] = true;
        var resources = Json.obj();
        foreach (var supply in Supplies) resources[supply.Key] = turn.Farm.Amount(supply.Item);
        told["res"] = resources;
        TellMore(turn, told);
        return told;
    }

    /// <summary>Something waits for the player that he wouldn't see unless its window opened.</summary>
    protected virtual bool IsLeftOpen(Turn turn) => StatusOf(turn) == Complete;

    /// <summary>Something that one does during a game. Where the two sides have come apart, the client hears of its field, too.</summary>
    protected void Play(FeatureBook book, string name, Predicate<Turn> isItsTime, Action<Turn, Command> apply) => book.Command($"{game}_{name}", (turn, command) =>
    {
        // What comes when it is over is passed over, and the client hears how things are.
        if (isItsTime(turn)) apply(turn, command);
        else turn.Tell(Data);
        if (turn.TellsAll) turn.Tell(Field);
    });

    /// <summary>Adds what only this puzzle tells.</summary>
    protected abstract void TellMore(Turn turn, Json told);

    // ---- what is used up, and comes back ----

    /// <summary>Something of which the player has so many for this puzzle.</summary>
    /// <param name="Item">The item that counts it.</param>
    /// <param name="Key">Under which the client reads it.</param>
    /// <param name="Most">The setting that says how many there are each morning.</param>
    protected sealed record Supply(string Item, string Key, string Most)
    {
        /// <summary>Nobody gets more than that.</summary>
        public bool IsLimited { get; init; }
    }

    /// <summary>The first are the lives.</summary>
    protected abstract Supply[] Supplies { get; }

    void Add(Turn turn, Supply supply, long quantity)
    {
        if (quantity < 0 || !supply.IsLimited || turn.Farm.Amount(supply.Item) < Settings(turn).getLong(supply.Most)) Turn.Change(turn.Farm.Purse, supply.Item, quantity);
    }

    void Renew(Turn turn, long early)
    {
        if (State(turn).getLong(NewDay) <= turn.Now / 1000 + early) FillUp(turn);
    }

    /// <summary>What was bought beyond the day's share stays.</summary>
    protected virtual void FillUp(Turn turn)
    {
        // A day that began early by the client's clock ends with its own midnight.
        State(turn)[NewDay] = (Math.Max(turn.Now / 1000, State(turn).getLong(NewDay)) / Day + 1) * Day;
        foreach (var supply in Supplies) turn.Farm.Purse[supply.Item] = Math.Max(turn.Farm.Amount(supply.Item), Settings(turn).getLong(supply.Most));
    }

    // ---- a game ----

    void Start(Turn turn, Command command)
    {
        turn.Tell(Data);
        if (StatusOf(turn) == Menu)
        {
            if (turn.level < Settings(turn).getInt("required_level")) throw new Refused($"{command.Name}: the player is still a beginner.");
            if (turn.Farm.Amount(Supplies[0].Item) < 1 || MakeField(turn, command) is not { } board) return;
            WriteField(turn, board);
            SetStatus(turn, Playing);
        }
        turn.Tell(Field);
    }

    /// <summary>Takes what the game costs, and makes its field. None when there is nothing to play.</summary>
    protected abstract Board? MakeField(Turn turn, Command command);

    void TakeRewards(Turn turn, Command command)
    {
        if (StatusOf(turn) != Complete)
        {
            turn.Tell(Data);
            return;
        }
        Pay(turn, command);
        if (turn.clanEffect(ClanBonus) is not 0 and var bonus)
            turn.Rewards.Add(new Reward(turn.Item(turn.Content.Settings["unions_settings"].getText("union_score_item"))) { requiredQuantity = bonus });
        End(turn, Menu);
    }

    /// <summary>Draws what the game has earned.</summary>
    protected abstract void Pay(Turn turn, Command command);
}

using engine.core.managers.random;

namespace engine.core.actionProcessor;

/// <summary>
/// What one farm's server has not answered yet: the batches, oldest first, and the commands since the last of them.
/// It lies on the disk too, so that no kill and no reload loses play. Each server counts its farms from the same number, and
/// tells itself apart by the secret of its rolls.
/// </summary>
internal sealed class PlayStore
{
    private const string NAME = "unsent_play";
    private const int PART_SIZE = 8;

    private readonly string _name;
    private int _lastId;
    private int _openParts;
    private bool _isMoving;

    public PlayStore(string farmID)
    {
        this.farmID = farmID;
        string former = $"{NAME}_{farmID}"; // from when there was one server
        _name = StaticConfig.LOADER_PARAMS.guestOf == null && disk?.getData(former) is { count: > 0 } ? former : $"{NAME}_{RandomManager.instance.serverMark}_{farmID}";
        var head = disk?.getData(_name) ?? Json.empty;
        series = head.getLong("s");
        lastNumber = head.getLong("n");
        _lastId = head.getInt("i");
        _openParts = head.getInt("o");
        foreach (var id in head["b"])
            batches.Add(CommandBatch.fromJSON(disk!.getData(batchName(id.asInt()))));
        for (int part = 0; part < _openParts; part++)
            open.AddRange(disk!.getData(openName(part))["r"].Select(GameCommandRequest.fromJSON));
        if (series == 0)
            series = GameRoot.current.clock.milliseconds;
    }

    public string farmID { get; }

    /// <summary>Tells the numbers of one installation from those of another.</summary>
    public long series { get; private set; }
    public long lastNumber { get; private set; }
    public List<CommandBatch> batches { get; } = [];

    /// <summary>Applied here, and in no batch yet.</summary>
    public List<GameCommandRequest> open { get; private set; } = [];

    private static localstorage.LocalStorageProvider? disk => GameContext.localStorageProvider;

    /// <summary>
    /// Commands go from one place to another. The disk learns of it in one save: a program that is killed in between finds
    /// them in their old place or in the new one, never in none.
    /// </summary>
    public void move(Action step)
    {
        _isMoving = true;
        try
        {
            step();
        }
        finally
        {
            _isMoving = false;
            save();
        }
    }

    /// <summary>Goes on when the disk knows all that stands here.</summary>
    /// <param name="onFailed">In its place, when the disk has no room.</param>
    public static void whenWritten(Action then, Action onFailed)
    {
        if (disk is { } storage)
            storage.saveAnd(then, onFailed);
        else
            then();
    }

    private void save()
    {
        if (!_isMoving)
            disk?.save();
    }

    /// <param name="request">What was applied here just now.</param>
    /// <param name="kept">False in a tutorial: half a step must not come back when the step begins anew.</param>
    public void record(GameCommandRequest request, bool kept)
    {
        open.Add(request);
        if (!kept || disk == null)
            return;
        int part = (open.Count - 1) / PART_SIZE;
        disk.setData(openName(part), Json.obj(("r", Json.array(open.Skip(part * PART_SIZE), kept => kept.toJSON()))));
        if (part >= _openParts)
        {
            _openParts = part + 1;
            writeHead();
        }
        save();
    }

    /// <summary>Takes the open commands, which from now on belong to a batch.</summary>
    public List<GameCommandRequest> takeOpen()
    {
        var taken = open;
        open = [];
        return taken;
    }

    /// <summary>Forgets the open commands that only this run knew.</summary>
    public void forgetUnkept()
    {
        if (disk == null)
            return;
        open = [];
        for (int part = 0; part < _openParts; part++)
            open.AddRange(disk.getData(openName(part))["r"].Select(GameCommandRequest.fromJSON));
    }

    public void add(CommandBatch batch)
    {
        batch.id = ++_lastId;
        batches.Add(batch);
        write(batch);
    }

    public void giveNumber(CommandBatch batch)
    {
        batch.number = ++lastNumber;
        write(batch);
    }

    /// <summary>The numbers begin anew, also those of the batches that wait.</summary>
    public void beginSeries()
    {
        series = Math.Max(GameRoot.current.clock.milliseconds, series + 1);
        lastNumber = 0;
        foreach (var batch in batches.Where(batch => batch.number != 0))
            giveNumber(batch);
    }

    /// <summary>The server has answered it, or its commands went into another one.</summary>
    public void remove(CommandBatch batch)
    {
        if (!batches.Remove(batch) || disk == null)
            return;
        disk.deleteKey(batchName(batch.id));
        writeHead();
        save();
    }

    // The open parts that the batch took along go in the same stroke.
    private void write(CommandBatch batch)
    {
        if (disk == null)
            return;
        disk.setData(batchName(batch.id), batch.toJSON());
        if (open.Count == 0)
        {
            for (int part = 0; part < _openParts; part++)
                disk.deleteKey(openName(part));
            _openParts = 0;
        }
        writeHead();
        save();
    }

    private void writeHead() => disk!.setData(
        _name,
        Json.obj(("s", series), ("n", lastNumber), ("i", _lastId), ("o", _openParts), ("b", Json.array(batches, batch => (Json)batch.id))));

    private string batchName(int id) => string.Create(CultureInfo.InvariantCulture, $"{_name}_{id}");

    private string openName(int part) => string.Create(CultureInfo.InvariantCulture, $"{_name}_open{part}");
}

using System.Collections.Concurrent;
using System.IO.Compression;
using System.Runtime.CompilerServices;

namespace larkmoor.server;

/// <summary>The configuration that clients get, as the rules read it.</summary>
public sealed class Content
{
    public Json Document { get; }
    public ItemCatalog<ItemRecord> Items { get; }
    public Json Settings { get; }
    public int[] Products { get; }

    /// <summary>In their order, in which they start.</summary>
    public IReadOnlyDictionary<int, TaskRecord> Quests { get; }

    /// <summary>What invented quests don't say themselves. The client takes it from the same record.</summary>
    readonly Json template;
    readonly ConditionalWeakTable<Json, TaskRecord> invented = [];

    /// <summary>Quests that begin when something has happened often enough.</summary>
    public IReadOnlySet<int> AwaitingEvents { get; }

    public IReadOnlyList<TaskEventRecord> Campaigns { get; }

    public Content(Json document)
    {
        (Document, Settings) = (document, document["game_settings"]);
        Items = new ItemCatalog<ItemRecord>(source => new ItemRecord(source)).read(document["items_by_name"]);
        Quests = document["tasks_by_id"].Select(quest => new TaskRecord(quest)).GroupBy(quest => quest.id).ToDictionary(same => same.Key, same => same.Last());
        template = Quests.GetValueOrDefault(TaskRecord.DYNAMIC_TEMPLATE_ID)?.toJSON() ?? Json.obj();
        AwaitingEvents = Quests.Values.Where(quest => quest.requirePlatforms.Append(quest.require).Any(list => list.Any(goal => goal.getText("type") == "event"))).Select(quest => quest.id).ToHashSet();
        Campaigns = [.. TaskEventRecord.of(Settings["task_events_config"])];
        Products = [.. document["all_products_items"].Select(id => id.asInt())];
    }

    /// <summary>The record of a quest that isn't in here. It is asked for with every command.</summary>
    internal TaskRecord Invent(Json written) => invented.GetValue(written, _ =>
    {
        var whole = template.clone();
        foreach (var (key, value) in written.members) whole.set(key, value);
        return new TaskRecord(whole);
    });

    static readonly ConcurrentDictionary<string, Lazy<Content>> shared = [];

    /// <summary>One for all servers of a program; nobody changes it.</summary>
    public static Content Share(string? webFolder) => shared.GetOrAdd(webFolder ?? "", folder => new(() => Load(folder))).Value;

    /// <summary>From the folder that the build made; without one the game has no items.</summary>
    public static Content Load(string webFolder)
    {
        string file = webFolder == "" ? "" : Path.Combine(webFolder, "assets", "kelvarn", "config", "client.tamvik.prod.gz");
        if (!File.Exists(file)) return new Content(Json.obj());
        using var packed = new GZipStream(File.OpenRead(file), CompressionMode.Decompress);
        using var plain = new MemoryStream();
        packed.CopyTo(plain);
        return new Content(Json.parse(plain.ToArray()));
    }
}

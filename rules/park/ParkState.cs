/*
 * Holds the park's counters and elf records, and turns them into JSON and back. Reading starts
 * from the values of a new park, lays what was told over them and rebuilds the elf records;
 * writing joins both again in one object. The methods for the dog, the elves and the gifts change
 * these same fields, by rules from the config that a subclass supplies. They need a read first:
 * until then the counters stand at -1 and there are no elf records.
 */
namespace engine.core.rules.park;

/// <summary>
/// What a player has reached in the winter park. Both sides keep one of these and change it by the same steps, so that neither
/// has to believe the other. What is told of it is always the whole: a key that is missing is as in a new park.
/// </summary>
public abstract partial class ParkState
{
    public const string INFO_LOCATION_LEVEL = "ill";
    public const string INFO_SANTA_STAFF = "ss";
    public const string INFO_CHRISTMAS_KEY = "ck";
    public const string INFO_SNOWBALL = "s";
    public const string INFO_FIR_CANDIES = "ifc";
    public const string SMALL_GIFT_EXP = "sge";
    public const string SMALL_GIFT_LEVEL = "sgl";
    public const string BIG_GIFT_EXP = "bge";
    public const string BIG_GIFT_LEVEL = "bgl";
    public const string TREMENDOUS_GIFT_EXP = "tge";
    public const string TREMENDOUS_GIFT_LEVEL = "tgl";
    public const string INFO_ELF_BONUS = "ieb";
    public const string INFO_ATTRACTIVENESS_LEVEL = "al";
    public const string INFO_ATTRACTIVENESS_BONUS = "ab";
    public const string INFO_OBJECTS_ATTRACTIVENESS = "oa";
    public const string INFO_CREATE_DECOR_ATTRACTIVENESS = "cda";
    public const string INFO_DECORATING_ATTRACTIVENESS = "da";
    public const string INFO_SLIDE_ATTRACTIVENESS = "sa";
    public const string INFO_DOG_EXP = "de";
    public const string INFO_DOG_NEXT_TICK_PLAY = "dntp";
    public const string INFO_DOG_NEXT_TICK_FEED = "dntf";
    public const string INFO_DOG_NEXT_TICK_BATHE = "dntb";

    private static readonly Json NEW = makeNew();

    // Until somebody has told how it is.
    [Key(INFO_LOCATION_LEVEL)] public int locationLevel = -1;
    [Key(INFO_SANTA_STAFF)] public long santaStaff = -1;
    [Key(INFO_CHRISTMAS_KEY)] public long christmasKey = -1;
    [Key(INFO_SNOWBALL)] public long snowball = -1;
    [Key(INFO_FIR_CANDIES)] public long candies = -1;
    [Key(SMALL_GIFT_EXP)] public long smallGiftExp = -1;
    [Key(SMALL_GIFT_LEVEL)] public int smallGiftLevel = -1;
    [Key(BIG_GIFT_EXP)] public long bigGiftExp = -1;
    [Key(BIG_GIFT_LEVEL)] public int bigGiftLevel = -1;
    [Key(TREMENDOUS_GIFT_EXP)] public long tremendeousGiftExp = -1;
    [Key(TREMENDOUS_GIFT_LEVEL)] public int tremendeousGiftLevel = -1;
    [Key(INFO_ELF_BONUS)] public int elfBonus = -1;
    [Key(INFO_ATTRACTIVENESS_LEVEL)] public long attractivenessLevel = -1;
    [Key(INFO_ATTRACTIVENESS_BONUS)] public long attractivenessBonus = -1;
    [Key(INFO_OBJECTS_ATTRACTIVENESS)] public long objectsAttractiveness = -1;
    [Key(INFO_CREATE_DECOR_ATTRACTIVENESS)] public long createDecorAttractiveness = -1;
    [Key(INFO_DECORATING_ATTRACTIVENESS)] public long decoratingAttractiveness = -1;
    [Key(INFO_SLIDE_ATTRACTIVENESS)] public long slideAttractiveness = -1;
    [Key(INFO_DOG_EXP)] public long dogExp = -1;

    /// <summary>By the short names of the elves, what is known of each.</summary>
    [NotRead] public Dictionary<string, Json> elfs = [];

    [NotRead] public long dogNextTickPlay = -1;
    [NotRead] public long dogNextTickFeed = -1;
    [NotRead] public long dogNextTickBathe = -1;

    /// <summary>
    /// Told in seconds but kept in milliseconds, so a round trip drops the fraction: 12,999 is
    /// written as 12 and read back as 12,000. The initial -1 is written as 0.
    /// </summary>
    [Key(INFO_DOG_NEXT_TICK_PLAY)] private long playSeconds { get => dogNextTickPlay / 1000; set => dogNextTickPlay = value * 1000; }
    [Key(INFO_DOG_NEXT_TICK_FEED)] private long feedSeconds { get => dogNextTickFeed / 1000; set => dogNextTickFeed = value * 1000; }
    [Key(INFO_DOG_NEXT_TICK_BATHE)] private long batheSeconds { get => dogNextTickBathe / 1000; set => dogNextTickBathe = value * 1000; }

    // ---- what each side knows by itself ----

    /// <summary>The section "fir_clicker_config", in the player's variant.</summary>
    public abstract Json config { get; }

    protected abstract long firExp { get; }
    /// <summary>
    /// raiseElfBonus measures this against the price of the next step, which is 100 while the bonus
    /// is 0.
    /// </summary>
    protected abstract long attractivenessExp { get; }

    // ---- telling ----

    private static Json makeNew()
    {
        // Zero for each key first, so that a newly added field has a default without a change
        // here; the few that begin otherwise are set afterwards.
        var state = Json.obj();
        foreach (string key in RecordReader.keysOf(typeof(ParkState)))
            state.set(key, 0);
        return state.set(INFO_LOCATION_LEVEL, 1).set(INFO_SANTA_STAFF, 200).set(INFO_CHRISTMAS_KEY, 5).set(INFO_SNOWBALL, 200);
    }

    public void read(Json told)
    {
        // Must come before the told values: it resets what an earlier read left behind, so a key
        // that is missing now doesn't keep its old value.
        RecordReader.read(this, NEW);
        RecordReader.read(this, told);
        foreach (var elf in ElfKind.all)
        {
            // Cloned because the record is changed in place later, which would otherwise alter the
            // caller's JSON. An elf not told of gets a state that sendElf refuses, until obtainElf
            // gives him his first count.
            var record = told[elf.serverName].isObject ? told[elf.serverName].clone() : Json.obj((INFO_STATE, UNKNOWN_STATE));
            if (!record.has(INFO_LEVEL))
                record.set(INFO_LEVEL, 1);
            // Afterwards every kind has a record, which obtainElf and the setters rely on.
            elfs[elf.serverName] = record;
        }
    }

    public Json write()
    {
        var told = RecordReader.write(this);
        // Elves lie beside the counters, where read looks for them, so their short names must
        // differ from the counters' keys.
        foreach (var (name, record) in elfs)
            told.set(name, record.clone());
        return told;
    }
}

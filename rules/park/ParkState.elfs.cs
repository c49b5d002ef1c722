namespace engine.core.rules.park;

// Elves who go on a search and bring something back.
public abstract partial class ParkState
{
    public const string INFO_FRIENDLY_ELF = "ifre";
    public const string INFO_HOSPITABLE_ELF = "ihe";
    public const string INFO_MERRY_ELF = "ime";
    public const string INFO_ELF_WITH_BAG = "iewbag";
    public const string INFO_PLUMP_ELF = "ipe";
    public const string INFO_ELF_WITH_PRESENT = "iewp";
    public const string INFO_ELF_WITH_BELL = "iewb";
    public const string INFO_ELF_WITH_SWEETS = "iews";
    public const string INFO_FORGETFUL_ELF = "ife";

    public const string INFO_COUNT = "ic";
    public const string INFO_TIME = "it";
    public const string INFO_STATE = "is";
    public const string INFO_LEVEL = "il";

    public const int WAIT_STATE = 0;
    public const int SEARCH_STATE = 1;
    public const int REWARD_STATE = 2;

    /// <summary>The player hasn't got him yet.</summary>
    protected const int UNKNOWN_STATE = -1;

    /// <summary>By so many percent the bonus grows at a time.</summary>
    public const int BONUS_STEP = 5;

    public Json elfsConfig => config["elfs"];

    public string getElfServerNameString(string elfName) => ElfKind.named(elfName)?.serverName ?? "";
    public string getElfNameByServerNameString(string serverName) => ElfKind.told(serverName)?.name ?? "";

    public Json getElfDataFromServer(string serverName) => elfs.GetValueOrDefault(serverName) ?? Json.empty;
    public void setElfDataState(string serverName, int state) => elfs[serverName].set(INFO_STATE, state);
    public void setElfDataTime(string serverName, long time) => elfs[serverName].set(INFO_TIME, time);

    private Json elfData(string elfName) => getElfDataFromServer(getElfServerNameString(elfName));
    protected int elfState(string serverName) => getElfDataFromServer(serverName).getInt(INFO_STATE, UNKNOWN_STATE);

    public bool haveElfsRewardState => elfs.Keys.Any(elf => elfState(elf) == REWARD_STATE);

    internal void obtainElf(ElfKind elf, long count)
    {
        var data = elfs[elf.serverName];
        if (!data.has(INFO_COUNT))
            data.set(INFO_STATE, WAIT_STATE);
        data.set(INFO_COUNT, data.getLong(INFO_COUNT) + count);
    }

    // ---- levels ----

    public int getElfLevel(string elfName) => elfs.Count == 0 ? 0 : elfData(elfName).getInt(INFO_LEVEL);

    /// <summary>The level that the player may give him, by how often he has got him.</summary>
    public int getElfLevelByCount(string elfName) => elfs.Count == 0 || elfData(elfName).getInt(INFO_COUNT) == -1
        ? 0 : (int)(((float)Math.Sqrt(8L * elfData(elfName).getInt(INFO_COUNT) + 25) - 5f) * 0.5f) + 1;

    /// <summary>With so many copies a level is over.</summary>
    public int getCountElfsByLevel(int level) => (int)((level + 1) * 0.5f * level + 2f * level);

    public bool needImproveElf(string elfName) => getElfLevel(elfName) < getElfLevelByCount(elfName);
    public bool needElfLevelUp => elfsConfig.keys.Any(needImproveElf);

    /// <summary>All the levels at once that he has earned. False when there is none.</summary>
    public bool raiseElf(string elfName)
    {
        if (!needImproveElf(elfName))
            return false;
        elfData(elfName).set(INFO_LEVEL, getElfLevelByCount(elfName));
        return true;
    }

    // ---- the bonus ----

    public int getAttarctivenessExpForNextElfBonus() => 10 * (int)((0.803f * elfBonus * elfBonus + 23.779f * elfBonus + 103.82f) / 10f);

    /// <summary>The park is pretty enough for the next step. False when it isn't.</summary>
    public bool raiseElfBonus()
    {
        if (attractivenessExp < getAttarctivenessExpForNextElfBonus())
            return false;
        elfBonus += BONUS_STEP;
        return true;
    }

    public virtual int getElfBonus() => elfBonus;

    // ---- what a search brings, and costs ----

    public int getElfRewardStaffCount(string elfName, bool forNextElfLevel = false, bool withoutBonus = false)
    {
        if (ElfKind.named(elfName) is not { canBeObtained: true } elf)
            return 0;
        int amount = elf.staffPerLevel * (getElfLevel(elfName) + (forNextElfLevel ? 1 : 0)) + elf.staff;
        return withoutBonus ? amount : amount + amount * getElfBonus() / 100;
    }

    public int getElfSpeedUpCost(string elfName) => ElfKind.named(elfName)?.effort is { } effort
        ? (int)Math.Round(effort(getElfLevel(elfName), getElfBonus() / 100f), MidpointRounding.ToEven) * 5 : 0;

    /// <summary>What he brings along: santa staff by his level, and of everything else what the settings say, with the bonus.</summary>
    public IEnumerable<(string item, int quantity)> elfRewards(string elfName) =>
        from reward in elfsConfig[elfName]["rewards"]
        let item = reward.getText("name")
        select (item, item == "santa_staff" ? getElfRewardStaffCount(elfName) : withElfBonus(reward.getInt("count")));

    public int withElfBonus(int count) => count + (int)Math.Ceiling(count * getElfBonus() / 100.0);

    /// <summary>What it costs to have him back now: for each five minutes that have begun its share of the whole search.</summary>
    public int elfSpeedUpPrice(string elfName, long secondsLeft)
    {
        int minutes = (int)(StageLength.toMilliseconds(elfsConfig[elfName].getText("time_to_search", "0")) / 60_000);
        if (minutes < 1 || secondsLeft < 0)
            return 0;
        int blocks = (int)MathF.Ceiling((int)MathF.Ceiling(secondsLeft / 60f) / 5f);
        return (int)MathF.Ceiling((float)getElfSpeedUpCost(elfName) / minutes * blocks * 5);
    }

    /// <summary>False for one who is away already, or whom nobody has.</summary>
    public bool sendElf(string serverName, long nowInSeconds)
    {
        if (elfState(serverName) != WAIT_STATE)
            return false;
        string time = elfsConfig[getElfNameByServerNameString(serverName)].getText("time_to_search", "0");
        setElfDataTime(serverName, nowInSeconds + StageLength.toMilliseconds(time) / 1000);
        setElfDataState(serverName, SEARCH_STATE);
        return true;
    }

    public bool isElfBack(string serverName, long nowInSeconds) => nowInSeconds >= getElfDataFromServer(serverName).getLong(INFO_TIME);
}

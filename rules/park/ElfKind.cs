namespace engine.core.rules.park;

/// <summary>One of the nine elves: his names, and what he is worth.</summary>
/// <param name="name">By which the configuration and the windows know him.</param>
/// <param name="serverName">By which he is told of.</param>
/// <param name="staff">Santa staff that a search brings, before his level counts.</param>
/// <param name="staffPerLevel">And for each level.</param>
/// <param name="effort">By level and bonus, a fifth of the price for bringing him back at once.</param>
public sealed record ElfKind(string name, string serverName, int staff = 0, int staffPerLevel = 0, Func<int, float, double>? effort = null)
{
    // Where both sides have to come to the same number, the precision of each step is part of the rule.
    public static readonly ElfKind[] all =
    [
        new("friendly_elf", ParkState.INFO_FRIENDLY_ELF),
        new("hospitable_elf", ParkState.INFO_HOSPITABLE_ELF, 4, 1, static (level, bonus) => 4.25 * bonus + (level + 11)),
        new("merry_elf", ParkState.INFO_MERRY_ELF, 10, 3, static (level, bonus) => 3.15 * level + 17 + (15f * bonus)),
        new("elf_with_bag", ParkState.INFO_ELF_WITH_BAG),
        new("plump_elf", ParkState.INFO_PLUMP_ELF),
        new("elf_with_present", ParkState.INFO_ELF_WITH_PRESENT, 26, 8, static (level, bonus) => 7.25 * level + 50.5 + (35f * bonus)),
        new("elf_with_bell", ParkState.INFO_ELF_WITH_BELL, 47, 15, static (level, bonus) => 40f * bonus + (15f * level + 75f)),
        new("elf_with_sweets", ParkState.INFO_ELF_WITH_SWEETS, 120, 48, static (level, bonus) => 140f * bonus + (42f * level + 187f)),
        new("forgetful_elf", ParkState.INFO_FORGETFUL_ELF, 480, 192, static (level, bonus) => 1100f * bonus + (60f * level + 380f)),
    ];

    /// <summary>The others have their reasons for staying away.</summary>
    public bool canBeObtained => effort != null;

    public static ElfKind? named(string name) => Array.Find(all, elf => elf.name == name);
    public static ElfKind? told(string serverName) => Array.Find(all, elf => elf.serverName == serverName);
}

/*
 * Ties item names to the place in a ParkState where their quantity is kept, so that callers can
 * read or add by name. Plain counters go straight to a field. Elves go through obtainElf instead,
 * because the first copy of an elf also changes his state.
 */
namespace engine.core.rules.park;

/// <summary>What the player has in the park alone, by the names of its items.</summary>
/// <param name="read">None for what is only ever added to.</param>
public sealed record ParkResource(string item, Func<ParkState, long>? read, Action<ParkState, long> add)
{
    /// <summary>
    /// Hands out the field itself by reference, which Func cannot do, so one lambda serves both
    /// reading and adding. Only fields of type long fit.
    /// </summary>
    private delegate ref long Counter(ParkState park);

    /// <summary>
    /// The elf entries can add only after ParkState.read has run, since obtainElf looks the record
    /// up directly and throws when there is none.
    /// </summary>
    public static readonly ParkResource[] all =
    [
        counted("santa_staff", static park => ref park.santaStaff),
        counted("christmas_key", static park => ref park.christmasKey),
        counted("snowball", static park => ref park.snowball),
        counted("fir_candy", static park => ref park.candies),
        counted("small_gift_click_exp", static park => ref park.smallGiftExp),
        counted("big_gift_click_exp", static park => ref park.bigGiftExp),
        counted("tremendous_gift_click_exp", static park => ref park.tremendeousGiftExp),
        counted("dog_exp", static park => ref park.dogExp),
        added("attractiveness_bonus", static park => ref park.attractivenessBonus),
        added("objects_attractiveness", static park => ref park.objectsAttractiveness),
        added("create_decor_attractiveness", static park => ref park.createDecorAttractiveness),
        added("decorating_attractiveness", static park => ref park.decoratingAttractiveness),
        added("slide_attractiveness", static park => ref park.slideAttractiveness),
        .. from elf in ElfKind.all
           where elf.canBeObtained
           select new ParkResource(elf.name, park => park.getElfDataFromServer(elf.serverName).getLong(ParkState.INFO_COUNT), (park, count) => park.obtainElf(elf, count)),
    ];

    private static ParkResource counted(string item, Counter at) => new(item, park => at(park), (park, quantity) => at(park) += quantity);
    private static ParkResource added(string item, Counter at) => new(item, null, (park, quantity) => at(park) += quantity);
}

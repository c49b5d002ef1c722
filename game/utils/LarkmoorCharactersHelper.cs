/*
 * Supplies story characters by fixed meta ids and decides which character appears for a given
 * meta. getCharacterByMeta returns null and any meta that passes isCustomCharacter unchanged, and
 * replaces the others with one of two defaults chosen by the current avatar.
 */
namespace larkmoor.utils;

/// <summary>The characters of the story. Whom the configuration doesn't draw, the player's own kind stands in for.</summary>
public class LarkmoorCharactersHelper : CharactersHelper
{
    public const int DEFAULT_CHARACTER_FEMALE_ID = 190001;
    public const int DEFAULT_CHARACTER_MALE_ID = 190012;
    public const int DEFAULT_CHARACTER_ID = 190013;
    public const int TASK_SUPPLIER_ID = 100001;
    public const int ARCHEOLOGIST_ID = 190014;
    public const int TED_CHARACTER_ID = 190039;
    public const int TRAVELER_CHARACTER_ID = 190053;
    public const int VOVURAZUR_CHARACTER_ID = 190037;
    public const int WINTER_ZEDUD_ID = 190058;

    public static LarkmoorCharactersHelper instance => GameRoot.single<LarkmoorCharactersHelper>();

    public override ItemMeta? taskSupplier => ObjectManager.getMetaById(TASK_SUPPLIER_ID);

    public override ItemMeta? getCharacterByMeta(ItemMeta? meta)
    {
        if (meta is null || isCustomCharacter(meta))
            return meta;
        // With no current avatar the comparison gives false, and the female default is taken.
        bool isMale = AvatarManager.instance.currentAvatar?.isMale == true;
        return ObjectManager.getMetaById(isMale ? DEFAULT_CHARACTER_MALE_ID : DEFAULT_CHARACTER_FEMALE_ID);
    }

    /// <summary>
    /// A sex and an icon name are both needed. DEFAULT_CHARACTER_ID fails even with both, so it is
    /// replaced as well.
    /// </summary>
    public override bool isCustomCharacter(ItemMeta meta) =>
        meta.sex != 0 && !string.IsNullOrEmpty(meta.iconName) && meta.id != DEFAULT_CHARACTER_ID;
}

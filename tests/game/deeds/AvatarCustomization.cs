/*
 * Random play changes the avatar's gender or puts on a piece that the avatar already has. The
 * sensible player buys the cheapest new piece within his limit and wears it, or else changes
 * clothes on request. His choice rests on a price list built once for each content object.
 */
using System.Runtime.CompilerServices;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>Clothes.</summary>
public sealed class AvatarCustomization : TriedFeature
{
    private const int Male = 2;

    /// <summary>What a man can buy without gems, the cheapest first.</summary>
    private static readonly ConditionalWeakTable<Content, List<(ItemRecord item, double price)>> _forCoins = [];

    /// <summary>
    /// A cost is negative in a drop, so the sign is turned: -50 coins becomes a price of 50, and
    /// whatever costs no coins drops out. The ascending order lets Find in Live hit the cheapest
    /// piece first.
    /// </summary>
    private static List<(ItemRecord item, double price)> wardrobe(Content content) =>
    [
        .. content.Items.byId.Values.Where(item => item is { sex: Male, shoppable: true } && Price.of(item.dropRoot(), "create", "gold") == 0)
            .Select(item => (item, price: -Price.of(item.dropRoot(), "create", "coins"))).Where(it => it.price > 0).OrderBy(it => it.price),
    ];

    public override double Share => 1.2;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        var wardrobe = AvatarCustomizationManager.instance;
        if (player.Next(4) == 0) player.Do("change", () => wardrobe.setAvatarGender(wardrobe.avatarIsMale ? AvatarCustomizationManager.AvatarGenderType.FEMALE : AvatarCustomizationManager.AvatarGenderType.MALE));
        else if (player.Pick(wardrobe.getTabData()) is { tabText: { } tab } && player.Pick(wardrobe.getItemsData(tab).Where(id => wardrobe.hasAvatarItem(ObjectManager.getMetaById(id)))) is > 0 and var piece)
            player.Do("dress", () => wardrobe.setCurrentAvatarItem(ObjectManager.getMetaById(piece)));
    }

    public override void Describe(PlayedFarm farm, FarmState state) =>
        state.Add("look", string.Join(' ', AvatarCustomizationManager.instance.getCurrentBodyPartUrl(ObjectManager.getMetaById(AvatarManager.DEFAULT_AVATAR_ID), false)));

    /// <summary>He treats himself to something new when he is rich, and changes his clothes when somebody asks him to.</summary>
    public override bool Live(SensiblePlayer player)
    {
        // With 1000 coins only a price below 100 will do. When nothing fits, Find gives a default
        // tuple whose null item fails the pattern. A piece that fits ends the turn here, even if
        // materials are lacking.
        if (player.look(turn => _forCoins.GetValue(turn.Content, wardrobe).Find(it => it.price < player.Coins / 10 && !turn.isUnlocked(it.item.id)).item) is { } piece)
            return player.look(turn => SensiblePlayer.hasMaterials(turn, piece)) && player.act(12, "create", ("className", piece.itemName)) && player.act(3, "set_current_avatar_item", ("itemID", $"{piece.id}"));
        // First throws when no piece for a man is unlocked, so it runs only after a request is
        // found.
        return player.look(turn => SensiblePlayer.isAskedFor(turn, "set_current_avatar_item"))
            && player.act(3, "set_current_avatar_item", ("itemID", $"{player.look(turn => turn.Content.Items.byId.Values.First(item => item.sex == Male && turn.isUnlocked(item.id)).id)}"));
    }
}

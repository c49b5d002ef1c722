/*
 * Registers the VIP level-up command and has VipManager look for a due level after vipLevelUp
 * changes and after answers. At the start it also gives VipRules a way to ask for the player's
 * bonuses.
 */
using larkmoor.businesslogic.levelup.controllers;
using larkmoor.businesslogic.vip.controllers;

namespace larkmoor.businesslogic.vip;

/// <summary>Levels beside the player's own, with a garland for each.</summary>
public sealed class Vip : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.commands(VipManager.levelUpCommand);
        book.listener(ChangeOrder.vipLevelUp, static _ => VipManager.instance.checkOnLevelUp());
        book.start(static game =>
        {
            VipRules.fill(FarmFacts.instance.figures, static (_, mastery) => VipManager.instance.bonus(mastery));
            LevelUpScene.lookAfterAnswers(game, VipManager.instance.checkOnLevelUp);
        });
    }
}

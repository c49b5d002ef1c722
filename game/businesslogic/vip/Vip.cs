namespace larkmoor.businesslogic.vip;

/// <summary>Levels beside the player's own, with a garland for each.</summary>
public sealed class Vip : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.commands(controllers.VipManager.levelUpCommand);
        book.listener(ChangeOrder.vipLevelUp, static _ => LarkmoorGameManager.instance.vipManager.checkOnLevelUp());
        book.start(static game =>
        {
            VipRules.fill(FarmFacts.instance.figures, static (_, mastery) => LarkmoorGameManager.instance.vipManager.bonus(mastery));
            game.onAllHaveRead += static () =>
            {
                if (GameContext.world.isLoaded)
                    LarkmoorGameManager.instance.vipManager.checkOnLevelUp();
            };
        });
    }
}

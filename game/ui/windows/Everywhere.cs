using engine.core.managers.gamepromomanager;
using larkmoor.businesslogic.cheats.controllers;
using larkmoor.ui.windows.login;
using larkmoor.ui.windows.settings;

namespace larkmoor.ui.windows;

/// <summary>Messages, settings and what else belongs to no feature of the farm.</summary>
public sealed class Everywhere : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game =>
        {
            game.rewardManager = businesslogic.rewards.controllers.LarkmoorRewardManager.instance;
            game.readyManager = new LarkmoorGameReadyManager();
            game.cheatManager = LarkmoorCheatManager.instance;
        });
        book.reader(AnswerOrder.cheat, () => LarkmoorCheatManager.instance);
        book.reader(AnswerOrder.gamePromo, () => GamePromoManager.instance);
        book.window<CreditsWindow>();
        book.window<GamePromoWindow>();
        book.window<LoaderWindow>();
        book.window<MessageWindow>();
        book.window<NameAndGenderWindow>();
        book.window<NotifySettingsWindow>();
        book.window<SelectFarmWindow>();
        book.window<SettingsWindow>();
    }
}

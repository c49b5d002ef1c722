using engine.core.managers.location;
using larkmoor.managers.location.actions;

namespace larkmoor.managers.location;

/// <summary>Where the player is.</summary>
public sealed class Places : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.locationManager = new LarkmoorLocationManager());
        book.reader(AnswerOrder.location, () => GameContext.gameManager.locationManager);
        book.command<LarkmoorGetUserData>();
        book.commands(new CommandRow(Command.CHANGE_USER_COMBO, action => GameContext.gameManager.locationManager.processLocalChangeUserCombo(action))
        {
            changes = ["location_data"],
        });
    }
}

/*
 * Switches a random reminder on or off, and writes down all the switches so that both sides can be
 * compared.
 */
namespace larkmoor.tests.deeds;

/// <summary>What the player wants to be told when he is away.</summary>
public sealed class Reminders : TriedFeature
{
    public override double Share => .3;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        var reminders = farm.Game.notificationsManager;
        player.Do("reminder", () => reminders.setEnabledNotificationByType(player.Pick(reminders.getNotificationsSettingsData())!.notificationKey, player.Next(2) == 0));
    }

    /// <summary>
    /// The row gives only True or False without names, so the order of the settings matters.
    /// </summary>
    public override void Describe(PlayedFarm farm, FarmState state) =>
        state.Add("reminders", string.Join(' ', farm.Game.notificationsManager.getNotificationsSettingsData().Select(row => row.isEnabled)));
}

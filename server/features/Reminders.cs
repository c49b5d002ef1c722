/*
 * Keeps the switches the player has set in the farm's "notifications" part, which the element
 * hands out and the command changes.
 */
namespace larkmoor.server.features;

/// <summary>What the player wants to be reminded of while the game is closed.</summary>
public sealed class Reminders : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.Element("notifications_data", turn => turn.Farm.Part("notifications"));
        book.Command("set_notification_enabled", (turn, command) =>
        {
            string kind = command.Text("notificationType");
            var kinds = turn.Content.Settings["notifications_settings"]["notifications_types"];
            // A kind is known by its key in the settings or by a type's "notification_tag".
            // TryParse takes "True" and "true" alike, but "1" is refused.
            if (kind == "" || !(kinds.has(kind) || kinds.Any(type => type.getText("notification_tag") == kind)) || !bool.TryParse(command.Text("isEnabled"), out bool isEnabled))
                throw new Refused($"{command.Name}: there is no such reminder.");
            turn.Farm.Part("notifications")[kind] = isEnabled;
        });
    }
}

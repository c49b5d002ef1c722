using engine.core.social;
using larkmoor.ui.windows;

namespace larkmoor.tests;

/// <summary>The settings window and those that it opens, as a player clicks through them.</summary>
public sealed class SettingsTests : IDisposable
{
    private readonly FarmWindows windows = new();
    private readonly SocialProfile profile;

    public SettingsTests()
    {
        profile = windows.Farm.Manager.userManager.player.profile;
        profile.firstName = "Mira";
        profile.storeDefaultState();
        profile.fullName = "Captain Mira";
    }

    public void Dispose() => windows.Dispose();

    [Theory]
    [InlineData("ButtonCancel", "Captain Mira")]
    [InlineData("ButtonOk", "Mira")]
    public void AnEmptiedNameCountsWhenItIsSaved(string button, string name)
    {
        windows.Open(LarkmoorWindowProvider.NameAndGenderWindow);
        windows.Click("TextInput/ButtonClear");
        Assert.Equal(("Captain Mira", "Mira"), (profile.fullName, windows.Text("TextInput/Placeholder")));
        windows.Click(button);
        Assert.Equal(name, profile.fullName);
    }

    /// <summary>The window is built while the game loads; what the player has switched off is known only later.</summary>
    [Fact]
    public void RemindersShowWhatIsSetAndOnlyThePlayerChangesIt()
    {
        windows.Manager.preinitWindow(LarkmoorWindowProvider.SettingsWindow);
        windows.Rest();
        windows.Farm.Manager.notificationsManager.loadState(new Told("<notifications_data value='{\"max_energy_notification\":false}'/>"));

        windows.Open(LarkmoorWindowProvider.SettingsWindow);
        windows.Click("AnchorTabs/WinSimpleTabIcon1");
        Assert.Equal("off on", Switches());
        windows.Manager.refreshOpened();
        Assert.Equal(0, Commands());

        windows.Click("SettingsWindowNotificationIcon0/SwitchOff");
        windows.Manager.refreshOpened();
        Assert.Equal(("on on", 1), (Switches(), Commands()));
    }

    private string Switches() => string.Join(' ', Enumerable.Range(0, 2).Select(
        row => windows.Find($"SettingsWindowNotificationIcon{row}/SwitchOn").active ? "on" : "off"));

    private int Commands() => windows.Farm.Frames.Logged.Count(line => line.message.EndsWith("Command: set_notification_enabled"));
}

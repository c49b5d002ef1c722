using engine.core;
using engine.core.events;
using engine.core.social.interfaces;
using tamvikwrapper.platformwrappers;

namespace larkmoor.tests;

/// <summary>What the desktop lets the game do to the computer, and the player's way out of his account.</summary>
public sealed class PlatformTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly List<string> opened = [];
    private readonly TamvikLocalPlatformWrapper platform;

    public PlatformTests()
    {
        GameContext.eventManager = GameEventManager.instance;
        GameContext.localStorageProvider = new FakeDisk().Open();
        GameContext.deviceInfoProvider = Stub.Make<engine.core.interfaces.IDeviceInfoProvider>(("uniqueDeviceId", "device"));
        platform = new(new()
        {
            restart = () => { }, close = () => { }, open = address => opened.Add(address.AbsoluteUri), isFullScreen = () => false, setFullScreen = _ => { },
        });
        GameContext.apiManager = new() { platform = platform };
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("https://farm.test/news?id=1", true)]
    [InlineData("mailto:help@farm.test", true)]
    [InlineData("file:///usr/bin/true", false)]
    [InlineData("steam://run/1", false)]
    [InlineData("/usr/bin/true", false)]
    [InlineData("", false)]
    public void OnlyPagesAndMailsAreOpened(string address, bool opens)
    {
        platform.redirectToUrl(address);
        Assert.Equal(opens ? [address] : [], opened);
    }

    [Fact]
    public void AGuestWhoCannotLogOutLeavesNoLoginOpen()
    {
        bool failed = false;
        ISocialApiWrapper? guest = null;
        platform.initSocial(null, adapter => guest = adapter, null);
        platform.logoutSocial(null, () => failed = true);
        Assert.Equal((true, false), (failed, platform.authWindowOpened));

        // The secret is the guest's own, and the device's name no key.
        Assert.NotEqual(guest!.credentials!.userID, guest.credentials.token);
        Assert.DoesNotContain(game.Logged, record => record.message.Contains(guest.credentials.token!));
    }
}

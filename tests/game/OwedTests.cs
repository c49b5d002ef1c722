/*
 * Gives CompensationsManager a list of one compensation and checks when a window for it comes up.
 * Both tests go through Offer, which loads the state and then asks for the window, on a farm the
 * constructor has set up and sent home.
 */
using engine.core.managers.compensations;

namespace larkmoor.tests;

/// <summary>What a player is owed is offered until he says yes.</summary>
public sealed class OwedTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public OwedTests()
    {
        windows.Farm.Manager.initManagers();
        windows.Farm.GoHome();
    }

    public void Dispose() => windows.Dispose();

    private void Offer()
    {
        CompensationsManager.instance.loadState(new Told("""<compensations value='[{"c_id":"1","lf":"-1","mes":"a","rew":[{"item_name":"coins","quantity":30}]}]'/>"""));
        CompensationsManager.instance.doShowCompensationWindow();
    }

    [Fact]
    public void WhoCallsTheWindowOffWhileItLoadsIsAskedAgain()
    {
        Offer();
        Assert.True(windows.Manager.callOffOpening());
        windows.Rest();
        // The window was called off before Rest let it load, so nothing may be open until Offer
        // runs again.
        Assert.Null(windows.Manager.activeWindow);
        Offer();
        windows.Farm.Settle(() => windows.Manager.activeWindow?.windowName == "VisitFriendBonusWindow");
    }

    [Fact]
    public void OnAFriendsFarmNothingIsOffered()
    {
        Offer();
        Assert.NotNull(CompensationsManager.instance.getFirstCompensation());
        GameContext.gameManager.userManager.sceneOwner = new GameUser("9", new SocialProfile("friend", SocialPlatform.NONE));
        // Only the owner of the scene has changed since the compensation was found.
        Assert.Null(CompensationsManager.instance.getFirstCompensation());
    }
}

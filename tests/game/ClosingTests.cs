using tamvikwrapper.platformwrappers;

namespace larkmoor.tests;

public sealed class ClosingTests
{
    /// <summary>Where friends play on its server, the program asks for them. Otherwise the game asks.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EscapeAsksOnce(bool hasGuests)
    {
        using var windows = new FarmWindows();
        windows.Farm.GoHome();
        windows.Farm.Answer("<field></field>");
        int closed = 0;
        DesktopProgram.current = new()
        {
            restart = () => { }, close = () => closed++, open = _ => { }, isFullScreen = () => false, setFullScreen = _ => { }, asksItself = () => hasGuests,
        };
        GameContext.apiManager.platform.handleBackButtonClick();
        Assert.Equal((hasGuests ? 1 : 0, !hasGuests), (closed, GameContext.windowsManager.isAnyAskedFor));
    }
}

/*
 * Checks on a simulated interface that each arrival of the pointer is matched by a departure, and
 * that a picture on a button takes clicks away from it only if it handles clicks itself.
 */
namespace larkmoor.tests;

public sealed class PointerLeaveTests : IDisposable
{
    private readonly ControlGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>The map rests while the pointer is on the interface, so a departure that nobody reports leaves it dead.</summary>
    [Fact]
    public void EveryArrivalOnALayerEndsWithADeparture()
    {
        int balance = 0, arrivals = 0;
        UIContext.gameUIScene.onMouseOver += _ => (balance, arrivals) = (balance + 1, arrivals + 1);
        UIContext.gameUIScene.onMouseOut += _ => balance--;
        var element = ControlGame.Element();
        element.active = true;
        element.onMouseDown += (_, _, _) => { };
        for (int i = 0; i < 3; i++)
        {
            game.PointAt(0, 0);
            Assert.Equal(1, balance);
            game.PointAt(400, 200);
            Assert.Equal(0, balance);
        }
        // The balance would not notice an extra pair of arrival and departure within one move;
        // this count does.
        Assert.Equal(3, arrivals);
    }

    [Fact]
    public void APictureWithATooltipLeavesItsButtonsClicksAlone()
    {
        int clicks = 0;
        var button = ControlGame.Element();
        var picture = ControlGame.Element("picture", 40, 40);
        button.addChild(picture);
        button.active = true;
        button.onMouseClick += (_, _, _) => clicks++;
        picture.onMouseOver += _ => { };
        game.Click(0, 0);
        Assert.Equal(1, clicks);
        // With a mere hover handler the picture let the click through to the button. Now it
        // handles clicks itself, so the second click stays with it and the count remains 1.
        picture.onMouseClick += (_, _, _) => { };
        game.Click(0, 0);
        Assert.Equal(1, clicks);
    }
}

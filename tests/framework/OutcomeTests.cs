/*
 * Checks that Outcome and TamvikAsyncExecutor report one end to whoever waits, even if a callback
 * throws. Both tests collect what was heard in one list, so a second report would show up as an
 * extra entry.
 */
namespace larkmoor.tests;

/// <summary>Whoever waits hears once, whatever breaks on the way.</summary>
public sealed class OutcomeTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void OnlyTheFirstOutcomeCounts()
    {
        var outcome = new Outcome<int>(n => heard.Add($"{n}"), heard.Add);
        // The exception ends the outcome with its message as the error, and the success and the
        // failure that follow are ignored.
        outcome.run(() => throw new InvalidOperationException("broken"));
        outcome.succeed(1);
        outcome.fail("late");
        Assert.Equal(["broken"], heard);
    }

    [Theory]
    [InlineData("never", "")]
    [InlineData("done", "success")]
    [InlineData("begin", "error")]
    [InlineData("look", "error")]
    [InlineData("judge", "error")]
    public void ATaskThatIsLookedAtEndsOnce(string breaksAt, string expected)
    {
        // "done" names no step, so nothing throws, the look returns true and success follows. With
        // "never" the look keeps returning false and nothing is heard.
        new TamvikAsyncExecutor().executeAsync(
            () => step("begin"), () => heard.Add("success"), () => heard.Add("error"),
            () =>
            {
                step("look");
                return breaksAt != "never";
            },
            () =>
            {
                step("judge");
                return false;
            });
        game.Run(1);
        Assert.Equal(expected, string.Join(' ', heard));

        void step(string name)
        {
            if (name == breaksAt)
                throw new InvalidOperationException("broken");
        }
    }
}

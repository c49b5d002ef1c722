/*
 * Drives a drawing office through its craft line: starting, finishing, paying to hurry and
 * hurrying by film. Office answers with a field holding one building, number 7, whose line is
 * given as JSON, and returns the object now on the map. Times in that JSON are seconds of the game
 * clock, so tests move the clock instead of waiting.
 */
using engine.core.actionProcessor;
using engine.core.managers.ads;
using engine.core.ui.managers;

namespace larkmoor.tests;

/// <summary>Research: one thing at a time, and what is known is no longer asked.</summary>
public sealed class DraftsmanTests : IDisposable
{
    private readonly FarmGame game = new();

    public DraftsmanTests()
    {
        game.Manager.initManagers();
        GameFeatures.instance.registerCommands();
        game.GoHome();
        game.Manager.userManager.player.level = 20;
    }

    public void Dispose() => game.Dispose();

    private FactoryDraftsman Office(string line)
    {
        // Calling this again answers with the whole field once more, so callers go on with the
        // office returned last and not with one they held before.
        game.Answer($"<field><drawing_office_1 id='7' x='30' y='50' state='0' craft_line='{line}'/></field>");
        return (FactoryDraftsman)game.World.objects.getById(7)!;
    }

    private static string[] Listed(FactoryDraftsman office) => [.. office.factoryCraftItemsData.Select(entry => entry.itemMeta!.itemName)];

    [Fact]
    public void NobodyThinksAboutTwoThings()
    {
        var questions = Office("[]").factoryCraftItemsData;
        var (first, second) = (questions[0].itemMeta!, questions[1].itemMeta!);
        // The first question ends 600 seconds from now; the clock counts milliseconds, hence the
        // division.
        var office = Office($$"""[{"id":{{first.id}},"q":1,"t":{{GameRoot.current.clock.milliseconds / 1000 + 600}}}]""");
        Assert.True(office.isSlotCrafting);
        Assert.DoesNotContain(first.itemName, Listed(office));
        // With 999 of every ingredient in storage, a lack of goods can't be why the second
        // question is refused.
        foreach (var cost in questions[1].ingredientsData) game.Manager.storageManager.addItemToStorage(cost.itemMeta!, 999);
        office.startCreateProduct(second, []);
        Assert.Equal(first.id, Assert.Single(office.items).itemMeta!.id);

        // Eleven minutes are 660 seconds, past the 600 of the line. The frame after it lets the
        // office take notice of the new time.
        GameRoot.current.clock.moveBy(TimeSpan.FromMinutes(11));
        game.Frame();
        Assert.True(office.isSlotFinished);
        // Collects the finished question: the line empties, yet the first stays off the list
        // because it is now known, while the second may still be asked.
        office.executeSmartAction();
        Assert.Empty(office.items);
        Assert.DoesNotContain(first.itemName, Listed(office));
        Assert.Contains(second.itemName, Listed(office));
    }

    /// <summary>What waited before it in the queue may have spent the gems.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(99, true)]
    public void HeSaysThatHeIsDoneWhenHeIs(int gems, bool isDone)
    {
        var question = Office("[]").factoryCraftItemsData[0].itemMeta!;
        var office = Office($$"""[{"id":{{question.id}},"q":1,"t":{{GameRoot.current.clock.milliseconds / 1000 + 600}}}]""");
        // Set before the action is queued, since the price is what decides: with 0 gems the
        // question stays unfinished and no window is asked for, with 99 both happen.
        game.Manager.userManager.player.premium = gems;
        GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(
            Command.SPEED_UP_BY_PREMIUM_CURRENCY, new URLVariables("itemID", "7") { ["itemIndex"] = "0" }, office);
        Assert.Equal((isDone, isDone), (office.isSlotFinished, WindowsManager.instance.isAnyAskedFor));
    }

    /// <summary>An answer that comes during the film makes the line anew.</summary>
    [Fact]
    public void AFilmCountsWhateverWasToldMeanwhile()
    {
        var films = new Films();
        game.Manager.rewardedVideoManager = films;
        string line = $$"""[{"id":{{Office("[]").factoryCraftItemsData[0].itemMeta!.id}},"q":1,"t":{{GameRoot.current.clock.milliseconds / 1000 + 3600}}}]""";
        Office(line).trySpeedUpSlotByVideo();
        // Replaces the office while the film is still running; the callback that Films holds was
        // made by the earlier one.
        var office = Office(line);
        films.onSeen!();
        // The line had 3600 seconds left and the film takes off about half an hour. The range
        // leaves up to 100 seconds for time that passes meanwhile.
        Assert.InRange(office.singleItem!.finishStatusTime, 1700, 1800);
    }

    /// <summary>
    /// Claims that a film is available and keeps the success callback instead of calling it, so the
    /// test decides when the film has been seen.
    /// </summary>
    private sealed class Films : RewardedVideoManager
    {
        public Action? onSeen { get; private set; }
        public override bool isAnyInterstitialAdvAvailable => true;

        public override void viewInterstitialAd(
            string trigger, bool withReward, Action? onSuccess = null, Action? onFail = null, Action? onStart = null, int targetObjectDBID = -1, Action? onNothing = null) => onSeen = onSuccess;
    }
}

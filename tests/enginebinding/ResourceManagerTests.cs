/*
 * Checks the resource manager without real downloads. The constructor puts a file shelf and stubs
 * into the static `GameContext` and then makes the manager. A test requests files through `Ask` or
 * the manager itself, answers by hand with `Give`, `GiveAll` or `Refuse`, and reads the outcome
 * through `Frame`. `files.Asked` tells what was requested so far, and `files.Waiting` what is
 * under way and unanswered, so limits on simultaneous loads show up as names missing there.
 */
using engine.core.config;
using engine.core.ui.managers;
using tamvik;
using tamvikwrapper.resources;

namespace larkmoor.tests;

/// <summary>Who gets which file when, and what becomes of those that fail.</summary>
public sealed class ResourceManagerTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly FileShelf files = new();
    private readonly ResourceManager resources;
    private readonly List<string> heard = [];

    public ResourceManagerTests()
    {
        GameContext.downloadersProvider = files;
        GameContext.processorDataProvider = new TamvikProcessorDataProvider(null, new TamvikDisplayMaker());
        GameContext.dynamicConfig = new PlainConfig();
        // The stub returns each path unchanged, so an address built from it stays a plain string.
        GameContext.apiManager = new ApiManager
        {
            platform = Stub.Make<IPlatformApiWrapper>(("getFileStaticUrl", (string path) => path)),
        };
        resources = GameContext.resourceManager = new ResourceManager();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Success is noted as the bare address and failure as "address: error", which lets a test tell
    /// them apart by the colon.
    /// </summary>
    private void Ask(string url, LoadPriority priority = LoadPriority.NONE, ResourceType type = ResourceType.TEXT) =>
        resources.load(url, null, type, priority, (_, _) => heard.Add(url), error => heard.Add($"{url}: {error}"), null);

    private string[] Frame(float seconds = 1 / 60f)
    {
        // Clearing comes before the step, so a callback that ran too early, while a file was being
        // given, is lost and the comparison fails. A copy is returned because the list is used
        // again.
        heard.Clear();
        game.Frame(seconds);
        return [.. heard];
    }

    [Fact]
    public void FinishedFilesAreReportedTwoAFrameAndUrgentOnesAtOnce()
    {
        // Five plain files come out as 2, 2 and 1. Of the next four, the three urgent ones share
        // one frame and the plain one has to wait for the following frame.
        foreach (string url in (string[])["a", "b", "c", "d", "e"]) Ask(url);
        files.GiveAll(url => url);
        Assert.Equal(["a", "b"], Frame());
        Assert.Equal(["c", "d"], Frame());
        Assert.Equal(["e"], Frame());

        Ask("1", LoadPriority.HIGH);
        Ask("2", LoadPriority.HIGH);
        Ask("3", LoadPriority.HIGH);
        Ask("4");
        files.GiveAll(url => url);
        Assert.Equal(["1", "2", "3"], Frame());
        Assert.Equal(["4"], Frame());

        // A slow machine isn't made to wait for longer.
        foreach (string url in (string[])["f", "g", "h", "i", "j", "k", "l"]) Ask(url);
        files.GiveAll(url => url);
        // A frame of 1/20 s is as long as three of 1/60 s, so 3 * 2 = 6 of the seven files are
        // reported.
        Assert.Equal(["f", "g", "h", "i", "j", "k"], Frame(1 / 20f));
    }

    [Fact]
    public void FilesThatNobodyWaitsForHoldNothingUp()
    {
        // If these forty requests without callbacks counted towards the two a frame, "a" would
        // come some twenty frames late.
        for (int i = 0; i < 40; i++) resources.load($"ahead {i}", null, ResourceType.TEXT, LoadPriority.NONE, null, null, null);
        Ask("a");
        resources.loadBatch(new() { paths = { ["b"] = ResourceType.TEXT } }, _ => heard.Add("b"));
        files.GiveAll(url => url);
        Assert.Equal(["a", "b"], Frame());
    }

    [Fact]
    public void AnAddressIsLoadedOnceAndForgottenAfterAWhile()
    {
        Ask("a");
        Ask("a");
        Assert.Single(files.Asked);
        files.Give("a", "text");
        Assert.Equal(["a", "a"], Frame());
        // After one second the text is still kept and no second request goes out. After four more
        // seconds it is gone, and the shelf is asked again.
        game.Run(1);
        Ask("a");
        Assert.Equal(["a"], Frame());
        Assert.Single(files.Asked);
        game.Run(4);
        Ask("a");
        Assert.Equal(2, files.Asked.Count);
    }

    [Fact]
    public void AMissedFileIsAskedForAgainButNotAllTheTime()
    {
        bool hasErrors = false;
        resources.loadBatch(new ResourceBatch(["a", "b"], ResourceType.TEXT), batch => hasErrors = batch.hasErrors);
        files.Refuse("a");
        files.Give("b", "text");
        game.Frame();
        Assert.True(hasErrors);

        // The failure is remembered: the error comes back at once while the count stays at the two
        // requests of the batch. Only after ten seconds does a third one go out.
        Ask("a");
        Assert.Equal(["a: missing"], Frame());
        Assert.Equal(2, files.Asked.Count);
        game.Run(10);
        Ask("a");
        files.Give("a", "text");
        Assert.Equal(["a"], Frame());
        Assert.Equal(3, files.Asked.Count);
    }

    [Fact]
    public void UrgentFilesGoFirstAndUnimportantOnesOneByOne()
    {
        for (int i = 0; i < 5; i++) Ask($"{i}");
        Ask("low", LoadPriority.LOW);
        Ask("lower", LoadPriority.LOW);
        Ask("plain");
        Ask("urgent", LoadPriority.HIGH);
        // The first five requests fill all places. Two answers free two of them, which go to
        // "urgent" and "plain", although both were requested after the low ones.
        files.Give("0", "");
        files.Give("1", "");
        Assert.Equal(["2", "3", "4", "urgent", "plain"], files.Waiting);
        // Giving a file changes what is waiting, so the loop runs over a copy.
        foreach (string url in files.Waiting.ToArray()) files.Give(url, "");
        // All places are free now, yet only one low file is under way. The next starts when it is
        // done.
        Assert.Equal(["low"], files.Waiting);
        files.Give("low", "");
        Assert.Equal(["lower"], files.Waiting);
    }

    [Fact]
    public void AFullQueueOfModelsGetsMoreRoom()
    {
        for (int i = 0; i < 8; i++) Ask($"{i}", type: ResourceType.MODEL);
        Assert.Equal(5, files.Waiting.Count());
        // Nothing finishes here, so after about two seconds without progress one more model is let
        // through, and then another.
        game.Run(2.1);
        Assert.Equal(6, files.Waiting.Count());
        game.Run(2.1);
        Assert.Equal(7, files.Waiting.Count());
    }

    /// <summary>On a slow line a bundle takes its time, and what ships with the program needn't wait for it.</summary>
    [Fact]
    public void WhoWaitsForABundleLetsOthersPass()
    {
        for (int i = 0; i < 5; i++) Ask($"late {i}", LoadPriority.HIGH, ResourceType.MODEL);
        Ask("at hand", LoadPriority.HIGH, ResourceType.MODEL);
        Assert.DoesNotContain("at hand", files.Waiting);
        // The file isn't finished, but being marked as waiting is enough to give its place to the
        // next one.
        files.LetWait("late 3");
        Assert.Contains("at hand", files.Waiting);
    }

    [Fact]
    public void TreesDoNotBlockTheGroundThatTheyStandOn()
    {
        // Twelve trees are more than the places for models, and each needs the same ground. Were a
        // tree to keep its place until the ground is there, the ground could never start.
        for (int i = 0; i < 12; i++) Ask($"/fruit_trees/apple_{i}.fbx", LoadPriority.HIGH, ResourceType.MODEL);
        while (files.Waiting.Any()) files.GiveAll(url => new Node(url));
        // These frames don't go through the helper `Frame`, so `heard` keeps the reports of both.
        game.Frame();
        game.Frame();
        Assert.Equal(12, heard.Count(url => !url.Contains(':')));
        Assert.Single(files.Asked, url => url.EndsWith("tree_place.fbx"));
    }

    [Fact]
    public void ATreeWithoutGroundIsAnError()
    {
        Ask("/fruit_trees/apple.fbx", LoadPriority.HIGH, ResourceType.MODEL);
        files.Give("/fruit_trees/apple.fbx", new Node());
        // The tree itself has arrived, but it isn't reported before its ground is there. The error
        // goes to whoever asked for the tree and names the ground.
        string ground = Assert.Single(files.Waiting);
        files.Refuse(ground);
        Assert.Equal([$"/fruit_trees/apple.fbx: Resource {ground} is not loaded"], Frame());
    }

    [Fact]
    public void WhatBreaksWhileAFileIsProcessedReachesItsRequesterAndFreesTheSlot()
    {
        GameContext.windowsManager = new WindowsManager { guiBuildManager = new Breaking() };
        // A layout that kept its place after failing would hold up those behind it. Being urgent,
        // all seven errors arrive in one frame.
        for (int i = 0; i < 7; i++) Ask($"{i}.json", LoadPriority.HIGH, ResourceType.WINDOW_VIEW);
        files.GiveAll(_ => "{}");
        Assert.Equal(Enumerable.Range(0, 7).Select(i => $"{i}.json: no such layout"), Frame());
    }

    /// <summary>He only watches, and the file is as good as before.</summary>
    [Fact]
    public void WhoFailsWhileHeWatchesCostsNobodyHisFile()
    {
        int watched = 0;
        // The last callback watches the progress and throws. Its error must reach neither the
        // error callback nor the load, and the counter proves that it was called at all.
        resources.load("a", null, ResourceType.TEXT, LoadPriority.HIGH, (_, _) => heard.Add("a"), error => heard.Add(error), _ =>
        {
            watched++;
            throw new InvalidOperationException("no such bar");
        });
        files.GiveAll(url => url);
        Assert.Equal(["a"], Frame());
        Assert.True(watched > 0);
    }

    private sealed class Breaking : GuiBuildManager
    {
        /// <summary>
        /// Throws instead of calling `onError`, so the manager has to catch it and turn the message
        /// into an error for the requester.
        /// </summary>
        public override void loadGuiView(
            string name, Json guiJson, bool needRestoreText, bool needRestoreVisibility, Action<IZephObject>? onSuccess,
            Action? onError, bool gameIsActive) => throw new InvalidOperationException("no such layout");
    }
}

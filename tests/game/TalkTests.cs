/*
 * Plays conversations in the message window and checks what is shown, what the callbacks report
 * and when a talk counts as started or completed. Some tests open the window directly through Say
 * and follow its callbacks in heard. Others call ComeHome first and start talks by way of the
 * dialog manager, a reward or a loaded state. windows.Rest lets pending windows settle before
 * anything is asserted, and Seen reads the bubbles that are in the panel at that moment.
 */
using engine.core.managers.dialogs;
using engine.core.managers.tutor;
using larkmoor.businesslogic.rewards.controllers;
using larkmoor.managers;
using larkmoor.utils;

namespace larkmoor.tests;

/// <summary>What characters say, and how the player taps through it.</summary>
public sealed class TalkTests : IDisposable
{
    /// <summary>
    /// The button sits at another path in each mode, so a test has to click the one that belongs to
    /// the mode it opened.
    /// </summary>
    private const string LARGE = "MessageBig/big_dialogue_button_blue", SMALL = "dialogue_button_blue";

    private readonly FarmWindows windows = new();
    private readonly List<string> heard = [];

    public void Dispose() => windows.Dispose();

    /// <summary>He knows the game, or his first lesson would speak.</summary>
    private void ComeHome()
    {
        // Both managers are replaced after initManagers and before GoHome, so that the farm is
        // already entered with the new ones.
        windows.Farm.Manager.initManagers();
        (GameContext.gameManager.tutorManager, GameContext.gameManager.readyManager) = (new NoTutors(), new LarkmoorGameReadyManager());
        windows.Farm.GoHome();
    }

    /// <summary>
    /// All messages come from one speaker. The three callbacks write into one list, which therefore
    /// also shows the order in which they were called.
    /// </summary>
    private void Say(int mode, params string[] texts) => windows.Open(LarkmoorWindowProvider.AvatarMessageWindow, new ParametersCollection
    {
        ["dialogID"] = 7, ["mode"] = mode,
        ["messages"] = texts.Select(text => GameContext.gameManager.dialogManager.createMessage(text, ObjectManager.getMetaById(LarkmoorCharactersHelper.TASK_SUPPLIER_ID))).ToList(),
        ["continueCallback"] = () => heard.Add("on"), ["completeCallback"] = (int id) => heard.Add($"end of {id}"), ["closeCallback"] = () => heard.Add("closed"),
    });

    [Fact]
    public void ALargeBubbleSaysOneThingAfterAnother()
    {
        Say(DialogMode.MODE_IMPORTANT_MES, "one", "two", "three");
        foreach (string text in (string[])["one", "two", "three"])
        {
            windows.Manager.refreshOpened();
            Assert.Equal(text, windows.Text("MessageBig/big_message"));
            windows.Click(LARGE);
        }
        Assert.Empty(windows.Manager.openedWindows);
        // The last tap also counts as going on, so three messages give three "on". Only then comes
        // the end with the dialog's id, and the closing after that.
        Assert.Equal(["on", "on", "on", "end of 7", "closed"], heard);
    }

    [Fact]
    public void BubblesPileUpUntilThereIsNoRoom()
    {
        Say(DialogMode.MODE_DIALOG, "one", "two", "three", "four", "five");
        // The first bubble is there without a tap, so four taps bring out all five. The panel
        // keeps the last three, and the fifth tap finds nothing more to say and closes the window.
        for (int i = 0; i < 4; i++) windows.Click(SMALL);
        windows.Farm.Run(1);
        Assert.Equal(["three", "four", "five"], Seen());
        windows.Click(SMALL);
        Assert.Empty(windows.Manager.openedWindows);
    }

    /// <summary>Somebody who answers at the end of a talk is heard; nobody interrupts.</summary>
    [Fact]
    public void TheEndOfATalkMayBeginAnother()
    {
        var provider = LarkmoorWindowProvider.instance;
        // The second talk is opened from within the callback that ends the first, at a moment when
        // the first is only just finishing.
        provider.showDidozoDialogWindow("one", () => provider.showDidozoDialogWindow("two"));
        Assert.Equal("one", windows.Text("MessageBig/big_message"));
        windows.Rest();
        // This one comes while "one" is still open and must not replace it. After the tap it is
        // "two" that follows, not this.
        provider.showDidozoDialogWindow("in between");
        Assert.Equal("one", windows.Text("MessageBig/big_message"));
        windows.Click(LARGE);
        Assert.Equal("two", windows.Text("MessageBig/big_message"));
    }

    /// <summary>A talk can be a reward: the whole of it, or one sentence of the guide.</summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData("btnOk", false)]
    public void ATalkIsGivenLikeAnyReward(string? sentence, bool isTalk)
    {
        ComeHome();
        var talk = ObjectManager.getMetaByName("dialog_first_morning")!;
        // Null leaves the whole talk to be started by the dialog manager. A text key shows only
        // that sentence, here "OK", and the talk itself doesn't count as started.
        talk.didozoSingleMessage = sentence;
        LarkmoorRewardManager.instance.applyResourceThrowGetter(new RewardItem(talk, 1), null!);
        windows.Rest();
        Assert.Equal((isTalk, isTalk ? null : "OK"), (GameContext.gameManager.dialogManager.isStarted(talk.id), isTalk ? null : windows.Text("MessageBig/big_message")));
    }

    [Fact]
    public void WhoHasSpokenOfAQuestShowsIt()
    {
        ComeHome();
        var talk = ObjectManager.getMetaByName("dialog_first_morning")!;
        // Ties the talk to a quest, whose window has to be on top once each message has been
        // tapped away.
        talk.taskIdForDialog = 1;
        GameContext.gameManager.dialogManager.startDialog(talk.id);
        windows.Rest();
        for (int i = 0; i < talk.messages.count; i++) windows.Click(SMALL);
        Assert.Equal(LarkmoorWindowProvider.TaskWindow, windows.Top.windowName);
    }

    [Fact]
    public void OnAFriendsFarmTalksWaitForHome()
    {
        ComeHome();
        var (users, talks) = (windows.Farm.Manager.userManager, GameContext.gameManager.dialogManager);
        int talk = ObjectManager.getMetaByName("dialog_first_morning")!.id;
        GameUser.get("friend", "friend");
        // Only the owner of the scene changes between the two calls of hear. The same state that
        // starts nothing on the friend's farm starts the talk at home.
        users.setupSceneOwnerInfo("friend");
        hear();
        Assert.Equal((false, false, 0), (talks.isStarted(talk), talks.currentDialogInProgress, windows.Manager.openedWindows.Count));
        users.setupSceneOwnerInfo(users.player.farmID);
        hear();
        Assert.Equal((true, LarkmoorWindowProvider.AvatarMessageWindow), (talks.isStarted(talk), windows.Top.windowName));

        void hear()
        {
            // Doubled braces stand for single ones in an interpolated string, so a talk with id 5
            // is told as {"nrd":5}.
            talks.loadState(new Told($"<dialogs_data value='{{\"nrd\":{talk}}}'/>"));
            windows.Rest();
        }
    }

    [Fact]
    public void ATalkThatASceneCutsOffIsHeardAfterIt()
    {
        ComeHome();
        int talk = ObjectManager.getMetaByName("dialog_first_morning")!.id;
        var talks = GameContext.gameManager.dialogManager;
        talks.startDialog(talk);
        windows.Rest();
        // The scene is begun and ended with the same object as its owner. Between the two the talk
        // is neither completed nor shown.
        CameraScenes.instance.begin(this);
        windows.Manager.closeAll();
        windows.Rest();
        Assert.Equal((false, 0), (talks.isDialogCompleted(talk), windows.Manager.openedWindows.Count));
        CameraScenes.instance.end(this);
        windows.Rest();
        // Nobody starts the talk a second time here: the end of the scene has to bring it back by
        // itself.
        Assert.Equal((true, LarkmoorWindowProvider.AvatarMessageWindow), (talks.isStarted(talk), windows.Top.windowName));
    }

    /// <summary>A scene may cut it off, and the window is used again.</summary>
    [Fact]
    public void TheFilmOfTheLampBeginsAtItsBeginning()
    {
        ComeHome();
        int talk = ObjectManager.getMetaByName("dialog_mind_the_bread")!.id;
        List<(float, int)> begun = [];
        // The second round finds whatever the first left behind in the window, such as a fog that
        // has already moved or a bubble that is still there.
        for (int time = 0; time < 2; time++)
        {
            GameContext.gameManager.dialogManager.startDialog(talk);
            windows.Rest();
            windows.Farm.Run(1);
            // Taken after the same second of running in both rounds, so the height of the fog can
            // be compared exactly.
            begun.Add((windows.Find("film/Fog").y, Seen().Count()));
            // A tap on the film ends it, and only then does the first bubble appear.
            windows.Click("film");
            windows.Farm.Run(1);
            Assert.Single(Seen());
            windows.Manager.closeAll();
            windows.Rest();
        }
        // Comparing with the first round twice also demands that there were exactly two rounds.
        Assert.Equal([begun[0], begun[0]], begun);
        Assert.Equal(0, begun[0].Item2);
    }

    /// <summary>
    /// OfType also drops the nulls of children that have no such text. The query is lazy and looks
    /// at the panel anew whenever it is enumerated.
    /// </summary>
    private IEnumerable<string> Seen() => windows.Find("panel_anchor/AvatarMessagesPanelRoot").children
        .Select(bubble => bubble.findChildByName("dialog_text")).OfType<ITextFieldZephObject>().Select(text => text.text);
}

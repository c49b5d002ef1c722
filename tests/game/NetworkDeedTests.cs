/*
 * Checks that wall posts and invitations reach the goal of a deed. Deed loads a single task into
 * the task manager's state, and the tests then act through a stubbed platform or the small Network
 * class and read the goal's progress. The managers must be initialised and the farm entered before
 * a deed is loaded, which the constructor sees to. After an action the farm runs for a second
 * before the progress is read.
 */
using engine.core.managers.dailydeeds;
using engine.core.gameobject.objects;
using larkmoor.businesslogic.dailydeeds.views.icons;
using larkmoor.businesslogic.tasks.controllers;

namespace larkmoor.tests;

/// <summary>Deeds that are done with the help of the player's network.</summary>
public sealed class NetworkDeedTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public NetworkDeedTests()
    {
        windows.Farm.Manager.initManagers();
        windows.Farm.GoHome();
    }

    public void Dispose() => windows.Dispose();

    private static TaskBase Deed(string action, string what, int count)
    {
        // The record goes into an attribute in single quotes, so its own double quotes need no
        // escaping; an apostrophe in action or what would end it early.
        string record = $$"""{"id":29900,"qname":"deed","goal":[{"type":"event","action":"{{action}}","className":"{{what}}","count":{{count}}}]}""";
        LarkmoorTaskManager.instance.loadState(new Told($"<tasks><task id='29900' order='1' counters='0' dynamicTaskMeta='{record}'/></tasks>"));
        return LarkmoorTaskManager.instance.getTaskById(29900)!;
    }

    /// <summary>No network here lets games write on a wall. The next one may.</summary>
    [Fact]
    public void WhatIsWrittenOnAWallCounts()
    {
        string? wall = null;
        GameContext.apiManager.platform = Stub.Make<IPlatformApiWrapper>(("popupScaleFactor", 1f), ("getFileStaticUrl", (string path) => path), ("social", Stub.Make<ISocialApiWrapper>(
            ("isSupportsWall", true), ("shareTextLowerCase", "tell"),
            ("wallPost", (string _, string _, string _, string? _, Action? onPost, Action<string>? _, string type, Json? _) =>
            {
                wall = type;
                onPost!();
            }))));
        var deed = Deed("wall_user_post", "level_up", 1);
        var icon = new DailyDeedsItemIcon();
        icon.attachIcon(UIContext.gui);
        icon.loadIcon();
        // The view must be there before setup, which decides whether the post button is shown.
        windows.Farm.Settle(() => icon.loadedView != null);
        icon.setup(new DailyDeedItemData(new DailyDeedsTask(deed), deed, 0));
        var button = icon.loadedView!.findChildByName("PostButton")!;
        Assert.True(button.active);
        GameContext.gameManager.notifyManager.sendGameRequest(deed.goal(0)!.className!); // as the button does
        windows.Farm.Run(1);
        Assert.Equal(("level_up", true), (wall, deed.canCompleteTask));
    }

    /// <summary>Each friend counts once, also after another start, and a few a day.</summary>
    [Fact]
    public void AFriendIsInvitedOnce()
    {
        var deed = Deed("invite_friend", "event", 99);
        // The goal of 99 is out of reach, so the deed stays open. "a,b" gives 2, "a" again adds
        // nothing, "c,d,e,f" stops at 5, and "g" comes too late that day.
        Assert.Equal([2, 2, 5, 5], new[] { "a,b", "a", "c,d,e,f", "g" }.Select(asked));
        GameRoot.current.clock.moveBy(TimeSpan.FromDays(1));
        // "b" was counted yesterday and adds nothing. "f" was over the day's limit and not
        // remembered, so it counts now and makes 6.
        Assert.Equal([5, 6], new[] { "b", "f" }.Select(asked));

        long asked(string ids)
        {
            foreach (string id in ids.Split(','))
                SocialProfile.get(id, SocialPlatform.FB).inInvitedWithCurrentSession = false; // as a new start knows them
            new Network().ask([.. ids.Split(',')]);
            windows.Farm.Run(1);
            return deed.goalCurrent(0);
        }
    }

    /// <summary>
    /// Answers its requests at once with empty lists; ask is the way in to the inherited
    /// noteInvited, which reports invited ids as a real network would.
    /// </summary>
    private sealed class Network : SocialApiWrapper
    {
        public override SocialPlatform socialPlatform => SocialPlatform.FB;
        public override string viewerID => "me";
        public override string? inviterID => null;
        public override string? requestKey => null;

        public void ask(List<string> ids) => noteInvited("box", ids);

        public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded) => onLoaded([]);
        public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError) => onLoaded([]);
        protected override void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError) => onComplete(new());
    }
}

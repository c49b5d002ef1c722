/*
 * Checks guests on a played farm: one test seats the quest giver and sends him away, the other
 * looks through the friends' settings. The second compares names in the settings with the items
 * and quests that the game really has.
 */
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.businesslogic.tasks.controllers.customhandlers;

namespace larkmoor.tests;

/// <summary>Guests live by their settings: whom one misspells never comes, or stands about.</summary>
public sealed class GuestTests : IDisposable
{
    private readonly PlayedServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public void WhoHandsOutQuestsSitsByTheWaterUntilHeIsNeeded()
    {
        using var farm = new PlayedFarm(_server);
        var giver = AvatarManager.instance.createTaskSupplierAvatar();
        Assert.False(giver.isSeated);
        giver.takeSeat();
        // Seated he is raised above the ground, and his ai stays active, so he can still be called
        // away.
        Assert.True(giver is { isSeated: true, z: > 0, ai.isActive: true });
        Task3HelpHandlerUtils.sendAway();
        Assert.False(giver.isSeated);
    }

    [Fact]
    public void EveryFriendHasAStoryAndSomethingToDo()
    {
        using var farm = new PlayedFarm(_server);
        var faults = new List<string>();
        foreach (var (name, friend) in GameContext.dynamicConfig.gameSettings["guests_settings"]["friends"].members)
        {
            // Fails for an unknown name as well as for a missing or empty skin.
            if (ObjectManager.getMetaByName(name)?.skin is not { Length: > 0 })
                faults.Add($"{name} has nothing to wear");
            if (GameContext.gameManager.taskManager!.getTaskByName(friend.getText("after")) == null)
                faults.Add($"{name}: there is no quest {friend.getText("after")}");
            // Looks up the place of each like by name, and gathers misspelt ones in the same list,
            // so one run reports them together.
            faults.AddRange(friend["likes"].Select(like => like.getText("at")).Where(thing => ObjectManager.getMetaByName(thing) == null).Select(thing => $"{name}: there is no {thing}"));
        }
        Assert.Empty(faults);
    }
}

/*
 * Each turn draws one of four deeds: block a player, unblock one, change the default chat settings
 * or buy a sticker that isn't usable yet. Unblocking and buying need something to pick; without it
 * no case matches and the turn does nothing.
 */
namespace larkmoor.tests.deeds;

/// <summary>What is said in the chat, and by whom.</summary>
public sealed class Chat : TriedFeature
{
    public override double Share => .7;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        var chat = farm.Game.chatManager!;
        switch (player.Next(4))
        {
            case 0: player.Do("read somebody no more", () => chat.blockUser(player.Somebody())); break;
            case 1 when player.Pick(chat.blockedUsers) is { } user: player.Do("read him again", () => chat.unblockUsers(user.farmID)); break;
            case 2: player.Do("talk elsewhere", () => chat.changeDefaultChatSettings("International", "Coast")); break;
            case 3 when player.Pick(chat.stickersConfigData.Where(sticker => !sticker.isUsable)) is { } sticker: player.Do("buy a sticker", () => chat.buySticker(sticker)); break;
        }
    }
}

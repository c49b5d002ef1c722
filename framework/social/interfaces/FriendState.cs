/*
 * Chooses which of the player's friends ISocialApiWrapper.loadFriends asks for.
 */
namespace engine.core.social.interfaces;

public enum FriendState
{
    NOT_PLAYING = 0,
    PLAYING = 1,
}

namespace engine.core.social.wrappers.vk;

/// <summary>What a player has allowed the game, as the portal numbers it.</summary>
[Flags]
public enum VKPermissions
{
    none = 0,
    notify = 1,
    friends = 2,
    photos = 4,
    audio = 8,
    video = 16,
    stories = 64,
    pages = 128,
    shortcut = 256,
    status = 1024,
    notes = 2048,
    messages = 4096,
    wall = 8192,
    ads = 32768,
    offline = 65536,
}

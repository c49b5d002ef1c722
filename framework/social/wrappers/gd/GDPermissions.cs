using engine.core.social.wrappers.vk;

namespace engine.core.social.wrappers.gd;

/// <summary>What a player has allowed the game. The portal numbers it as VK does.</summary>
[Flags]
public enum GDPermissions
{
    none = 0,
    notify = VKPermissions.notify,
    friends = VKPermissions.friends,
    photos = VKPermissions.photos,
    audio = VKPermissions.audio,
    video = VKPermissions.video,
    stories = VKPermissions.stories,
    pages = VKPermissions.pages,
    shortcut = VKPermissions.shortcut,
    status = VKPermissions.status,
    notes = VKPermissions.notes,
    messages = VKPermissions.messages,
    wall = VKPermissions.wall,
    ads = VKPermissions.ads,
    offline = VKPermissions.offline,
}

using System.Security.Cryptography;

namespace engine.core.social.wrappers;

/// <summary>
/// A guest: known by this device alone. The secret that proves it is made once and lies only among the credentials, never
/// in a log, an address or on the screen.
/// </summary>
public sealed class NoneSocialApiWrapper : SocialApiWrapper
{
    private IPlatformApiWrapper? _platform;
    private SocialProfile? _profile;

    public override SocialPlatform socialPlatform => SocialPlatform.NONE;
    public override string? inviterID => null;
    public override string? requestKey => null;
    public override string groupLink => GameContext.dynamicConfig.communityPages is [var page, ..] ? page.url ?? "" : "";

    public override string viewerID
    {
        get
        {
            var storage = GameContext.localStorageProvider;
            return storage.lastDeviceID ?? (storage.lastDeviceID = _platform!.deviceID);
        }
    }

    public override void getPlayerData(Action<SocialProfile> onLoaded)
    {
        if (_profile == null)
        {
            _profile = SocialProfile.get(viewerID, SocialPlatform.NONE);
            _profile.fullName = GameContext.text.getUnknownCharacterName();
        }
        onLoaded(_profile);
    }

    public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded) => onLoaded([]);
    public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError) => onLoaded([]);

    protected override void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError)
    {
        _platform = platform;
        var storage = GameContext.localStorageProvider;
        bool isNewHere = !storage.hadGuest;
        var guest = storage.guestCredentials ?? (storage.socialPlatformCredentials is { socialPlatform: SocialPlatform.NONE } known ? known : null);
        if (guest is not { userID.Length: > 0, token.Length: > 0 })
        {
            guest = newGuest();
            isNewHere = true;
        }
        if (isNewHere && storage.userProfile.count == 0)
            storage.userProfile = FarmersNames.pick(GameContext.text.getUserLocale());
        storage.lastDeviceID = guest.userID;
        storage.guestCredentials = guest;
        logger.info("NoneSocialApiWrapper initialized successfully!");
        onComplete(guest);
    }

    // The server lets nobody in under a known name without its secret. Where that is lost, somebody new begins.
    private Credentials newGuest() => new()
    {
        userID = GameContext.localStorageProvider.hadGuest ? Guid.NewGuid().ToString("N") : viewerID,
        token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32)),
        method = AuthMethod.device_id,
        socialPlatform = SocialPlatform.NONE,
    };
}

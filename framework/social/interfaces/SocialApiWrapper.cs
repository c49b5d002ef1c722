using engine.core.utils.log;

namespace engine.core.social.interfaces;

/// <summary>What all networks have in common. One that can't do something answers so, and keeps nobody waiting.</summary>
public abstract class SocialApiWrapper : ISocialApiWrapper
{
    protected static readonly Logger logger = Logger.get(LogTag.SOCIAL);

    public Credentials? credentials { get; private set; }
    public string name => GetType().Name;

    public void init(IPlatformApiWrapper platform, Action onComplete, Action<string> onError) => initInternal(platform, received =>
    {
        credentials = received;
        onComplete();
    }, onError);

    protected abstract void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError);

    /// <summary>Whoever can't log out says so, or the game would believe for ever that a login window is open.</summary>
    public virtual void logout(Action? onComplete, Action? onError) => onError?.Invoke();

    public abstract SocialPlatform socialPlatform { get; }
    public abstract string viewerID { get; }
    public abstract string? inviterID { get; }
    public abstract string? requestKey { get; }
    public virtual bool isAdmin => false;
    public virtual string userLocale => "en_US";
    public virtual string userApiKey => "";
    public virtual string? userWallMarker => null;
    public virtual string? advID => null;
    public virtual string? advSource => null;
    public string marker => userWallMarker ?? advID ?? advSource ?? "unknown";

    protected virtual IReadOnlyList<string> defaultSocialUserfields => ["uid", "first_name", "last_name", "photo", "sex"];

    public virtual void getPlayerData(Action<SocialProfile> onLoaded) =>
        getProfiles([viewerID], defaultSocialUserfields, profiles => onLoaded(profiles.Single()));

    public abstract void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded);
    public void getProfilesWithDefaultFields(List<string> uids, Action<List<SocialProfile>> onLoaded) => getProfiles(uids, defaultSocialUserfields, onLoaded);
    public abstract void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError);

    public virtual bool hasAccessToSocialImage(SocialPlatform platform) => true;
    public virtual bool supportsProfileEditing => true;
    public virtual bool supportsFriends => true;
    public virtual bool friendsHaveProfiles => true;
    public virtual bool checkTutorialUser => true;

    public virtual void openPublisherDocument(string type)
    {
    }

    public virtual void openCommunityPage()
    {
    }

    public virtual void checkProfanity(string text, Action<string?>? onComplete, Action<string>? onError)
    {
    }
}

/*
 * Asks the server for the player's data and, apart from that, sets up the sound of the current
 * location. When processing starts, the action fills urlVars from the profile, the platform and
 * the social network, then has the processor load the old request; its local steps are empty. The
 * static methods read the current location and fall back to default sounds where its configured
 * names lead to none.
 */
namespace engine.core.managers.location.actions;

/// <summary>The first question after each start: everything that the server knows. What an earlier run left unsent goes first.</summary>
public class GetUserData : GameAction
{
    private const float HEARING_RADIUS = 16;

    public override string name => Command.GET_USER_DATA;
    public override bool needServerSyncRequest => true;
    public override bool holdsQueue => true;

    /// <summary>There is nothing to work out here yet.</summary>
    public override bool tryProcessAction() => true;

    public override void processLocal()
    {
    }

    public override void applyActionChanges()
    {
    }

    public override void onStartProcessAction()
    {
        var users = GameContext.gameManager.userManager;
        var profile = users.player.profile;
        var social = GameContext.apiManager.social;
        set("invited_by", users.hasRealInviter ? social?.inviterID : null);
        set("abremote_config", Analytics.getCurrentRemoteConfigParams()?.ToString());
        // Written directly, not through set, so the parameter is there even when its value is
        // empty.
        urlVars["adv_marker"] = GameContext.apiManager.platform.advMarker ?? "";
        urlVars["first_request"] = "true";
        set("user_first_name", profile.firstName);
        set("user_last_name", profile.lastName);
        set("user_mail", SafeString.sanitiseUserString(profile.userMail ?? ""));
        urlVars["user_photo_url"] = SafeString.Base64Encode(profile.photoUrl);
        urlVars["user_lang"] = GameContext.text.getUserLocale();
        set("group_special_string", social?.groupSpecialString);
        set("user_sex", profile.sex is SocialProfile.SEX_FEMALE or SocialProfile.SEX_MALE ? profile.sex.ToString(CultureInfo.InvariantCulture) : null);
        set("user_return", social?.userReturn);
        set("user_api_key", social?.userApiKey);
        GameActionProcessor.instance.loadOldRequest();
    }

    public override void onEndProcessAction() => GameContext.eventManager.dispatchOnGetUserDataLoadUpdate();

    // ---- what one hears ----

    /// <summary>Each place has its own air, and some regions of the land sound.</summary>
    public static void setupWorldSound()
    {
        // Without a sound system there is nothing to set up.
        if (GameContext.sound is not { } sound)
            return;
        sound.setAmbientList(named(here.ambientList) ?? Sounds.defaultAmbientList);
        // Emitters of the earlier place go before the new regions add theirs, or they would be
        // heard here too.
        sound.removeSoundEmitters();
        foreach (var region in here.regions)
        {
            if (region.sound is { } heard)
                sound.addSoundEmitter(region.rect, heard, HEARING_RADIUS);
        }
        sound.addPlaceSounds(here);
    }

    /// <summary>
    /// When sound is null, the ?. skips the arguments as well, so the second GameContext.sound
    /// isn't reached.
    /// </summary>
    public static void setupWorldMusic() => GameContext.sound?.playMusicPlayList(named(here.playList) ?? GameContext.sound.getCorrectPlayList(), false);

    private static Location here => GameContext.gameManager.locationManager.currentLocation;

    /// <summary>
    /// Names that lead to no sound are dropped, and a list left empty becomes null so that the
    /// callers' ?? takes the default. One known name out of three gives a list of one.
    /// </summary>
    private static List<SoundEntity>? named(List<string> names) =>
        names.Select(Sounds.getByName).OfType<SoundEntity>().ToList() is { Count: > 0 } sounds ? sounds : null;

    /// <summary>
    /// A null or empty value leaves the parameter out altogether; a sex that is neither of the two
    /// known values is left out this way.
    /// </summary>
    private void set(string parameter, string? value)
    {
        if (!string.IsNullOrEmpty(value))
            urlVars[parameter] = value;
    }
}

/*
 * Brings a platform up and gives the answers that its subclasses share. The static init makes the
 * subclass and hands it on once its own init has finished; initSocial then logs in to the stored
 * or default network and, if that fails, turns to the fallback. Logins go through login, which
 * makes a new adapter and keeps authWindowOpened true until the answer. The back key is handled in
 * steps, from popups down to the question whether to leave. Letters to support and the splash also
 * have their common course here, and a subclass overrides what differs.
 */
using engine.core.ads.wrappers;
using engine.core.managers;
using engine.core.managers.location;
using engine.core.tasks;
using engine.core.ui.controls;
using engine.core.ui.controls.popuptext;
using engine.core.ui.windows;
using engine.core.utils.log;

namespace engine.core.social.interfaces;

/// <summary>What all platforms answer alike. A platform supplies what it is, and overrides what it can do better.</summary>
public abstract class PlatformApiWrapper : IPlatformApiWrapper
{
    private const string LOADER_WINDOW = "LoaderWindow";
    private const string MESSAGE_WINDOW = "MessageWindow";

    /// <summary>
    /// Both a filter and an order: a network missing here can't be chosen, even if the build's
    /// setting names it.
    /// </summary>
    private static readonly SocialPlatform[] SELECTABLE = [SocialPlatform.NONE, SocialPlatform.FB, SocialPlatform.GP, SocialPlatform.MB];

    protected static readonly Logger logger = Logger.get(LogTag.PLATFORM);

    public event Action? onSplashShow;
    public event Action? onSplashHide;

    // ---- coming up ----

    /// <summary>Makes the wrapper of this build, and hands it on when it is ready.</summary>
    public static void init<T>(Action<IPlatformApiWrapper> onComplete) where T : PlatformApiWrapper, new()
    {
        var made = new T();
        // The wrapper is handed on only from its own callback, so a subclass that never calls
        // onComplete holds up the start.
        made.init(() => onComplete(made));
    }

    public abstract void init(Action? onComplete);

    // ---- who and where ----

    public string name => GetType().Name;
    public abstract GamePlatform gamePlatform { get; }
    /// <summary>
    /// Without a logged-in adapter it answers with the default network.
    /// </summary>
    public SocialPlatform socialPlatform => social?.socialPlatform ?? defaultSocialPlatform;
    public PaymentPlatform paymentPlatform => payments?.paymentPlatform ?? default;

    /// <summary>Only a page knows better than the device.</summary>
    public virtual string deviceID
    {
        get => StaticConfig.additionalDeviceKey + GameContext.deviceInfoProvider.uniqueDeviceId;
        set => throw new NotSupportedException("A device keeps its id.");
    }

    public virtual string? analyticsID
    {
        get
        {
            if (GameContext.localStorageProvider is not { } storage)
                return null;
            // The first reading stores the device's id, and later ones return what is stored, even
            // if deviceID has changed since.
            return storage.analyticsID ?? (storage.analyticsID = deviceID);
        }
        // Without a storage the value is dropped silently.
        set => GameContext.localStorageProvider?.analyticsID = value;
    }

    public virtual string? advMarker
    {
        get
        {
            // An empty marker counts as none, so callers have to check for null only.
            if (GameContext.localStorageProvider.storedAdvMarker is not { Length: > 0 } marker)
                return null;
            logger.info($"Using stored advMarker: '{marker}'");
            return marker;
        }
        set
        {
            if (value == null)
                return;
            logger.info($"Saving advMarker {value} to localStorage");
            GameContext.localStorageProvider.storedAdvMarker = value;
        }
    }

    public virtual string systemLanguage => "en_US";
    /// <summary>
    /// A platform that can't measure its space reports the largest number, so a comparison with a
    /// needed size passes.
    /// </summary>
    public virtual long getAwailableSpace() => long.MaxValue;
    public virtual bool isLocal => false;
    public virtual bool isMobileBuild => true;
    public virtual bool isMobileWebglDevice => false;
    public virtual bool isMobileWebglIOSDevice => false;
    public virtual bool isTouchSupported => true;
    public virtual bool isSupportGetPixelTF => true;

    // ---- files ----

    public string getFileStaticUrl(string filePath) => StaticConfig.LOADER_PARAMS.staticServerUrl + filePath;
    public string getFileConfigUrl(string filePath) => StaticConfig.LOADER_PARAMS.configServerUrl + filePath;
    public virtual bool hasBundlesSupport => true;
    public virtual bool hasJsAnalyticsSupport => false;
    public virtual bool isEnabledStorage => true;
    public virtual bool preloadAssets => false;
    public abstract string getBundleAssetFolderKey { get; }

    // ---- networks, store, films ----

    public abstract bool supportsGameCenter { get; }
    public abstract string? gameCenterPlayerID { get; }
    public abstract void connectToGameCenter(Action? onSuccess, Action<string>? onFail);
    public virtual List<SocialPlatform>? supportedSocialPlatforms { get; set; }
    public virtual SocialPlatform defaultSocialPlatform { get; set; } = SocialPlatform.NONE;
    public virtual SocialPlatform fallbackSocialPlatform { get; set; } = SocialPlatform.NONE;

    /// <summary>Those of the build's setting, always in the same order. A single one is the only way in.</summary>
    protected void initAvailableSocialNetwork()
    {
        // Names have to match the enum's exactly, without spaces around the commas. "GP,FB" gives
        // FB, then GP, since the order comes from SELECTABLE. An empty setting means NONE.
        string[] wanted = StaticConfig.availableSocialNetwork is { Length: > 0 } setting ? setting.Split(',') : [$"{SocialPlatform.NONE}"];
        supportedSocialPlatforms = [.. SELECTABLE.Where(platform => wanted.Contains($"{platform}"))];
        // With default and fallback the same, a failed login goes straight to onError. With two or
        // more networks both properties keep what the subclass gave them.
        if (supportedSocialPlatforms is [var only])
            defaultSocialPlatform = fallbackSocialPlatform = only;
    }

    /// <summary>A new adapter, not logged in yet.</summary>
    protected virtual ISocialApiWrapper getSocialApiWrapper(SocialPlatform platform) => SocialAdapters.instance.make(platform);
    public abstract void initPayments(Action? onComplete, Action<string>? onError);
    public abstract void initAds(Action? onComplete, Action<string>? onError);
    public virtual bool isOnlyOneSocialPlatform => false;
    public virtual bool isOnlyNoneSocialPlatform => false;
    public ISocialApiWrapper? social { get; protected set; }
    public IPaymentsApiWrapper? payments { get; protected set; }
    public abstract IAdsApiWrapper? ads { get; }
    public abstract IAdsApiWrapper? survey { get; }

    /// <summary>The page around a browser build.</summary>
    public virtual IExternalInterface? externalInterface => null;
    public Json? launchParams { get; protected set; }

    /// <summary>A login or a logout is under way.</summary>
    public bool authWindowOpened { get; private set; }

    /// <summary>For platforms that show errors outside the game's own windows.</summary>
    public virtual bool isErrorMessageActive { get; set; }

    /// <summary>
    /// Set when the player chooses to go on as a guest; nothing in this class sets it back.
    /// </summary>
    public bool isGuestForNow { get; private set; }

    public virtual void initSocial(Credentials? storedCredentials, Action<ISocialApiWrapper> onComplete, Action<string>? onError)
    {
        logger.info("Initializing social api wrapper");
        // A subclass has to fill the list before the login, for instance through
        // initAvailableSocialNetwork. Null throws here instead of calling onError.
        if (supportedSocialPlatforms == null)
        {
            string error = $"There are no supported social platforms for {name}!";
            logger.error(error);
            throw new ApplicationException(error);
        }
        // A stored network counts only while the build still supports it. If FB is stored and the
        // list holds only GP, the default is taken, and a failure there isn't put to the player.
        bool isStored = storedCredentials != null && supportedSocialPlatforms.Contains(storedCredentials.socialPlatform);
        var chosen = isStored ? storedCredentials!.socialPlatform : defaultSocialPlatform;
        logger.info(isStored ? $"Using stored social platform '{chosen}'" : $"Using default social platform '{chosen}'");
        attempt(chosen);

        void playAsGuest()
        {
            // Set before the attempt, so that whoever hears of the login can already see that it
            // is a guest's.
            isGuestForNow = true;
            attempt(fallbackSocialPlatform);
        }

        void attempt(SocialPlatform platform)
        {
            logger.info($"Trying to initialize SocialApiWrapper for {platform}");
            login(platform, adapter =>
            {
                logger.info($"Social wrapper initialized successfully for {adapter.socialPlatform}, storing credentials to local storage");
                // The order matters: listeners of the event and onComplete may reach for social at
                // once.
                social = adapter;
                GameContext.eventManager.dispatchOnSocialApiIninited();
                onComplete(adapter);
            }, message =>
            {
                // Here the chain ends. Without this check a failing fallback would be tried again
                // and again.
                if (platform == fallbackSocialPlatform)
                {
                    onError?.Invoke($"Failed to initialize social api {platform}({message}) and no fallback is available");
                    return;
                }
                // Two ways lead on from here. If the default FB fails with NONE as fallback, NONE
                // is tried at once; if FB came from stored credentials, the player chooses between
                // another try and playing as a guest.
                logger.info($"Failed to initialize {platform}({message}), falling back to '{fallbackSocialPlatform}'");
                // Who has a farm there would take the guest's for his own, and his for lost.
                if (isStored)
                    askHowToGoOn(() => attempt(platform), playAsGuest);
                else
                    attempt(fallbackSocialPlatform);
            });
        }
    }

    /// <summary>
    /// The first action belongs to the try-again button, the second to playing as a guest. An
    /// override has to call one of them, or the login never ends.
    /// </summary>
    protected virtual void askHowToGoOn(Action tryAgain, Action playAsGuest) => GameContext.uiContext.askAreYouSure(
        GameContext.text.getNetworkSilentString(), tryAgain, playAsGuest, GameContext.text.getTryAgainText(), GameContext.text.getPlayAsGuestText());

    /// <summary>Logs in elsewhere as well; the present network stays the one in use.</summary>
    public void initSocialApiWrapperForPlatform(SocialPlatform newSocialPlatform, Action<ISocialApiWrapper> onComplete, Action<string>? onError)
    {
        logger.info($"initializing api wrapper for {newSocialPlatform}");
        login(newSocialPlatform, onComplete, onError);
    }

    public virtual void logoutSocial(Action? onComplete, Action? onError)
    {
        authWindowOpened = true;
        // Needs a network in use, so a login must have succeeded before.
        social!.logout(closed(onComplete), closed(onError));

        // Wraps a callback so that the flag is cleared even when the caller gave none. It is
        // cleared first, because the callback may start a new login, which sets it again.
        Action closed(Action? then) => () =>
        {
            authWindowOpened = false;
            then?.Invoke();
        };
    }

    private void login(SocialPlatform platform, Action<ISocialApiWrapper> onComplete, Action<string>? onError)
    {
        var adapter = getSocialApiWrapper(platform);
        // Set before init, since an adapter may answer within the call.
        authWindowOpened = true;
        adapter.init(this, () =>
        {
            authWindowOpened = false;
            onComplete(adapter);
        }, message =>
        {
            // Must come before onError: initSocial may start the next login from there, and
            // clearing the flag afterwards would hide that one.
            authWindowOpened = false;
            onError?.Invoke(message);
        });
    }

    // ---- the program ----

    public abstract void restartApplication();
    public abstract void closeApplication();
    public abstract void redirectToUrl(string path);
    public abstract bool fullScreen { get; set; }
    public virtual bool isSupportFullscreenToggling => false;
    public virtual int defaultMaxSyncDelay => 4;
    public virtual long reshowOffersAfterUnfocusDelaySec => 60;
    public virtual bool skipSslCertCheck => false;
    public virtual bool revisionIsSupported(Json revisions) => true;
    public virtual void handleUpdate() => logger.warn("handleUpdate is not implemented for " + name);

    /// <summary>It takes away what lies in front, one after another. When nothing is left, the player wants to leave the game.</summary>
    public virtual void handleBackButtonClick()
    {
        // One press does one thing: as soon as a popup or something in front has reacted, the
        // window behind is left alone.
        if (closePopups() || putAway())
            return;
        var window = GameContext.windowsManager.activeWindow;
        // Other messages want an answer through their own buttons, so the key is swallowed. The
        // question about leaving goes on to the check below.
        if (window?.windowName == MESSAGE_WINDOW && !isAskingToLeave(window))
            return;
        if (window is { canHideOnEsp: true })
        {
            window.closeWindow();
            return;
        }
        // Reached without a window, or with one that the key may not close. While a location is
        // under way the press has no effect.
        if (!LocationManager.isUnderWay)
            askToLeave();
    }

    /// <summary>
    /// The second is tried only if the first had nothing to close.
    /// </summary>
    protected static bool closePopups() => PopupsInFront.instance.closeShown() || WishHelpPostGiftControl.close();

    /// <summary>
    /// What no window covers: a window on its way, since whoever has just asked for it means that one, then what is being pointed out, a strip,
    /// and what is in the hand. A scene goes on, and nobody who only wants to get through it is asked whether he leaves.
    /// </summary>
    private static bool putAway() => GameContext.windowsManager.activeWindow is null
        && (GameContext.windowsManager.callOffOpening() || TaskHelper.endShowing() || UIContext.currentBottomHUD?.fold() == true || UIContext.top?.fold() == true
            || GameContext.world?.actionManager?.currentAction?.callOff() == true || isInScene);

    /// <summary>
    /// A scene isn't stopped by the key. It only makes putAway return true, which uses up the press
    /// before the question about leaving.
    /// </summary>
    private static bool isInScene => CameraScenes.instance.isOn || GameContext.world?.controller?.camera is { zooming: true }
        || GameContext.gameManager?.dialogManager is { currentDialogInProgress: true };

    /// <summary>The key that has brought this question takes it back, too.</summary>
    private static bool isAskingToLeave(UIWindow message) =>
        message.parameters?.GetValueOrDefault(MessageBoxUtil.DESCRIPTOR) is MessageWindowDescriptor asked && asked.descriptionText == GameContext.text.getCloseAppString();

    protected virtual void askToLeave()
    {
        var texts = GameContext.text;
        // Only a yes has an action; after a no the game simply goes on.
        GameContext.uiContext.askAreYouSure(
            texts.getCloseAppString(), closeApplication, null, texts.getBtnOkText(), texts.getBtnNoText(), texts.getMessageString());
    }

    // ---- the interface's measures ----

    public abstract Vec2? getIUScale(int screenWidth, int screenHeight);
    public virtual bool needUITooltipIconScale => true;
    public virtual float popupScaleFactor => 1;
    public virtual float zoomSpeedFactor => 1;
    public virtual bool requireButtonHack => true;

    // ---- help ----

    public virtual bool supportsNotificationsCustomize => true;
    public virtual bool supportsFeedback => true;
    public virtual bool supportsAbout => true;
    public virtual bool supportsSupportCenter => false;
    public virtual bool createCommunityButtonOnLoaderScreen => false;

    public virtual void openCommunityPage()
    {
    }

    public virtual void handlePositiveFeedBack() => logger.warn("handling positive feedback is not implemented  for " + name);
    public virtual void handleNegativeFeedBack() => logger.warn("handling negative feedback is not implemented  for " + name);

    /// <param name="additionalText">A complaint about somebody. It has reached the server already.</param>
    public virtual void openSupportCenter(Action? onComplete = null, string? additionalText = null)
    {
        var texts = GameContext.text;
        // The addition is appended after formatting, so braces in it can't be taken for
        // placeholders and make string.Format throw.
        writeToSupport(
            string.Format(texts["support_email_template"], texts["uiGameName"], readableUserData) + additionalText,
            additionalText == null ? "no_support_address" : "chat_report_thanks", onComplete);
    }

    /// <param name="withoutAddress">The key of what the player hears then: a letter to nobody would only open a program.</param>
    protected void writeToSupport(string body, string withoutAddress, Action? onComplete)
    {
        var texts = GameContext.text;
        // The configured address wins, even when it is empty; only null leads to the built-in one.
        string receiver = GameContext.dynamicConfig.supportEmail ?? StaticConfig.SUPPORT_MAIL;
        if (receiver == "")
        {
            // onComplete goes to the message instead of being called here, as it does below when
            // no mail program is found.
            GameContext.uiContext.showMessage(texts[withoutAddress], null, onComplete);
            return;
        }
        // Two layers, because the second write, without the log, can also find no mail program. An
        // InvalidOperationException from either one ends in the outer catch.
        try
        {
            try
            {
                // The log is read and masked before sendEmail starts, so if reading fails no
                // letter has been opened yet and the second write doesn't double it.
                write("log.txt", LogSecrets.mask(GameContext.logKeeper.getFilteredLog()));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                logger.warn("The letter goes without the log: " + error.Message);
                write("", "");
            }
        }
        catch (InvalidOperationException error)
        {
            logger.error("Nobody here can write letters: " + error.Message);
            // The player is shown the address, so that he can write from elsewhere.
            GameContext.uiContext.showMessage(StringHelper.TryFormat(texts["support_write_to"], receiver), null, onComplete);
            return;
        }
        // Reached only when sendEmail has returned without an error, with the log or without it.
        onComplete?.Invoke();

        void write(string logName, string log) =>
            sendEmail(texts["support_email_intent_title"], StaticConfig.packageName, receiver, texts["support_email_subject"], body, logName, log);
    }

    /// <param name="attachmentName">"" for a letter without a file.</param>
    /// <exception cref="InvalidOperationException">There is no mail program.</exception>
    public virtual void sendEmail(
        string intentTitle, string packageAppName, string receiver, string subject, string body, string attachmentName, string attachmentContent) =>
        logger.warn($"should implement send email for {GetType()}");

    public virtual void openSupportCenterFromWindow(string windowName, Action? onComplete = null)
    {
        logger.warn("support center is not implemented for " + name);
        // Called although nothing was opened, so that a caller who waits for it can go on.
        onComplete?.Invoke();
    }

    public virtual string readableUserData
    {
        get
        {
            var texts = GameContext.text;
            var credentials = GameContext.apiManager.currentCredentials;
            // A player without a network is shown by the bare id, such as "123", others with the
            // network in front: "FB::123". Without credentials the id stays empty.
            string user = credentials?.socialPlatform is null or SocialPlatform.NONE ? $"{credentials?.userID}" : $"{credentials.socialPlatform}::{credentials.userID}";
            var screen = GameContext.resolutionProvider;
            // Support can be asked while the game is still loading; the level's line is then left
            // out.
            string level = GameContext.gameManager is { } manager ? $"{texts["user_data_level"]}: {manager.userManager.player.level}\n" : "";
            return $"{texts["user_data_id"]}: {user}\n{level}{texts["user_data_screen_resolution"]}: {screen.screenWidth}x{screen.screenScaleHeight}\n"
                + $"{texts["user_data_scale_factor"]}: {screen.scaleFactor}\n";
        }
    }

    public virtual void showErrorMessage(Action? onShow = null)
    {
        var texts = GameContext.text;
        // Both buttons end in a reload, but the support one reloads only after openSupportCenter
        // reports back.
        MessageBoxUtil.showAsk(
            texts["UiServerErrorMessage"], texts["btnReload"], () => GameContext.game.reloadGame(null, true, true), texts["btnSupport"],
            () => GameContext.apiManager.platform.openSupportCenter(() => GameContext.game.reloadGame(texts["UiGameWillReloadMessage"], true, true)));
    }

    // ---- the splash ----

    public virtual bool externalSplashWindow => false;
    public bool isSplashActive { get; set; }

    public virtual void showSplash(Action? onShow)
    {
        // If the loader window is already open, the caller is answered at once and onSplashShow
        // isn't raised again.
        if (GameContext.windowsManager.hasOpenedWindow(LOADER_WINDOW))
        {
            onShow?.Invoke();
            return;
        }
        tellSplash(true);
        // Subscribed before the window is asked for, since it might open within that call and the
        // news would be missed.
        GameContext.eventManager.OnWindowOpened += opened;
        GameContext.windowsManager.showWindow(LOADER_WINDOW);

        void opened(WindowEventArgs args, UIWindow window)
        {
            // Other windows may open in the meantime; they must not end the wait.
            if (args.windowName != LOADER_WINDOW)
                return;
            // Removed before the callback, so that onShow runs once and a later loader window
            // doesn't wake it again.
            GameContext.eventManager.OnWindowOpened -= opened;
            onShow?.Invoke();
        }
    }

    public virtual void hideSplash()
    {
        // Listeners hear of the end before the window is closed. They are told even if none was
        // open.
        tellSplash(false);
        GameContext.windowsManager.closeAllOfType(LOADER_WINDOW);
    }

    protected void tellSplash(bool isShown)
    {
        // The flag changes first, so that handlers of either event read the new state.
        isSplashActive = isShown;
        (isShown ? onSplashShow : onSplashHide)?.Invoke();
    }
}

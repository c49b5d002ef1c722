/*
 * Connects features that don't know each other: one side subscribes to an event, the other calls
 * the matching dispatch method, which is needed because C# lets only the declaring class raise an
 * event. Both sides reach the shared object through instance. A raise runs on the caller's thread
 * and returns after the last listener, so slow listeners hold up the raiser. The manager keeps a
 * reference to its subscribers, so an object with a shorter life has to unsubscribe or it stays in
 * memory and goes on being called.
 */
using engine.core.world.useractions;

namespace engine.core.events;

/// <summary>
/// Where features announce what happens to whoever listens. It filters, orders and logs nothing: a raise calls its
/// listeners at once, in the order in which they came, as they were when it began. An error of one of them ends the
/// raise and reaches the raiser.
/// </summary>
public class GameEventManager
{
    /// <summary>
    /// Asked from GameRoot at each access and not cached here. A listener has to unsubscribe from
    /// the same object that it subscribed to, since removing a handler from another one does
    /// nothing.
    /// </summary>
    public static GameEventManager instance => GameRoot.single<GameEventManager>();

    // ---- loading and platform ----

    public event Action? onSocialApiIninited;
    /// <summary>
    /// Without listeners the raise does nothing, and it isn't remembered: whoever subscribes after
    /// it has happened is not told. A feature that may start late has to check the state itself as
    /// well as subscribe. The same holds for the other events here.
    /// </summary>
    public void dispatchOnSocialApiIninited() => onSocialApiIninited?.Invoke();

    public event Action? onPlatformWrapperReady;
    public void dispatchOnPlatformWrapperReady() => onPlatformWrapperReady?.Invoke();

    /// <summary>
    /// Raised through CallbackGuard, unlike the other events, so that a failing listener doesn't
    /// stop the loading. One GameLoadingState with open setters goes to the listeners, so they
    /// should only read it. Its percent counts within a stage and may drop from 100 to 0 when the
    /// next begins; isTrackingState is true from the start only if a milestone name was given to
    /// the constructor.
    /// </summary>
    public event Action<GameLoadingState>? onGameLoadingState;

    /// <summary>The game goes on loading, whatever becomes of what it tells.</summary>
    public void dispatchGameLoadingState(GameLoadingState state) => CallbackGuard.call(onGameLoadingState, state);

    public event Action? onPaymentsApiWrapperInitialized;
    public void dispatchPaymentsApiWrapperInitialized() => onPaymentsApiWrapperInitialized?.Invoke();

    public event Action? onPayerSettingsLoaded;
    public void dispatchPayerSettingsLoaded() => onPayerSettingsLoaded?.Invoke();

    public event Action<string>? onLocalizationLoaded;
    public void dispatchOnLocalizationLoaded(string locale) => onLocalizationLoaded?.Invoke(locale);

    public event Action<MessageTopic>? onNotificationSettingsChanged;
    public void dispatchOnNotificationSettingsChanged(MessageTopic settings) => onNotificationSettingsChanged?.Invoke(settings);

    /// <summary>
    /// The pause is a long because milliseconds in an int run out after about 24 days, and a game
    /// may sleep longer than that.
    /// </summary>
    public event Action<long>? onGameWakeUp;
    public void dispatchOnGameWakeUp(long pauseMilliseconds) => onGameWakeUp?.Invoke(pauseMilliseconds);

    // ---- windows ----

    public event Action<WindowEventArgs>? OnOpenWindow;
    /// <summary>
    /// Carries the name and the parameters but no window, unlike the opening events below, which
    /// hand over the UIWindow as well.
    /// </summary>
    public void dispatchOpenWindow(WindowEventArgs args) => OnOpenWindow?.Invoke(args);

    public event Action<WindowEventArgs>? OnWindowClose;
    public void dispatchCloseWindow(WindowEventArgs args) => OnWindowClose?.Invoke(args);

    public event Action<WindowEventArgs, UIWindow>? OnWindowOpeningStarted;
    public void dispatchWindowOpeningStarted(WindowEventArgs args, UIWindow window) => OnWindowOpeningStarted?.Invoke(args, window);

    public event Action<WindowEventArgs, UIWindow>? OnWindowOpened;
    public void dispatchWindowOpened(WindowEventArgs args, UIWindow window) => OnWindowOpened?.Invoke(args, window);

    /// <summary>
    /// Brings the window itself, which OnWindowClose doesn't, so a listener can compare it with the
    /// one it holds; the name alone can't tell two windows of the same name apart.
    /// </summary>
    public event Action<WindowEventArgs, UIWindow>? OnWindowClosed;
    public void dispatchWindowClosed(WindowEventArgs args, UIWindow window) => OnWindowClosed?.Invoke(args, window);

    public event Action? OnAllWindowsClosed;
    public void dispatchOnAllWindowsClosed() => OnAllWindowsClosed?.Invoke();

    // ---- commands, server data and timers ----

    public event Action<TickerObjectEventArgs>? OnNewEntityTick;
    /// <summary>
    /// The args hold the ticker but not what happened to it, so a listener that treats an armed
    /// ticker differently from a reset one has to ask the ticker.
    /// </summary>
    public void dispatchNewTick(TickerObjectEventArgs args) => OnNewEntityTick?.Invoke(args);

    /// <summary>
    /// Passes the queue and not the command that was added, so a listener has to look into the
    /// queue, and sees it as it is at the time of looking.
    /// </summary>
    public event Action<ActionsQueue>? onCommandAddedToQueue;
    public void dispatchOnCommandAddedToQueue(ActionsQueue queue) => onCommandAddedToQueue?.Invoke(queue);

    public event Action<ActionsQueue>? onCommandRemovedFromQueue;
    public void dispatchOnCommandRemovedFromQueue(ActionsQueue queue) => onCommandRemovedFromQueue?.Invoke(queue);

    /// <summary>
    /// The action may be null, so a listener must be ready for a stop that names no culprit.
    /// </summary>
    public event Action<GameAction?>? onStopGameAction;
    public void dispatchOnStopGameAction(GameAction? failed) => onStopGameAction?.Invoke(failed);

    public event Action? onGetUserDataLoadUpdate;
    public void dispatchOnGetUserDataLoadUpdate() => onGetUserDataLoadUpdate?.Invoke();

    public event Action? onLocationLoaded;
    public void dispatchOnLocationLoaded() => onLocationLoaded?.Invoke();

    /// <summary>
    /// Doesn't say which items changed, so a listener has to read again whatever it shows.
    /// </summary>
    public event Action? onStorageItemsUpdate;
    public void dispatchOnStorageItemsUpdate() => onStorageItemsUpdate?.Invoke();

    public event Action? onDropRemovedFromScene;
    public void dispatchOnDropRemovedFromScene() => onDropRemovedFromScene?.Invoke();

    // ---- pointer input and map tools ----

    public event Action<float>? onMouseWheel;
    public void dispatchOnMouseWheel(float step) => onMouseWheel?.Invoke(step);

    public event Action? onUiSceneDown;
    public void dispatchOnUiSceneDown() => onUiSceneDown?.Invoke();

    public event Action? onGameFieldMouseUp;
    public void dispatchOnGameFieldMouseUp() => onGameFieldMouseUp?.Invoke();

    /// <summary>
    /// Separate from onGameFieldMouseUp: raising one doesn't raise the other, so a listener that
    /// has to notice both kinds of release, for instance to end a drag, must subscribe to both.
    /// </summary>
    public event Action? onGameFieldMismatchedMouseUp;
    public void dispatchOnGameFieldMismatchedMouseUp() => onGameFieldMismatchedMouseUp?.Invoke();

    public event Action? onGameFieldMouseMouseMove;
    public void dispatchOnGameFieldMouseMouseMove() => onGameFieldMouseMouseMove?.Invoke();

    /// <summary>
    /// The target may be null in this event and in the down, out and click events below, so
    /// listeners have to test it before use.
    /// </summary>
    public event Action<ObjectBase?>? onGameFieldObjectMouseOver;
    public void dispatchOnGameFieldObjectMouseOver(ObjectBase? target) => onGameFieldObjectMouseOver?.Invoke(target);

    public event Action<ObjectBase?>? onGameFieldObjectMouseDown;
    public void dispatchOnGameFieldObjectMouseDown(ObjectBase? target) => onGameFieldObjectMouseDown?.Invoke(target);

    public event Action<ObjectBase?>? onGameFieldObjectMouseOut;
    public void dispatchOnGameFieldObjectMouseOut(ObjectBase? target) => onGameFieldObjectMouseOut?.Invoke(target);

    public event Action<ObjectBase?>? onGameFieldObjectMouseClick;
    public void dispatchOnGameFieldObjectMouseClick(ObjectBase? target) => onGameFieldObjectMouseClick?.Invoke(target);

    public event Action? onGameFieldMultitouchEnable;
    public void dispatchOnGameFieldMultitouchEnable() => onGameFieldMultitouchEnable?.Invoke();

    /// <summary>
    /// Nothing here records whether multitouch is on. A listener that joins between the two events
    /// hears only the disabling one and must not count on a matching start.
    /// </summary>
    public event Action? onGameFieldMultitouchDisable;
    public void dispatchOnGameFieldMultitouchDisable() => onGameFieldMultitouchDisable?.Invoke();

    public event Action? onGameFieldDragStarted;
    public void dispatchOnGameFieldDragStarted() => onGameFieldDragStarted?.Invoke();

    public event Action? onSomeThingDragged;
    public void dispatchOnSomeThingDragged() => onSomeThingDragged?.Invoke();

    /// <summary>
    /// Only one tool is passed, so a listener that needs to compare it with the one before has to
    /// remember that itself.
    /// </summary>
    public event Action<UserActionBase>? onUserActionChanged;
    public void dispatchOnUserActionChanged(UserActionBase tool) => onUserActionChanged?.Invoke(tool);

    // ---- objects, pets and settings ----

    public event Action<ObjectBase>? onNewObjectBaseCreated;
    /// <summary>
    /// A listener that creates a further object starts a second raise inside the first. If A, on
    /// hearing of X, creates Y, and B is subscribed after A, B hears of Y before X.
    /// </summary>
    public void dispatchOnNewObjectBaseCreated(ObjectBase target) => onNewObjectBaseCreated?.Invoke(target);

    public event Action<ObjectBase>? onMobileObjectStop;
    public void dispatchOnMobileObjectStopEvent(ObjectBase target) => onMobileObjectStop?.Invoke(target);

    public event Action<ObjectBase>? onCallPets;
    public void dispatchOnCallPets(ObjectBase petHouse) => onCallPets?.Invoke(petHouse);

    public event Action<ObjectBase>? onCallPetsPick;
    /// <summary>
    /// Passes the object to clear, where onCallPets and onAddedFoodToBowl pass the pet house. All
    /// three have the same signature, so the compiler won't notice a handler attached to the wrong
    /// one.
    /// </summary>
    public void dispatchOnCallPetsPick(ObjectBase toClear) => onCallPetsPick?.Invoke(toClear);

    public event Action<ObjectBase>? onAddedFoodToBowl;
    public void dispatchOnAddedFoodToBowl(ObjectBase petHouse) => onAddedFoodToBowl?.Invoke(petHouse);

    /// <summary>
    /// The new volume comes first, then the previous one: (0, 0.8) means that the sound was just
    /// turned off. Both are floats, so swapped arguments would compile. The music event below keeps
    /// the same order.
    /// </summary>
    public event Action<float, float>? onSoundVolumeChanged;
    public void dispatchOnSoundVolumeChanged(float volume, float previousVolume) => onSoundVolumeChanged?.Invoke(volume, previousVolume);

    public event Action<float, float>? onMusicVolumeChanged;
    public void dispatchOnMusicVolumeChanged(float volume, float previousVolume) => onMusicVolumeChanged?.Invoke(volume, previousVolume);

    // ---- tutorial, social lists, quests, progress and ads ----

    public event Action? onTutorLoaded;
    public void dispatchOnTutorLoaded() => onTutorLoaded?.Invoke();

    public event Action? onBaseTutorFinished;
    public void dispatchOnBaseTutorFinished() => onBaseTutorFinished?.Invoke();

    /// <summary>
    /// Carries the tutorial's name. onBaseTutorFinished is raised on its own and doesn't follow
    /// from this event.
    /// </summary>
    public event Action<string>? onTutorFinished;
    public void dispatchOnTutorFinished(string name) => onTutorFinished?.Invoke(name);

    public event Action? onNeighboursUpdated;
    public void dispatchOnNeighboursUpdated() => onNeighboursUpdated?.Invoke();

    public event Action? onInvitablePlayersUpdated;
    public void dispatchOnInvitablePlayersUpdated() => onInvitablePlayersUpdated?.Invoke();

    /// <summary>
    /// The listeners share the raiser's list. One that sorts it or removes entries changes it for
    /// those called after it and for the raiser, so take a copy before altering it.
    /// </summary>
    public event Action<List<string>>? onAppInstalledFriendsLoaded;
    public void dispatchOnAppInstalledFriendsLoaded(List<string> friendIds) => onAppInstalledFriendsLoaded?.Invoke(friendIds);

    public event Action? onAllSocialFriednsLoaded;
    public void dispatchOnAllSocialFriednsLoaded() => onAllSocialFriednsLoaded?.Invoke();

    public event Action? onTasksUpdated;
    public void dispatchOnTasksUpdated() => onTasksUpdated?.Invoke();

    public event Action? taskEventBaseUpdated;
    public void dispatchOnTaskEventBaseUpdated() => taskEventBaseUpdated?.Invoke();

    /// <summary>
    /// Doesn't tell the level reached; a listener has to read it from the player's data.
    /// </summary>
    public event Action? onLevelUpCompleted;
    public void dispatchOnLevelUpCompleted() => onLevelUpCompleted?.Invoke();

    public event Action? onVipLevelUpCompleted;
    public void dispatchOnVipLevelUpCompleted() => onVipLevelUpCompleted?.Invoke();

    public event Action? onAdsStateChanged;
    public void dispatchOnAdsStateChanged() => onAdsStateChanged?.Invoke();

    /// <summary>A film has come in between on the page around the game.</summary>
    public event Action? onInterstitialStarted;
    public void dispatchOnInterstitialStarted() => onInterstitialStarted?.Invoke();

    /// <summary>
    /// Nothing here ties this to onInterstitialStarted. The raiser has to announce the end however
    /// the film ends, or listeners that paused or muted something at the start will not resume.
    /// </summary>
    public event Action? onInterstitialClosed;
    public void dispatchOnInterstitialClosed() => onInterstitialClosed?.Invoke();

    public event Action? onMidrollStarted;
    public void dispatchOnMidrollStarted() => onMidrollStarted?.Invoke();

    /// <summary>
    /// Midrolls have their own pair of events, so a listener that pauses for any film has to follow
    /// this pair and the interstitial one.
    /// </summary>
    public event Action? onMidrollClosed;
    public void dispatchOnMidrollClosed() => onMidrollClosed?.Invoke();
}

/*
 * Forwards each read and write to whichever root is current at that moment, and keeps no state of
 * its own. Most getters go through slot to GameRoot.find, and the setters go through fill to
 * GameRoot.set. The key is the declared type of the property, not its name, so two properties of
 * one type would share a single place. Since the root is looked up anew on every access, the same
 * property can give another object after GameRoot.enter, and a reference kept from before still
 * belongs to the earlier root.
 */
using engine.core.config;
using engine.core.gameobject.display;
using engine.core.localstorage;
using engine.core.managers;
using engine.core.scenes;
using engine.core.ui.controls.popuptext;
using engine.core.ui.managers;
using engine.core.utils.log;

namespace engine.core;

/// <summary>
/// The services of the running game, filled at its start and read everywhere. Every slot belongs to the current
/// <see cref="GameRoot"/>. A slot reads as none until the start has come to it; code that runs so early tests for it.
/// </summary>
public static class GameContext
{
    /// <summary>
    /// Assigning again replaces the held object without disposing it, and assigning null empties
    /// the place, after which a read gives null again.
    /// </summary>
    public static Game game { get => slot<Game>(); set => fill(value); }
    public static Scene scene { get => slot<Scene>(); set => fill(value); }
    public static World world { get => slot<World>(); set => fill(value); }
    public static UIContext uiContext { get => slot<UIContext>(); set => fill(value); }
    /// <summary>
    /// The key here is the interface: a loader assigned through this property is found by
    /// find&lt;IGameLoader&gt;() and not by a search for its own class. The other interface slots
    /// work alike.
    /// </summary>
    public static IGameLoader loader { get => slot<IGameLoader>(); set => fill(value); }
    public static IClassProvider classProvider { get => slot<IClassProvider>(); set => fill(value); }
    public static ApiManager apiManager { get => slot<ApiManager>(); set => fill(value); }
    public static DynamicConfig dynamicConfig { get => slot<DynamicConfig>(); set => fill(value); }
    public static GameManager gameManager { get => slot<GameManager>(); set => fill(value); }
    public static AnimationFactory animationFactory { get => slot<AnimationFactory>(); set => fill(value); }
    public static CharactersHelper charactersHelper { get => slot<CharactersHelper>(); set => fill(value); }
    public static MiniGamesHelper miniGamesHelper { get => slot<MiniGamesHelper>(); set => fill(value); }
    /// <summary>
    /// Reads go through the class's own instance and not through slot, so that class decides what
    /// comes back while nothing has been filled. The setter still writes to the current root, under
    /// GameEventManager.
    /// </summary>
    public static GameEventManager eventManager { get => GameEventManager.instance; set => fill(value); }
    public static GameShopUtils gameShopUtils { get => slot<GameShopUtils>(); set => fill(value); }
    public static EnoughResourceInfoHelper enoughResourceInfoHelper { get => slot<EnoughResourceInfoHelper>(); set => fill(value); }
    public static GameObjectUIController gameObjectUIController { get => slot<GameObjectUIController>(); set => fill(value); }
    public static PopupsController popupsController { get => slot<PopupsController>(); set => fill(value); }
    public static ResourceManager resourceManager { get => slot<ResourceManager>(); set => fill(value); }
    public static WindowsManager windowsManager { get => slot<WindowsManager>(); set => fill(value); }
    public static LocalStorageProvider localStorageProvider { get => slot<LocalStorageProvider>(); set => fill(value); }
    public static LogKeeper logKeeper { get => slot<LogKeeper>(); set => fill(value); }
    public static SoundManager sound { get => slot<SoundManager>(); set => fill(value); }
    public static LocalizationManager text { get => slot<LocalizationManager>(); set => fill(value); }
    public static IJsonSerializer jsonSerializer { get => slot<IJsonSerializer>(); set => fill(value); }
    public static IAsyncExecutor asyncExecutor { get => slot<IAsyncExecutor>(); set => fill(value); }
    public static ILogProvider logProvider { get => slot<ILogProvider>(); set => fill(value); }
    public static IUserInputProvider userInputProvider { get => slot<IUserInputProvider>(); set => fill(value); }
    public static IFramesListener framesListener { get => slot<IFramesListener>(); set => fill(value); }
    public static IRenderListener renderListener { get => slot<IRenderListener>(); set => fill(value); }
    /// <summary>
    /// Split like eventManager: the read asks FrameSheduler.instance, the write goes to the root.
    /// </summary>
    public static FrameSheduler frameSheduler { get => FrameSheduler.instance; set => fill(value); }
    public static ResolutionProvider resolutionProvider { get => slot<ResolutionProvider>(); set => fill(value); }
    public static IGameObjectProvider gameObjectProvider { get => slot<IGameObjectProvider>(); set => fill(value); }
    public static IProcessorDataProvider processorDataProvider { get => slot<IProcessorDataProvider>(); set => fill(value); }
    public static IDownloadersProvider downloadersProvider { get => slot<IDownloadersProvider>(); set => fill(value); }
    public static ICryptographyProvider criptoProvider { get => slot<ICryptographyProvider>(); set => fill(value); }
    public static IDeviceInfoProvider deviceInfoProvider { get => slot<IDeviceInfoProvider>(); set => fill(value); }
    public static ITransportProvider transportProvider { get => slot<ITransportProvider>(); set => fill(value); }

    /// <summary>What is outside of the program. Only a wrapper whose game lives in a page calls it its own.</summary>
    public static IExternalInterface outside { get => slot<IExternalInterface>(); set => fill(value); }
    /// <summary>
    /// The one slot whose type admits null, so the compiler makes callers allow for its absence.
    /// </summary>
    public static INotificationsWrapper? notifications { get => slot<INotificationsWrapper>(); set => fill(value); }
    public static IClipboardProvider clipboard { get => slot<IClipboardProvider>(); set => fill(value); }
    public static IUISettings uiSettings { get => slot<IUISettings>(); set => fill(value); }
    public static ITutorStepsProvider tutorStepsProvider { get => slot<ITutorStepsProvider>(); set => fill(value); }
    public static ICultureConverter culture { get => slot<ICultureConverter>(); set => fill(value); }
    public static IReflectionService reflection { get => slot<IReflectionService>(); set => fill(value); }

    /// <summary>
    /// The exclamation mark only quiets the compiler and checks nothing at run time: an empty place
    /// comes back as null from a property that is declared non-null. Code that can run early
    /// therefore tests for it, as ActionsQueue does with GameContext.gameManager?.userManager.
    /// </summary>
    private static T slot<T>() where T : class => GameRoot.current.find<T>()!;

    /// <summary>
    /// T is inferred from the property's declared type, never from the object's class, so a
    /// subclass of Scene assigned to scene lands under Scene, where slot&lt;Scene&gt;() looks.
    /// Passing a variable of a narrower type straight to GameRoot.set would fill another place.
    /// </summary>
    private static void fill<T>(T? value) where T : class => GameRoot.current.set(value);
}

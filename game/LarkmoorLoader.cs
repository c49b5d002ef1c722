/*
 * Prepares the engine's static places for the farm and then starts the game. initGame fills
 * GameContext with the farm's services, sets the user class, adds resource names and commands, and
 * only then makes the game, initialises it with world, scene, windows, managers and queue, and
 * starts loading. The engine reads these places through statics, so a service that is set too late
 * is simply missing for whoever asks earlier.
 */
using engine.core.scenes;
using engine.core.social.interfaces;
using larkmoor.businesslogic;
using larkmoor.businesslogic.shop.controllers;
using larkmoor.businesslogic.users.models;
using larkmoor.configs;
using larkmoor.gameobjects.display;
using larkmoor.managers.location;
using larkmoor.sound.controllers;
using larkmoor.tutor.steps;
using larkmoor.ui;
using larkmoor.ui.controls.popups;
using larkmoor.utils;
using larkmoor.utils.animations;
using larkmoor.world;
using tamvikwrapper;

namespace larkmoor;

/// <summary>Builds the farm on the engine's services: for players as for whoever tries or measures it.</summary>
public class LarkmoorLoader(EngineServices services, Func<IUserInputProvider> input) : GameLoader(services)
{
    protected override void initGame(IPlatformApiWrapper platform)
    {
        ObjectBase.DEFAULT_ACTION_ICON_WIDTH = 75;
        ObjectBase.DEFAULT_ACTION_ICON_HEIGHT = 75;
        ObjectManager.PROJECT_OBJECTS_PATH = "larkmoor.gameobjects.objects.";
        ObjectManager.OBJECT_UI_CLASS_TYPE = typeof(LarkmoorGameObjectUI);
        GameContext.dynamicConfig = LarkmoorDynamicConfig.instance;
        GameContext.sound = LarkmoorSoundManager.instance;
        GameContext.uiContext = LarkmoorUIContext.instance;
        GameContext.popupsController = LarkmoorPopupsController.instance;
        // Made anew at each call of initGame, unlike the neighbours, which are shared instances.
        GameContext.charactersHelper = new LarkmoorCharactersHelper();
        GameContext.miniGamesHelper = LarkmoorMiniGamesHelper.instance;
        GameContext.animationFactory = LarkmoorAnimationFactory.instance;
        LarkmoorGameLocations.init();
        GameContext.gameShopUtils = LarkmoorGameShopUtils.instance;
        GameContext.enoughResourceInfoHelper = LarkmoorEnoughResourceInfoHelper.instance;
        GameContext.gameObjectUIController = LarkmoorGameObjectUIController.instance;
        UserManager.init(typeof(LarkmoorGameUser));
        LarkmoorResourceNames.init();
        // Hands over the command rows and command classes that the features collected in their
        // fill methods. What they registered with start waits until the managers exist.
        GameFeatures.instance.registerCommands();
        GameContext.tutorStepsProvider = new LarkmoorTutorStepsProvider(); // before the managers, one of which asks for them
        // Made after the context is filled, so a game's constructor may already use GameContext.
        _game = makeGame();
        // The game gets the same tutor steps object that the context holds, not a second one. The
        // input provider is made at this point, not when the loader is constructed.
        _game.init(
            platform, canvasRoot, new LarkmoorWorld(), new Scene3D(), LarkmoorWindowProvider.instance, LarkmoorGameManager.instance, new LarkmoorActionsQueue(),
            GameContext.tutorStepsProvider, input());
        loadGame();
    }

    /// <summary>
    /// A subclass can put another Game in place here and keep the rest of the setup.
    /// </summary>
    protected virtual Game makeGame() => new LarkmoorGame();
}

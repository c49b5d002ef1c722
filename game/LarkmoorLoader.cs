using engine.core.scenes;
using engine.core.social.interfaces;
using larkmoor.businesslogic;
using larkmoor.businesslogic.shop.controllers;
using larkmoor.businesslogic.users.models;
using larkmoor.gameobjects.display;
using tamvikwrapper;

namespace larkmoor;

/// <summary>Builds the farm on the engine's services. What a part is made of stands in <see cref="GameParts"/>.</summary>
public class LarkmoorLoader(EngineServices services, GameParts parts) : GameLoader(services)
{
    protected override void initGame(IPlatformApiWrapper platform)
    {
        ObjectBase.DEFAULT_ACTION_ICON_WIDTH = 75;
        ObjectBase.DEFAULT_ACTION_ICON_HEIGHT = 75;
        ObjectManager.PROJECT_OBJECTS_PATH = "larkmoor.gameobjects.objects.";
        ObjectManager.OBJECT_UI_CLASS_TYPE = typeof(LarkmoorGameObjectUI);
        parts.fillContext();
        GameContext.gameShopUtils = LarkmoorGameShopUtils.instance;
        GameContext.enoughResourceInfoHelper = LarkmoorEnoughResourceInfoHelper.instance;
        GameContext.gameObjectUIController = LarkmoorGameObjectUIController.instance;
        UserManager.init(typeof(LarkmoorGameUser));
        LarkmoorResourceNames.init();
        GameFeatures.instance.registerCommands();
        GameContext.tutorStepsProvider = parts.tutorSteps(); // before the managers, one of which asks for them
        _game = new LarkmoorGame();
        _game.init(
            platform, canvasRoot, parts.world(), new Scene3D(), parts.windows(), LarkmoorGameManager.instance, new LarkmoorActionsQueue(),
            GameContext.tutorStepsProvider, parts.input());
        loadGame();
    }
}

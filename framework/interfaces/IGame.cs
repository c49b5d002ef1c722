/*
 * Hands a game its platform, canvas, world, scene, windows, managers, action queue, tutorial steps
 * and input in one call.
 */
using engine.core.managers;
using engine.core.scenes;
using engine.core.ui.windows;

namespace engine.core.interfaces;

public interface IGame
{
    void init(
        IPlatformApiWrapper platformWrapper, IZephObject canvasRoot, World world, Scene scene, WindowProvider windowProvider,
        GameManager gameManager, ActionsQueue actionsQueue, ITutorStepsProvider tutorStepsProvider, IUserInputProvider userInputProvider);
}

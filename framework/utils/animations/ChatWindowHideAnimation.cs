/*
 * Runs the shared chat slide out to the left in 0.5 seconds.
 */
namespace engine.core.utils.animations;

public class ChatWindowHideAnimation(IZephObject? loadedView) : ChatWindowAnimation(loadedView, isShowing: false, 0.5f);

/*
 * Runs the shared chat slide in from the left in 0.35 seconds.
 */
namespace engine.core.utils.animations;

public class ChatWindowShowAnimation(IZephObject? loadedView) : ChatWindowAnimation(loadedView, isShowing: true, 0.35f);

using engine.core.ui.controls;
using engine.core.ui.utils.buttonanimations;

namespace engine.core.ui.utils;

public static partial class ButtonHelper
{
    /// <summary>What is known of one button.</summary>
    public sealed class ButtonInfo
    {
        public string? text { get; set; }
        public string? text2 { get; set; }

        /// <summary>Of a click; none is the usual one.</summary>
        public SoundEntity? sound { get; set; }
        public Action<IZephObject, float, float>? onClick { get; set; }
        public Action? onDown { get; set; }
        public Action? onUp { get; set; }

        /// <summary>At rest; the looks of the other states are measured by it.</summary>
        public Vec3 defaultScale { get; set; } = new(1, 1, 1);
        public ButtonState currentState { get; set; } = ButtonState.NORMAL;
        public ImageItem? imageItem { get; set; }
        public bool actOnMouseDown { get; set; }
        public ButtonAnimationStrategy animation { get; set; } = defaultStrategy;
        public bool useJumpScaleJumpAnimation { get; set; }
        public ParametersCollection? animationParameters { get; set; }
        public IAnimation? jumpScaleJumpAnimation { get; set; }
    }
}

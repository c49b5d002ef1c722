/*
 * Draws one bubble of a talk with its speaker's picture. setup keeps the panel's data, and
 * onRefresh fits the text, sizes the bubble around it, mirrors the whole for the right side and
 * then reports its size once through onFirstLayout. Clicks go to the action given at construction.
 */
using larkmoor.businesslogic.dialogs.controllers;

namespace larkmoor.businesslogic.dialogs.views.icons;

/// <summary>What one character says in a talk. It grows with its text, and is mirrored for those on the right.</summary>
public sealed class AvatarMessageIconBase(Action onClick) : GameItemIconBase
{
    private const float IMAGE_CORRECTION = 30;
    private const float IMAGE_WIDTH = 155;
    private const float IMAGE_HEIGHT = 161;
    private const float BUBBLE_BORDERS = 60;
    private const float BUBBLE_MIN_HEIGHT = 150;

    [Element("dialog_text")] private readonly ITextFieldZephObject _textField = null!;
    /// <summary>
    /// The blank at the end of the name is part of the path, here and in the next one.
    /// </summary>
    [Element("dialogue_pers_circle_white_bg ")] private readonly IZephObject _avatarImageRoot = null!;
    [Element("dialogue_pers_circle_white_bg /character_anchor")] private readonly IZephObject _avatarImageAnchor = null!;
    [Element("dialogue_bubble_white")] private readonly IZephObject _bubbleBack = null!;

    private AvatarMessagesPanel.Data? _data;

    /// <summary>Its size is known now.</summary>
    public event Action<AvatarMessageIconBase>? onFirstLayout;

    public override string resourcePath => "windows/AvatarBubble.json";
    public override IZephObject imageHolder => _avatarImageAnchor;
    public override IZephObject? onMouseOverObject => loadedView;

    public DialogMessageIconOrientation orientation => _data?.orientation ?? DialogMessageIconOrientation.LEFT;
    public float bubbleBackHeight => _bubbleBack.height;

    public override void setup(object? data)
    {
        // Stored before base.setup, so that whatever this sets off can read it. Data of another
        // type becomes null, which onRefresh can't work with.
        _data = data as AvatarMessagesPanel.Data;
        base.setup(data);
    }

    public override void onRefresh()
    {
        var message = _data!.message;
        _textField.setWrapAndFitText(message.text);
        // A text 80 high gives 140 and is raised to 150; the picture's y is then (150 - 161) / 2 +
        // 30 = 24.5.
        _bubbleBack.height = Math.Max(_textField.boundsMaxSize.y + BUBBLE_BORDERS, BUBBLE_MIN_HEIGHT);
        // The text is flipped along with the view, and -1 times -1 leaves it readable.
        view.scaleX = _textField.scaleX = orientation == DialogMessageIconOrientation.RIGHT ? -1 : 1;
        _avatarImageRoot.y = (_bubbleBack.height - IMAGE_HEIGHT) / 2 + IMAGE_CORRECTION;
        loadImage(message.imageUrl(IconType.TutorWindow), IMAGE_WIDTH, IMAGE_HEIGHT);
        setTooltip(_avatarImageRoot, message.avatar?.description ?? "", 1, align: Align.LowerLeft);
        // Comes after the height is set, because listeners may read bubbleBackHeight. Clearing it
        // makes later refreshes silent.
        onFirstLayout?.Invoke(this);
        onFirstLayout = null;
        base.onRefresh();
    }

    protected override void onMouseClick(IZephObject element, float x, float y) => onClick();
}

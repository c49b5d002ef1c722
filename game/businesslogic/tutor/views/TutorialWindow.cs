/*
 * Shows a guide's face with a speech bubble and fits both into the room left on the screen.
 * initBeforeShow reads the parameters, sets the text and then calls alignWindowPosition, in that
 * order because the bubble's height comes from the bounds of the text. The alignment places and
 * scales the root and passes the width still lacking to fitBubble. The face is made in
 * onRefreshWindow and destroyed when the window leaves the scene.
 */
namespace larkmoor.businesslogic.tutor.views;

/// <summary>What the guide says during a tutorial. Everything around it stays in use.</summary>
public sealed class TutorialWindow : UIWindow
{
    private const float WIDTH = 690;
    private const float HEIGHT = 164;
    private const float AVATAR_WIDTH = 155;
    private const float AVATAR_HEIGHT = 161;
    private const float AROUND_TEXT = 52;
    private const float SMALLEST = 0.8f;
    private const float HIGHER_WHEN_NARROW = 34;

    [Element("ContainerAvatar/ImageHolder")] private readonly IZephObject _imageHolder = null!;
    [Element("TextMessage")] private readonly ITextFieldZephObject _textMessage = null!;
    [Element("Bubble")] private readonly IZephObject _bubble = null!;
    [Element("Bubble/Tail")] private readonly IZephObject _tail = null!;

    private Align _align = Align.LowerCenter;
    private float _shiftX, _shiftY;
    private ItemMeta? _character;
    private ImageItem? _image;
    /// <summary>
    /// The layout before it is narrowed, measured once in initWindowResources. fitBubble subtracts
    /// from these numbers and not from the current ones, so repeated alignment does not shrink the
    /// bubble further.
    /// </summary>
    private (Vec2 size, float x, float tail, Vec2 text) _widest;

    public override bool needHideGuiOnShow => false;
    public override bool needDisableFieldOnShow => false;
    public override bool needDisableGuiOnShow => false;
    public override bool needDeactivateWindows => false;
    public override bool showLoadingProgress => false;
    public override SoundEntity? soundOpen => null;
    public override SoundEntity? soundClose => null;

    protected override void addShadowBack()
    {
    }

    protected override void initWindowResources()
    {
        ignoreCloseAnimation = true;
        _widest = (new(_bubble.width, _bubble.height), _bubble.x, _tail.x, new(_textMessage.width, _textMessage.height));
    }

    protected override void initPlatformDependecies()
    {
    }

    protected override void initBeforeShow()
    {
        _align = parameters?.Get("align", Align.LowerCenter) ?? Align.LowerCenter;
        _shiftX = parameters?.Get("shiftX", 0f) ?? 0;
        _shiftY = parameters?.Get("shiftY", 0f) ?? 0;
        _character = parameters?["character"] as ItemMeta;
        _textMessage.setWrapAndFitText(parameters?.Get("text", "") ?? "");
        alignWindowPosition();
        Speech.murmur(_character);
    }

    protected override void onRefreshWindow() => _image = ImageItem.CreateIfNeedAndOldDestroy(
        _image, _character == null ? null : GameContext.charactersHelper.getCharacterIconURL(_character, IconType.TutorWindow), AVATAR_WIDTH, AVATAR_HEIGHT, _imageHolder);

    /// <summary>Beside something that ends at the shift it is in the middle of what is left there, a little smaller, and then as narrow as that.</summary>
    public override void alignWindowPosition()
    {
        var (width, height) = (GameContext.resolutionProvider.screenScaleWidth, (int)GameContext.resolutionProvider.screenScaleHeight);
        // Midpoint between the shift and the screen edge on its side. With width 1000 and shiftX
        // 100 it is (100 + 500) / 2 = 300, and the room below is 1000 - 600 = 400, the strip from
        // 100 to 500.
        float x = _shiftX == 0 ? 0 : (_shiftX + MathF.CopySign(width / 2f, _shiftX)) / 2;
        (windowRoot.x, windowRoot.y) = (x, _shiftY + (_align == Align.LowerCenter ? height / 8 + -height / 2 : 0));
        float room = width - 2 * Math.Abs(windowRoot.x);
        // Width alone cannot push the scale under 0.8: 400 / 690 = 0.58 is raised to it. Height
        // can, since its limit comes after the clamp.
        float scale = Math.Min(Math.Clamp(room / WIDTH, SMALLEST, 1), (height - 2 * Math.Abs(windowRoot.y)) / HEIGHT);
        windowRoot.setScale(scale, scale, 1);
        // What the scale could not absorb, in unscaled units: 690 - 400 / 0.8 = 190. The bubble
        // loses it on the right, so the root moves by 190 * 0.8 / 2 = 76 to stay centred in the
        // strip.
        float missing = Math.Max(0, WIDTH - room / scale);
        windowRoot.x += missing * scale / 2;
        fitBubble(missing);
    }

    /// <summary>Its left edge stays beside the face. No larger than its words, for it stands over something.</summary>
    private void fitBubble(float missing)
    {
        float higher = missing > 0 ? HIGHER_WHEN_NARROW : 0;
        (_textMessage.width, _textMessage.height) = (_widest.text.x - missing, _widest.text.y + higher);
        (_bubble.width, _bubble.height) = (_widest.size.x - missing, Math.Min(_widest.size.y + higher, _textMessage.boundsMaxSize.y + AROUND_TEXT));
        // Moving by half the loss keeps the left edge in place while the width shrinks. The tail
        // is a child of the bubble and moves back by the same half.
        _bubble.x = _textMessage.x = _widest.x - missing / 2;
        _tail.x = _widest.tail + missing / 2;
    }

    protected override void onWindowRemoveFromScene()
    {
        _image?.destroy();
        (_image, _character) = (null, null);
        base.onWindowRemoveFromScene();
    }
}

namespace larkmoor.businesslogic.tutor.views;

/// <summary>What the guide says during a tutorial. Everything around it stays in use.</summary>
public sealed class TutorialWindow : UIWindow
{
    private const float WIDTH = 690;
    private const float HEIGHT = 164;
    private const float AVATAR_WIDTH = 155;
    private const float AVATAR_HEIGHT = 161;
    private const float AROUND_TEXT = 52;

    [Element("ContainerAvatar/ImageHolder")] private readonly IZephObject _imageHolder = null!;
    [Element("TextMessage")] private readonly ITextFieldZephObject _textMessage = null!;
    [Element("Bubble")] private readonly IZephObject _bubble = null!;

    private Align _align = Align.LowerCenter;
    private float _shiftX, _shiftY;
    private ItemMeta? _character;
    private ImageItem? _image;
    private float _mostHeight;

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
        _mostHeight = _bubble.height;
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
        _bubble.height = Math.Min(_mostHeight, _textMessage.boundsMaxSize.y + AROUND_TEXT); // no larger than its words, for it stands over something
        alignWindowPosition();
        Speech.murmur(_character);
    }

    protected override void onRefreshWindow() => _image = ImageItem.CreateIfNeedAndOldDestroy(
        _image, _character == null ? null : GameContext.charactersHelper.getCharacterIconURL(_character, IconType.TutorWindow), AVATAR_WIDTH, AVATAR_HEIGHT, _imageHolder);

    /// <summary>Beside something it is as small as the room there.</summary>
    public override void alignWindowPosition()
    {
        var (width, height) = (GameContext.resolutionProvider.screenScaleWidth, (int)GameContext.resolutionProvider.screenScaleHeight);
        (windowRoot.x, windowRoot.y) = (_shiftX, _shiftY + (_align == Align.LowerCenter ? height / 8 + -height / 2 : 0));
        float scale = Math.Min(1, Math.Min((width - 2 * Math.Abs(windowRoot.x)) / WIDTH, (height - 2 * Math.Abs(windowRoot.y)) / HEIGHT));
        windowRoot.setScale(scale, scale, 1);
    }

    protected override void onWindowRemoveFromScene()
    {
        _image?.destroy();
        (_image, _character) = (null, null);
        base.onWindowRemoveFromScene();
    }
}

namespace larkmoor.businesslogic.tasks.views;

/// <summary>Announces something great, and its end, with a picture over the whole screen.</summary>
public abstract class PromoWindow : UIWindow
{
    private const float CHARACTER_IMAGE_WIDTH = 290;
    private const float CHARACTER_IMAGE_HEIGHT = 628;

    [Element] private readonly IZephObject TopLeftBackground = null!;
    [Element] private readonly IZephObject TopRightBackground = null!;
    [Element] private readonly IZephObject BottomLeftBackground = null!;
    [Element] private readonly IZephObject BottomRightBackground = null!;
    [Element] private readonly PictureSlot IllustrationAnchor = null!;
    [Element] private readonly IZephObject TaskCharacterAnchor = null!;
    [Element] protected readonly ITextFieldZephObject DescriptionLabel = null!;
    [Element] private readonly ITextFieldZephObject DescriptionHeaderLabel = null!;
    [Element] private readonly IZephObject PlayButton = null!;
    [Element] private readonly IZephObject HeaderContainer = null!;
    [Element("HeaderContainer/HeaderTitleLabel")] private readonly ITextFieldZephObject _title = null!;
    [Element] private readonly IZephObject CloseButton = null!;

    private ImageItem? _character;

    protected abstract void leave();
    protected abstract void play();

    protected override void initWindowResources()
    {
        ButtonHelper.setupSilentButton(CloseButton, (_, _, _) => leave());
        ButtonHelper.setupButton(PlayButton, (_, _, _) => play(), GameContext.text["btnGreat"]);
        screenFrame.around(TopLeftBackground, TopRightBackground, BottomLeftBackground, BottomRightBackground)
            .pin(HeaderContainer, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(CloseButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, 12, 12);
    }

    protected void announce(string title, string header, string text, string? illustration, string? character)
    {
        _title.text = title;
        DescriptionHeaderLabel.text = header;
        DescriptionLabel.text = text;
        IllustrationAnchor.show(illustration);
        _character = ImageItem.CreateIfNeedAndOldDestroy(_character, character, CHARACTER_IMAGE_WIDTH, CHARACTER_IMAGE_HEIGHT, TaskCharacterAnchor);
    }

    protected void labelButton(string key) => ButtonHelper.setupButtonLabel(PlayButton, GameContext.text[key]);
}

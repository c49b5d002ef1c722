/*
 * Holds the frame for announcements: a subclass says which texts and pictures belong to its
 * subject and whether that begins or ends. Showing takes the subject from the parameters and calls
 * the abstract announce, which hands its texts to the overload with five strings. A refresh then
 * calls the subclass's refresh, which picks begin or end. The subject is looked up through find at
 * each use, so a subclass can put a newer object in the place of the announced one.
 */
namespace larkmoor.businesslogic.tasks.views;

/// <summary>Announces something great, and its end, with a picture over the whole screen.</summary>
/// <param name="parameter">Under which whoever opens it names what is announced.</param>
public abstract class PromoWindow<T>(string parameter) : FramedWindow where T : class
{
    private const float BACK_ILLUSTRATION_WIDTH = 913;
    private const float BACK_ILLUSTRATION_HEIGHT = 629;
    private const float CHARACTER_IMAGE_WIDTH = 290;
    private const float CHARACTER_IMAGE_HEIGHT = 628;

    [Element] private readonly IZephObject IllustrationAnchor = null!;
    [Element] private readonly IZephObject TaskCharacterAnchor = null!;
    [Element] private readonly ITextFieldZephObject DescriptionLabel = null!;
    [Element] private readonly ITextFieldZephObject DescriptionHeaderLabel = null!;
    [Element] private readonly IZephObject PlayButton = null!;
    [Element] private readonly IZephObject HeaderContainer = null!;
    [Element("HeaderContainer/HeaderTitleLabel")] private readonly ITextFieldZephObject _title = null!;
    [Element] private readonly IZephObject CloseButton = null!;

    private ImageItem? _illustration;
    private ImageItem? _character;

    /// <summary>
    /// Stays after closing, so that what a subclass does while closing or afterwards still has its
    /// subject.
    /// </summary>
    private T? _announced;

    /// <summary>What it announces, or announced last.</summary>
    protected T? subject => _announced is { } announced ? find(announced) : null;

    /// <summary>It may have been made anew meanwhile.</summary>
    protected virtual T find(T announced) => announced;

    /// <summary>
    /// A subclass that opens something else overrides this and calls it to close the window.
    /// </summary>
    protected virtual void play() => closeWindow();

    protected override void initWindowResources()
    {
        ButtonHelper.setupSilentButton(CloseButton, (_, _, _) => closeWindow());
        // This label stands until begin or end sets another.
        ButtonHelper.setupButton(PlayButton, (_, _, _) => play(), GameContext.text["btnGreat"]);
        frame()
            .pin(HeaderContainer, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(TaskCharacterAnchor, ElementHorizontalPosition.NotChange, ElementVerticalPosition.BottomCorner, 0, 0)
            .pin(CloseButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, 12, 12);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // With nothing usable under the parameter, the former subject, texts and pictures stay and
        // a warning is logged.
        if (parameters?.Get<T?>(parameter, null) is not { } announced)
        {
            Log.w($"Invalid format data passed to {windowName}.", LogTag.UI);
            return;
        }
        _announced = announced;
        announce(announced);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // Null here means that no subject has been announced, or that find gave none.
        if (subject is { } shown)
            refresh(shown);
        else
            Log.w($"No data passed to {windowName}.", LogTag.UI);
    }

    /// <summary>Calls the other one with what there is to say.</summary>
    protected abstract void announce(T subject);

    protected void announce(string title, string header, string text, string? illustration, string? character)
    {
        write(title, header, text);
        // Passed by reference, so the field holds whichever picture is there now and the next
        // announcement can replace it.
        ImageItem.show(ref _illustration, illustration, BACK_ILLUSTRATION_WIDTH, BACK_ILLUSTRATION_HEIGHT, IllustrationAnchor);
        ImageItem.show(ref _character, character, CHARACTER_IMAGE_WIDTH, CHARACTER_IMAGE_HEIGHT, TaskCharacterAnchor);
    }

    protected void write(string title, string header, string text)
    {
        _title.text = title;
        DescriptionHeaderLabel.text = header;
        write(text);
    }

    /// <summary>
    /// Changes the description alone, so title and header stay when an end brings its own text.
    /// </summary>
    protected void write(string text) => DescriptionLabel.setWrapAndFitText(text);

    /// <summary>
    /// Chooses begin or end by the subject's present state. If it calls neither, text and button
    /// stay as they were.
    /// </summary>
    protected abstract void refresh(T subject);

    protected void begin() => labelButton("btnGoWork");

    /// <summary>
    /// Writes over the description that announce put there, so it belongs in refresh and not in
    /// announce.
    /// </summary>
    protected void end(string text)
    {
        write(text);
        labelButton("btnGreat");
    }

    private void labelButton(string key) => ButtonHelper.setupButtonLabel(PlayButton, GameContext.text[key]);
}

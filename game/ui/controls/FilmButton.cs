namespace larkmoor.ui.controls;

/// <summary>A button for a film, with the picture of what the film brings.</summary>
public sealed class FilmButton(IZephObject view) : ElementControl(view)
{
    [Element] private readonly PictureSlot VideoIcon = null!;
    [Element] private readonly ITextFieldZephObject TextButton = null!;

    /// <param name="text">Without one there is no button.</param>
    /// <param name="brings">Without it a film is shown.</param>
    public void show(string? text, ItemMeta? brings = null)
    {
        active = text != null;
        if (text == null)
            return;
        TextButton.text = text;
        if (brings == null)
            VideoIcon.show(GameContext.gameManager.seasonsManager.giveCorrectVideoIconPath());
        else
            VideoIcon.show(brings);
        UiLayoutHelper.centreRow(UiLayoutHelper.BUTTON_GAP, VideoIcon.view, TextButton);
    }
}

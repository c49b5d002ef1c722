namespace engine.core.ui.controls.popuptext;

/// <summary>A popup that a click elsewhere closes.</summary>
public interface IClickPopup
{
    IZephObject? clickObject { get; }

    bool isDisplayed { get; }

    void hide();
}

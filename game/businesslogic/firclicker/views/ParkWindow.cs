using larkmoor.businesslogic.firclicker.controllers;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>A window of the winter park. All of them close alike, and somebody explains them, for the record.</summary>
public abstract class ParkWindow : UIWindow
{
    protected static FirClickerManager park => FirClickerManager.instance;
    protected static LarkmoorWindowProvider windows => LarkmoorWindowProvider.instance;

    /// <param name="close">The button that closes the window.</param>
    /// <param name="help">The one with a question mark on it.</param>
    /// <param name="helpKeys">What is said when that one is pressed, one after the other.</param>
    protected void setupFrame(IZephObject close, IZephObject help, params string[] helpKeys)
    {
        ButtonHelper.setupButton(close, () => closeWindow());
        ButtonHelper.setupButton(help, () => explain(helpKeys));
    }

    public static void explain(params string[] keys) => windows.showVovurazurDialogWindow([.. keys.Select(key => GameContext.text[key])]);

    /// <summary>What the pointer learns over an element.</summary>
    protected void hint(IZephObject over, Func<string> getText) =>
        GameContext.popupsController?.creatPopupText(over, getText, Align.LowerLeft, false, 0).attachPopup(view);

    protected void hint(IZephObject over, ItemMeta? item) => hint(over, () => $"{item?.description}\n\n{item?.descriptionText}");
}

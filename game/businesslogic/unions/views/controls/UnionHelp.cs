/*
 * Makes a tap on an element open a dialog with a text that is only fetched at the tap; the
 * overload with a key hands its lookup to the other, and a null element is passed over.
 */
namespace larkmoor.businesslogic.unions.views.controls;

/// <summary>Signs that somebody explains when one taps them.</summary>
public static class UnionHelp
{
    public static void onClick(IZephObject? element, string textKey) => onClick(element, () => GameContext.text[textKey]);

    public static void onClick(IZephObject? element, Func<string> getText)
    {
        if (element != null)
            ButtonHelper.setupButton(element, () => LarkmoorWindowProvider.instance.showDidozoDialogWindow(getText()));
    }
}

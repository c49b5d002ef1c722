using larkmoor.world.useractions;

namespace larkmoor.ui.controls.popups;

/// <summary>Its bubbles have another look in the Christmas park.</summary>
public sealed class LarkmoorPopupText : PopupText
{
    public LarkmoorPopupText(Func<string>? getText, Align align, bool autoUpdate, float showDelay) : base(getText, align, autoUpdate, showDelay)
    {
    }

    public LarkmoorPopupText(IZephObject? overObject, Func<string>? getText, Align align, bool autoUpdate, float showDelay)
        : base(overObject, getText, align, autoUpdate, showDelay)
    {
    }

    public LarkmoorPopupText(IZephObject? overObject, string? text, Align align, float showDelay) : base(overObject, text, align, showDelay)
    {
    }

    /// <summary>What happened to open under a pointer that rests isn't asked for. A finger rests to ask.</summary>
    protected override bool hasContent => base.hasContent && (isAskedFor || GameContext.userInputProvider.isTouchSupported || !GameRoot.single<RestingPointer>().isResting);

    protected override PopupTextView getFreePopupView()
    {
        if (popupsCache.TryPop(out var free))
            return free;
        var popups = GameContext.popupsController;
        return LarkmoorUIContext.isInPark ? popups.createFirClickerTextPopupView() : popups.createTextPopupView();
    }
}

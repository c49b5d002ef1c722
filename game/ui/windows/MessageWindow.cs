/*
 * Shows a title, a text and one or two buttons as told by the MessageWindowDescriptor in the
 * window's parameters. The buttons are wired once for all message types, and initBeforeShow makes
 * only those of the given type visible. A click goes through choose, which runs the button's
 * action and closes the window. If it goes away without a choice, the descriptor's unanswered
 * callback runs instead, from onWindowRemoveFromScene or, if it never came up, from onNeverShown.
 */
using engine.core.ui.windows;

namespace larkmoor.ui.windows;

/// <summary>The message box of the whole game. What it shows comes from <see cref="MessageBoxUtil"/>.</summary>
public class MessageWindow : UIWindow
{
    private const float BUTTON_ICON_SIZE = 95;

    [Element] private readonly ITextFieldZephObject TextTitle = null!;
    [Element] private readonly ITextFieldZephObject TextDescription = null!;
    [Element("green_button_big1")] private readonly IZephObject ButtonOK = null!;
    [Element("green_button_big2")] private readonly IZephObject ButtonYES = null!;
    [Element("red_button_big")] private readonly IZephObject ButtonNO = null!;
    [Element("blue_button_big")] private readonly IZephObject BlueButtonYES = null!;
    [Element("grey_button_big")] private readonly IZephObject GreyButtonNO = null!;
    [Element("premium_button_left")] private readonly IZephObject PremiumButtonLeft = null!;
    [Element("premium_button_right")] private readonly IZephObject PremiumButtonRight = null!;

    /// <summary>
    /// A struct, so this is the window's own copy: clearing unanswered here leaves the one in the
    /// parameters as it was. Before a descriptor arrives its callbacks are null.
    /// </summary>
    private MessageWindowDescriptor wndDescriptor;

    public override string resourcePath => LarkmoorUIContext.layoutOf(windowName);
    public override bool needForcedDisplay => true;

    /// <summary>A second message opens over the first.</summary>
    public override bool cacheable => false;

    /// <summary>
    /// As long as somebody waits for the unanswered callback, the window can't be hidden this way.
    /// </summary>
    public override bool canHideOnEsp => wndDescriptor.unanswered == null;

    /// <summary>
    /// Grouped by the action they run, not by looks: a new button must be in one of the two lists
    /// to be wired and to be hidden at the start.
    /// </summary>
    private IZephObject[] firstButtons => [ButtonOK, ButtonYES, BlueButtonYES, PremiumButtonLeft];
    private IZephObject[] secondButtons => [ButtonNO, GreyButtonNO, PremiumButtonRight];

    protected override void initWindowResources()
    {
        // The lambdas read wndDescriptor at the click and not here, where it has not been filled
        // yet.
        foreach (var button in firstButtons)
            ButtonHelper.setupButton(button, () => choose(wndDescriptor.button1Action), "");
        foreach (var button in secondButtons)
            ButtonHelper.setupButton(button, () => choose(wndDescriptor.button2Action), "");
    }

    protected override void initPlatformDependecies()
    {
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        TextTitle.text = TextDescription.text = "";
        // The switch below only turns buttons on, so all have to be off first. Without a valid
        // descriptor the box stays empty and has no buttons.
        foreach (var button in (IZephObject[])[.. firstButtons, .. secondButtons])
            button.active = false;
        if (parameters is null || !parameters.TryGetValue(MessageBoxUtil.DESCRIPTOR, out object? given) || given is not MessageWindowDescriptor descriptor)
            return;
        wndDescriptor = descriptor;
        TextTitle.text = descriptor.titleText ?? "";
        TextDescription.text = descriptor.descriptionText ?? "";
        switch (descriptor.type)
        {
            case MessageWindowType.WARNING:
                show(ButtonYES, descriptor.button1Text);
                show(ButtonNO, descriptor.button2Text);
                break;
            case MessageWindowType.ASK:
                show(BlueButtonYES, descriptor.button1Text);
                show(GreyButtonNO, descriptor.button2Text);
                break;
            case MessageWindowType.Confirmation:
                show(ButtonOK, descriptor.button1Text);
                break;
            case MessageWindowType.BuySelection:
                showPrice(PremiumButtonLeft, descriptor.button1Cost);
                showPrice(PremiumButtonRight, descriptor.button2Cost);
                break;
        }
    }

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        // Only a question that can become pointless needs the tick.
        if (wndDescriptor.isStillAsked != null)
            GlobalCountDownTimer.instance.addMeOnTick(this, closeWithItsReason);
    }

    private void closeWithItsReason(GameFrameTimer timer)
    {
        // A missing isStillAsked gives null, which is not false, so the window stays. Closing from
        // here counts as no choice, and unanswered runs on removal.
        if (wndDescriptor.isStillAsked?.Invoke() == false)
            closeWindow();
    }

    /// <summary>It still answers while another window is over it.</summary>
    public override void deactivate(UIWindow? newActiveWindow)
    {
    }

    private static void show(IZephObject button, string? label)
    {
        button.active = true;
        ButtonHelper.setupButtonLabel(button, label);
    }

    private static void showPrice(IZephObject button, RewardItem? cost)
    {
        // The sign is dropped, so a quantity of -50 reads "50"; a missing cost reads "0". Without
        // an icon path the button gets the number alone.
        show(button, Math.Abs(cost?.requiredQuantity ?? 0).ToString(CultureInfo.InvariantCulture));
        if (ResourcePaths.getItemBundleSpecificUrl(cost?.meta?.iconName) is { } icon)
            ButtonHelper.setupButtonImage(button, icon, BUTTON_ICON_SIZE, BUTTON_ICON_SIZE);
    }

    private void choose(Action? action)
    {
        // Cleared before anything else, or the removal that follows closeWindow would report the
        // answered question as unanswered too.
        wndDescriptor.unanswered = null;
        action?.Invoke();
        closeWindow();
    }

    /// <summary>
    /// Reads the parameters because initBeforeShow, which fills wndDescriptor, may not have run for
    /// a window that was never shown.
    /// </summary>
    protected override void onNeverShown() => (parameters?.GetValueOrDefault(MessageBoxUtil.DESCRIPTOR) as MessageWindowDescriptor?)?.unanswered?.Invoke();

    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        GlobalCountDownTimer.instance.removeMeFromTick(this, closeWithItsReason);
        // Taken out and cleared before the call, so that a callback that leads back here can't run
        // it twice.
        var unanswered = wndDescriptor.unanswered;
        wndDescriptor.unanswered = null;
        unanswered?.Invoke();
    }
}

/*
 * Shows one goal's picture, progress and help button, and passes clicks on to the goal's data.
 * updateGuiPanelsOnAction fetches that data and setupData stores it, hiding the card unless a
 * tutorial is active. One of the state methods must then be called to bring it back, and these do
 * nothing before both initPanel and setupData have run. Placement is separate: it follows the
 * align value of the same data and leaves visibility alone.
 */
using larkmoor.ui.panel.entities;

namespace larkmoor.ui.panel;

/// <summary>
/// A small card for a goal that has help on the farm's screen: how far it is, and a button that leads there. Quests speak
/// through their window, so every refresh hides it; whoever wants it seen shows the face that its data name.
/// </summary>
public sealed class TaskHelpHudPanel() : HUDPanel("TaskHelpHudPanel")
{
    private const float PERSIAN_LANGUAGE_DESCRIPTION_CORRECTION = -7;
    private const float QUANTITY_CORRECTION = 1.09f;
    private const float MARGIN = 15;
    /// <summary>
    /// Side of the square picture on the toggled face, which also has to fit the description. The
    /// other two faces use PICTURE.
    /// </summary>
    private const float FULL_CARD_PICTURE = 80;
    private const float PICTURE = 100;

    private static readonly Vec2 PERSIAN_LANGUAGE_DESCRIPTION_TEXT_SIZE = new(243, 29);

    [Element] private readonly IZephObject ImageAnchorView = null!;
    [Element] private readonly ITextFieldZephObject DescriptionTextView = null!;
    [Element] private readonly IZephObject DoneIconView = null!;
    [Element] private readonly IZephObject ToggledBackView = null!;
    [Element] private readonly IZephObject CollapsedBackView = null!;
    [Element] private readonly IZephObject ButtonHelpView = null!;
    [Element] private readonly IZephObject ButtonCompleteView = null!;
    [Element] private readonly IZephObject QuantityExternalContainerView = null!;
    [Element("QuantityExternalContainerView/QuantityInternalContainerView")] private readonly IZephObject _quantityInternalContainerView = null!;
    [Element("TextTitle")] private readonly ITextFieldZephObject _titleTextView = null!;

    /// <summary>
    /// Null until the first setupData. Until then clicks, placement and faces are all ignored.
    /// </summary>
    private TaskHelpHudPanelData? _data;
    private MultipartTextField _quantityTextField = null!;
    private StateView<TaskHelpHudPanelState> _faces = null!;
    /// <summary>
    /// Handed back on each show, so that the old picture can be kept or destroyed instead of piling
    /// up.
    /// </summary>
    private ImageItem? _image;

    /// <summary>The place that it has, which its data may have changed since.</summary>
    public TaskHelpHudPanelAlign oldAlign { get; private set; }

    public override string guiPath => "windows/TaskHelpHudPanel.json";

    protected override void initPanel()
    {
        isInitialized = true;
        _titleTextView.text = GameContext.text["UIHelpTitle"];
        ButtonHelper.setupButton(ButtonHelpView, onHelpClickHandler);
        ButtonHelper.setupButton(ButtonCompleteView, onCompleteClickHandler, GameContext.text["btnComplete"]);
        // Two parts, matching the two strings that show passes: the current quantity and the
        // required one.
        _quantityTextField = new MultipartTextField(_quantityInternalContainerView, 2, QUANTITY_CORRECTION);
        _quantityTextField.activateMulti();
        // The completed face has neither quantity nor description, which is why show leaves those
        // texts alone for it.
        _faces = new(
            (TaskHelpHudPanelState.STATE_TOGGLED, [ToggledBackView, CollapsedBackView, ImageAnchorView, QuantityExternalContainerView, ButtonHelpView, DescriptionTextView]),
            (TaskHelpHudPanelState.STATE_COLLAPSED, [CollapsedBackView, ImageAnchorView, QuantityExternalContainerView]),
            (TaskHelpHudPanelState.STATE_COMPLETED, [ToggledBackView, ImageAnchorView, ButtonCompleteView, DoneIconView]));
        UIAlignHelper.changeObjectSizeForPersianLanguage(DescriptionTextView, PERSIAN_LANGUAGE_DESCRIPTION_TEXT_SIZE.y, PERSIAN_LANGUAGE_DESCRIPTION_TEXT_SIZE.x);
        UIAlignHelper.swapObjectPositionForPersianLanguage(DescriptionTextView, PERSIAN_LANGUAGE_DESCRIPTION_CORRECTION);
    }

    public void onHelpClickHandler(IZephObject button, float x, float y) => _data?.processHelp();
    public void onCompleteClickHandler(IZephObject button, float x, float y) => _data?.processComplete();

    public override void updateGuiPanelsOnAction() => setupData(LarkmoorTaskHelpController.instance.getTaskHelpHudPanelData());

    public void setupData(TaskHelpHudPanelData data)
    {
        _data = data;
        // Also true when there is no game manager or tutor manager, so the card is hidden then
        // too. During a tutorial it keeps its visibility, but the new data is stored all the same.
        if (GameContext.gameManager?.tutorManager is not { tutorIsActive: true })
            refreshState();
    }

    /// <summary>
    /// Picks no face from the data, it only hides. A caller that wants the card seen has to choose
    /// the face afterwards.
    /// </summary>
    public void refreshState() => view.active = false;

    // ---- its place ----

    public override void rearrangeGuiPanel() => setAlign();

    public void setAlign()
    {
        if (isInitialized && _data != null)
            onReAlignStart();
    }

    /// <summary>
    /// Top centre hangs the card on the energy icon of the farm's top bar. If another bar is up,
    /// the element is null and the card stays where it was. Any other align sets only y: a card 150
    /// high on a screen of 900 gets 100 - 450 = -350.
    /// </summary>
    public void onReAlignStart()
    {
        if (!isInitialized || _data == null)
            return;
        if (_data.align == TaskHelpHudPanelAlign.ALIGN_TOP_CENTER)
            showOnToDisplayElement((UIContext.top as GuiTopPanel)?.energyMovie, _data.align);
        else
            view.y = 2 * resView!.height / 3 - GameContext.resolutionProvider.screenScaleHeight / 2;
        onReAlignComplete();
    }

    /// <summary>
    /// Without data the previous align is kept.
    /// </summary>
    public void onReAlignComplete() => oldAlign = _data?.align ?? oldAlign;

    /// <summary>In the middle of the screen, above an element or below it.</summary>
    public void showOnToDisplayElement(IZephObject? element, TaskHelpHudPanelAlign align)
    {
        if (element == null || !isInitialized)
            return;
        // With an element 40 high and a card 150 high this is 40 + 75 + 15 = 130. From y = 300 the
        // card goes to 170 for top centre and to 430 otherwise.
        float away = element.height + resView!.height / 2 + MARGIN;
        // The element may sit in another container, so its screen position is first turned into
        // coordinates of staticsGui.
        float y = UIContext.staticsGui.globalToLocal(element.getUIScreenCoords()).y;
        (view.x, view.y) = (0, align == TaskHelpHudPanelAlign.ALIGN_TOP_CENTER ? y - away : y + away);
    }

    // ---- its faces ----

    public void setToggledState() => show(TaskHelpHudPanelState.STATE_TOGGLED, FULL_CARD_PICTURE);
    public void setCollapsedState() => show(TaskHelpHudPanelState.STATE_COLLAPSED, PICTURE);
    public void setCompletedState() => show(TaskHelpHudPanelState.STATE_COMPLETED, PICTURE);
    /// <summary>
    /// The data stays, so a later state method can show the card again without a new setupData.
    /// </summary>
    public void setEmptyState() => view.active = false;

    private void show(TaskHelpHudPanelState state, float pictureSize)
    {
        if (!isInitialized || _data == null)
            return;
        view.active = true;
        _faces.show(state);
        if (state != TaskHelpHudPanelState.STATE_COMPLETED)
        {
            // A goal at 3 of 10 is written as "3" and "/10".
            _quantityTextField.setText([$"{_data.currentQuantity}", $"/{_data.requiredQuantity}"]);
            DescriptionTextView.text = _data.description;
        }
        _image = ImageItem.CreateIfNeedAndOldDestroy(_image, _data.iconPath, pictureSize, pictureSize, ImageAnchorView, notRemoveFromParentOnCache: true);
    }
}

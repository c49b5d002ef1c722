/*
 * Shows the park's elves in a three by three panel beside the details of the chosen one. Each
 * refresh loads the elves anew and selects one, and that selection goes through
 * onElfSelectedHandler to showDetails, which fills in the details. _selectedElfIcon is the state
 * that both halves of the class work from. While the chosen elf is searching, the window is
 * subscribed to the shared countdown timer, which it has to leave when it is removed from the
 * scene.
 */
using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.firclicker.views.icons;
using larkmoor.businesslogic.users.controllers;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>The nine elves, and more about the one that was chosen. What he can do stands in the file beside this one.</summary>
public sealed partial class FirElfWindow : ParkWindow
{
    private static readonly Vec2 ELF_CELL = new(152, 158);
    private static readonly Vec2 REWARD_CELL = new(124, 0);

    [Element] private readonly ITextFieldZephObject windowTitle = null!;
    [Element] private readonly IZephObject bonusSphere = null!;
    [Element("bonusSphere/bonusBonusText")] private readonly ITextFieldZephObject bonusBonusText = null!;
    [Element("bonusSphere/Question/Mark")] private readonly ITextFieldZephObject bonusQuestion = null!;
    [Element("bonusSphere/bonusPercentage")] private readonly ITextFieldZephObject bonusPercentage = null!;
    [Element] private readonly IZephObject yellowBtn = null!;
    [Element("yellowBtn/questionMark")] private readonly ITextFieldZephObject questionMark = null!;
    [Element] private readonly IZephObject closeButton = null!;
    [Element] private readonly ITextFieldZephObject windowDescText = null!;
    [Element] private readonly IZephObject elfPanelAnchor = null!;

    private ScrollablePanelBase _elfs = null!, _rewards = null!;
    private FirElfIcon? _selectedElfIcon;

    /// <summary>
    /// Throws while nothing is selected, so code that can run before the first selection has to
    /// test _selectedElfIcon first, as showDetails does.
    /// </summary>
    private FirElfIconData elf => _selectedElfIcon!.elfData;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        setupFrame(closeButton, yellowBtn, "helpFCElfWindow1", "helpFCElfWindow2", "helpFCElfWindow3");
        questionMark.text = bonusQuestion.text = "?";
        windowTitle.text = GameContext.text["windowSearch"];
        bonusBonusText.text = GameContext.text["uiBonus"].ToUpper(CultureInfo.CurrentCulture);
        wrap(windowDescText, "elfWindowInfoText");
        ButtonHelper.setupButton(bonusSphere, onBonusHelpButtonClickHandler);
        _elfs = new ScrollablePanelBase(this, new Table(3, 3));
        _elfs.selectedIconHandlerCallback += onElfSelectedHandler;
        _elfs.place<FirElfIcon>(elfPanelAnchor, ELF_CELL);
        // Builds _rewards, which showDetails fills, so it has to run before the first elf is
        // selected.
        initDetails();
    }

    private static void wrap(ITextFieldZephObject field, string key)
    {
        field.setWrapAndFitText(GameContext.text[key]);
        UIAlignHelper.changeLineSpacingForJapaneseLanguage(field, 1);
    }

    /// <summary>
    /// The sort is stable: elves with the same sort_order keep the order they have in the
    /// configuration.
    /// </summary>
    public static List<FirElfIconData> elfsPanelData() =>
        [.. park.elfsConfig.members.Select(elf => elf.Value).OrderBy(elf => elf.getInt("sort_order")).Select(elf => new FirElfIconData(elf))];

    /// <summary>
    /// An earlier choice is kept, otherwise the first elf is taken, and with no icons nothing is
    /// selected. The details are not drawn here but follow from setSelected by way of the selection
    /// callback.
    /// </summary>
    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        bonusPercentage.text = $"{park.getElfBonus()}%";
        _elfs.reloadPanelData(elfsPanelData());
        _elfs.refreshPageContent();
        (_selectedElfIcon ?? _elfs.objectsIcons?.OfType<FirElfIcon>().FirstOrDefault())?.setSelected(true);
    }

    private void onElfSelectedHandler(GameItemIconBase icon)
    {
        _selectedElfIcon = (FirElfIcon)icon;
        showDetails();
    }

    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        // The timer is shared and outlives the window, so without this it would go on calling
        // onTickHandler for a window that is gone.
        GlobalCountDownTimer.instance.removeMeFromTick(this, onTickHandler);
    }

    private static void onBonusHelpButtonClickHandler() => windows.showVovurazurDialogWindow(StringHelper.TryFormat(
        GameContext.text["tooltipFCElfWindowBonusIcon"], $"{LarkmoorUserManager.instance.specificProjectGameUser.attractivenessExp}", $"{park.getAttarctivenessExpForNextElfBonus()}"));
}

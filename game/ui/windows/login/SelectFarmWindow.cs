/*
 * Lays out the farms from the FARMS parameter as cards in a scrollable panel, two to a page. Each
 * card is a SelectFarmWindowIcon, which sets isChosen, closes this window and then runs its farm's
 * own onSelect. The window itself switches nothing; isChosen only tells a choice from a plain
 * closing.
 */
using larkmoor.ui.windows.login.icons;

namespace larkmoor.ui.windows.login;

/// <summary>The network's account has a farm already: the player says which one he goes on with. Whoever just closes it changes nothing.</summary>
public sealed class SelectFarmWindow : UIWindow
{
    public const string FARMS = "farms";

    private const int CARDS = 2;

    private static readonly Vec2 CARD = new(319, 364);
    private static readonly Vec2 TO_THE_MIDDLE = new(-160, 0);

    [Element] private readonly IZephObject btnArrowRight = null!;
    [Element] private readonly IZephObject btnArrowLeft = null!;
    [Element] private readonly IZephObject btnArrowRightBack = null!;
    [Element] private readonly IZephObject btnArrowLeftBack = null!;
    [Element] private readonly ITextFieldZephObject txtTitle = null!;
    [Element] private readonly ITextFieldZephObject txtMessage = null!;
    [Element] private readonly IZephObject anchorItems = null!;

    private ScrollablePanelBase farmsPanel = null!;

    /// <summary>Otherwise it was closed, and everything stays as it is.</summary>
    public bool isChosen { get; set; }

    protected override void initWindowResources()
    {
        farmsPanel = new ScrollablePanelBase(this, new Table(1, CARDS), CARDS);
        farmsPanel.place<SelectFarmWindowIcon>(anchorItems, CARD, TO_THE_MIDDLE);
        farmsPanel.attachArrows(btnArrowLeft, btnArrowRight);
        txtTitle.text = GameContext.text["farm_select_title"];
        txtMessage.text = GameContext.text["farm_select_text"];
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Reset at each showing, or an earlier choice would make a plain closing look like a new
        // one.
        isChosen = false;
        // A missing parameter or one of another type gives an empty list and so an empty panel.
        var farms = parameters?.GetValueOrDefault(FARMS) as List<FarmInfo> ?? [];
        // Two farms fit on one page and need no arrow backs; from three on they appear.
        btnArrowLeftBack.active = btnArrowRightBack.active = farms.Count > CARDS;
        farmsPanel.reloadPanelData(farms);
        farmsPanel.refreshPageContent();
    }

    protected override void onRefreshWindow()
    {
    }
}

/*
 * Draws one figure of the game as balls on a small field, with its name, its factor for points
 * and, if it has to be learnt first, a lock. All of it is derived at each refresh from the JSON
 * entry bound to the icon, so no state of a former figure is kept. The unlock button buys the
 * figure at once if it has no price to confirm, and otherwise opens the window where it can be
 * paid for.
 */
using engine.core.managers.unlockManager;
using engine.core.rules.puzzles;
using larkmoor.businesslogic.shop.controllers;
using larkmoor.businesslogic.users.controllers;

namespace larkmoor.businesslogic.bubbles.views.icons;

/// <summary>A figure, drawn with balls, with its name and what it is worth. Some have to be learnt from somebody.</summary>
public sealed class BubblesCombIcon : GameItemIconBase
{
    /// <summary>
    /// Both are odd, so the field has a true middle cell. Together they give the 35 cells that
    /// cellTypes fills and the panel lays out.
    /// </summary>
    public const int X_PANEL = 7, Y_PANEL = 5;

    private static readonly Vec2 BALL = new(60, 59);

    [Element("TooltipIcon/PointCount")] private readonly ITextFieldZephObject _pointCount = null!;
    [Element("BubblesObjectAnchor")] private readonly IZephObject _bubblesObjectAnchor = null!;
    [Element("NameComb")] private readonly ITextFieldZephObject _nameComb = null!;
    [Element("Lock")] private readonly IZephObject _lock = null!;
    [Element("UnlockText")] private readonly ITextFieldZephObject _unlockText = null!;
    [Element("ButtonUnlock")] private readonly IZephObject _buttonUnlock = null!;

    private ScrollablePanelBase _bubblesField = null!;

    /// <summary>
    /// The figure is the first element of the bound data. Data of another kind gives an empty
    /// object, which has no unlock and so counts as not locked.
    /// </summary>
    private Json combination => (IconDataEntity as Json)?[0] ?? Json.obj();
    private ItemMeta? unlockItem => combination.has("unlock") ? ObjectManager.getMetaByName(combination.getText("unlock")) : null;
    private bool isLocked => unlockItem is { } key && !UnlockManager.instance.hasUnlock(key.id);

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        ButtonHelper.setupButton(_buttonUnlock, unlock, GameContext.text["btnOpen"]);
        _bubblesField = new ScrollablePanelBase(this, new Table(Y_PANEL, X_PANEL), Y_PANEL * X_PANEL);
        _bubblesField.place<BubblesObjectIcon>(_bubblesObjectAnchor, BALL);
    }

    public override void onRefresh()
    {
        _nameComb.text = GameContext.text[combination.getText("name")];
        _pointCount.text = $"x{combination.getInt("bonus")}";
        _lock.active = _buttonUnlock.active = isLocked;
        // The button was just made visible for a locked figure; a reason hides it again and puts
        // the explanation in its text.
        string? reason = unlockItem is { } key ? missing(key) : null;
        _unlockText.active = reason != null;
        if (reason != null)
        {
            _unlockText.text = reason;
            _buttonUnlock.active = false;
        }
        // The shift for a locked figure is added to every cell, the empty ones too, so that the
        // whole field changes.
        _bubblesField.reloadPanelData([.. cellTypes(BubblesFigures.cells(combination), isLocked ? BubblesObjectIcon.LOCKED : 0).Cast<object?>()]);
        _bubblesField.refreshPageContent();
        base.onRefresh();
    }

    /// <summary>Why it can't be learnt yet.</summary>
    private static string? missing(ItemMeta key)
    {
        var player = LarkmoorUserManager.instance.specificProjectGameUser;
        // Requirements come as negative numbers and are turned round here: -3 means level 3, and a
        // player at 2 gets the text. This test comes first, so a player who lacks both levels is
        // told only of this one.
        if (-LarkmoorGameShopUtils.instance.getRequiredVipLevel(key, Command.CREATE) is var vip && player.vipLevel < vip)
            return StringHelper.TryFormat(GameContext.text["BubblesVipLevelUnlockText"], vip);
        return -GameContext.gameShopUtils.getRequiredLevel(key, Command.CREATE) is var level && player.level < level
            ? StringHelper.TryFormat(GameContext.text["BubblesLevelUnlockText"], level) : null;
    }

    /// <summary>The figure in the middle of the little field, row by row.</summary>
    public static IEnumerable<int> cellTypes(List<List<int>> figure, int added)
    {
        // A figure of 3 rows by 3 gives top 1 and left 2, so it fills rows 1 to 3 and columns 2 to
        // 4. One of 2 by 2 starts at the same corner and sits a little up and left. The width is
        // that of the first row.
        int top = (Y_PANEL / 2) - (figure.Count / 2), left = (X_PANEL / 2) - (figure.Count == 0 ? 0 : figure[0].Count / 2);
        for (int y = 0; y < Y_PANEL; y++)
        {
            // Positions outside the figure, negative ones included, read as 0, so short rows need
            // no care and a figure larger than the field is cut off at its edges.
            for (int x = 0; x < X_PANEL; x++)
                yield return (figure.ElementAtOrDefault(y - top)?.ElementAtOrDefault(x - left) ?? 0) + added;
        }
    }

    /// <summary>What costs nothing, or only garlands, is there at once.</summary>
    private void unlock()
    {
        if (unlockItem is not { } key)
            return;
        var costs = UnlockPrice.costs(key);
        // Bought without a window only if nothing, or just the VIP level, is left to pay and no
        // requirement reports an error. If the purchase then fails, the window opens after all.
        if (costs is [] or [{ meta.itemName: "vip_level" }] && UnlockPrice.of(key).errors.Count == 0 && UnlockPrice.tryBuy(key))
            return;
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.BubblesBuildingUnlockWindow, new() { ["target"] = key });
    }
}

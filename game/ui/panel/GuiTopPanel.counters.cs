/*
 * Shows experience, level, coins, gold, energy and warmth as numbers and bars, and supplies the
 * hints for them. Each update method passes its value to a HudCounter, and rewrites text and bar
 * when take reports that this is needed. initCounters must run before the first update, because it
 * creates the counters and measures the full bars. updateGuiPanelsOnAction feeds the methods, for
 * most values after subtracting what is still flying to the counter.
 */
namespace larkmoor.ui.panel;

// What the player owns.
public sealed partial class GuiTopPanel
{
    private const float BOUNCE_TIME = 0.4f;
    private const float BOUNCE_SCALE = 1.06f;
    private const float BOUNCE_STEP = 1.02f;

    [Element("pnlLeft/pnlExp")] private readonly IZephObject _expPanel = null!;
    [Element("pnlExp/TextField")] private readonly ITextFieldZephObject _expText = null!;
    [Element("ExpIndicator")] private readonly IZephObject _expBar = null!;
    [Element("currency_icon_start")] private readonly IZephObject _levelStar = null!;
    [Element("currency_icon_start/TextField")] private readonly ITextFieldZephObject _levelText = null!;
    [Element("vip_level_icon")] private readonly IZephObject _vipIcon = null!;
    [Element("pnlMiddle/EnergyIndicator")] private readonly IZephObject _energyBar = null!;
    [Element("currency_icon_energy")] private readonly IZephObject _energyIcon = null!;
    [Element("pnlMiddle/TextField")] private readonly ITextFieldZephObject _energyText = null!;
    [Element("warmPanel")] private readonly IZephObject _warmPanel = null!;
    [Element("WarmEnergyIndicator")] private readonly IZephObject _warmBar = null!;
    [Element("warmBigIcon")] private readonly IZephObject _warmBigIcon = null!;
    [Element("WarmText")] private readonly ITextFieldZephObject _warmText = null!;
    [Element("pnlCoins")] private readonly IZephObject _coinsPanel = null!;
    [Element("currency_icon_coins")] private readonly IZephObject _coinsIcon = null!;
    [Element("pnlCoins/TextField")] private readonly ITextFieldZephObject _coinsText = null!;
    [Element("pnlDiamonds")] private readonly IZephObject _goldPanel = null!;
    [Element("currency_icon_diamonds")] private readonly IZephObject _goldIcon = null!;
    [Element("pnlDiamonds/TextField")] private readonly ITextFieldZephObject _goldText = null!;

    /// <summary>
    /// They also hold the exact value for the hints, where the text on the bar may be shortened.
    /// </summary>
    private HudCounter _exp = null!, _coins = null!, _gold = null!, _energy = null!, _warm = null!;
    /// <summary>
    /// The starting value marks that no level has been shown yet, so the first one is written
    /// without a bounce.
    /// </summary>
    private long _level = HudCounter.UNINITIALIZED;
    private float expIndicatorStartWidth, energyIndicatorStartWidth, warmIndicatorStartWidth;

    /// <summary>
    /// The widths must be taken while the bars still have their full length. Measured after a fill,
    /// a half-filled bar would count as a full one from then on.
    /// </summary>
    private void initCounters()
    {
        (_exp, _coins, _gold, _energy, _warm) = (new(_expPanel), new(_coinsPanel), new(_goldPanel), new(pnlMiddle), new(_warmPanel));
        (expIndicatorStartWidth, energyIndicatorStartWidth, warmIndicatorStartWidth) = (_expBar.width, _energyBar.width, _warmBar.width);
    }

    /// <summary>
    /// Up to 999,999 the amount is written in full, and 1,000,000 is the first to be shortened.
    /// </summary>
    public void updateCoins(long value)
    {
        if (isInitialized && _coins.take(value))
            _coinsText.text = shorten(value, 999_999);
    }

    /// <summary>
    /// The limit is lower than for coins: 99,999 is written in full, 100,000 is shortened.
    /// </summary>
    public void updatePremiumCurrency(long value)
    {
        if (isInitialized && _gold.take(value))
            _goldText.text = shorten(value, 99_999);
    }

    /// <summary>
    /// With 12 of 30 the text is "12/30" and the bar is filled to 0.4. Subtracting what is in
    /// flight can take the value below zero, and the text then shows 0.
    /// </summary>
    public void updateEnergy(long value, long maximum)
    {
        if (!isInitialized || !_energy.take(value, maximum))
            return;
        _energyText.text = $"{shorten(Math.Max(value, 0), 9999)}/{number(maximum)}";
        fill(_energyBar, energyIndicatorStartWidth, value, maximum);
    }

    public void updateWarmPanel(long value, long maximum)
    {
        if (!isInitialized || !_warm.take(value, maximum))
            return;
        // Goes through the short form whatever its size, unlike energy, which is written in full
        // up to 9999.
        _warmText.text = $"{NumberHelper.formatToShortForm(Math.Max(value, 0))}/{number(maximum)}";
        fill(_warmBar, warmIndicatorStartWidth, value, maximum);
    }

    public void updateExp(long experience, int level)
    {
        // take stands first so that the counter receives the experience in any case. A new level
        // with unchanged experience still has to pass, because the bar's start and end move with
        // it.
        if (!isInitialized || (!_exp.take(experience) && level == _level))
            return;
        // Hops when a level already shown rises, not when the first one is filled in.
        if (_level != HudCounter.UNINITIALIZED && level > _level)
            bounceTween(_expPanel, BOUNCE_TIME);
        _level = level;
        _levelText.text = number(level);
        if (managers.levelUpManager is not { } levels)
            return;
        // Experience counts from the very beginning, so the bar needs the level's own share. With
        // start 1000, end 1500 and experience 1200 the text is "1200/1500", and the bar shows 200
        // of 500, or 0.4. Experience beyond the end is cut to it, which keeps the bar at full.
        long start = levels.currentLevelExperience, end = levels.experienceToNextLevel;
        _expText.active = !levels.isLevelReached;
        _expText.text = $"{number(Math.Min(experience, end))}/{number(end)}";
        long gained = levels.isLevelReached ? end - start : Math.Min(experience, end) - start; // who has come all the way has a full bar
        fill(_expBar, expIndicatorStartWidth, gained, end - start);
    }

    private static string number(long value) => value.ToString(CultureInfo.InvariantCulture);

    private static string shorten(long value, long longest) => value > longest ? NumberHelper.formatToShortForm(value) : number(value);

    /// <summary>
    /// The cast keeps 3 of 4 from becoming 0 in whole-number division. With a maximum of 0 nothing
    /// is divided: the bar is full if there is any value and empty otherwise.
    /// </summary>
    private static void fill(IZephObject bar, float fullWidth, long value, long maximum) =>
        bar.fillTo(fullWidth, maximum > 0 ? (float)value / maximum : value > 0 ? 1 : 0);

    /// <summary>
    /// Grows for half the time and shrinks for the other half. Other tweens of the element are
    /// ended first, so that two hops don't pull at its scale together; the new hop starts from
    /// whatever scale the old one left.
    /// </summary>
    public static void bounceTween(IZephObject element, float time)
    {
        ZephTween.killAllOf(element);
        ZephTween.to(element, grow, time / 2, () => ZephTween.to(element, shrink, time / 2));

        // Each step aims 2 percent above the present scale, so growth adds up from step to step.
        // It stops once 1.06 is reached; a step begun just below that ends at no more than about
        // 1.08.
        void grow(ZephTween tween)
        {
            if (element.scaleX < BOUNCE_SCALE)
                scale(tween, BOUNCE_STEP * element.scaleX, BOUNCE_STEP * element.scaleY);
        }

        void shrink(ZephTween tween) => scale(tween, 1, 1);

        void scale(ZephTween tween, float toX, float toY) => element.setScale(
            tween.getTweenValue(element.scaleX, toX, ZephTween.EaseType.easeInQuad),
            tween.getTweenValue(element.scaleY, toY, ZephTween.EaseType.easeInQuad), 1);
    }

    // ---- what the pointer learns ----

    private void explainCounters()
    {
        // The hint is handed over as a method, so its text needn't be fixed here. The method is
        // bound to the manager that exists at this moment, for energy and warmth alike.
        foreach (var element in (IZephObject[])[_energyIcon, _energyText])
            _buttons.addHint(element, managers.energyManager.getTimerTooltip, Align.LowerLeft, true);
        foreach (var element in (IZephObject[])[_warmBigIcon, _warmText])
            _buttons.addHint(element, managers.warmManager.getTimerTooltip, Align.LowerLeft, true);
        foreach (var element in (IZephObject[])[_coinsText, _coinsIcon])
            _buttons.addHint(element, getCoinsHint, Align.LowerLeft);
        foreach (var element in (IZephObject[])[_goldText, _goldIcon])
            _buttons.addHint(element, getGoldHint, Align.LowerLeft);
        foreach (var element in (IZephObject[])[_expText, _expBar]) // at the last level the text is away
            _buttons.addHint(element, getExpHint, Align.LowerRight);
    }

    public string getCoinsHint() => $"{GameContext.text["coins"]}: {number(_coins.value)}\n{GameContext.text["coinsHelpDesc"]}";
    public string getGoldHint() => $"{GameContext.text["gold"]}: {number(_gold.value)}\n{GameContext.text["goldHelpDesc"]}";

    public string getExpHint()
    {
        // A missing level manager gives the same text as the last level.
        if (managers.levelUpManager is not { isLevelReached: false } levels)
            return GameContext.text["uiMaxLevelIsReached"];
        // With 1500 needed and 1200 on the counter, 300 remain. The counter's value leaves out
        // experience still in flight, so the hint agrees with the bar; the lower bound of 0 avoids
        // a negative remainder.
        return $"{GameContext.text["exp"]}\n{StringHelper.TryFormat(GameContext.text["uiToNextLevel"], number(Math.Max(levels.experienceToNextLevel - _exp.value, 0)))}";
    }
}

/*
 * Fills one card of SelectFarmWindow with a farm's name, money, level, experience and age, and
 * carries out the choice when its button is clicked. The farm comes from IconDataEntity, and
 * onRefresh writes it into the view.
 */
namespace larkmoor.ui.windows.login.icons;

/// <summary>A farm that the player can go on with.</summary>
public sealed class SelectFarmWindowIcon : GameItemIconBase
{
    [Element] private readonly IZephObject ButtonPlay = null!;
    [Element("exp_bar")] private readonly IZephObject ExpBar = null!;
    [Element] private readonly ITextFieldZephObject TextTitle = null!;
    [Element] private readonly ITextFieldZephObject TextLevel = null!;
    [Element] private readonly ITextFieldZephObject TextUpdated = null!;
    [Element] private readonly ITextFieldZephObject TextExp = null!;
    [Element] private readonly ITextFieldZephObject TextPremium = null!;
    [Element] private readonly ITextFieldZephObject TextCoins = null!;

    private float _fullBar;

    private FarmInfo? farmInfo => IconDataEntity as FarmInfo;

    protected override void initResourcesIcon()
    {
        // Read before the first fillTo, which may change the width that stands for a full bar.
        _fullBar = ExpBar.width;
        ButtonHelper.setupButton(ButtonPlay, onClick, GameContext.text["uiWallPlayText"]);
    }

    public override void onRefresh()
    {
        base.onRefresh();
        // Without a farm the card keeps its texts as they are.
        if (farmInfo is not { } farm)
            return;
        TextTitle.text = farm.name ?? "";
        TextCoins.text = NumberHelper.formatToShortForm(farm.coins);
        TextPremium.text = NumberHelper.formatToShortForm(farm.gold);
        TextLevel.text = farm.level.ToString(CultureInfo.InvariantCulture);
        showExperience(farm);
        showAge(farm);
    }

    private void showExperience(FarmInfo farm)
    {
        var levels = GameContext.gameManager.levelUpManager;
        // The bar covers the current level only, while the text shows totals. With 100 needed
        // before, 300 next and 150 reached, the text reads 150/300 and the bar stands at 50/200, a
        // quarter.
        long previous = levels.getExperienceRequiredForLevel(farm.level - 1), next = levels.getExperienceRequiredForLevel(farm.level);
        TextExp.text = $"{NumberHelper.formatToShortForm(farm.exp)}/{NumberHelper.formatToShortForm(next)}";
        // If the next level needs no more than the previous one, the bar is full and a division by
        // zero is avoided. The cast keeps the division from being cut to 0 or 1, and the clamp
        // holds experience outside the level within the bar.
        float share = next > previous ? Math.Clamp((farm.exp - previous) / (float)(next - previous), 0, 1) : 1;
        ExpBar.fillTo(_fullBar, share);
    }

    /// <summary>The farm of this very moment has no age.</summary>
    private void showAge(FarmInfo farm)
    {
        // Whole seconds, the rest is cut off: 5999 ms count as 5. If the formatter returns only
        // blanks for them, the line is hidden.
        long seconds = (GameRoot.current.clock.milliseconds - farm.lastUpdatedAtMs) / 1000;
        string age = Date.getFormattedTimeTickString(seconds, DateFormattedTimeType.MISS_SEC).Trim();
        TextUpdated.active = age != "";
        TextUpdated.text = StringHelper.TryFormat(GameContext.text["farm_last_updated"], age);
    }

    public void onClick()
    {
        // Read before closing, so that the callback doesn't depend on what the card holds
        // afterwards. isChosen is set before closeWindow, so whoever reacts to the closing already
        // sees the choice; onSelect runs last.
        var chosen = farmInfo?.onSelect;
        (parentWindow as SelectFarmWindow)?.isChosen = true;
        parentWindow?.closeWindow();
        chosen?.Invoke();
    }
}

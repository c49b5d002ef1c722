/*
 * Writes its one text at construction, in capitals by the current culture, and gives the base a
 * null card, so nothing here may use one.
 */
namespace larkmoor.businesslogic.achievements.views.part;

/// <summary>For an achievement with all of its medals.</summary>
public sealed class CompleteAchievementContainer : AchievementContainer
{
    [Element] private readonly ITextFieldZephObject TextCompleteView = null!;

    public CompleteAchievementContainer(UIWindow parent, IZephObject view) : base(parent, view, null) =>
        TextCompleteView.text = GameContext.text["completed"].ToUpper(CultureInfo.CurrentCulture);
}

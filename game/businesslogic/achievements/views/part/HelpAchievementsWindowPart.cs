/*
 * Sets the help text once, when the page is built; everything else is left to HelpWindowPartBase.
 */
namespace larkmoor.businesslogic.achievements.views.part;

/// <summary>What medals are for.</summary>
public sealed class HelpAchievementsWindowPart : HelpWindowPartBase
{
    [Element] private readonly ITextFieldZephObject TextDesc1 = null!;

    public HelpAchievementsWindowPart(UIWindow parentWindow, IZephObject movie) : base(parentWindow, movie) => TextDesc1.text = GameContext.text["achievementsHelpText"];
}

/*
 * Fills the card of a locked achievement, greyed, with what it requires as the picture's text. The
 * help button switches on the card's help parameter, and the locked label is set once at
 * construction.
 */
using larkmoor.businesslogic.achievements.views.icons;

namespace larkmoor.businesslogic.achievements.views.part;

/// <summary>For an achievement that can't be begun yet.</summary>
public sealed class LockedAchievementContainer : AchievementContainer
{
    [Element("BottomContainerView/TextLockedView")] private readonly ITextFieldZephObject TextLockedView = null!;
    [Element] private readonly IZephObject HelpButtonView = null!;

    public LockedAchievementContainer(UIWindow parent, IZephObject view, AchievementsListItemIcon card) : base(parent, view, card)
    {
        ButtonHelper.setupButton(HelpButtonView, () => card.setNeedHelpParam(true));
        TextLockedView.text = GameContext.text["uiNotAvailableUpperCase"];
    }

    protected override bool isGrey => true;
    /// <summary>
    /// Without data the text is empty, not null.
    /// </summary>
    protected override string? pictureText => data?.getAchievementRequiredText() ?? "";
}

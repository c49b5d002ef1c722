/*
 * Shows, greyed, what a locked achievement requires. The constructor sets the locked label, and
 * draw writes the requirement from the data it gets. The close button, a click on the picture and
 * removal from the scene all end in forgetHelp.
 */
using engine.core.managers.achievements.uidata;
using larkmoor.businesslogic.achievements.views.icons;

namespace larkmoor.businesslogic.achievements.views.part;

/// <summary>What opens an achievement.</summary>
public sealed class LockedInfoAchievementContainer : AchievementContainer
{
    [Element("CenterContainerView/TextAchievInfoView")] private readonly ITextFieldZephObject TextAchievInfoView = null!;
    [Element("BottomContainerView/TextLockedView")] private readonly ITextFieldZephObject TextLockedView = null!;
    [Element] private readonly IZephObject CloseButtonView = null!;

    public LockedInfoAchievementContainer(UIWindow parent, IZephObject view, AchievementsListItemIcon card) : base(parent, view, card)
    {
        ButtonHelper.setupButton(CloseButtonView, forgetHelp);
        TextLockedView.text = GameContext.text["uiNotAvailableUpperCase"];
    }

    protected override bool isGrey => true;

    protected override void onPictureClick() => forgetHelp();

    protected override void draw(AchievementIconData achievement) => TextAchievInfoView.text = achievement.getAchievementRequiredText();

    protected override void onRemoveFromScene()
    {
        // Covers the case where the container goes without the player having closed the help; it
        // runs before the base does its own removal.
        forgetHelp();
        base.onRemoveFromScene();
    }
}

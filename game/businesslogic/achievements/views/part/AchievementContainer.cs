using engine.core.managers.achievements.uidata;
using larkmoor.businesslogic.achievements.views.icons;

namespace larkmoor.businesslogic.achievements.views.part;

/// <summary>One of the faces of an achievement's card: its name, its picture, and what a tap on the picture does.</summary>
public abstract class AchievementContainer : WindowPart
{
    [Element("ImageAnchorMask/AchievAnchorView")] private readonly PictureSlot _picture = null!;
    [Element("CenterContainerView/TextAchievNameView")] private readonly ITextFieldZephObject _name = null!;

    protected AchievementContainer(UIWindow parent, IZephObject view, AchievementsListItemIcon? card) : base(parent, view)
    {
        this.card = card;
        initResources();
        if (card != null)
            ButtonHelper.setupSilentButton(_picture.view, () => onPictureClick());
        if (GameContext.popupsController is not { } popups || pictureText == null)
            return;
        var popup = popups.creatPopupText(_picture.view, () => pictureText ?? "", Align.UpperRight, false, 0);
        popup.attachPopup(UIContext.popups);
    }

    protected AchievementsListItemIcon? card { get; }
    public AchievementIconData? data { get; private set; }

    protected override bool needSubscribeForParentRefresh => false;

    /// <summary>What the player can't have yet is grey.</summary>
    protected virtual bool isGrey => false;

    /// <summary>What the picture says under the pointer; none has no such text.</summary>
    protected virtual string? pictureText => null;

    protected virtual void onPictureClick() => card!.setNeedHelpParam(true);

    protected override void onSetup(object? data)
    {
        base.onSetup(data);
        this.data = data as AchievementIconData;
    }

    public override void onRefresh()
    {
        if (data is not { } achievement)
            return;
        _name.text = achievement.name;
        _picture.show(achievement.getCurrentTask().achievementIconPath);
        _picture.grey = isGrey;
        draw(achievement);
    }

    protected virtual void draw(AchievementIconData achievement)
    {
    }

    /// <summary>A window that is opened again shows no open help.</summary>
    protected void forgetHelp()
    {
        if (data != null)
            card?.setNeedHelpParam(false);
    }
}

/*
 * Lets the player choose between the male and female avatar; a click goes through choose to the
 * customization manager, whose answer onRefresh then marks. The bare name instance is that
 * manager's, reached through the static using.
 */
using static larkmoor.businesslogic.avatar.controllers.AvatarCustomizationManager;

namespace larkmoor.businesslogic.avatar.views.parts;

/// <summary>Two cards, of which the player is one.</summary>
public sealed class AvatarCustomizationGenderPart : WindowPart
{
    [Element("Male")] private readonly IZephObject _maleView = null!;
    [Element("Male/SelectedIcon")] private readonly IZephObject _maleSelectedIconView = null!;
    [Element("Female")] private readonly IZephObject _femaleView = null!;
    [Element("Female/SelectedIcon")] private readonly IZephObject _femaleSelectedIconView = null!;

    public AvatarCustomizationGenderPart(UIWindow parent, IZephObject view) : base(parent, view)
    {
        ButtonHelper.setupButton(_maleView, () => choose(AvatarGenderType.MALE));
        ButtonHelper.setupButton(_femaleView, () => choose(AvatarGenderType.FEMALE));
    }

    private void choose(AvatarGenderType gender)
    {
        instance.setAvatarGender(gender);
        // Comes after the change, because onRefresh reads avatarIsMale anew; exactly one of the
        // two marks is lit.
        refresh();
    }

    public override void onRefresh() => (_maleSelectedIconView.active, _femaleSelectedIconView.active) = (instance.avatarIsMale, !instance.avatarIsMale);
}

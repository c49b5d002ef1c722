using larkmoor.gameobjects.objects;

namespace larkmoor.businesslogic.avatar.controllers;

/// <summary>What the player's figure wears. Until the wardrobe opens it is what everybody starts in.</summary>
public class AvatarCustomizationManager
{
    public static AvatarCustomizationManager instance => GameRoot.single<AvatarCustomizationManager>();

    /// <summary>Names of the models that make up the player's look.</summary>
    /// <param name="avatar">The figure's record.</param>
    /// <param name="isMale">Whose set.</param>
    /// <param name="fake">With what is being tried on.</param>
    public virtual string[] getCurrentBodyPartUrl(ItemMeta avatar, bool isMale, bool fake) => getDefaultBodyPartUrl(avatar, isMale);

    public static string[] getDefaultBodyPartUrl(ItemMeta avatar, bool isMale) => GameAvatarBase.partsIn(isMale ? avatar.skinM : avatar.skinF);

    public virtual void startCustomization()
    {
    }
}

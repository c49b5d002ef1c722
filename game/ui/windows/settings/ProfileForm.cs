using larkmoor.businesslogic.avatar.controllers;

namespace larkmoor.ui.windows.settings;

/// <summary>
/// How the player is called, and as whom he works, wherever that can be changed. It counts when it is saved, and stays on this device;
/// as whom he works is also told to the wardrobe.
/// </summary>
public sealed class ProfileForm
{
    private const float OVER_ALPHA = 0.05f;

    private readonly ITextFieldZephObject _nameField;
    private readonly Checkbox _male;
    private readonly Checkbox _female;
    private readonly TextInput _name;

    public ProfileForm(IZephObject male, IZephObject female, ITextFieldZephObject nameField, ITextFieldZephObject placeholder, IZephObject clear)
    {
        _nameField = nameField;
        (_male, _female) = (makeBox(male, "settingsGenderMale"), makeBox(female, "settingsGenderFemale"));
        _male.onValueChanged += isChecked => uncheck(_female, isChecked);
        _female.onValueChanged += isChecked => uncheck(_male, isChecked);
        placeholder.text = GameContext.text["settingsYourNamePlaceholder"];
        _name = new TextInput(nameField, placeholder, clear);
        nameField.accepts = PlayerName.fits;
        _name.onClear += () => placeholder.text = profile.defaultFullName;
    }

    /// <summary>The player has finished his name with the enter key.</summary>
    public event Action<string>? onEnter { add => _name.onEnter += value; remove => _name.onEnter -= value; }

    private static SocialProfile profile => GameContext.gameManager.userManager.player.profile;
    private static AvatarCustomizationManager wardrobe => AvatarCustomizationManager.instance;

    public int gender => _female.value ? SocialProfile.SEX_FEMALE : _male.value ? SocialProfile.SEX_MALE : SocialProfile.SEX_UNDEFINED;
    public string name => _name.text;

    private static Checkbox makeBox(IZephObject view, string textKey)
    {
        (view.findChildByName("TextCheckbox") as ITextFieldZephObject)?.text = GameContext.text[textKey];
        return new Checkbox(view, false, OVER_ALPHA);
    }

    private static void uncheck(Checkbox other, bool because)
    {
        if (because)
            other.value = false;
    }

    public void show()
    {
        int sex = wardrobe.isEnabled && profile.sex > 0 ? (int)wardrobe.avatarGender : profile.sex; // who has never said it finds neither ticked
        (_female.value, _male.value) = (sex == SocialProfile.SEX_FEMALE, sex == SocialProfile.SEX_MALE);
        bool hasName = !string.IsNullOrEmpty(profile.firstName);
        if (hasName)
            LanguageHelper.setCorrectNotTranslatedProperty(_nameField, profile.originalFullName);
        _name.text = hasName ? profile.fullName : "";
    }

    /// <summary>What is left empty is again what the player came with.</summary>
    public void save(string fullName)
    {
        if (gender == SocialProfile.SEX_UNDEFINED)
            profile.restoreDefaultState("sex");
        else
            profile.sex = gender;
        if (wardrobe.isEnabled && gender != SocialProfile.SEX_UNDEFINED)
            wardrobe.setAvatarGender((AvatarCustomizationManager.AvatarGenderType)gender);
        bool isSameName = fullName == profile.fullName;
        if (fullName == "")
            profile.restoreDefaultState("fullName");
        else if (!isSameName) // a network may know more names of him than he can write here
            profile.fullName = fullName;
        var storage = GameContext.localStorageProvider;
        storage.userProfile = isSameName ? FarmersNames.keepIn(profile.dumpJSON(), storage.userProfile) : profile.dumpJSON();
    }
}

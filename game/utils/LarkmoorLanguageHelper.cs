namespace larkmoor.utils;

public class LarkmoorLanguageHelper : LanguageHelper
{
    /// <summary>Speaks of the player as the player's figure looks.</summary>
    public static string replaceSelectorForCurrentGender(string text, string selector) =>
        replaceSelector(text, selector, AvatarManager.instance.currentAvatar?.isMale == true ? 1 : 0);
}

/*
 * Enters the wardrobe's manager, commands and button in the game's feature book. A click on the
 * button runs open, which either explains why the wardrobe is closed or starts the customization.
 */
namespace larkmoor.businesslogic.avatar;

/// <summary>The wardrobe.</summary>
public sealed class AvatarCustomization : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.avatarCustomization, () => AvatarCustomizationManager.instance);
        book.commands(AvatarCustomizationManager.commands);
        book.button(new("AvatarCustomizationButton", open)
        {
            icon = "icon_wardrobe", place = 7, window = LarkmoorWindowProvider.AvatarCustomizationWindow, label = "hudWardrobe", hint = "hudWardrobe", level = 5,
        });
    }

    private static void open()
    {
        // The checks go from general to personal: a wardrobe that is switched off says so even to
        // a player whose level is too low, and the required level is named only when it is the
        // sole obstacle.
        var (wardrobe, text) = (AvatarCustomizationManager.instance, GameContext.text);
        if (!wardrobe.isEnabled)
            say(text["toolTipComingSoon"]);
        else if (!wardrobe.isEnoughLevel)
            say($"{text["UIlevelAccessMessage"]}\n{StringHelper.TryFormat(text["not_enough_level"], $"{wardrobe.requiredLevelToPlay}")}");
        else
            wardrobe.startCustomization();

        static void say(string words) => LarkmoorWindowProvider.instance.showDidozoDialogWindow(words);
    }
}

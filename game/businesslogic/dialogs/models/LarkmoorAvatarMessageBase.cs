using engine.core.managers.dialogs;

namespace larkmoor.businesslogic.dialogs.models;

/// <summary>What is said to him may differ from what is said to her: "[sex:farmer's wife|farmer]".</summary>
public sealed class LarkmoorAvatarMessageBase(string? text, ItemMeta? avatar) : AvatarMessageBase(text, avatar)
{
    public override string text => LanguageHelper.replaceSelector(_text, "sex", AvatarManager.instance.currentAvatar?.isMale == true ? 1 : 0);
}

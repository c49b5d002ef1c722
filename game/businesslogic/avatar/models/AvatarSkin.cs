/*
 * Keeps the sex code and the model meta behind an avatar's look; load fills both, and setSex
 * replaces the code alone.
 */
using engine.core.xml;

namespace larkmoor.businesslogic.avatar.models;

/// <summary>How an avatar looks.</summary>
public class AvatarSkin
{
    private const int MALE = 2;

    public int sex { get; private set; }
    public Json? meta { get; private set; }
    public bool isMale => sex == MALE;

    /// <summary>The player has changed his mind.</summary>
    public void setSex(int code) => sex = code;

    public void load(XmlElement? element, ItemMeta itemMeta)
    {
        // A missing or unreadable attribute keeps the earlier code, 0 on a fresh object, which
        // isMale takes as false.
        if (element != null && element.hasAttribute("sex") && int.TryParse(element.getAttribute("sex").value, out int read))
            sex = read;
        meta = GameContext.dynamicConfig.getModelMeta(itemMeta.meta ?? "");
    }
}

namespace engine.core.sound;

/// <summary>People murmur when their words appear: one learns to know them by their voices.</summary>
public static class Speech
{
    private const string VOICE = "speech_";

    /// <summary>Nobody talks while another one does.</summary>
    private static readonly object _floor = new();

    public static void murmur(ItemMeta? speaker)
    {
        if (speaker != null)
            GameContext.sound?.playSoundOnObject(_floor, voiceOf(speaker));
    }

    /// <summary>Who has none of his own speaks as people do.</summary>
    public static SoundEntity? voiceOf(ItemMeta speaker) =>
        Sounds.getByName(VOICE + speaker.itemName) ?? Sounds.getByName(VOICE + (speaker.sex == SocialProfile.SEX_FEMALE ? "woman" : "man"));
}

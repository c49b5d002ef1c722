using larkmoor.businesslogic.ai.charactersai;

namespace larkmoor.gameobjects.objects;

/// <summary>Somebody whom the story has made a friend. He drops in, looks after what is dear to him, and goes home.</summary>
public class StoryGuest(int typeId) : GameAvatarBase(typeId)
{
    /// <summary>He walks in from the road, however long that takes.</summary>
    public override int teleportThreshold => 200;

    public override string descriptionText => meta.descriptionText ?? "";

    /// <summary>He says hello.</summary>
    public override void executeSmartAction(ParametersCollection? parameters = null) => (ai as FriendAi)?.greet();
}

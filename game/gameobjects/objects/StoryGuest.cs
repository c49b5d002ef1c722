using larkmoor.businesslogic.ai.charactersai;
using larkmoor.businesslogic.guests.controllers;

namespace larkmoor.gameobjects.objects;

/// <summary>Somebody whom the story has made a friend. He drops in, looks after what is dear to him, and goes home.</summary>
public class StoryGuest(int typeId) : GameAvatarBase(typeId)
{
    /// <summary>He walks in from the road, however long that takes.</summary>
    public override int teleportThreshold => 200;

    public override string descriptionText => meta.descriptionText ?? "";

    /// <summary>As in his portrait: who speaks from a window in a scarf doesn't walk about without it.</summary>
    protected override string? clothes => GameContext.gameManager.seasonsManager.isGlobalWinter && meta.skinFWinter is { Length: > 0 } warm ? warm : base.clothes;

    /// <summary>He comes by himself.</summary>
    protected override bool isAwaited => false;

    /// <summary>He says hello, and what he has heard on the way.</summary>
    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (ai is not FriendAi friend)
            return;
        friend.greet();
        if (Tidings.all is { Count: > 0 } news)
            LarkmoorWindowProvider.instance.showCharacterDialogWindow(typeId, news);
    }
}

using larkmoor.businesslogic.avatar.controllers.actions;

namespace larkmoor.businesslogic.avatar;

/// <summary>The farmer, who walks to his work.</summary>
public sealed class Heroes : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.avatar, () => AvatarManager.instance);
        book.command<AvatarMove>();
    }
}

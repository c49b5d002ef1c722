/*
 * Registers the two commands of posts that give presents: sending an item does nothing for a
 * target that isn't a PostWithGiftObject, while fetching the reward is left to the target itself.
 */
using engine.core.actionProcessor.actions.objects;

namespace larkmoor.businesslogic.objects;

/// <summary>Posts that give a present for what they get.</summary>
public sealed class Posts : GameFeature
{
    public override void fill(GameFeatures book) => book.commands(
        ObjectCommands.onObject(LarkmoorCommand.PWG_SEND_ITEM, (obj, action) => (obj as PostWithGiftObject)?.processLocalSendItem(action)),
        ObjectCommands.onObject(LarkmoorCommand.PWG_GET_REWARD, (obj, action) => obj.processLocalGetReward(action)));
}

/*
 * Passes executeSmartAction on to the base when the quest named in meta allows it; otherwise a
 * character says why not, and no chop is started.
 */
namespace larkmoor.gameobjects.objects;

/// <summary>A tree that only falls for a quest.</summary>
public class WildObjectBeechTree(int typeId) : WildObjectBase(typeId)
{
    private const int SPEAKER = 190014;

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        IFarmFacts farm = FarmFacts.instance;
        // A requiredTask below 1 means that no quest is needed.
        if (meta.requiredTask < 1 || farm.isQuestActive(meta.requiredTask) || farm.isQuestCompleted(meta.requiredTask))
            base.executeSmartAction(parameters);
        else
            GameContext.windowsManager.windowProvider.showCharacterDialogWindow(SPEAKER, GameContext.text["beechTreeCantPickMsg"]);
    }
}

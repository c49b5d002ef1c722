using engine.core.xml;

namespace larkmoor.gameobjects.objects;

/// <summary>
/// A place where something can be built. Every farm has it as soon as it is due, so the server keeps nothing of it until the player
/// has built there.
/// </summary>
public class CreatableBuildingPlaces(int typeId) : BuildingBase(typeId)
{
    private bool isTaskCompleted => meta.requiredTask == 0 || farm.isQuestCompleted(meta.requiredTask);

    public override void loadObjectInfo(XmlElement element)
    {
    }

    public override bool isReadyToBuild => base.isReadyToBuild && isTaskCompleted;

    public override void executeSmartActionInner(ParametersCollection? parameters)
    {
        if (farm.level < requiredLevel)
        {
            string level = StringHelper.TryFormat(GameContext.text["not_enough_level"], $"{requiredLevel}");
            windows.showDidozoDialogWindow($"{description}\n{descriptionText}\n{level}");
        }
        else if (meta.requiredTask > 0 && !isTaskCompleted)
        {
            windows.showDidozoDialogWindow(taskIsMissing);
        }
        else if (string.IsNullOrEmpty(meta.produceOnClick))
        {
            base.executeSmartActionInner(parameters);
        }
        else
        {
            completeBuild();
        }
    }

    protected string taskIsMissing => string.IsNullOrEmpty(meta.descriptionTextLocked)
        ? TaskHelper.questFirst(meta.requiredTask)
        : meta.descriptionTextLocked;

    public override void completeBuild() => tryCompleteBuild();

    /// <returns>Whether the command was taken.</returns>
    protected bool tryCompleteBuild() =>
        farm.level >= requiredLevel && isReadyToBuild && enqueue(LarkmoorCommand.COMPLETE_BUILD, ("typeID", typeId));
}

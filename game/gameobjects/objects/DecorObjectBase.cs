using System.Text.RegularExpressions;
using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;

namespace larkmoor.gameobjects.objects;

/// <summary>Stands there and looks good.</summary>
public partial class DecorObjectBase(int typeId) : ObjectBase(typeId)
{
    /// <summary>What blocks the way tells about itself; over everything else the farmer walks.</summary>
    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (!meta.passable)
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(getCanBeMovedTooltipForJapanese($"{description}\n{descriptionText}"));
        else if (AvatarManager.instance.currentAvatar is { } avatar && GameContext.gameManager.tutorManager.isCompletedBaseTutor)
            queue.enqueueActionWithObject(LarkmoorCommand.AVATAR_MOVE, middle(avatar), avatar);
    }

    private URLVariables middle(ObjectBase avatar) => new()
    {
        ["avatar_id"] = $"{avatar.objectDBID}",
        ["x"] = $"{x + (baseWidth - 1) / 2}",
        ["y"] = $"{y + (baseHeight - 1) / 2}",
    };

    /// <summary>A house is more than what stands behind it.</summary>
    public override bool answersTap => isBuilding || base.answersTap;

    public override string model3dPath => model3dName == "" ? "" : $"decor/{familyOf(model3dName)}/";

    // ---- on somebody else's farm it may be what the player looks for ----

    public override ObjectBaseTooltipType clickTooltipType => isOwnFarm ? base.clickTooltipType : ObjectBaseTooltipType.ClickTooltip;

    public override ObjectBaseClickTooltipDescriptor? getClickTooltipDescriptor(UserActionBase? userAction) =>
        isOwnFarm ? base.getClickTooltipDescriptor(userAction) : LarkmoorGameManager.instance.hiddenDecorManager.getDecorClickTooltipDescriptor(this);

    /// <summary>"bench" for "bench_2r90".</summary>
    public static string familyOf(string modelName) => variant().Replace(modelName, "");

    [GeneratedRegex(@"_\d+\w*")]
    private static partial Regex variant();
}

/*
 * Chooses the words that a building shows in its window and popup, and the folder that its models
 * lie in. The phrases about building go through textOf, which picks one of three text keys from
 * meta, so a new phrase needs a key for each of the three. An unfinished building adds to its
 * popup either the level that is missing or the step it has reached. The icon over it comes from
 * meta.tooltipItem, and a tap on that icon counts as a tap on the building.
 */
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;

namespace larkmoor.gameobjects.objects;

// What a building says, and where its models lie.
public partial class BuildingBase
{
    /// <summary>Three ways to speak of building: a dig has words of its own, and so have a few special places.</summary>
    private string textOf(string plain, string excavations, string custom) => GameContext.text[
        meta.isExcavationsTitle ? excavations : string.IsNullOrEmpty(meta.customTitle) ? plain : $"building_{meta.customTitle}_{custom}"];

    /// <summary>
    /// The excavation flag is asked first and wins over a custom title. A custom title "harbor"
    /// leads to the key "building_harbor_stepStr".
    /// </summary>
    private string stepFormat => textOf("buildingStep", "buildingExcavationsStep", "stepStr");

    /// <summary>
    /// The tip travels inside the second value: at step 2 of 5 that value is "5", a line break and
    /// the tip, so anything the format has after it lands behind the tip.
    /// </summary>
    public string getBuildingStepString() => StringHelper.TryFormat(
        stepFormat, $"{meta.currentBuildStep}", $"{meta.finalBuildStep}\n{textOf("UIBuildingTip", "UIExcavationsBuildingTip", "stepTip")}");

    public virtual string getBuildinfWindowStepString() => StringHelper.TryFormat(stepFormat, $"{meta.currentBuildStep}", $"{meta.finalBuildStep}");
    public string getBuildingTitle() => textOf("uiBuildingTitle", "uiExcavationsBuildingTitle", "title");
    public string getMaterialBuildingTitle() => textOf("UIBuildingMaterialRequied", "UIExcavationsBuildingMaterialRequied", "materialTitle");
    public string getCompleteButtonText() => textOf("btnBuild", "btnBuild", "btnText");
    public string getCompleteFullButtonText() => isReadyToBuild ? getCompleteButtonText() : GameContext.text["btnGood"];

    public override ObjectBasePopupDescriptor getPopupDescriptor() =>
        new(description, isBuildFinished ? descriptionText : $"{descriptionText}\n{whatIsNext}");

    private string whatIsNext => farm.level < requiredLevel ? StringHelper.TryFormat(GameContext.text["need_level"], $"{requiredLevel}") : getBuildingStepString();

    public override string? actionCursor => string.IsNullOrEmpty(meta.pickCursor) ? "hammer" : meta.pickCursor;

    // ---- the item that it is known for ----

    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction) =>
        ObjectManager.getMetaByName(meta.tooltipItem) is { } item
            ? new([new TooltipItemInfo(item, relatedObject: this)], meta.dontHideTooltip, ObjectBaseIconsTooltipType.Reward)
            : base.getTooltipIconsDescriptor(userAction);

    public override void updateUI()
    {
        if (!string.IsNullOrEmpty(meta.tooltipItem))
            objectUI?.showIconsTooltip();
    }

    public override void executeTooltipAction(TooltipItemInfo item) => executeSmartAction();

    // ---- models ----

    /// <summary>"factories/mill/" for "mill_old", "buildings/mill/" for "mill_building".</summary>
    public override string model3dPath
    {
        get
        {
            string name = model3dName;
            if (name == "")
                return "buildings/";
            // A path of its own is asked for before "_old" is, and then "_old" stays in the name:
            // "mill_old" under "park" gives "park/mill_old/".
            if (!string.IsNullOrEmpty(meta.modelPath))
                return $"{meta.modelPath}/{before(name, "_building")}/";
            return name.Contains("_old") ? $"factories/{before(name, "_old")}/" : $"buildings/{before(name, "_building")}/";
        }
    }

    /// <summary>
    /// Cuts at the first place where the ending is found, even in the middle: "mill_building_2"
    /// gives "mill". A name without it comes back whole.
    /// </summary>
    private static string before(string name, string ending) => name.IndexOf(ending, StringComparison.Ordinal) is >= 0 and var at ? name[..at] : name;
}

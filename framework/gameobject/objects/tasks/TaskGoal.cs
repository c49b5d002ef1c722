namespace engine.core.gameobject.objects.tasks;

/// <summary>Something to be done: a quest's goal, or one that a window makes to lead the player on.</summary>
public class TaskGoal : GoalRecord
{
    private const string REQUIRE = "require";

    public TaskGoal(int parentTaskId, int index, Json source) : base(parentTaskId, index, source)
    {
        itemMeta = GameContext.dynamicConfig.getItemMetaByName(className);
        itemIconPath = source["icon_path_for_network"].getTextOrNull(GameContext.apiManager.gamePlatform.ToString())
            ?? source.getTextOrNull("icon_path");
        if (source.has("replace_in_window_on"))
            readReplacement(source.getText("replace_in_window_on"));
    }

    /// <summary>A goal of no quest, for which the player wants help.</summary>
    public TaskGoal(string type, int count, string? className, string? action, int leftBound, int rightBound, string? tip)
    {
        this.type = type;
        this.count = count;
        this.className = className;
        this.action = action;
        minRequired = leftBound;
        maxRequired = rightBound;
        this.tip = tip;
        if (!string.IsNullOrEmpty(className))
            itemMeta = GameContext.dynamicConfig.getItemMetaByName(className);
    }

    /// <summary>The item that it is about.</summary>
    public ItemMeta? itemMeta { get; }
    public string? itemIconPath { get; }
    public bool hasItemIconPath => itemIconPath is not null;

    /// <summary>The player has seen that it is done.</summary>
    public bool isGoalAnimationTracked { get; set; }

    /// <summary>The quest's window shows another quest's goal in this one's place.</summary>
    public bool hasReplacementForUi { get; set; }
    public int uiTaskId { get; set; }
    public int uiTaskGoalIndex { get; set; }

    public string description => hasUniversalType ? universalTypeTaskText : desc ?? "";
    public string universalTypeTaskText => getUniversalText("universal_task_desc_" + universalType);
    public string universalTypeHelpText => getUniversalText("universal_task_help_" + universalType);

    /// <summary>Only goals that ask for so many of an item are described by themselves.</summary>
    public string getUniversalText(string key) => universalType == REQUIRE
        ? StringHelper.TryFormat(GameContext.text[key], itemMeta is null ? "" : LanguageHelper.getObjectsPluralFormWithQuantity(itemMeta, count))
        : "";

    private void readReplacement(string text)
    {
        hasReplacementForUi = true;
        string[] parts = text.Split(':');
        if (parts.Length == 2 && NumberHelper.TryIntParse(parts[0], out int task) && NumberHelper.TryIntParse(parts[1], out int goal))
            (uiTaskId, uiTaskGoalIndex) = (task, goal);
        else
            Log.e($"Task {parentTaskId}, goal index #{index}: Invalid format of 'replace_in_window_on' field.", LogTag._);
    }
}

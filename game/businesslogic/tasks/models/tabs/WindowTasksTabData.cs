namespace larkmoor.businesslogic.tasks.models.tabs;

/// <summary>A tab of the quest list. It shows only its picture.</summary>
public sealed class WindowTasksTabData(string tabText, string tabIcon, string name) : WindowTabData(tabText, tabIcon, name)
{
    public const string TASKS_TAB_NAME = "tasks";
    public const string TRAVELLER_TAB_NAME = "traveller";
    public const string ACHIEVEMENTS_TAB_NAME = "achievements";

    public string name { get; } = name;
    public override string? tabIconUrl { get; set; } = ResourcePaths.getGuiUrl($"gui_textures_pack_hud/{tabIcon}.png");
}

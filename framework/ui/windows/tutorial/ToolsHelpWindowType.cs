namespace engine.core.ui.windows.tutorial;

/// <summary>What the help window shows.</summary>
public enum ToolsHelpWindowType
{
    MOVE_OBJECTS_TYPE,
    CHOP_OBJECTS_TYPE,
}

namespace engine.core.ui.controls.objectbasetooltips.statictooltips.buildingleveltooltip;

/// <summary>The building shows its level.</summary>
public class ObjectBaseBuildingLevelTooltipDescriptor;

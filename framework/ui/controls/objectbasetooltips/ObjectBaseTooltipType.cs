namespace engine.core.ui.controls.objectbasetooltips;

/// <summary>What a click on a map object opens over it.</summary>
public enum ObjectBaseTooltipType
{
    None = 0,
    BuyTooltip = 1,
    ClickTooltip = 2,
    CropsTooltip = 3,
    PostWithGiftTooltip = 4,
    СlickerObject = 5, // its first letter is a Cyrillic one, as elsewhere: copy it
    HoldTooltip = 6,
    IconsTooltip = 7,
    MoveTooltip = 8,
    BuildingClickTooltip = 9,
}

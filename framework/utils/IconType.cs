namespace engine.core.utils;

/// <summary>Where a character's picture is shown.</summary>
public enum IconType
{
    TutorWindow,
    Big,
    TaskPanel,
    TaskWindow,
    Full,
}

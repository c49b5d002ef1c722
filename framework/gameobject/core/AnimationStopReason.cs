namespace engine.core.gameobject.core;

/// <summary>Why a clip ended. When parts of one view end for different reasons, the largest is reported.</summary>
public enum AnimationStopReason
{
    undefined = -1,
    unplayable = 0,
    finished = 1,
    restarted = 10,
    aborted = 11,
}

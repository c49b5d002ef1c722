/*
 * Gives each stage of the game an explicit number.
 */
namespace larkmoor.businesslogic.doubles.models.enums;

public enum DoublesGameStatus
{
    LevelsMenu = 0,
    Playing = 100,
    InPause = 150,
    LevelComplete = 200,
    WaitForLevelLoad = 1000,
    DailyUpdate = 2000,
}

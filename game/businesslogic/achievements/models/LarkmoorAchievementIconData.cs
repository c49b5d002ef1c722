/*
 * Gives the farm its own type for an achievement's data and adds nothing to the engine's
 * behaviour.
 */
using engine.core.managers.achievements.uidata;

namespace larkmoor.businesslogic.achievements.models;

public sealed class LarkmoorAchievementIconData(List<TaskBase> achievementsTasks) : AchievementIconData(achievementsTasks);

/*
 * Reasons for a complaint; CheatManager sends them by name, not number.
 */
namespace engine.core.managers.chat;

public enum ChatReportType
{
    None = 0,
    Spam = 1,
    IndecentBehavior = 2,
    OffensiveLanguage = 4,
    SeriousViolation = 8,
    Moderation = 16,
}

/*
 * Hands TalkStep its id and number, and adds nothing more.
 */
namespace larkmoor.tutor.steps.start;

public sealed class TutorStartStep7Dialog() : TalkStep("tutor_step7_dialog", 230001);

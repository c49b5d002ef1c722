/*
 * Hands TalkStep its id and number, and adds nothing more.
 */
namespace larkmoor.tutor.steps.start;

public sealed class TutorStartStep2Dialog() : TalkStep("tutor_step2_dialog", 230000);

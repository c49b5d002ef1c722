/*
 * Hands TalkStep its number and the important-message mode, and adds nothing more.
 */
using engine.core.managers.dialogs;

namespace larkmoor.tutor.steps.start;

public sealed class TutorStartStep17FinalMessage() : TalkStep("tutor_step17_big_message", 230003, DialogMode.MODE_IMPORTANT_MES);

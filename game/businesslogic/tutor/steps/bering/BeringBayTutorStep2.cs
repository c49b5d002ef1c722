namespace larkmoor.tutor.steps.bering;

/// <summary>The island's archeologist.</summary>
public sealed class BeringBayTutorStep2() : TalkStep("tutor_arch_step1_introduction", 230010);

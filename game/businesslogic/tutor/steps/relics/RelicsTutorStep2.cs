namespace larkmoor.tutor.steps.relics;

/// <summary>Somebody has found something at the door.</summary>
public sealed class RelicsTutorStep2() : TalkStep("tutor_relic_step1_dialog", 230005);

namespace engine.core.rules;

/// <summary>Who is still being led through his first minutes.</summary>
public static class TutorRules
{
    public const string LAST_STEP = "tutor_start_step19_year_window";

    /// <summary>All steps before the last one. Whoever stopped at one that isn't here any more knows enough.</summary>
    public static readonly IReadOnlySet<string> STEPS = new HashSet<string>
    {
        "tutor_step0_letter", "tutor_step1_welcome", "tutor_step2_dialog", "tutor_step3_chest", "tutor_step4_farmhouse", "tutor_step5_linden", "tutor_step6_farmhouse",
        "tutor_step7_dialog", "tutor_step8_order_board", "tutor_step9_wheat", "tutor_step10_chicken", "tutor_step11_order_board", "tutor_step12_level_up",
        "tutor_step13_dialog", "tutor_step14_task", "tutor_step15_buy_bed", "tutor_step16_finish", "tutor_step17_final_message", "tutor_step17_big_message",
    };

    /// <param name="settings">The section "tutors_settings", where lessons can be switched off.</param>
    /// <param name="step">The last one that the player has done; empty before the first.</param>
    public static bool isLed(Json settings, string step) => settings["btf"].getBool("enabled", true) && (step == "" || STEPS.Contains(step));
}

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

    /// <summary>Lessons for later: relics, and the island where they lie.</summary>
    public static readonly IReadOnlyDictionary<string, IReadOnlySet<string>> LATER = new Dictionary<string, IReadOnlySet<string>>
    {
        ["rtt"] = new HashSet<string> { "relic_tutor_step1_welcome", "tutor_relic_step1_dialog", "tutor_relic_step2_window", "tutor_relic_step3_window", "tutor_relic_step4_window" },
        ["altt"] = new HashSet<string> { "tutor_arch_step0_welcome", "tutor_arch_step1_introduction", "tutor_arch_step2_choose_combo", "tutor_arch_step3_remove_grass" },
    };

    public static bool isStep(string type, string step) => type == "btf" ? step == LAST_STEP || STEPS.Contains(step) : LATER.TryGetValue(type, out var steps) && steps.Contains(step);

    /// <param name="settings">The section "tutors_settings", where lessons can be switched off.</param>
    /// <param name="step">The last one that the player has done; empty before the first.</param>
    public static bool isLed(Json settings, string step) => settings["btf"].getBool("enabled", true) && (step == "" || STEPS.Contains(step));
}

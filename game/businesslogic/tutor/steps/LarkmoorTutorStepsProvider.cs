/*
 * Builds the step lists that LarkmoorTutorManager stores by tutorial type. The order in a list is
 * the order of the lesson, and each call creates new step objects.
 */
using engine.core.managers.tutor.steps.@base;
using larkmoor.tutor.steps.bering;
using larkmoor.tutor.steps.relics;
using larkmoor.tutor.steps.start;

namespace larkmoor.tutor.steps;

/// <summary>What a player learns, and in which order.</summary>
public sealed class LarkmoorTutorStepsProvider : ITutorStepsProvider
{
    public List<ITStep> getBaseTutorSteps() =>
    [
        new TutorStartStep0Letter(), new TutorStartStep1Welcome(), new TutorStartStep2Dialog(), new TutorStartStep3Chest(), new TutorStartStep4Farmhouse(),
        new TutorStartStep5Linden(), new TutorStartStep6Farmhouse(), new TutorStartStep7Dialog(), new TutorStartStep8Order(), new TutorStartStep9Wheat(),
        new TutorStartStep10Chicken(), new TutorStartStep11Order(), new TutorStartStep12LevelUp(), new TutorStartStep13Dialog(), new TutorStartStep14Task(),
        new TutorStartStep15Bed(), new TutorStartStep16Finish(), new TutorStartStep17FinalMessage(), new TutorStep18FinalDialog(), new TutorStartStep19YearWindow(),
    ];

    /// <summary>
    /// The last entry must carry the id in ARCHEOLOGY_TUTOR_IS_FINISHED_ID, as BeringBayTutorStep4
    /// does; a step added behind it would need that constant changed too.
    /// </summary>
    public List<ITStep> getBeringTutorSteps() => [new BeringBayTutorStep1(), new BeringBayTutorStep2(), new BeringBayTutorStep3(), new BeringBayTutorStep4()];

    /// <summary>
    /// RelicsTutorFinalStep5 has to stay last, because its id marks the tutorial as finished.
    /// </summary>
    public List<ITStep> getRelicTutorSteps() =>
        [new RelicsTutorStep1(), new RelicsTutorStep2(), new RelicsTutorStep3(), new RelicsTutorStep4(), new RelicsTutorFinalStep5()];
}

using engine.core.managers.tutor.steps.@base;

namespace engine.core.interfaces;

/// <summary>The steps of every tutorial, in their order; new ones at each call.</summary>
public interface ITutorStepsProvider
{
    List<ITStep> getBaseTutorSteps();
    List<ITStep> getBeringTutorSteps();
    List<ITStep> getRelicTutorSteps();
}

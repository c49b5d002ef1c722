/*
 * Offers surveys through the same cycle as films and counts their events in analytics. A question
 * is answered at once from what the service says is present, and later news may answer it again. A
 * completed survey settles as watched, a rejected or not eligible one as failed, each after the
 * base class's pause.
 */
using engine.core.ads.providers.surveys;
using engine.core.analytics;
using tamvikwrapper.platformwrappers.ads.services;

namespace tamvikwrapper.platformwrappers.ads.pollfish.providers;

/// <summary>A survey that is answered is worth its reward; the service says nothing more about that.</summary>
public sealed class PollfishSurveysProvider : NetworkAdProvider, ISurveysProvider, ISurveyListener
{
    private const string EVENT = "ad_survey";

    private readonly ISurveyService _surveys = AdServices.current.surveys;

    public PollfishSurveysProvider() : base(nameof(PollfishSurveysProvider), "survey") => _surveys.subscribe(this);

    protected override void request(Action<bool>? onResponse)
    {
        // The service is asked afresh, so a survey that was there before init ended is found even
        // if no event told of it.
        isReady = _surveys.isSurveyPresent;
        logger.info($"PollfishSurveysProvider->queryIsReady IsPollfishPresent:  {isReady}");
        // With no survey the callback is both kept and called: it hears false now, and true later
        // if one arrives. A show ignores the second answer, because it has already been answered.
        if (!isReady)
            waitForNews(onResponse); // one may still come, and is told then
        onResponse?.Invoke(isReady);
    }

    protected override void play()
    {
        track("show");
        _surveys.showSurvey();
    }

    public void PollfishOnSurveyReceivedEvent(object? surveyInfo)
    {
        isReady = true;
        tell(nameof(PollfishOnSurveyReceivedEvent), more: surveyInfo == null ? " surveyInfo is Empty" : $" #{surveyInfo}");
        // The event may come on any thread, so the tracking is moved to the game's own.
        MainThreadTask.run(() => track("receive"));
        answerWaiting(true);
    }

    public void PollfishOnSurveyNotAvailableEvent()
    {
        isReady = false;
        tell(nameof(PollfishOnSurveyNotAvailableEvent));
        MainThreadTask.run(() => track("not_available"));
        answerWaiting(false);
    }

    public void PollfishOnUserNotEligibleEvent()
    {
        tell(nameof(PollfishOnUserNotEligibleEvent), " ");
        fail("not_eligible", "User does not eligible viewing of survey.");
    }

    public void PollfishOnUserRejectedSurveyEvent()
    {
        tell(nameof(PollfishOnUserRejectedSurveyEvent), " ");
        fail("rejected", "User has canceled viewing of survey.");
    }

    public void Pollfish_SurveyCompletedEvent(object? surveyInfo)
    {
        tell(nameof(Pollfish_SurveyCompletedEvent), " ");
        // Completion itself is the proof, so true is passed and the reward flag plays no part.
        afterSettling(() => settle(true, ""));
    }

    public void PollfishOnSurveyOpenedEvent()
    {
    }

    /// <summary>
    /// The outcome is settled by the completed, rejected and not eligible events.
    /// SurveysOfQuestions sends this one right after the outcome, so there is nothing left to
    /// settle.
    /// </summary>
    public void PollfishOnSurveyClosedEvent()
    {
    }

    /// <summary>
    /// Tracking and settling wait for the pause together, and the event is tracked before onFail is
    /// called, as that may start the next survey.
    /// </summary>
    private void fail(string name, string message) => afterSettling(() =>
    {
        track(name);
        settle(false, message);
    });

    private static void track(string name) => Analytics.trackEvent(name, EVENT, 1);
}

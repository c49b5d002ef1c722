/*
 * Plays the survey service with a local provider: init makes a survey present, and showing it
 * tells the listeners that it has opened, how it ended and that it has closed.
 */
using engine.core.ads.providers.surveys;

namespace tamvikwrapper.platformwrappers.ads.services;

/// <summary>For developers: a survey of one question.</summary>
internal sealed class SurveysOfQuestions : ISurveyService
{
    private readonly List<ISurveyListener> _listeners = [];

    /// <summary>
    /// It stays true after a survey has been shown. No received event is sent, so listeners must
    /// read it here.
    /// </summary>
    public bool isSurveyPresent { get; private set; }

    public void init(string appKey, bool offerwallMode, bool releaseMode, bool rewardMode) => isSurveyPresent = true;

    public void subscribe(ISurveyListener listener) => _listeners.Add(listener);

    public void showSurvey()
    {
        _listeners.ForEach(listener => listener.PollfishOnSurveyOpenedEvent());
        new LocalSurveysProvider().show(
            () => end(listener => listener.Pollfish_SurveyCompletedEvent("question")), _ => end(listener => listener.PollfishOnUserRejectedSurveyEvent()));

        void end(Action<ISurveyListener> tell)
        {
            // Every listener hears the outcome before any hears the closing.
            _listeners.ForEach(tell);
            _listeners.ForEach(listener => listener.PollfishOnSurveyClosedEvent());
        }
    }
}

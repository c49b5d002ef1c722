namespace tamvikwrapper.platformwrappers.ads.services;

/// <summary>What a service must do that asks players questions and pays for the answers.</summary>
public interface ISurveyService
{
    void init(string appKey, bool offerwallMode, bool releaseMode, bool rewardMode);
    void subscribe(ISurveyListener listener);
    bool isSurveyPresent { get; }
    void showSurvey();
}

/// <summary>Its news, on any thread. What they carry is only read as text.</summary>
public interface ISurveyListener
{
    void Pollfish_SurveyCompletedEvent(object? surveyInfo);
    void PollfishOnSurveyOpenedEvent();
    void PollfishOnSurveyClosedEvent();
    void PollfishOnSurveyReceivedEvent(object? surveyInfo);
    void PollfishOnSurveyNotAvailableEvent();
    void PollfishOnUserNotEligibleEvent();
    void PollfishOnUserRejectedSurveyEvent();
}

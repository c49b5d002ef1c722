namespace tamvikwrapper.platformwrappers.ads.services;

/// <summary>The programs of the networks. A desktop has none of them, and developers get questions in place of films.</summary>
public sealed class AdServices
{
    public static AdServices current => GameRoot.single<AdServices>();

    public IAdMediation mediation { get; init; } = new MediationOfQuestions();
    public ISurveyService surveys { get; init; } = new SurveysOfQuestions();
    public IZoneAds zones { get; init; } = new ZonesOfQuestions();
}

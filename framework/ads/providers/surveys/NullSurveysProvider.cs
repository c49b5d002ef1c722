/*
 * Refuses surveys at once, passing this message to onFail.
 */
namespace engine.core.ads.providers.surveys;

public sealed class NullSurveysProvider() : NullAdProvider("Surveys are not supported."), ISurveysProvider;

/*
 * Lets a developer's yes or no stand for a finished survey.
 */
namespace engine.core.ads.providers.surveys;

public sealed class LocalSurveysProvider() : LocalAdProvider("Our game survey great!\n(click \"Sure!\" to get reward).", "View failed."), ISurveysProvider;

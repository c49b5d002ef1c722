namespace engine.core.ads.providers.surveys;

/// <summary>Questions that pay.</summary>
public interface ISurveysProvider : IAdProvider;

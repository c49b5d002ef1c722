namespace tamvikwrapper.analytics.mrgs;

/// <summary>The form of a further service's settings; no core of it exists.</summary>
public sealed record MRGSSettings(bool debug, string MRGSID, string MRGSClientSecret, string myTrackerAPPID, string AppsFlyerAppleID, string AppsFlyerDevKey);

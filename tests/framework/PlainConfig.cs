using engine.core.config;

namespace larkmoor.tests;

/// <summary>A configuration without anything of the farm.</summary>
public sealed class PlainConfig : DynamicConfig;

namespace larkmoor.server;

/// <summary>Who somebody says he is, and how he proves it.</summary>
/// <param name="Method">Whom one has to ask whether it is true.</param>
public sealed record Identity(string Method, string Uid, string Secret);

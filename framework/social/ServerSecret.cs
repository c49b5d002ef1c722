using System.Security.Cryptography;

namespace engine.core.social;

/// <summary>
/// What a guest proves himself with. He has one secret, and shows each server another one made of it, so that nobody who keeps
/// farms for friends can open theirs elsewhere. It belongs to the address that the player typed, never to a name that the server
/// gives itself. The program's own server gets the secret as it is.
/// </summary>
internal static class ServerSecret
{
    /// <summary>What servers answer who know the guest, but not this secret.</summary>
    public const string REFUSED = "Wrong credentials.";

    public static string? of(Credentials credentials) =>
        credentials.method == AuthMethod.device_id && StaticConfig.LOADER_PARAMS.guestOf is { } address ? secretFor(credentials.token, address) : credentials.token;

    /// <summary>What the player may have shown this server when it had another address, and when the game had only one secret.</summary>
    public static IEnumerable<string> formerOnes(Credentials credentials) => StaticConfig.LOADER_PARAMS is { guestOf: not null, formerAddress: { } address } && credentials.method == AuthMethod.device_id
        ? [secretFor(credentials.token, address), credentials.token ?? ""]
        : [];

    private static string secretFor(string? token, string address) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(token ?? ""), Encoding.UTF8.GetBytes(address)));
}

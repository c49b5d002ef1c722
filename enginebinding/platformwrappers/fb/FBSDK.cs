using engine.core.social.interfaces;

namespace tamvikwrapper.platformwrappers.fb;

/// <summary>What the network's program keeps for a phone: who is logged in, and with which token.</summary>
internal sealed class FBSDK
{
    private const string CANCELLED = "cancelled";

    public static FBSDK instance => GameRoot.single<FBSDK>();

    public bool isInitialized { get; private set; }
    public bool isLoggedIn => accessToken.exists;

    /// <summary>"tokenString" and "userId".</summary>
    public Json accessToken { get; private set; } = Json.empty;

    private static IExternalInterface outside => GameContext.external;

    /// <summary>Whoever was logged in still is.</summary>
    public void init(Action onComplete) => outside.call("FB.init", null, result =>
    {
        isInitialized = true;
        accessToken = result["accessToken"];
        onComplete();
    }, _ => onComplete());

    /// <param name="permissions">What the game wants to read.</param>
    /// <param name="onResult">Whether the player has called it off, and what went wrong, if anything.</param>
    public void logInWithReadPermissions(IEnumerable<string> permissions, Action<bool, string?> onResult) =>
        outside.call("FB.login", Json.array(Json.array(permissions, permission => permission)), result =>
        {
            accessToken = result["accessToken"];
            onResult(result.getBool(CANCELLED), result.getTextOrNull("error"));
        }, error => onResult(error == CANCELLED, error));

    /// <param name="path">What is asked for.</param>
    /// <param name="onResult">An error or none, and the answer as it came.</param>
    public void get(string path, Action<string?, string> onResult) =>
        outside.call("FB.api", Json.array(path, "GET"), result => onResult(null, result.asText()), error => onResult(error, ""));
}

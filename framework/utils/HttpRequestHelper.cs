namespace engine.core.utils;

/// <summary>Single requests to the game server that are no commands: receipts, portals.</summary>
public static class HttpRequestHelper
{
    /// <summary>
    /// Sends the parameters as a form. After a failure later requests go to the next game server; this one is not
    /// repeated there.
    /// </summary>
    public static void makeRequestToGameServer(
        string relativeUrl, URLVariables parameters, Action<object?>? onComplete, Action<string>? onError, int maxRetries)
    {
        var servers = StaticConfig.LOADER_PARAMS;
        GameContext.downloadersProvider.getDataLoader().load(
            UrlHelper.combineUrlParts(servers.gameServerUrl, relativeUrl), parameters, ResourceType.TEXT, null,
            loader => onComplete?.Invoke(loader.getData("")),
            error =>
            {
                Log.i($"Http request error: {error}. Switching to next game server", LogTag._);
                servers.gameServers.selectNext();
                onError?.Invoke(error);
            },
            null, maxRetries);
    }

    /// <summary>For an answer in JSON; one that is no object gives none.</summary>
    public static void makeRequestToGameServer(
        string relativeUrl, URLVariables parameters, Action<Json?>? onComplete, Action<string>? onError, int maxRetries) =>
        makeRequestToGameServer(
            relativeUrl, parameters,
            (object? text) => onComplete?.Invoke(Json.tryParse(text as string, out var answer) && answer.isObject ? answer : null),
            onError, maxRetries);
}

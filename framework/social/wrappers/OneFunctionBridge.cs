namespace engine.core.social.wrappers;

/// <summary>A portal whose page has one function for everything: a method's name, and what it needs.</summary>
public abstract class OneFunctionBridge<T> : PageBridge<T> where T : OneFunctionBridge<T>, new()
{
    protected override string? startFunction => null;

    protected abstract string pageFunction { get; }

    /// <summary>There is always an answer: none after an error.</summary>
    public void _invokeApi(string method, Json? args = null, Action<Json?>? onResult = null)
    {
        args ??= Json.array();
        logger.info($"invoking {pageFunction} {method}({args.toText()})");
        page.call(pageFunction, Json.array(method, args), answer => onResult?.Invoke(answer), error =>
        {
            logger.error($"invoking {pageFunction}({args.toText()}) failed: {error}");
            onResult?.Invoke(null);
        });
    }

    /// <summary>Nobody waits: those who are still unknown get their names when the portal answers.</summary>
    protected void getProfiles(
        IEnumerable<string> uids, SocialPlatform platform, string method, Func<string, Json> ask, Func<Json, SocialProfile> read, Action<List<SocialProfile>> callback)
    {
        List<SocialProfile> profiles = [.. uids.Select(uid => SocialProfile.get(uid, platform))];
        string unknown = string.Join(',', profiles.Where(profile => profile.isEmpty).Select(profile => profile.socialUID));
        if (unknown != "")
            _invokeApi(method, ask(unknown), answer => readAll(answer, read));
        callback(profiles);
    }

    protected List<SocialProfile> readAll(Json? answer, Func<Json, SocialProfile> read)
    {
        if (answer is { isArray: true })
            return [.. answer.Select(read)];
        logger.error("Loading social profiles failed");
        return [];
    }
}

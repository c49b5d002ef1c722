using engine.core.utils.log;

namespace engine.core.social.wrappers;

/// <summary>Texts that portals are given or give: most pack further values into the one text "hash" that the page was opened with.</summary>
internal static class PortalTexts
{
    private const string HASH = "hash", BETWEEN = "::";

    /// <summary>Pairs between double colons, taken as they are. What is no pair is left out.</summary>
    public static Json readPairs(Json? launchParams, Logger logger)
    {
        string text = launchParams?.getText(HASH) ?? "";
        var read = Json.obj();
        foreach (string piece in text.Split(BETWEEN, StringSplitOptions.RemoveEmptyEntries))
        {
            if (piece.Split('=') is [var name, var value])
                read.set(name, value);
            else
                logger.warn("cant parse url param " + piece);
        }
        logger.info("parsing url params: " + LogSecrets.mask(read, HASH).toText());
        return read;
    }

    /// <summary>What a portal doesn't say of somebody stays as it was.</summary>
    public static void read(Json data, string key, Action<string> take)
    {
        if (data.getTextOrNull(key) is { } value)
            take(value);
    }

    /// <summary>Null for whatever isn't written as a text.</summary>
    public static string? textOf(Json launchParams, string key) => launchParams[key].isText ? launchParams.getText(key) : null;

    /// <summary>A query, with double colons in place of its "&amp;".</summary>
    public static URLVariables parseUrlVariables(Json launchParams) => new(launchParams.getText(HASH).Replace(BETWEEN, "&"));

    /// <summary>A query may have another one packed into it, which counts in its place.</summary>
    public static URLVariables unpack(URLVariables variables, Logger logger)
    {
        if (variables["dp"] is not { } packed)
            return variables;
        try
        {
            variables = new(SafeString.Base64Decode(packed));
            logger.info($"found decoded params {LogSecrets.mask(((Json?)variables)!, HASH).toText()}");
        }
        catch (FormatException error)
        {
            logger.error($"error decoding params {packed}: {error.Message}");
        }
        return variables;
    }

    /// <summary>Where whoever clicks a post arrives, with what is known of the post.</summary>
    public static string linkTo(string? goHomeUrl, URLVariables? variables) => variables is null ? $"{goHomeUrl}" : $"{goHomeUrl}?{variables.copy()}";
}

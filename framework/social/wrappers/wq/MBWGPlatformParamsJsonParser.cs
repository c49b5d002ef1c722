/*
 * Builds the launch parameters for Mobage and Mixi by one shared parse, which takes some values
 * from the page's JSON itself and the others from the variables packed in its hash.
 */
namespace engine.core.social.wrappers.wq;

public sealed class MBWGPlatformParamsJsonParser : WizQParamsJsonParser<MBWGPlatformParams>;

public sealed class MXWGPlatformParamsJsonParser : WizQParamsJsonParser<MXWGPlatformParams>;

/// <summary>Some of it stands in the text "hash". A number that is none reads as 0: it keeps nobody from playing.</summary>
public abstract class WizQParamsJsonParser<T> where T : MBWGPlatformParams, new()
{
    public T parse(Json? jsonParams)
    {
        ArgumentNullException.ThrowIfNull(jsonParams);
        var hash = PortalTexts.parseUrlVariables(jsonParams);
        // A missing hasApp is false, as is any text but "true", in capitals or not.
        return new()
        {
            authKey = PortalTexts.textOf(jsonParams, "auth_key"),
            hasApp = "true".Equals(hash["hasApp"], StringComparison.OrdinalIgnoreCase),
            displayName = hash["displayName"],
            userID = hash["userID"],
            profileImageURL = hash["profileImageURL"],
            profileURL = PortalTexts.textOf(jsonParams, "profileURL"),
            age = numberOf(jsonParams, "age"),
            dateOfBirth = PortalTexts.textOf(jsonParams, "dateOfBirth"),
            gender = numberOf(jsonParams, "gender"),
        };
    }

    /// <summary>
    /// A missing key, or a value that isn't text, gives 0 without being parsed.
    /// </summary>
    private static int numberOf(Json given, string key) => given[key].isText ? given.getInt(key) : 0;
}

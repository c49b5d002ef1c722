using engine.core.social.interfaces;

namespace tamvikwrapper.platformwrappers.external;

internal static class ExternalInterfaceExtensions
{
    /// <summary>For functions that answer before the call returns.</summary>
    /// <exception cref="InvalidOperationException">An error, or no answer.</exception>
    public static Json ask(this IExternalInterface outside, string function, params ReadOnlySpan<Json> args)
    {
        Json? answer = null;
        string error = "no answer";
        outside.call(function, Json.array(args), result => answer = result, message => error = message);
        return answer ?? throw new InvalidOperationException($"{function}: {error}");
    }
}

using engine.core.utils.log;

namespace larkmoor.tests;

public class LoginTests
{
    /// <summary>An answer that was cut off on its way is logged, but never with its keys.</summary>
    [Theory]
    [InlineData("""{"farm_id":"7","auth_key":"abc123","x":1}""", "abc123")]
    [InlineData("""{"auth_key":"abc12""", "abc12")]
    [InlineData("""{"farm_id":"7","session_token": "t0k","secret":"hush"}""", "hush")]
    public void NoSecretReachesTheLog(string answer, string secret)
    {
        string masked = LogSecrets.mask(answer);
        Assert.DoesNotContain(secret, masked);
        Assert.StartsWith(answer[..8], masked);
    }
}

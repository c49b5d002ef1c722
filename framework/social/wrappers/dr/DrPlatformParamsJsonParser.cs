/*
 * Turns the parameters the page was opened with into a DrPlatformParams, reading most from the
 * JSON itself and the wall, bonus and return values from the variables that
 * PortalTexts.parseUrlVariables makes of it.
 */
namespace engine.core.social.wrappers.dr;

public sealed class DrPlatformParamsJsonParser
{
    public DrPlatformParams parse(Json? jsonParams)
    {
        // Null is refused here, before either way of reading is tried.
        ArgumentNullException.ThrowIfNull(jsonParams);
        var hash = PortalTexts.parseUrlVariables(jsonParams);
        return new()
        {
            appId = text("app_id"), userId = text("viewer_id"), userApiKey = text("user_api_key"), authKey = text("auth_key"), requestKey = text("request_key"),
            goHomeUrl = text("go_home_url"), inviterId = text("inviter_id"), wallType = hash["wall_type"], groupBonus = hash["group_bonus"], userReturn = hash["user_return"],
            isMobileVersion = "true".Equals(text("mob"), StringComparison.OrdinalIgnoreCase),
        };

        string? text(string key) => PortalTexts.textOf(jsonParams, key);
    }
}

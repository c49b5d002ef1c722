/*
 * Runs the start-up and social flow of MBWGSocialApiWrapper under another platform and sign-in
 * method, with a launch parameter parser of its own.
 */
using engine.core.social.wrappers.wq;

namespace engine.core.social.wrappers;

public sealed class MXWGSocialApiWrapper : MBWGSocialApiWrapper
{
    public override SocialPlatform socialPlatform => SocialPlatform.MX;
    protected override string portalName => "Mixi";
    protected override AuthMethod authMethod => AuthMethod.mxwg_key;
    protected override MBWGPlatformParams parse(Json? launchParams) => new MXWGPlatformParamsJsonParser().parse(launchParams);
}

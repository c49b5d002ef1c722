/*
 * Extends SocialUsersManager only with access to its instance through GameRoot.
 */
namespace larkmoor.businesslogic.users.controllers;

public sealed class LarkmoorSocialUsersManager : SocialUsersManager
{
    public static LarkmoorSocialUsersManager instance => GameRoot.single<LarkmoorSocialUsersManager>();
}

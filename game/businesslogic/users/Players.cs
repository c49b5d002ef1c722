using larkmoor.businesslogic.users.controllers;

namespace larkmoor.businesslogic.users;

/// <summary>The player, and the people whom he knows elsewhere.</summary>
public sealed class Players : GameFeature
{
    public override void fill(GameFeatures book) =>
        book.slot(game => (game.userManager, game.socialUsersManager) = (LarkmoorUserManager.instance, LarkmoorSocialUsersManager.instance));
}

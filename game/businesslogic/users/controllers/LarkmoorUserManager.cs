using larkmoor.businesslogic.users.models;

namespace larkmoor.businesslogic.users.controllers;

/// <summary>The player of this game.</summary>
public class LarkmoorUserManager : UserManager
{
    private GameUser? _player;

    public static LarkmoorUserManager instance => GameRoot.single<LarkmoorUserManager>();

    public override GameUser player => _player!;

    /// <summary>The player with what this game counts.</summary>
    public LarkmoorGameUser specificProjectGameUser => (LarkmoorGameUser)player;

    public override void setupSocialUserPlayer(GameUser user)
    {
        _player = user;
        base.setupSocialUserPlayer(user);
    }
}

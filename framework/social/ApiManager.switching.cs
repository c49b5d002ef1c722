using engine.core.managers;

namespace engine.core.social;

// How the player takes his farm to another network, or leaves one.
public partial class ApiManager
{
    /// <summary>Nobody in particular, and yet not whom the platform would log in by itself.</summary>
    private static readonly Credentials GUEST = new() { method = AuthMethod.device_id, socialPlatform = SocialPlatform.NONE };

    /// <summary>Gives the farm another identity. What was played is sent before the login is given up.</summary>
    /// <param name="onComplete">Whether the switch is under way; the game then starts anew.</param>
    public void trySwitchSocialPlatform(SocialPlatform newPlatform, Action<bool>? onComplete)
    {
        if (newPlatform == SocialPlatform.NONE)
        {
            startAs(GUEST, "msg_reload_to_continue_with_new_farm");
            return;
        }
        logger.info($"Trying to switch social platform from {socialPlatform} to {newPlatform}");
        if (newPlatform == socialPlatform || platform.supportedSocialPlatforms?.Contains(newPlatform) != true)
        {
            logger.error($"Cant switch from {socialPlatform} to {newPlatform}");
            onComplete?.Invoke(false);
            return;
        }
        platform.initSocialApiWrapperForPlatform(newPlatform, adapter =>
        {
            logger.info($"Api wrapper for {newPlatform} initialized successfully");
            logger.info($"checking if player have another farm on {newPlatform}");
            var found = adapter.credentials!;
            ServerAuth.instance.check(found, farm => choose(farm, found, onComplete), error =>
            {
                logger.error("Auth server check error: " + error);
                onComplete?.Invoke(false);
            });
        }, error =>
        {
            logger.info($"Cant switch from {socialPlatform} to {newPlatform}: {error}");
            onComplete?.Invoke(false);
        });
    }

    /// <summary>The identity may have a farm of its own; then the player says which one he keeps.</summary>
    private void choose(FarmInfo? other, Credentials found, Action<bool>? onComplete)
    {
        if (other == null || other.farmID == loginInfo!.farmID)
        {
            logger.info($"No social farms found, binding current farm to {found.socialPlatform}:{found.userID}");
            bind(loginInfo!.farmID!, currentCredentials!, found, onComplete);
            return;
        }
        var player = GameContext.gameManager.userManager.player;
        var current = new FarmInfo
        {
            farmID = loginInfo!.farmID, exp = (int)player.exp, level = player.level, gold = player.premium, coins = player.game_coins,
            lastUpdatedAtMs = GameRoot.current.clock.milliseconds, name = GameContext.text["farm_select_local"],
            onSelect = () =>
            {
                logger.info($"Current farm was selected, binging it to {found.socialPlatform}:{found.userID}");
                bind(loginInfo!.farmID!, currentCredentials!, found, onComplete);
            },
        };
        // The server's clock told it, and the window compares it with this device's.
        other.lastUpdatedAtMs = TimeManager.instance.toClientTime(other.lastUpdatedAtMs / 1000);
        other.name = StringHelper.TryFormat(GameContext.text["farm_select_social"], SocialApiWrapper.getLocalizedName(found.socialPlatform));
        other.onSelect = () =>
        {
            onComplete?.Invoke(true);
            logger.info($"{found.socialPlatform}:{found.userID} farm was selected, reloading the game");
            startAs(found, "msg_reload_to_continue_with_new_farm_2");
        };
        GameContext.windowsManager.windowProvider.showWindow("SelectFarmWindow", new ParametersCollection { ["farms"] = new List<FarmInfo> { current, other } });
    }

    public void bind(string farmID, Credentials old, Credentials newOne, Action<bool>? onComplete) =>
        ServerAuth.instance.bind(farmID, old, newOne, () =>
        {
            onComplete?.Invoke(true);
            startAs(newOne, "msg_reload_to_continue_with_new_farm");
        }, error =>
        {
            logger.error("Auth server bind error: " + error);
            GameContext.uiContext.showMessage(StringHelper.TryFormat(GameContext.text["msg_bind_failed"], SocialApiWrapper.getLocalizedName(newOne.socialPlatform)));
            onComplete?.Invoke(false);
        });

    /// <summary>Only a real logout closes the game.</summary>
    public void logout() => platform.logoutSocial(platform.closeApplication, null);

    // What was played belongs to the farm of the old login: the server has it before that login is given up.
    private void startAs(Credentials credentials, string message) => GameContext.gameManager.gameActionProcessor.sendPending(() =>
    {
        GameContext.localStorageProvider.socialPlatformCredentials = credentials;
        (loginInfo, currentCredentials) = (null, null);
        GameContext.game.restartApplication(GameContext.text[opensItselfAgain ? message : "msg_open_again_with_new_farm"], null, true);
    });
}

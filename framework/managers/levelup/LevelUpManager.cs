namespace engine.core.managers.levelup;

/// <summary>Takes the player from level to level: how much experience each one asks for, and what is given for it.</summary>
public abstract class LevelUpManager
{
    protected const int UNINITIALIZED = -1;

    private long _maxUserExp = UNINITIALIZED;

    private static Json gameSettings => GameContext.dynamicConfig.gameSettings;
    private static LevelRules rules => new(gameSettings);

    /// <summary>A new level is being shown.</summary>
    public virtual bool isInProcess { get; protected set; }

    public GameUser player => GameContext.gameManager.userManager.player;
    public Json levels => gameSettings["levels"];
    public Json config => gameSettings["level_configs"];

    /// <summary>By levels: what is given when one is left.</summary>
    public virtual Json rewards => GameContext.gameManager.abtestManager.abtestLevelUpWrap(gameSettings["level_up_bonus"]);

    public bool isVideoEnable => GameContext.gameManager.rewardedVideoManager?.adIsAvailableAndConfigAllows(config, "video_enable") == true;

    public int maxLevel => rules.maxLevel;

    /// <summary>There is no further level.</summary>
    public bool isLevelReached => player.level > maxLevel;

    public long maxUserExp => _maxUserExp == UNINITIALIZED ? _maxUserExp = rules.maxExperience : _maxUserExp;

    /// <summary>Where the current level begins.</summary>
    public long currentLevelExperience => getExperienceRequiredForLevel(player.level - 1);
    public long experienceToNextLevel => getExperienceRequiredForLevel(player.level);

    /// <summary>The experience with which a level is left.</summary>
    public long getExperienceRequiredForLevel(int level) => rules.threshold(level);

    /// <summary>Looked at whenever the player's experience has changed.</summary>
    public abstract void checkOnLevelUp();

    public abstract void processLocalUserLevelUp(GameAction action);
}

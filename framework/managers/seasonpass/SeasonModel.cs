namespace engine.core.managers.seasonpass;

/// <summary>The season that runs, or the one that comes: its face, its ladder, its tasks and its times. There is one, and each answer fills it anew.</summary>
public sealed class SeasonModel
{
    public const int STATE_UNDEFINED = 0;
    public const int STATE_ACTIVE = 10;
    public const int STATE_WAIT_NEXT = 20;
    public const int STATE_TAKE_REWARD = 30;
    public const int STATE_SOON = 40;
    public const int STATE_IS_NOT_AVAILABLE_BY_LEVEL = 50;

    // What the window that announces it says.
    public const int PROMO_UI_STATE_UNDEFINED = 10;
    public const int PROMO_UI_STATE_WAIT = 10;
    public const int PROMO_UI_STATE_STARTED = 20;
    public const int PROMO_UI_STATE_FINISHED = 30;
    public const int PROMO_UI_STATE_ACTIVE = 40;

    /// <summary>The server is to have turned the page when it is asked.</summary>
    private const int EXTRA_TIME = 1500;

    private readonly Action? _onTick;
    private string _titleKey = "", _descStartKey = "", _descWaitKey = "", _descFailedKey = "", _descHeaderKey = "";
    private string _illustrationPath = "";

    /// <param name="onTick">A day or the season is over.</param>
    public SeasonModel(Action? onTick)
    {
        _onTick = onTick;
        tickEntity = new(tick, "SeasonPassManager->SeasonModel-Manager", -1);
        tickDailyTaskEntity = new(tick, "SeasonPassManager->DailyTasksTick", -1);
    }

    private void tick() => _onTick?.Invoke();

    /// <summary>When the season ends, or the next one begins.</summary>
    public EntityTick tickEntity { get; }

    /// <summary>When there are new tasks for the day.</summary>
    public EntityTick tickDailyTaskEntity { get; }
    public int currentState { get; private set; } = STATE_UNDEFINED;
    public int currentUIState { get; private set; } = PROMO_UI_STATE_UNDEFINED;
    public int version { get; private set; }
    public int level { get; private set; }
    public string name { get; private set; } = "";
    public string character { get; private set; } = "";
    public List<SeasonPassPairRewardItemData> rewardsData { get; private set; } = [];
    public List<SeasonTaskGroupModel> listSeasonsTaskModel { get; } = [];

    public bool isSeasonUndefined => currentState == STATE_UNDEFINED;
    public bool isSeasonActive => currentState == STATE_ACTIVE;
    public bool isSeasonWait => currentState == STATE_WAIT_NEXT;
    public bool isSeasonFinishAndHasToTakeReward => currentState == STATE_TAKE_REWARD;
    public bool isSeasonSoon => currentState == STATE_SOON;
    public bool isAvailableOnLevel => currentState != STATE_IS_NOT_AVAILABLE_BY_LEVEL;

    public void setUIPromoUndefinedState() => currentUIState = PROMO_UI_STATE_UNDEFINED;
    public void setUIPromoWaitState() => currentUIState = PROMO_UI_STATE_WAIT;
    public void setUIPromoStartedState() => currentUIState = PROMO_UI_STATE_STARTED;
    public void setUIPromoFinishedState() => currentUIState = PROMO_UI_STATE_FINISHED;
    public void setUIPromoActiveState() => currentUIState = PROMO_UI_STATE_ACTIVE;

    // ---- its face; what is written here is a key, and what is read the text ----

    public string titleKey { get => GameContext.text[_titleKey]; set => _titleKey = value; }
    public string descStartKey { get => GameContext.text[_descStartKey]; set => _descStartKey = value; }
    public string descWaitKey { get => GameContext.text[_descWaitKey]; set => _descWaitKey = value; }
    public string descFailedKey { get => GameContext.text[_descFailedKey]; set => _descFailedKey = value; }
    public string descHeaderKey { get => GameContext.text[_descHeaderKey]; set => _descHeaderKey = value; }
    public string? IllustrationPath => ResourcePaths.getTaskIllustrationUrl(_illustrationPath);
    public ItemMeta? characterMeta => string.IsNullOrWhiteSpace(character) ? null : GameContext.charactersHelper.getCharacterByName(character);
    public string? taskDescriptionCharacterIcon => GameContext.charactersHelper.getCharacterIconURL(characterMeta ?? GameContext.charactersHelper.taskSupplier, IconType.Full);

    // ---- the configuration ----

    public void loadConfigDataFromHash(Json? season)
    {
        if (season is null)
            return;
        (version, level, name) = (season.getInt("version"), season.getInt("level"), season.getText("name"));
        setTexts(season);
        setIllustration(season);
        character = season.getText("character");
        var steps = season["rewards"];
        rewardsData = [.. steps.Select((step, i) => stepOf(step, i == 0 ? null : pointsOf(steps[i - 1]), i + 1 < steps.count ? pointsOf(steps[i + 1]) : null))];
    }

    public void setTexts(Json? season)
    {
        if (season is null)
            return;
        titleKey = season.getText("title_key");
        descWaitKey = season.getText("desc_wait_key");
        descStartKey = season.getText("desc_start_key");
        descFailedKey = season.getText("desc_finish_key");
        descHeaderKey = season.getText("desc_header_key");
    }

    public void setIllustration(Json? season) => _illustrationPath = season?.getText("illustration_path") ?? _illustrationPath;

    private static int pointsOf(Json step) => step.getInt("points_count");

    private static SeasonPassPairRewardItemData stepOf(Json step, int? before, int? after)
    {
        int points = pointsOf(step);
        string free = SeasonPassManager.getCorrectRewardAction(step), golden = SeasonPassManager.getCorrectGoldenRewardAction(step);
        return new(
            points, before is { } last ? (last + points) / 2 : 0, after is { } next ? (next + points) / 2 : points + (points - (before ?? 0)) / 2,
            SeasonPassManager.gainOf(step, golden), SeasonPassManager.gainOf(step, free), null, null, free, golden);
    }

    // ---- the server's word ----

    public void setDataState(Json state)
    {
        currentState = state.getInt(SeasonPassManager.INFO_CURRENT_STATE_ATTR);
        if (currentState is STATE_ACTIVE or STATE_TAKE_REWARD)
            loadTaskModelData(state);
        switch (currentState)
        {
            case STATE_ACTIVE:
                arm(tickEntity, state[SeasonPassManager.INFO_TIME_END_ATTR]);
                arm(tickDailyTaskEntity, state[SeasonPassManager.INFO_TIME_NEXT_DAILY_TASKS_ATTR]);
                break;
            case STATE_WAIT_NEXT:
                arm(tickEntity, state[SeasonPassManager.INFO_TIME_START_ATTR]);
                break;
            case STATE_TAKE_REWARD:
                tickEntity.reset();
                tickDailyTaskEntity.reset();
                break;
            default:
                tickEntity.reset();
                break;
        }
    }

    private static void arm(EntityTick tick, Json moment) => tick.createTickFromServerTime(moment, EXTRA_TIME, withForceUpdateTick: true);

    public void loadTaskModelData(Json state)
    {
        listSeasonsTaskModel.Clear();
        listSeasonsTaskModel.Add(new(SeasonTaskGroupModel.STATE_DAILY, state[SeasonPassManager.INFO_DAILY_TASKS_IDS_ATTR], this));
        foreach (var week in state[SeasonPassManager.INFO_PERIOD_TASKS_IDS_ATTR]["periods"].Skip(1))
            listSeasonsTaskModel.Add(new(SeasonTaskGroupModel.STATE_WEEKLY, week, this));
        listSeasonsTaskModel.Add(new(SeasonTaskGroupModel.STATE_WEEKLY_FUTURE, null, this));
    }

    /// <summary>The server is being asked. Until it has answered nothing is known but the face.</summary>
    public void setUndefinedState()
    {
        currentState = STATE_UNDEFINED;
        tickEntity.reset();
        tickDailyTaskEntity.reset();
        listSeasonsTaskModel.Clear();
    }
}

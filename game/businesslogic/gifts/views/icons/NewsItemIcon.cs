/*
 * Draws one news item as a page with title, date, picture, story, rewards and buttons. setup
 * stores the data and onRefresh passes it to draw, which fills the panels each time but tells the
 * story only when the news changes. Taking the reward runs from onTakeClick through the window
 * provider, which may show a film, to tryTakeReward; that finds the news again by its id and marks
 * it as read. If the player shares, the reading waits for the callback of a request to the
 * network.
 */
using engine.core.managers.drop;
using larkmoor.businesslogic.news.controllers;
using larkmoor.businesslogic.news.models;

namespace larkmoor.businesslogic.gifts.views.icons;

/// <summary>A news on its page: the picture, the date, the story, and what lies in the envelope.</summary>
public sealed class NewsItemIcon : GameItemIconBase
{
    private const float TEXT_FIELD_WIDTH_MULT_FOR_PERSIAN = 0.7f;
    private const float TEXT_FIELD_OFFSETX_FOR_PERSIAN = 75;
    private const float TEXT_FIELD_WIDTH_OFFSET_FIRST_FOR_JAPANESE = -55;

    [Element] private readonly IZephObject SwitchShare = null!;
    [Element] private readonly ITextFieldZephObject TextShareTitle = null!;
    [Element] private readonly IZephObject PanelRewardsShareAnchor = null!;
    [Element] private readonly IZephObject BackRewards = null!;
    [Element] private readonly IZephObject PanelRewardsAnchor = null!;
    [Element] private readonly IZephObject RewardsTaken = null!;
    [Element] private readonly IZephObject ButtonLearnMore = null!;
    [Element] private readonly IZephObject AnchorImage = null!;
    [Element] private readonly ITextFieldZephObject TextDay = null!;
    [Element] private readonly ITextFieldZephObject TextMonth = null!;
    [Element] private readonly ITextFieldZephObject TextTitle = null!;
    [Element] private readonly IZephObject ButtonTake = null!;
    [Element] private readonly IZephObject ButtonDelete = null!;
    [Element("")] private readonly Story _story = null!;

    private SwitchControl _switchShareControl = null!;
    private ResizableScrollablePanel _rewardsPanel = null!;
    private ResizableScrollablePanel _shareRewardsPanel = null!;
    private NewsData? _data;
    /// <summary>
    /// The id whose story was told last; -1 stands for none yet.
    /// </summary>
    private int _prevNewsItemID = -1;

    public override IZephObject? imageHolder => AnchorImage;

    private static bool hasWall => GameContext.apiManager.social is { isSupportsWall: true };
    private static string groupLink => GameContext.apiManager.social?.groupLink ?? "";

    /// <summary>
    /// What the player has chosen: the switch must be on, the news must offer sharing, and there
    /// must be a wall to post to. draw leaves the switch out, since it only decides whether sharing
    /// is offered.
    /// </summary>
    public bool withShare => _switchShareControl.getState && _data is { newsItem.withShare: true } && hasWall;

    protected override void initResourcesIcon()
    {
        // The story lays out its fields through this function, so it is set here, before draw
        // first calls tell.
        _story.write = write;
        _rewardsPanel = makePanel<NewsRewardIcon>(PanelRewardsAnchor, new Vec2(114, 58));
        _shareRewardsPanel = makePanel<NewsShareRewardIcon>(PanelRewardsShareAnchor, new Vec2(80, 40));
        _switchShareControl = new SwitchControl(SwitchShare, GameContext.apiManager.gamePlatform != GamePlatform._FB_);
        ButtonHelper.setupButton(ButtonTake, onTakeClick, GameContext.text["btnTakeReward"]);
        // This handler and the one below read the link and the news at the click, so they fit the
        // page as it is then and not as it was when the icon was built.
        ButtonHelper.setupButton(ButtonLearnMore, () => GameContext.apiManager.platform.redirectToUrl(groupLink), GameContext.text["btnLearnMore"]);
        ButtonHelper.setupButton(ButtonDelete, () => NewsManager.instance.deleteNews(_data!.newsItem.id), GameContext.text["toolTipRemove"]);
    }

    private ResizableScrollablePanel makePanel<T>(IZephObject anchor, Vec2 cell) where T : GameItemIconBase, new()
    {
        var panel = new ResizableScrollablePanel(this, new Table(1, 3)) { centerByX = true };
        panel.place<T>(anchor, cell);
        return panel;
    }

    public override void setup(object? data)
    {
        _data = data as NewsData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_data?.newsItem is { } news)
            draw(news);
        base.onRefresh();
    }

    private void draw(NewsBaseItem news)
    {
        // Sharing is offered only while the news is new. Otherwise the title, the switch and the
        // panel for its rewards are hidden together, and that panel is not filled.
        bool canShare = news is { isNew: true, withShare: true } && hasWall;
        TextShareTitle.active = PanelRewardsShareAnchor.active = SwitchShare.active = canShare;
        (ButtonTake.active, ButtonDelete.active, ButtonLearnMore.active) = (news.isNew, news.isArchive, groupLink != "");
        (TextTitle.text, TextShareTitle.text) = (news.name, GameContext.text["uiRewardUpperCase"]);
        (TextDay.text, TextMonth.text) = (news.dayStart, news.monthStart);
        BackRewards.active = news.readRewards.Count > 0;
        // The stamp needs both rewards and an archived news, so a news without rewards never seems
        // to have had some.
        RewardsTaken.active = BackRewards.active && news.isArchive;
        fill(_rewardsPanel, news.readRewards);
        if (canShare)
            fill(_shareRewardsPanel, news.shareRewards);
        loadImage(_data!.iconBundleUrl(), AnchorImage.width, AnchorImage.height, notRemoveFromParentOnCache: true);
        // A refresh of the same news ends here and leaves the story as it stands.
        if (news.id == _prevNewsItemID)
            return;
        _prevNewsItemID = news.id;
        // Each entry holds two text keys with a comma between them: "a,b" gives the pair of texts
        // for a and b. An entry without a comma has no second key and would throw; parts after the
        // second are ignored.
        _story.tell(
            GameContext.text.isPersianLanguage ? 18 : 22, news.textKeys.Select(static keys => keys.Split(',')).Select(static keys => (GameContext.text[keys[0]], GameContext.text[keys[1]])));
    }

    private static void fill(ScrollablePanelBase panel, IReadOnlyList<object?> items)
    {
        panel.reloadPanelData(items);
        panel.refreshPageContent();
    }

    /// <summary>Persian and Japanese lines are shorter than the page.</summary>
    private static void write(ITextFieldZephObject field, string text, bool isHeading)
    {
        // In Japanese the field is narrower only while the text is assigned: a width of 400
        // becomes 345 for that moment and is then put back.
        float width = field.width;
        if (GameContext.text.isJapaneseLanguage)
            field.width += TEXT_FIELD_WIDTH_OFFSET_FIRST_FOR_JAPANESE;
        field.text = text;
        field.width = width;
        // Only Persian body text goes on, and it keeps its change: a field 400 wide at x 50 ends
        // up 280 wide at x 125.
        if (isHeading || !GameContext.text.isPersianLanguage)
            return;
        field.width *= TEXT_FIELD_WIDTH_MULT_FOR_PERSIAN;
        field.x += TEXT_FIELD_OFFSETX_FOR_PERSIAN;
    }

    // ---- what lies in it ----

    private void onTakeClick()
    {
        // The news and the choice to share are fixed at the click, because the film may take a
        // while and both the page and the switch can change meanwhile.
        var (news, shares) = (_data!.newsItem, withShare);
        LarkmoorWindowProvider.instance.takeOrWatch(
            news.readRewards.Concat(shares ? news.shareRewards : []), shares ? FilmFor.NEWS_WITH_SHARE : FilmFor.NEWS, NewsManager.instance.isVideoEnable,
            _ => tryTakeReward(news.id, shares));
    }

    /// <summary>After a film the page may show other news.</summary>
    private void tryTakeReward(int id, bool shares)
    {
        // A news that is gone or has been read in the meantime gives nothing, so a late callback
        // can't take the reward twice.
        if (NewsManager.instance.getNewsByID(id) is not { isNew: true })
            return;
        // The places from which the rewards fly are collected now, while the panels still hold
        // their icons, since marking the news as read may change the page.
        var starts = DropHelper.completeVisualParams([.. _rewardsPanel.objectsIcons!, .. _shareRewardsPanel.objectsIcons!]);
        if (!shares)
        {
            NewsManager.instance.readNews(id, false, starts);
            return;
        }
        if (GameContext.apiManager.platform.fullScreen)
            GameContext.apiManager.platform.fullScreen = false;
        // The news is read only in the callback. If the request never calls it, the news stays new
        // and its rewards can still be taken.
        GameContext.gameManager.notifyManager.sendGameRequest(
            "news_post", GameContext.gameManager.userManager.player, () => NewsManager.instance.readNews(id, true, starts));
    }

    public override void onRemoveFromScene()
    {
        _story.stop();
        base.onRemoveFromScene();
    }
}

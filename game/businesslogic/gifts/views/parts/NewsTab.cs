/*
 * Shows news as pages of NewsItemIcon, one at a time, with arrows and a paginator. The constructor
 * builds the panel once, and each refresh loads the list again from NewsManager, so news that is
 * read or deleted moves or disappears at the next refresh.
 */
using engine.core.ui.controls.paginator;
using larkmoor.businesslogic.gifts.views.icons;
using larkmoor.businesslogic.news.controllers;

namespace larkmoor.businesslogic.gifts.views.parts;

/// <summary>The news, one on each page: those that are new, or those that were read.</summary>
public sealed class NewsTab : WindowPart
{
    private const int PAGE_DOTS = 10;

    [Element("ArrowLeft")] private readonly IZephObject arrowLeft = null!;
    [Element("ArrowRight")] private readonly IZephObject arrowRight = null!;
    [Element("PaginatorAnchor")] private readonly IZephObject paginatorAnchor = null!;
    [Element("PanelAnchor")] private readonly IZephObject panelAnchor = null!;
    [Element("TextEmpty")] private readonly ITextFieldZephObject textEmpty = null!;

    private readonly ScrollablePanelBase panel;
    /// <summary>
    /// Fixed for the life of the tab: it chooses between the history and the current news, so
    /// showing both takes two tabs.
    /// </summary>
    private readonly bool _isArchive;

    public NewsTab(UIWindow parent, IZephObject movie, bool isArchive) : base(parent, movie)
    {
        _isArchive = isArchive;
        textEmpty.text = GameContext.text["newsEmptyWorld"];
        // A table of one cell and a paginator step of 1 belong together; a change to one needs the
        // other.
        panel = new ScrollablePanelBase(this, new Table(1, 1));
        panel.place<NewsItemIcon>(panelAnchor, new Vec2(768, 478));
        panel.attachArrows(arrowLeft, arrowRight);
        panel.attachPaginator(new Paginator(paginatorAnchor, typeof(PaginatorIcon), panel, 1, PAGE_DOTS));
    }

    public override void onRefresh()
    {
        var news = _isArchive ? NewsManager.instance.getHistoryData() : NewsManager.instance.getNewsData();
        (textEmpty.active, paginatorAnchor.active) = (news.Count == 0, news.Count > 0);
        panel.reloadPanelData(news);
        panel.refreshPageContent();
    }
}

using larkmoor.businesslogic.news.controllers;

namespace larkmoor.businesslogic.news;

/// <summary>The village paper, and what is new in the game.</summary>
public sealed class News : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.news, () => NewsManager.instance, "news_manager_data");
        book.commands(NewsManager.commands);
    }
}

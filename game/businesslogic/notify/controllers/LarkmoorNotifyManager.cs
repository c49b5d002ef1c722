/*
 * Makes the text of a post from its config entry, the friend and the parameters of the request.
 * getReceivePostMessage picks the format and fills it by the name of the request; presentText does
 * this for group presents, which carry a link. A finished text goes through performSexForMessage
 * with the user.
 */
using engine.core.managers.notify;
using larkmoor.businesslogic.news.controllers;

namespace larkmoor.businesslogic.notify.controllers;

/// <summary>What this game's posts say.</summary>
public sealed class LarkmoorNotifyManager : NotifyManager
{
    public static LarkmoorNotifyManager instance => GameRoot.single<LarkmoorNotifyManager>();

    public override string? getReceivePostMessage(string requestName, Json entry, GameUser? user, Json? parameters)
    {
        // Here the parameters name the text key; it is used as it is, and the entry's own
        // receive_post isn't looked at.
        if (entry.has("key_from_params"))
            return performSexForMessage(GameContext.text[parameters?.getText("receive_post") ?? ""], user);
        if (!entry.has("receive_post"))
            return null;
        string format = GameContext.text[entry.getText("receive_post")], name = user?.profile.firstName ?? GameContext.text["your_friend"];
        // An item named in the parameters goes before the entry's; an unknown one leaves an empty
        // name.
        string item = ObjectManager.getMetaByName(parameters?.getTextOrNull("itemName") ?? entry.getText("item"))?.description ?? "";
        // A player of level 14 posts 15. The daily news ignores the format: of a first text key
        // "a,b,c" it shows the text of b, and nothing if there is no second piece.
        string text = requestName switch
        {
            "level_up" => StringHelper.TryFormat(format, GameContext.gameManager.userManager.player.level + 1),
            "receive_group_present" => presentText(format, entry),
            "building_post" or "wish_post" => StringHelper.TryFormat(format, item),
            "daily_news_post" => NewsManager.instance.firstDailyNews?.textKeys.FirstOrDefault()?.Split(',') is [_, var story, ..] ? GameContext.text[story] : "",
            _ => StringHelper.TryFormat(format, name, item),
        };
        return performSexForMessage(text, user);
    }

    private static string presentText(string format, Json entry)
    {
        var now = GameRoot.current.clock.GetUtcNow();
        // The milliseconds make links of different moments differ. Without a social network the
        // link is empty.
        string link = GameContext.apiManager.social?.wallPostUrl(new URLVariables("wall_type", entry.getText("wall_group_type"))
        {
            ["group_bonus"] = $"groupgift_{now.ToUnixTimeMilliseconds()}",
        }) ?? "";
        if (GameContext.gameManager.userManager.player.isDeveloper)
            GameContext.uiContext.showMessage(link);
        return StringHelper.TryFormat(format, link, $"{now.Day}.{now.Month}.{now.Year}");
    }
}

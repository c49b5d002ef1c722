/*
 * Fills a clan and its members from two formats: JSON through loadUnionUsers, and the attributes
 * of one XML element through loadFromXmlForTop. Both use readUsers, which makes a user for each
 * id, fills it and then adds it to the clan. Members get a copy of the clan's name, so the name
 * has to be set before the list is read.
 */
using engine.core.xml;
using larkmoor.businesslogic.users.models;

namespace larkmoor.businesslogic.unions.models;

/// <summary>A clan of this game, which also knows its members from the lists that the server adds to clans.</summary>
public sealed class LarkmoorUnion(string unionCreatorId, string unionId) : Union(unionCreatorId, unionId)
{
    public override void loadUnionUsers(Json json) => readUsers(json["cached_users_info"]);

    private void readUsers(Json users)
    {
        foreach (var (id, person) in users.members)
        {
            // The name in the player's language is used if its column holds exactly two entries,
            // first name and last name; otherwise fn and ln are taken.
            var user = GameUser.createNewByFarmId(id);
            (user.profile.firstName, user.profile.lastName) = person["names"][Languages.column(GameContext.text.getUserLocale())] is { count: 2 } ours
                ? (ours[0].asText(), ours[1].asText()) : (person.getText("fn"), person.getText("ln"));
            user.profile.photoUrl = SafeString.Base64Decode(person.getText("ph"));
            user.level = person.getInt("l");
            if (user is LarkmoorGameUser known)
                known.vipLevel = person.getLong("vl");
            user.unionScore = person.getInt("usc");
            user.loadUnionUserStatus(person.getInt("us"));
            (user.unionCreatorServerId, user.unionId, user.unionName) = (unionCreatorId, unionId, unionName);
            addUnionUser(user);
        }
    }

    public override void loadFromXmlForTop(XmlElement line)
    {
        text("union_name", value => unionName = value);
        text("union_description", value => unionDescription = value);
        number("union_level", value => unionMemberMinLevel = value);
        number("union_priority_language", value => unionPriorityLanguage = value);
        number("total_score", value => totalScore = value);
        number("total_win_cup", value => totalWinCup = value);
        loadContestScores(rateKey => line.attributes.find(rateKey)?.value);
        number("max_members", value => maxMembers = value);
        number("members_count", value => membersCount = value);
        // The emblem is made only when its three numbers are present; if one attribute is missing,
        // the former emblem stays.
        number("emblem_frame", frame => number("emblem_back", ground => number("emblem_pick", picture => emblem = new UnionEmblem(frame, ground, picture))));
        number("union_type", loadType);
        // Comes after union_name, because readUsers copies unionName to the members.
        text("cached_users_data", value => readUsers(Json.parse(value)));

        // An absent attribute leaves the property as it was.
        void text(string name, Action<string> take)
        {
            if (line.attributes.find(name)?.value is { } value)
                take(value);
        }

        void number(string name, Action<int> take) => text(name, value => take(NumberHelper.IntParse(value)));
    }
}

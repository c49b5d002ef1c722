/*
 * Plugs the clans into the game: fill hands the one manager to its slot, registers the reader, the
 * commands and the HUD button, and at the start wires quests, clan effects and coin figures to it.
 * The lambdas look the manager up through instance when they run, not when fill does.
 */
using larkmoor.businesslogic.unions.controllers;

namespace larkmoor.businesslogic.unions;

/// <summary>Clans: farms that help each other, and what all of them have of it.</summary>
public sealed class Unions : GameFeature
{
    private static LarkmoorUnionManager unions => LarkmoorUnionManager.instance;

    public override void fill(GameFeatures book)
    {
        book.slot(game => game.unionManager = unions);
        book.reader(AnswerOrder.union, () => unions, "unions_requests_data", "unions_invitations_data", "union_rewards_data");
        book.start(game =>
        {
            game.taskManager!.begun += unions.onQuestBegun;
            var facts = FarmFacts.instance;
            facts.effectOfClan = unions.effectOf;
            facts.nextOfClanSkill = unions.nextOf;
            // A skill that is unknown or has no description is called by its raw name.
            facts.nameOfClanSkill = name => unions.unionBuffsData.GetValueOrDefault(name)?.description ?? name;
            facts.figures.multiply(engine.core.rules.orders.OrderRules.COINS, _ => unions.coinsFactor);
            facts.figures.multiply(engine.core.rules.orders.ShipmentRules.COINS_FACTOR, _ => unions.coinsFactor);
        });
        book.commands(UnionManager.commands);
        book.button(new HudButton("UnionsButton", () => unions.openUnionWindow())
        {
            icon = "icon_clan", place = 6, label = "hudUnions", hint = "hudUnions", isUseful = () => unions.unionsAvailable,
            news = () => unions.openInvitations,
        });
    }
}

/*
 * Runs the shooting stand from the farm's "range" part, which holds the rolls still to come, the
 * score, the points of the last shot and the time of the last full score. The client asks for
 * rolls, then names its score and the points it expects with each shot; Shoot uses up the first
 * roll and adds the points. Take pays for the score and sets it back to 0. A full score also
 * leaves a date, from which WriteWinners makes its list.
 */
namespace larkmoor.server.features;

/// <summary>The stand at which one shoots for prizes. How each shot goes is decided here, some shots ahead.</summary>
public sealed class ShootingRange : Feature
{
    const string Rolls = "rolls", Score = "score", Last = "last", Jackpot = "shooting_range_last_jackpot_date";
    const int Ahead = 30, BestRoll = 100, MostListed = 1000;

    public override void Fill(FeatureBook book)
    {
        book.Count("shooting_range_score");
        book.Quests.MiniGames["shooting_range"] = static turn => turn.Item("shooting_range").requiredLevel;
        book.Attribute(Jackpot, turn => Part(turn).has("jackpot") ? $"{Part(turn).getLong("jackpot")}" : null);
        book.Describe += (turn, it, answer) =>
        {
            if (it.Item.superClass != ShootingRules.CLASS) return;
            answer.Attribute("shooting_range_score", Part(turn).getInt(Score));
            answer.Attribute("sequence_roll_of_shots", Json.array(Part(turn)[Rolls], roll => roll).toText());
            answer.Attribute("last_shot_score", Part(turn).getInt(Last));
        };
        book.CatchUp += TakeOver;
        book.Command("shooting_range_generate_shots", ShootingRules.CLASS, (turn, _, _) =>
        {
            // New rolls come only when the old ones are used up; otherwise a player could ask
            // again until he liked them. The upper bound of Next is excluded, so the rolls are 1
            // to 100.
            if (Part(turn)[Rolls].count == 0) Part(turn)[Rolls] = Json.array(Enumerable.Range(0, Ahead), _ => Random.Shared.Next(1, BestRoll + 1));
            turn.Tell("field");
        });
        book.Command(ShootingRules.SHOOT, ShootingRules.CLASS, Shoot);
        book.Command("shooting_range_take_reward", ShootingRules.CLASS, Take);
        book.List($"top_{Jackpot}.xml", WriteWinners);
        // FairAt gives null when there is no fair, and the pattern does not match null, so no pack
        // is listed then.
        book.Promotions.Add(static (turn, moment) => FairAt(turn, moment) is var (times, end) ? [new Pack($"shooting_range_x{times}", "", []) { IsHidden = true, End = end }] : []);
    }

    /// <summary>Shots and points are kept here, and not with the stand: who puts it away and up again finds the same ones.</summary>
    static Json Part(Turn turn) => turn.Farm.Part("range");

    /// <summary>On older farms the stand itself has the points.</summary>
    static void TakeOver(Turn turn)
    {
        // Removing the score from the stand is what makes this happen only once; a later run would
        // overwrite newer points with old ones.
        foreach (var it in turn.Farm.Map.All.Where(static it => it.Item.superClass == ShootingRules.CLASS && it.More.has(Score)))
        {
            foreach (string name in (ReadOnlySpan<string>)[Score, Last])
            {
                Part(turn)[name] = it.More.getInt(name);
                turn.Farm.Map.Touch(it).More.remove(name);
            }
        }
    }

    /// <summary>On some days the first prize is worth more.</summary>
    static (int times, long end)? FairAt(Turn turn, long moment) =>
        turn.Content.Settings["shooting_range_fair"] is { exists: true } fair && turn.level >= fair.getInt("level") && Payments.EndOf(fair, moment) is { } end and > 0
            ? (fair.getInt("times"), end) : null;

    static void Shoot(Turn turn, Command command, MapObject it)
    {
        var range = Part(turn);
        var rolls = range.arrayAt(Rolls);
        int score = range.getInt(Score);
        // Client and server have to agree on the score before the shot and on its points. canShoot
        // is given the number of rolls and is asked before the first one is read.
        if (!ShootingRules.canShoot(it.Item, score, range.getInt(Last), rolls.count) || command.Int("shootingRangeScore") != score
            || ShootingRules.points(it.Item, score, rolls[0].asInt()) is var points && command.Int("nextShootScore") != points)
        {
            turn.TellAll();
            return;
        }
        turn.Draw(command, it.Item.dropRoot(), command.Name, it.Item);
        rolls.removeAt(0);
        // Only the sum is capped: with a maxScore of 500, a shot of 50 at 480 gives 500, while
        // "last" keeps the full 50.
        range.set(Last, points).set(Score, Math.Min(it.Item.maxScore, score + points));
        if (range.getInt(Score) >= it.Item.maxScore) range["jackpot"] = turn.Now / 1000;
    }

    static void Take(Turn turn, Command command, MapObject it)
    {
        int score = Part(turn).getInt(Score);
        var prizes = ShootingRules.prizes(it.Item);
        // The number of prizes reached, counted from 1: with 100, 200 and 300 required, a score of
        // 250 gives 2, which is prizes[1].
        int reached = ShootingRules.reached([.. prizes.Select(prize => prize.getInt("required_score"))], score);
        int times = command.Int("quantity", 1);
        // More than one prize at a time needs the full score and a fair with just that factor, now
        // or a moment ago, so that a fair that has only just ended still counts.
        bool isPromised = times == 1 || (score >= it.Item.maxScore && (FairAt(turn, turn.Now)?.times == times || FairAt(turn, turn.Now - Turn.ClocksDiffer)?.times == times));
        if (score == 0 || reached == 0 || command.Int("shootingRangeScore") != score || !isPromised)
        {
            turn.TellAll();
            return;
        }
        turn.Draw(command, prizes[reached - 1], ShootingRules.REWARD, it.Item, multiplier: times);
        // The prize below the best one is given as well, but never multiplied.
        if (reached > 1) turn.Draw(command, prizes[reached - 2], ShootingRules.REWARD);
        Part(turn)[Score] = 0;
    }

    /// <summary>Who has hit everything that there is, the latest first. People of the coast shoot, too, mostly at fairs.</summary>
    static void WriteWinners(People people, long now, AnswerWriter answer)
    {
        var players = people.PlayersWith("range", MostListed, now).Where(one => one.part.has("jackpot")).Select(one => (one.who, date: one.part.getLong("jackpot")));
        // About one villager in five is a winner each week, at some moment within that week.
        var villagers = from villager in people.Villagers.All
                        let fate = villager.Fate("jackpot", now / Calendar.Week)
                        where fate.Next(5) == 0
                        select (who: people.Find(villager.Id, now)!, date: (now / Calendar.Week * Calendar.Week + fate.NextInt64(Calendar.Week)) / 1000);
        // Moments still to come are left out, so villagers join the list in the course of the
        // week.
        Rates.Write(answer, Jackpot, from one in players.Concat(villagers) where one.date <= now / 1000 orderby one.date descending select new Rates.Line(one.who, one.date));
    }
}

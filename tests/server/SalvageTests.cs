/*
 * Builds a small store over two days, blanks one page or sector of its database at a time, and
 * checks what is left after opening and mending it. Through play and send it writes documents that
 * name their day, and a copy is kept after the first day. Opening falls back to the best copy when
 * the folder reports damage. Then look compares each place with what the lost page had held, since
 * a loss excuses only what it touched. A second test cuts off a single account.
 */
using System.Text;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>
/// The disk loses a page of a small store, or one sector of it, whichever it is. Everybody gets into his own farm again, as it was last or as the copy has it.
/// </summary>
public sealed class SalvageTests : IDisposable
{
    /// <summary>
    /// Each page is lost once as a whole and once in each of its eight sectors. No thing has more
    /// than THINGS x in a row, so a longer run means a diary.
    /// </summary>
    private const int FARMS = 10, THINGS = 12, PAGE = 4096, SECTOR = 512;
    private const string CLUB = "club/1", YESTERDAY = "yesterday", TODAY = "today";

    private readonly string _home = Directory.CreateTempSubdirectory("salvage").FullName;
    private readonly List<string> _farms = [];
    /// <summary>
    /// Founded after the copy was kept, so the copy doesn't know him.
    /// </summary>
    private string _newcomer = "";
    private long _lastLetter;

    public void Dispose() => Directory.Delete(_home, true);

    /// <param name="isKilled">What was played last lies in a file of its own then.</param>
    /// <param name="isUpdated">The copy was made by an earlier version.</param>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void WhateverTheDiskLosesEverybodyHasHisFarm(bool isKilled, bool isUpdated)
    {
        string whole = Path.Combine(_home, "whole"), played = Path.Combine(_home, "played"), damaged = Path.Combine(_home, "damaged");
        using (var folder = new FarmFolder(whole))
        {
            for (int i = 0; i < FARMS; i++)
                _farms.Add(folder.Store.NewFarm(1));
            play(folder.Store, YESTERDAY);
            folder.KeepCopy();
        }
        if (isUpdated)
            FarmFolderTests.run(FarmFolder.CopiesOf(whole)[0].File, "DROP TABLE moments");
        using (var folder = new FarmFolder(whole))
        {
            _farms.Add(_newcomer = folder.Store.NewFarm(1));
            play(folder.Store, TODAY);
        }
        using (var folder = new FarmFolder(whole))
        {
            // Now two letters wait for the club and one for each farm, as look expects.
            send(folder.Store, CLUB, TODAY);
            // Taken while the folder is open, so that the last letter can still lie in SQLite's
            // write-ahead log. Unless the server is to be killed, a copy of the closed folder
            // replaces this one.
            copy(whole, played);
        }
        if (!isKilled)
            copy(whole, played);

        byte[] bytes = File.ReadAllBytes(Path.Combine(played, "farms.db"));
        var faults = new List<string>();
        for (int page = 0; page < bytes.Length; page += PAGE)
        {
            lose(page, PAGE);
            for (int sector = page; sector < page + PAGE; sector += SECTOR)
                lose(sector, SECTOR);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void lose(int from, int length)
        {
            if (bytes.AsSpan(from, length).IndexOfAnyExcept((byte)0) < 0)
                return;
            // Opening and mending may write to the folder, so each loss starts from an undamaged
            // copy.
            copy(played, damaged);
            byte[] left = [.. bytes];
            left.AsSpan(from, length).Clear();
            File.WriteAllBytes(Path.Combine(damaged, "farms.db"), left);
            // The whole page is read even for a lost sector: for 5632 it begins at 5632 / 4096 *
            // 4096 = 4096. Latin1 makes one character of each byte, so offsets hold.
            string page = Encoding.Latin1.GetString(bytes, from / PAGE * PAGE, PAGE);
            bool hasDocuments = page.Contains("purse") || page.Contains(new string('x', THINGS + 1));
            // A long diary runs over pages without a "day" in them, which only the x give away.
            // AddRange runs look to its end, and that closes the folder before the next copy
            // deletes it.
            faults.AddRange(look(damaged, page.Contains("\"day\"") || page.Contains("xxxx"), hasDocuments, page.Contains("phone")).Select(fault => $"page {from / PAGE + 1}, from {from % PAGE}: {fault}"));
        }
    }

    /// <summary>An account ends with the number of its farm. Where only the last byte of that is lost, it is the number of another.</summary>
    [Fact]
    public void WhoseAccountIsCutOffGetsIntoNoOthersFarm()
    {
        using (var folder = new FarmFolder(_home))
        {
            string[] founded = [.. Enumerable.Range(0, 192).Select(_ => folder.Store.NewFarm(1))];
            Assert.DoesNotContain(founded, farm => long.Parse(farm) % 256 == 0);
            // Earlier versions gave such numbers, too.
            Assert.Equal(1, FarmFolderTests.run(Path.Combine(_home, "farms.db"), "UPDATE farms SET id = id - 1 WHERE id % 256 = 1"));
            // The last farm founded is taken to be the one just moved: if it was 513, it is 512
            // now. A newcomer 514 whose last byte is blank would read as 512, too.
            _farms.AddRange([founded[^2], $"{long.Parse(founded[^1]) - 1}"]);
            play(folder.Store, YESTERDAY);
            folder.KeepCopy();
            _farms.Add(_newcomer = folder.Store.NewFarm(1));
            play(folder.Store, TODAY);
        }
        string file = Path.Combine(_home, "farms.db"), name = player(_newcomer, TODAY).Uid;
        byte[] bytes = File.ReadAllBytes(file);
        int last = bytes.AsSpan().IndexOf(Encoding.ASCII.GetBytes(name)) + name.Length + 32 + 2; // behind the secret, and two bytes of the number
        bytes.AsSpan(last, PAGE - last % PAGE).Clear();
        File.WriteAllBytes(file, bytes);

        using var mended = open(_home);
        // The copy knows yesterday's secret of the one and nothing of the other, who must get null
        // rather than the first one's farm.
        Assert.Equal([_farms[1], null], new[] { player(_farms[1], YESTERDAY), player(_newcomer, TODAY) }.Select(mended.Store.FindFarm));
    }

    /// <summary>Everything in all farms is of this day. So are the letters that wait, and the secrets by which players get in.</summary>
    private void play(FarmStore store, string day)
    {
        foreach (string place in (string[])[.. _farms, CLUB])
        {
            var changes = new Changes(place);
            // Opened in the same save as the new documents, so a farm of today has no letter of
            // yesterday left.
            changes.Opened.AddRange(store.Inbox(place, 1, 9));
            changes.Parts.Add(("diary", text(place == _farms[1] ? 9000 : 500)));
            changes.Parts.Add(("purse", text(0)));
            if (place != CLUB)
            {
                store.Bind(place, player(place, day));
                changes.Objects.AddRange(Enumerable.Range(1, THINGS).Select(thing => (thing, (string?)text(thing))));
                (changes.Answer, changes.Moment, changes.BeganWith) = (("series", day == TODAY ? 2 : 1, "<game_data/>"), 1, store.NewKey(place, 1));
            }
            store.Save(changes).Wait();
        }
        // Sent only after everybody has played, or a place whose turn comes later would open its
        // letter on the same day.
        foreach (string place in (string[])[.. _farms, CLUB])
            send(store, place, day);

        string text(int length) => $$"""{"day":"{{day}}","text":"{{new string('x', length)}}"}""";
    }

    private void send(FarmStore store, string place, string day)
    {
        var changes = new Changes(_farms[0]);
        changes.Sent.Add(new Letter(_lastLetter = store.NewNumber(), _farms[0], place, "gift", Json.obj(("day", day))) { Due = 1 });
        store.Save(changes).Wait();
    }

    /// <summary>
    /// The name stays and the secret is the day, so the one that is accepted tells how old the
    /// account is.
    /// </summary>
    private static Identity player(string farm, string day) => new("device_id", $"phone of {farm}", day);

    /// <param name="hasPlay">Some of it was in what is lost.</param>
    /// <param name="hasDocuments">It was more than things that stand on farms.</param>
    /// <param name="hasAccounts">The same of who may get in.</param>
    private IEnumerable<string> look(string damaged, bool hasPlay, bool hasDocuments, bool hasAccounts)
    {
        using var folder = open(damaged);
        var store = folder.Store;
        new Farms(store, new Content(Json.obj()), new FeatureBook(), "salt", TimeProvider.System).Mend();
        foreach (string place in (string[])[.. _farms, CLUB])
        {
            // Yesterday's secret is tried only if accounts were on the lost page; otherwise
            // needing it is a fault.
            string? owned = place == CLUB ? CLUB : find(place, TODAY) ?? (hasAccounts ? find(place, YESTERDAY) : null);
            if (owned == null && place == _newcomer && (hasPlay || hasAccounts))
                continue; // nobody else knows him
            if (owned != place)
                yield return $"{place} has lost his farm";
            if (place != CLUB && !store.HasFarm(place))
                yield return $"{place} gets no visitors";
            string[] days = daysOf(place);
            // A diary and a purse make 2, and a farm's 12 things make it 14. Different days would
            // mean that two states were mixed.
            if (days.Distinct().Count() != 1 || days.Length != (place == CLUB ? 2 : 2 + THINGS))
                yield return $"{place} is not whole";
            else if (days[0] != TODAY && !hasPlay)
                yield return $"{place} has lost a day";
            // A farm that came from the copy must have an entry in put_back, and one of today must
            // not have just one.
            if (place != CLUB && store.Read(place, "put_back").count == (days[0] == TODAY ? 1 : 0))
                yield return $"{place} doesn't know how old his farm is";
            var letters = store.Inbox(place, 1, 9);
            if (days[0] == TODAY && letters.Any(letter => letter.Content.getText("day", TODAY) != TODAY))
                yield return $"{place} opens a letter twice";
            if (letters.Count != (place == CLUB ? 2 : 1) && !hasPlay)
                yield return $"{place} has lost a letter";
        }
        // The club has no things, so where no documents were lost it may not fall a day behind the
        // farms.
        if (!hasDocuments && daysOf(CLUB)[0] != TODAY && _farms.Exists(farm => daysOf(farm) is [TODAY, ..]))
            yield return $"{CLUB} has lost a day for what stands on farms";
        // Compared as numbers, since as text "10" stands before "9". This must hold even after
        // going back to a copy without the newcomer.
        if (long.Parse(store.NewFarm(1)) <= long.Parse(_newcomer))
            yield return "a farm has the number of another";
        if (store.NewNumber() <= _lastLetter)
            yield return "a letter has the number of another";

        string? find(string farm, string day)
        {
            try
            {
                return store.FindFarm(player(farm, day));
            }
            catch (Refused)
            {
                return null;
            }
        }

        string[] daysOf(string place)
        {
            var all = store.Copy(place);
            return [.. all["parts"].Concat(all["objects"]).Select(it => it.getText("day", "")).Where(day => day != "")];
        }
    }

    /// <summary>
    /// Only reported damage leads back to the copy. Other trouble fails the test, and so does a
    /// copy that won't open.
    /// </summary>
    private static FarmFolder open(string damaged)
    {
        try
        {
            return new(damaged);
        }
        catch (FolderTrouble trouble) when (trouble.Fault == FolderFault.Damaged)
        {
            FarmFolder.GoBackTo(damaged, FarmFolder.BestCopyOf(damaged)!.File);
            return new(damaged);
        }
    }

    private static void copy(string from, string to)
    {
        if (Directory.Exists(to))
            Directory.Delete(to, true);
        // The log is copied with the database, but not its shared-memory index, which SQLite
        // builds anew from the log.
        foreach (string file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories).Where(file => Path.GetFileName(file) is not ("lock" or "farms.db-shm")))
        {
            string copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}

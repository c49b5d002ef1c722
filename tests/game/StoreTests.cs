/*
 * Buys one pack of gems again and again through a pretended store, while answers are late,
 * doubled, forged or lost and the program is ended in between. MoveTo sets up the store and the
 * server for it, Start begins the program anew, and Buy orders a pack and waits until the plug-ins
 * have answered. Requests to the server go through Carry, where spoils can take them away. At the
 * end the server must have given exactly what the store was paid for, and the store must have no
 * purchase left open.
 */
using larkmoor.businesslogic.payments.controllers;

namespace larkmoor.tests;

/// <summary>
/// Somebody buys pockets of gems in the stores of phones. Whatever the store, the line and the program do: each that was paid for arrives,
/// and arrives once, and nothing arrives that wasn't.
/// </summary>
public sealed class StoreTests : IDisposable
{
    private const string Pack = "gems_pocket";
    /// <summary>
    /// What one pack adds to the player's gold. The tests multiply it by the number of payments.
    /// </summary>
    private const int Gems = 25;

    private readonly PlayedServer server = new();
    /// <summary>
    /// Empty until MoveTo has run, so each test has to begin with that.
    /// </summary>
    private FakeStore store = null!;
    private PlayedFarm? farm;
    /// <summary>
    /// True means that it has dealt with the request itself, and Carry then gives no answer.
    /// </summary>
    private Func<SentRequest, bool> spoils = _ => false;
    /// <summary>
    /// Set in the middle of a request, when the program is to die there, and taken back by Start.
    /// </summary>
    private bool isKilled;

    public void Dispose()
    {
        farm?.Dispose();
        server.Dispose();
    }

    private long Owned => server.Look(turn => turn.Farm.Amount("gold"));

    /// <summary>
    /// The settings have to be on the disk before Start, since the program begins there. A store
    /// other than "ios" runs on Android: for "huawei" the platform is "android" and the payment
    /// system "huawei".
    /// </summary>
    private void MoveTo(string name)
    {
        store = new(name, server.Pass);
        server.Outside = store;
        server.Features.Outside = store.Judge;
        server.Change(turn => turn.Farm.Player["payment_platform"] = FakeStore.Tills[name]);
        File.WriteAllText(Path.Combine(server.Folder, "settings.json"), Json.obj(("platform", name == "ios" ? "ios" : "android"), ("mobilePaymentSystem", name)).toText());
        Start();
    }

    /// <summary>The program begins anew, and all that is on its way to the player arrives.</summary>
    private void Start()
    {
        // The old program has to be gone before a new one works on the same server. On the first
        // call there is none yet.
        farm?.Dispose();
        store.HangUp();
        isKilled = false;
        farm = new PlayedFarm(server);
        farm.Farm.Network!.OnSent = Carry;
        Finish();
    }

    /// <summary>Plug-ins answer some frames later.</summary>
    private void Finish()
    {
        farm!.Run(4);
        // Hands over a question and not a value, because the program can be killed while the packs
        // are being opened.
        farm.OpenPacks(() => isKilled);
    }

    private void Carry(SentRequest request)
    {
        if (!spoils(request)) request.Answer(server.Answer(request)!);
    }

    private void Buy()
    {
        LarkmoorPaymentsSetManager.instance.addSetByItemAndInvoke(ObjectManager.getMetaByName(Pack)!);
        Finish();
    }

    /// <summary>
    /// Touches only the confirmation of a purchase; other requests get their answer as usual. When
    /// isHeard is true the server has done its work and only the answer is lost, so a repeated
    /// question meets a purchase it already knows. Otherwise it has heard nothing.
    /// </summary>
    private bool Lose(SentRequest request, bool isHeard)
    {
        if (!request.Url.Contains("confirm_purchase")) return false;
        if (isHeard) server.Answer(request);
        request.Fail();
        return true;
    }

    private void Calm() => (store.IsCancelled, store.IsLate, store.IsForged, store.Reports, store.IsOpen, spoils) = (false, false, false, 1, true, _ => false);

    public static TheoryData<string> Names => [.. FakeStore.Tills.Keys];

    /// <summary>What can be unusual about an answer, and how much was paid in the end.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void UnusualAnswersLoseAndDoubleNothing(string name)
    {
        // The cases follow one another on the same farm, which is why each is measured by the
        // difference to the state before it.
        MoveTo(name);
        foreach (var (what, paid, play) in new (string, int, Action)[]
        {
            ("usual", 1, Buy),
            ("cancelled", 0, () =>
            {
                store.IsCancelled = true;
                Buy();
            }),
            ("late", 1, () =>
            {
                store.IsLate = true;
                Buy();
                // The payment arrives an hour after the order, long after the buying has been
                // given up waiting for.
                server.Clock.Move(3600);
                store.Arrive();
                Finish();
            }),
            ("double", 1, () =>
            {
                store.Reports = 2;
                Buy();
            }),
            ("forged", 0, () =>
            {
                store.IsForged = true;
                Buy();
            }),
            ("undecided", name is "mobage" or "huawei" ? 0 : 1, () => // those two have to be asked first
            {
                store.IsOpen = false;
                Buy();
            }),
            ("question lost", name == "mobage" ? 0 : 1, () =>
            {
                spoils = request => Lose(request, isHeard: false);
                Buy();
            }),
            ("answer lost", 1, () =>
            {
                spoils = request => Lose(request, isHeard: true);
                Buy();
            }),
        })
        {
            long before = Owned;
            int paidBefore = store.Paid;
            play();
            Calm();
            // Only after a quiet new start is the result counted, so that an interrupted purchase
            // has had its chance to be finished. From 100 gems, a paid case must end at 125 and an
            // unpaid one at 100, with nothing open.
            Start();
            Assert.True((paid, before + (paid * Gems), 0) == (store.Paid - paidBefore, Owned, store.Unfinished), $"{what}: {store.Paid - paidBefore} paid, {Owned - before} gems, {store.Unfinished} open");
            // The program has to show the same number of gems as the server keeps.
            Assert.Equal(Owned, farm!.Farm.Manager.userManager.player.premium);
        }
    }

    /// <summary>Pays, changes his mind, loses questions and answers, kills the program, forges a receipt, and buys again on another device.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void ARandomBuyerGetsWhatHePaidFor(string name)
    {
        MoveTo(name);
        // The seed hangs on the name, so a failing run can be repeated. Each call of happens draws
        // a number, so a new or moved call changes everything that comes after it.
        var random = new Random(name.Length);
        // In each round a thing happens once in so many times: cancelled 1 in 6, undecided 1 in 5.
        // Reports is 1 or 2, as the upper bound of Next is left out.
        for (int i = 0; i < 16; i++)
        {
            (store.IsCancelled, store.IsLate, store.IsForged, store.Reports, store.IsOpen) = (happens(6), happens(4), happens(8), random.Next(1, 3), !happens(5));
            spoils = request => happens(6) && breakDown(request);
            Buy();
            if (happens(2)) store.Arrive();
            // The program keeps running in three of four rounds, unless it was killed or is over.
            if (!isKilled && !farm!.IsOver && !happens(4)) continue;
            farm!.Dispose();
            // Already disposed of, so Start must not find it again.
            farm = null;
            if (happens(3)) ChangeDevice();
            spoils = _ => false;
            Start();
        }
        Calm();
        // Payments that are still late come in now, with nothing spoilt any more, and two starts
        // give the program time to finish them.
        store.Arrive();
        Start();
        Start();
        // If nothing had been paid, the comparison below would hold with zeros and prove nothing.
        Assert.NotEqual(0, store.Paid);
        Assert.Equal((store.Paid, 0), (server.Look(turn => turn.Farm.Part("payments")["payer_data"].getInt("tpc")), store.Unfinished)); // so many packs were opened

        bool happens(int onceIn) => random.Next(onceIn) == 0;

        bool breakDown(SentRequest request)
        {
            // Whether the server heard the request is drawn apart from how it ends. A killed
            // program gets neither an answer nor a failure, so all four combinations can occur.
            if (happens(2)) server.Answer(request);
            if (happens(2))
                isKilled = true;
            else
                request.Fail();
            return true;
        }
    }

    /// <summary>Nothing is on the new one's disk.</summary>
    private void ChangeDevice()
    {
        // The settings stay, because they say which store the player buys in. The list is complete
        // before the first deletion, so nothing is removed from under the enumeration.
        foreach (string path in Directory.EnumerateFileSystemEntries(server.Folder).Where(path => !path.EndsWith("settings.json")).ToArray())
        {
            if (Directory.Exists(path))
                Directory.Delete(path, true);
            else
                File.Delete(path);
        }
    }
}

using engine.core.social;
using engine.core.ui.utils;
using engine.core.ui.windows;

namespace larkmoor.tests;

/// <summary>The list of neighbours, which changes while one looks at it.</summary>
public sealed class NeighboursWindowTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public void Dispose() => windows.Dispose();

    /// <summary>He has left by himself meanwhile, and the next one has moved up to his card.</summary>
    [Fact]
    public void OnlyWhomTheQuestionNamedIsPutOff()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
        windows.Farm.GoHome();
        Tell(1, 1);
        windows.Manager.startDisplayingWindows();
        windows.Open(LarkmoorWindowProvider.NeighboursWindow);
        windows.Click("NeighboursWindowIcon0/ButtonX");
        var question = (MessageWindowDescriptor)windows.Top.parameters![MessageBoxUtil.DESCRIPTOR]!;
        Tell(-1, 1);
        windows.Manager.refreshOpened();
        windows.Rest();
        question.button1Action!();
        windows.Farm.Run(.2);
        Assert.Equal("8", Assert.Single(windows.Farm.Manager.neighborsManager.gameNeighbours).shortID);

        void Tell(int first, int second) => windows.Farm.Manager.neighborsManager.loadState(new Told(
            $"<friends><friend farm_id='7' short_id='7' first_name='Ann' neighbour_status='{first}'/><friend farm_id='8' short_id='8' first_name='Bea' neighbour_status='{second}'/></friends>"));
    }

    /// <summary>Others are paid for: whoever was on show comes again only where there are too few, and where there is nobody else, nobody can pay.</summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(4, 1)]
    [InlineData(5, 2)]
    [InlineData(9, 3)]
    public void OthersAreOthers(int strangers, int fresh)
    {
        windows.Farm.Manager.initManagers();
        windows.Farm.GoHome();
        var neighbours = windows.Farm.Manager.neighborsManager;
        var list = new FakeNetwork { OnSent = request => request.Answer($"<game_users>{string.Concat(Enumerable.Range(1, strangers).Select(id => $"<user farm_id='stranger{id}'/>"))}</game_users>") };
        GameContext.downloadersProvider = Stub.Make<IDownloadersProvider>(("getZipTextLoader", list.getDataLoader()));
        GameContext.processorDataProvider = Stub.Make<IProcessorDataProvider>(); // nothing has packed it
        for (int i = 0; i < 9; i++)
        {
            var former = neighbours.presentInvitablePlayers;
            neighbours.reloadInvitablePlayers();
            windows.Farm.Run(.2);
            Assert.Equal(i == 0 ? 3 : fresh, neighbours.presentInvitablePlayers.Except(former).Count());
            Assert.Equal(fresh > 0, neighbours.canSuggestOthers);
        }
        neighbours.loadState(new Told($"<friends>{string.Concat(Enumerable.Range(100, neighbours.effectiveNeighbourLimit).Select(id => $"<friend farm_id='{id}' short_id='{id}' neighbour_status='1'/>"))}</friends>"));
        Assert.False(neighbours.canSuggestOthers); // there is no room for one of them
    }
}

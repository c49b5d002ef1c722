using larkmoor.desktop;
using tamvikwrapper.network;

Terminal.Join();
OutwardProxy.settle();
LargePages.Ask();
try
{
    return Options.Read(args) switch
    {
        null => 0,
        { Serve: { } address } options => Host.Run(options, address),
        { Stage: null } options => Game.Run(options),
        var options => StageBreak.PlayAll(options),
    };
}
catch (UserError error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
